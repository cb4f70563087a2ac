using Lyr;
using Lyr.UI;
using Quillon.UI;

namespace Quillon;

/// <summary>The balls in the lobby. One that is too dear leads to the store, and from there back to the same ball.</summary>
[Screen(MainMenuScreenType.BallSelection)]
public sealed class BallSelectorUIScreen : BallSelectionBaseScreen<MainMenuScreenType>
{
    BallViewer viewer = null!;
    CountingNumber gems = null!;

    public override void Build()
    {
        Node.Backdrop();
        viewer = BallViewer.AddTo(Node);
        AddChoice(Node, BallViewer.Height + 10, HUDScreenUI.BarHeight);
        var head = Node.ScreenHead("Head", "ID_PRODUCTTYPE_BALL");
        var balance = head.Balance("Gems", "diamond");
        balance.Ground.CatchesPointer = true;
        balance.Node.PivotAt(Anchor.Centre).Add<Button>();
        gems = balance.Label.Node.Add<CountingNumber>();
        head.HeadButton("Close", "x");
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Name != "Gems") return;
        Constants.shouldBallUIReload = false;
        Sale.LeadToGems();
    }

    public override void OnBackKeyPressed() => SwitchScreen((int)MainMenuScreenType.MainMenuPanel);

    protected override void ShowStates()
    {
        base.ShowStates();
        gems.Show(UserStates.Read<UserProfileState>().Diamonds);
    }

    protected override void ShowBall(ProductInfo ball) => viewer.ShowBall(ball);

    protected override void Celebrate() => viewer.Hop();
}
