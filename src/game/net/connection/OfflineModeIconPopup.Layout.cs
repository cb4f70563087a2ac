using Quillon.UI;

public sealed partial class OfflineModeIconPopup
{
    public const string TemplatePath = "OfflineIcon";

    internal static Node Build()
    {
        var root = new Node(TemplatePath);
        root.Add(new Canvas { Order = CanvasOrders.Popup - 1 });

        // At the left edge, in the gap between the top bars of the menu and the run and what stands below them.
        var sign = root.Box("Sign", Palette.Danger, Picture.Round).Edged().Place(Anchor.TopLeft, 16, -288, 60, 60).Hidden().Node;
        sign.Icon("Icon", "wifi-slash", 38);
        return root.Add(new OfflineModeIconPopup { offlineIcon = sign }).Node;
    }
}
