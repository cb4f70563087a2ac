using Quillon.UI;

public sealed partial class OfflineModeIconPopup
{
    public const string TemplatePath = "OfflineIcon";

    internal static Node Build()
    {
        var root = new Node(TemplatePath);
        root.Add(new Canvas { Order = CanvasOrders.Popup - 1 });

        // At the left edge, below the top bars of the menu and the run.
        var sign = root.Box("Sign", Palette.Danger, Picture.Round).Edged().Place(Anchor.TopLeft, 24, -300, 80, 80).Hidden().Node;
        sign.Icon("Icon", "wifi-slash", 50);
        return root.Add(new OfflineModeIconPopup { offlineIcon = sign }).Node;
    }
}
