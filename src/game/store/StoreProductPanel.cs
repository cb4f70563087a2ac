/// <summary>A title, and the cards below it: three in a line, or four when there are four. Banners take the whole line.</summary>
public sealed class StoreProductPanel : StoreTypePanel
{
    const float Width = 1080 - 2 * Places.Margin, Gap = 24;

    static readonly Vector2 Third = new((Width - 2 * Gap) / 3, 372), Quarter = new((Width - 3 * 18) / 4, 384);

    UITextLocalize header = null!;
    GridLayout grid = null!;

    public static void Register() => Content.RegisterTemplate(StoreItem.PathOf("ProductPanel_Grid"), () =>
    {
        var panel = new Node("Panel");
        panel.Add(new ColumnLayout { Spacing = 18 });
        return panel.Add(new StoreProductPanel
        {
            header = panel.Words("Header", "", TextStyle.Heading.Sized(48).Left).Sized(-1, 62),
            grid = panel.AddChild("Cards").Add(new GridLayout { Spacing = new Vector2(Gap), Alignment = Anchor.TopLeft }),
        }).Node;
    });

    public override Node getContentPanel() => grid.Node;

    public override void setHeader(string text) => header.Show(text);

    public override void Arrange()
    {
        var cards = grid.Node.Children.Select(card => card.Get<StoreItem>()).OfType<StoreItem>().ToList();
        bool four = cards.Count == 4;
        (grid.Columns, grid.CellSize, grid.Spacing) =
            cards.Exists(card => card.Face.IsBanner) ? (1, StoreBannerPanel.Size, new Vector2(Gap))
            : four ? (4, Quarter, new Vector2(18))
            : (3, Third, new Vector2(Gap));
    }
}
