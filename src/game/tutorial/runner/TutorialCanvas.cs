using Quillon;

namespace Lyr;

/// <summary>What lies over the screens while a tutorial runs: the tint, the skip button, and what the steps put there.</summary>
public sealed class TutorialCanvas : Component, IBackKeyTarget
{
    public Node tintBG = null!;
    public Canvas canvas = null!;

    /// <summary>Draws things of the world above the tint.</summary>
    public Camera tutorial3DCamera = null!;

    /// <summary>The rings and the hand at what is to be pressed.</summary>
    public TargetMarks Marks = null!;

    /// <summary>When and where the last placed object has gone.</summary>
    internal (long Frame, Vector2 Place) LastLeft;

    Node? skipButton;

    /// <summary>The same as the skip button. The tapping practice, which is made of several tutorials, is left as a whole.</summary>
    public void OnBackKeyPressed()
    {
        if (InstructTutorial.Instance.OrNull() is { } practice) practice.OnBackKeyPressed();
        else TutorialManager.Instance.ForceEndTutorial();
    }

    public void SetUp(TutorialSetupConfig setup)
    {
        tintBG.Get<Image>()!.Color = setup.tintColor;
        canvas.ReferenceSize = setup.canvasResolution;
        if (setup.skipPrefab is { } template) AddSkipButton(template);
    }

    public void AddSkipButton(Template template)
    {
        skipButton.OrNull()?.Destroy();
        skipButton = template.Make(Node);
        skipButton.InChildren<Button>()!.OnClick.Add(() => TutorialManager.Instance.ForceEndTutorial());
        skipButton.Active = false;
    }

    public void ShowTintBG(bool shown) => tintBG.Active = shown;

    public void ShowSkipButton(bool shown) => skipButton.OrNull()?.Active = shown;

    /// <summary>Nothing stays behind, whatever a step has left.</summary>
    internal void Clear()
    {
        if (tintBG.ActiveInHierarchy) Afterimage.Show();
        ShowTintBG(false);
        ShowSkipButton(false);
        Node.Active = false;
    }

    /// <summary>
    /// Canvases are sorted only among those of one camera, so the overlay takes that of the scene's interface.
    /// </summary>
    internal void FollowScene()
    {
        canvas.Camera = Scenes.FindAll<Canvas>().FindAll(other => other.Camera != null && other != canvas)
            .MaxBy(other => other.Camera!.Depth)?.Camera;
        if ((Camera.Main ?? canvas.Camera) is not { } eye) return;
        var own = tutorial3DCamera.Node;
        (own.Position, own.Rotation) = (eye.Node.Position, eye.Node.Rotation);
        (tutorial3DCamera.FieldOfView, tutorial3DCamera.Depth) = (eye.FieldOfView, eye.Depth + 10);
    }
}
