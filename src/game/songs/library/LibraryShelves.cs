/// <summary>The parts of the music library that have a title and a box for each product below it.</summary>
static class LibraryShelves
{
    public const float BoxHeight = 372;

    /// <param name="parent">The library's list.</param>
    /// <param name="name">The shelf's.</param>
    /// <param name="title">Stands above the boxes.</param>
    /// <param name="columns">Boxes in a line.</param>
    /// <param name="wideColumns">The same in a landscape window.</param>
    /// <returns>Where the boxes stand.</returns>
    public static Node LibraryShelf(this Node parent, string name, string title, int columns, int wideColumns)
    {
        var shelf = parent.AddChild(name).Place(Anchor.Centre, 0, 0, Tiles.WidthOf(1), 0);
        shelf.Add(new ColumnLayout { Spacing = 18 });
        shelf.Words("Title", title, TextStyle.Heading.Sized(48).Left).Sized(-1, 62);
        var boxes = shelf.AddChild("Boxes").Add(new GridLayout
        {
            Spacing = new Vector2(Tiles.Gap),
            Alignment = Anchor.TopLeft,
        });
        return boxes.Node.Arranged(() =>
        {
            boxes.Columns = Page.IsWide ? wideColumns : columns;
            boxes.CellSize = new Vector2(Tiles.WidthOf(boxes.Columns, shelf.Rect.Width), BoxHeight);
        });
    }

    /// <summary>Shows each product in a box of its own. Boxes are kept for the next time.</summary>
    /// <returns>Whether there is any.</returns>
    public static bool Fill<TBox, TProduct>(
        this List<TBox> boxes, List<TProduct>? products, Func<TBox> add, Action<TBox, TProduct> show) where TBox : Component
    {
        products ??= [];
        while (boxes.Count < products.Count) boxes.Add(add());
        foreach (var (i, box) in boxes.Index())
        {
            box.Node.Active = i < products.Count;
            if (i < products.Count) show(box, products[i]);
        }
        return products.Count > 0;
    }
}
