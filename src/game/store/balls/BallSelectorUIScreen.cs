using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The balls in the lobby. One that is too dear leads to the store, and from there back to the same ball.</summary>
[Screen(MainMenuScreenType.BallSelection)]
public sealed class BallSelectorUIScreen : BallSelectionBaseScreen<MainMenuScreenType>
{
    BallViewer viewer = null!;

    /// <summary>Too high for four lines, so that the fifteen balls stand in three full ones.</summary>
    protected override float CardHeight => 318;

    public override void Build()
    {
        Node.Backdrop();
        var viewed = Node.AddChild("Viewed");
        viewer = BallViewer.AddTo(viewed);
        AddChoice(viewed, BallViewer.Height + 10);
        Node.Pair(viewed, BallViewer.Height + 10 + ChoiceHeight, AddBalls(Node), BallViewer.Beyond);
        AddEnds(Node.ScreenHead("Head", "ID_PRODUCTTYPE_BALL"));
    }

    public override void OnBackKeyPressed() => MenuScreenUIController.instance!.SwitchScreen((int)MainMenuScreenType.MainMenuPanel);

    protected override void ShowBall(ProductInfo ball) => viewer.ShowBall(ball);

    protected override void Celebrate() => viewer.Hop();
}
