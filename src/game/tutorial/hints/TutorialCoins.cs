using Lyr;

namespace Quillon;

/// <summary>Darkens the lobby and points at the first reward case, which stays lit and can be pressed.</summary>
sealed class TutorialCoins : Component, IBackKeyTarget
{
    public Button closebtn = null!;
    public Action? Closed;

    Node lit = null!;

    public static TutorialCoins Build(Node parent, Node target, string text)
    {
        var root = parent.AddChild("TutorialCoins").Stretch();
        root.Scrim();
        var speech = root.Speech("Tip", "ID_PRODUCTTYPE_COINS", text);
        speech.Node.AddChild("Gap").Prefer(height: 28);
        var button = speech.Node.PrimaryButton("CloseTutCoins", "ID_BUTTON_OK", textSize: 52).Sized(-1, 132);
        speech.PointAt(target);
        var tip = root.Add(new TutorialCoins { closebtn = button, lit = target });
        target.GetOrAdd<TutorialTarget>().SetLayer(RaisedTarget.Order);
        target.Get<Button>()?.OnClick.Add(tip.OnBackKeyPressed);
        return tip;
    }

    public void OnBackKeyPressed() => Closed?.Invoke();

    protected override void OnDestroyed()
    {
        if (lit == null) return;
        lit.Get<TutorialTarget>()?.SetLayer(0);
        lit.Get<Button>()?.OnClick.Remove(OnBackKeyPressed);
    }
}
