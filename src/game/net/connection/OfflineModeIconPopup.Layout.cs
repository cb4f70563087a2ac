using Quillon.UI;

public sealed partial class OfflineModeIconPopup
{
    public const string TemplatePath = "OfflineIcon";

    internal static Node Build()
    {
        var root = new Node(TemplatePath);
        root.Add(new Canvas { Order = CanvasOrders.Popup - 1 });

        // It hangs from the top's middle, the one place that neither the menu nor a run has anything in.
        var sign = root.Box("Sign", Palette.Danger, 24).Edged().Place(Anchor.Top, 0, 30, 112, 76).Hidden().Node;
        sign.Icon("Icon", "wifi-slash", 34).Place(Anchor.Bottom, 0, 6);
        return root.Add(new OfflineModeIconPopup { offlineIcon = sign }).Node;
    }
}
