/*
 * Builds a dimmed panel with a speech bubble, which PointAt then ties to a lobby node. That node
 * is raised by its layer, and a press on it closes the panel just as the back key does, through
 * Closed. Destroying the panel undoes both changes to the node.
 */
using Lyr;

namespace Quillon;

/// <summary>Darkens the lobby and points at the first reward case, which stays lit and can be pressed.</summary>
sealed class TutorialCoins : Component, IBackKeyTarget
{
    public const string TemplatePath = "uiprefabs/HUDScreenPopUPS/TutorialCoins";

    public Button closebtn = null!;
    public Action? Closed;

    Speech speech = null!;
    Node? lit;

    public static Node Build()
    {
        var root = new Node("TutorialCoins").Stretch();
        root.Scrim();
        var speech = root.Speech("Tip", "ID_PRODUCTTYPE_COINS", "");
        speech.Node.AddChild("Gap").Prefer(height: 28);
        var button = speech.Node.PrimaryButton("CloseTutCoins", "ID_BUTTON_OK", textSize: 52).Sized(-1, 132);
        return root.Add(new TutorialCoins { closebtn = button, speech = speech }).Node;
    }

    /// <summary>
    /// Meant for one target per panel: lit keeps only the latest, and only that one is restored.
    /// </summary>
    public void PointAt(Node target, string text)
    {
        lit = target;
        speech.Text.Show(text);
        speech.PointAt(target);
        target.GetOrAdd<TutorialTarget>().SetLayer(RaisedTarget.Order);
        target.Get<Button>()?.OnClick.Add(OnBackKeyPressed);
    }

    public void OnBackKeyPressed() => Closed?.Invoke();

    protected override void OnDestroyed()
    {
        // Stays null if PointAt was never called.
        if (lit == null) return;
        lit.Get<TutorialTarget>()?.SetLayer(0);
        lit.Get<Button>()?.OnClick.Remove(OnBackKeyPressed);
    }
}
