namespace Lyr.UI;

/// <summary>
/// The icon on a popup's medallion, which takes a colour that suits it. Others find the icon as the popup's third child,
/// so it stands beside the card and follows it.
/// </summary>
sealed class PopupBadge : Component
{
    public Image Icon = null!;
    public ButtonBody Medallion = null!;

    Sprite? shown;

    public static Image Build(Node popup, Node card, string icon)
    {
        var medallion = card.Medallion("Medallion", icon, Candy.Sky).OnTheRim();
        medallion.Icon!.Enabled = false;
        var image = popup.Icon("Icon", icon, medallion.Icon.Rect.Width);
        image.Node.Add(new PopupBadge { Icon = image, Medallion = medallion });
        return image;
    }

    protected override void OnLateStep()
    {
        Node.Position = Medallion.Icon!.Node.Position;
        Node.LocalScale = Medallion.Node.Parent!.LocalScale;
        if (shown == Icon.Sprite) return;
        shown = Icon.Sprite;
        // A coloured picture such as the game's icon is cut round; the kit's glyphs have names.
        Icon.Radius = shown?.Name == "" ? Picture.Round : 0;
        Medallion.Candy = shown?.Name switch
        {
            "diamond" => Candy.Mint,
            "coins" or "coin" => Candy.Gold,
            "warning" or "warning-circle" or "x-circle" or "file-x" => Candy.Red,
            _ => Candy.Sky,
        };
    }
}
