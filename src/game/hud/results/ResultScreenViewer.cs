using Lyr;
using Lyr.UI;
using Quillon;

/// <summary>The last screen of the game scene. It hosts the results, and hands them its buttons.</summary>
public sealed class ResultScreenViewer : BaseScreenUI<GameScreenType>
{
    public ResultUIScreen resultScreen = null!;

    internal static void Build(Node root)
    {
        var viewer = root.AddScreen<ResultScreenViewer>("ResultScreenViewer", GameScreenType.ResultsUIPanel);
        viewer.resultScreen = ResultUIScreen.AddTo(viewer.Node);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        resultScreen.OnClick(button);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Input.MultiTouch = false;
    }
}
