using System.Collections;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// The last picture of a scene or screen that is being left, fading over what comes: of itself nothing stays to fade.
/// </summary>
public sealed class Afterimage : Component
{
    const float Seconds = 0.25f;

    /// <summary>The most of a fade that one frame can take.</summary>
    const float LongestStep = 0.04f;

    // As sharp as most windows. At full size it would be the moment in which the game holds most memory.
    const float Scale = 0.5f;

    RawImage picture = null!;

    public static void Show()
    {
        var root = new Node("Afterimage");
        root.KeepAcrossScenes();
        root.Add(new Canvas { Order = CanvasOrders.Afterimage, TakesPointer = false });
        var picture = root.AddChild("Picture").Stretch().Add(new RawImage { Texture = Window.Capture(Scale), FillsWindow = true });
        root.Add(new Afterimage { picture = picture });
    }

    /// <summary>
    /// Takes away what covers a new scene or screen, whose first frames may each be longer than the whole fade.
    /// </summary>
    public static IEnumerator Fade(Node cover, float seconds)
    {
        var group = cover.GetOrAdd<CanvasGroup>();
        for (float left = 1; left > 0; left -= Math.Min(Time.Delta, LongestStep) / seconds)
        {
            group.Alpha = Ease.InOutQuad.At(left);
            yield return null;
        }
    }

    protected override void OnStart() => Run(Leave());

    protected override void OnDestroyed() => picture.Texture?.Destroy();

    IEnumerator Leave()
    {
        yield return Run(Fade(Node, Seconds));
        Node.Destroy();
    }
}
