using Quillon.UI;

public sealed partial class ScreenLoaderUI
{
    static readonly StateChart Spinning = new StateChart()
        .State("Spin", new MotionClip(loops: true).Track("", Channel.Angle, new(0, 0), new(0.9f, -360, Ease.Linear)));

    internal static Node Build()
    {
        var root = new Node("ScreenLoaderUI");
        root.Add(new Canvas { Order = CanvasOrders.Loader });
        var visual = root.Scrim("Visual").Hidden().Node;
        visual.Ring("Spinner", 200, Palette.Gold, 0.3f).Node.Add(new Animator { Chart = Spinning });
        visual.Icon("Note", "music-note", 84);
        return root.Add<ScreenLoaderUI>().Node;
    }
}
