using Quillon.UI;

/// <summary>The offers of the moment, above all else: one across the page, or several that scroll sideways.</summary>
public sealed class StoreBannerPanel : StoreTypePanel
{
    public const string Template = "ProductPanel_COMBOITEMPANEL";

    public static readonly Vector2 Size = new(1080 - 2 * Places.Margin, 352);

    Node row = null!;

    public static void Register() => Content.RegisterTemplate(StoreItem.PathOf(Template), () =>
    {
        var panel = new Node("Banners").Place(Anchor.Centre, 0, 0, Size.X, Size.Y).Prefer(height: Size.Y);
        var window = panel.AddChild("Window").Stretch(-Places.Margin, -24, -Places.Margin, -24);
        window.Add<PointerArea>();
        var row = window.Row("Content", 24, Anchor.Left).Place(Anchor.Left, 0, 0, 0, Size.Y);
        row.Padding = new Insets(Places.Margin, 0);
        row.Node.Add(new FitToContent { Width = true, Height = false });
        window.Add(new SideScroll { Content = row.Node });
        return panel.Add(new StoreBannerPanel { row = row.Node }).Node;
    });

    public override Node getContentPanel() => row;

    /// <summary>Of several, the next one looks in at the edge.</summary>
    public override void Arrange()
    {
        foreach (var card in row.Children) card.Prefer(row.ChildCount > 1 ? Size.X - 90 : Size.X, Size.Y);
    }
}
