/*
 * Builds the busy sign: a hidden scrim with a spinning ring under a root that stays shown.
 */
using Quillon.UI;

public sealed partial class ScreenLoaderUI
{
    internal static Node Build()
    {
        var root = new Node("ScreenLoaderUI");
        root.Add(new Canvas { Order = CanvasOrders.Loader });
        // Must stay the first child: loaderUI takes Child(0).
        var visual = root.Scrim("Visual").Hidden().Node.FadesIn();
        visual.Ring("Spinner", 200, Palette.Gold, 0.3f).Spinning();
        visual.Icon("Note", "music-note", 84);
        return root.Add<ScreenLoaderUI>().Node;
    }
}
