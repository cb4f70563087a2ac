/*
 * Builds a shelf whose header, description and ground are filled by setters, and works out the
 * grid for its cards. Arrange reads the cards and the shelf's width, so it has to run with the
 * cards in place. A banner among them makes the grid one column, which Beside widens on the last
 * shelf.
 */
using Quillon.UI;

/// <summary>A title, and the cards below it, in lines without a hole. Banners take the whole line.</summary>
public sealed class StoreProductPanel : StoreTypePanel
{
    /// <summary>
    /// The order is the preference: 12 cards fit all three and get lines of 3.
    /// </summary>
    static readonly int[] LineLengths = [3, 4, 2];

    UITextLocalize header = null!, longDescription = null!;
    Shape colorImage = null!;
    GridLayout grid = null!;

    public static void Register() => Content.RegisterTemplate(StoreItem.PathOf(ProductInfo.Grid), () =>
    {
        var panel = new Node("Panel");
        panel.Add(new ColumnLayout { Spacing = 18 });
        var ground = panel.Box("Ground", Color.White, 58).Stretch(-20, -20, -20, -20).Hidden();
        // Otherwise the column would stack the ground as an item instead of leaving it stretched
        // around the shelf.
        ground.Node.IgnoreLayout();
        var shelf = panel.Add(new StoreProductPanel
        {
            colorImage = ground,
            header = panel.Words("Header", "", TextStyle.Heading.Sized(48).Left).Sized(-1, 62),
            longDescription = panel.Words("LongDescription", "", TextStyle.Body.Left).Hidden(),
            grid = panel.AddChild("Cards").Add(new GridLayout { Spacing = new Vector2(Tiles.Gap), Alignment = Anchor.TopLeft }),
        });
        return panel.Arranged(shelf.Arrange);
    });

    public override Node getContentPanel() => grid.Node;

    public override void setHeader(string text) => header.Show(text);

    public override void SetLongDescription(string text)
    {
        longDescription.Node.Active = true;
        longDescription.Show(text);
    }

    public override void SetBgColor(Color color) => (colorImage.Node.Active, colorImage.Color) = (true, color);

    public override void Arrange()
    {
        var cards = grid.Node.Children.Select(card => card.Get<StoreItem>()).OfType<StoreItem>().ToList();
        // The grid stays as it was, and Max below never meets an empty list.
        if (cards.Count == 0) return;
        float line = ShelfWidth;
        // Shelves that stand side by side are alike in height, or the next ones would begin at different ones.
        bool isBesideOthers = line < Room - 1;
        float least = isBesideOthers ? StoreFace.TallTile : 0;
        if (cards.Exists(card => card.Face.IsBanner))
        {
            (grid.Columns, grid.CellSize) = (1, new(line + Beside(line), MathF.Max(least, StoreBannerPanel.Size.Y)));
            return;
        }
        // 6 cards give 3 columns, 8 give 4, 10 give 2. 5 or 7 divide by none and fall back to 3,
        // with a shorter last line.
        grid.Columns = LineLengths.FirstOrDefault(length => cards.Count % length == 0, 3);
        float width = Tiles.WidthOf(grid.Columns, line);
        // All cells share one size, so the card that needs the most height sets it.
        grid.CellSize = new(width, MathF.Max(least, cards.Max(card => card.Face.Fit(width, isBesideOthers))));
    }

    /// <summary>What the last shelf finds free at its right, where several stand side by side.</summary>
    float Beside(float line)
    {
        var shelves = Node.Parent?.Children.Where(each => each.Get<StoreProductPanel>() is not null).ToList() ?? [];
        // Also the way out without a parent, when the list is empty.
        if (shelves.LastOrDefault() != Node) return 0;
        float pitch = line + StoreRedesignUI.ShelfGap;
        // A line has one gap fewer than shelves, hence the added one: shelves of 600 with gaps of
        // 40 in 1880 give 1920 / 640 = 3.
        int columns = (int)MathF.Round((Room + StoreRedesignUI.ShelfGap) / pitch);
        // With 3 columns, a 4th shelf stands alone in its line and gets 2 pitches, a 5th gets 1, a
        // 6th none.
        return (columns - 1 - (shelves.Count - 1) % columns) * pitch;
    }
}
