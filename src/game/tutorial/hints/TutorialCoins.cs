using Lyr;

namespace Quillon;

/// <summary>Darkens the lobby and points at the first reward case, which stays lit.</summary>
sealed class TutorialCoins : Component, IBackKeyTarget
{
    public Button closebtn = null!;
    public Action? Closed;

    readonly List<RaisedTarget> lit = [];

    public static TutorialCoins Build(Node parent, Node target, string text)
    {
        var root = parent.AddChild("TutorialCoins").Stretch();
        root.Scrim();
        var speech = root.Speech("Tip", "ID_PRODUCTTYPE_COINS", text);
        speech.Node.AddChild("Gap").Prefer(height: 28);
        var button = speech.Node.PrimaryButton("CloseTutCoins", "ID_BUTTON_OK", textSize: 52).Sized(-1, 132);
        speech.PointAt(target);
        var tip = root.Add(new TutorialCoins { closebtn = button });
        tip.lit.Add(new(target.GetOrAdd<TutorialTarget>(), RaisedTarget.Order, [], target.AllInChildren<Button>()));
        return tip;
    }

    public void OnBackKeyPressed() => Closed?.Invoke();

    protected override void OnDestroyed() => RaisedTarget.PutBack(lit);
}
