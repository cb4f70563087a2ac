/*
 * Fills equal cells in child order, left to right and then down. Arranging and both preferred
 * sizes count columns and measure the block through the same two helpers, so what is measured
 * matches what is placed.
 */
namespace Kite;

/// <summary>Places children in cells of one size, row by row.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize = new(100, 100);
    public Vector2 Spacing;

    /// <summary>0 takes as many columns as fit.</summary>
    public int Columns;

    public GridLayout() => Alignment = Anchor.Top;

    /// <summary>
    /// With Columns at 0 this depends on the width the node has now.
    /// </summary>
    public override float PreferredWidth => Extent(Node.Rect.Size.X, Members().Count).X + Padding.Total.X;

    private protected override int Settings => HashCode.Combine(CellSize, Spacing, Columns);

    public override float PreferredHeight(float width) => Extent(width, Members().Count).Y + Padding.Total.Y;

    internal override void Arrange()
    {
        var members = Members();
        var size = Node.Rect.Size;
        int columns = ColumnsIn(size.X);
        var first = (size - Padding.Total - Extent(size.X, members.Count)) * Lead;
        for (int i = 0; i < members.Count; i++)
            Put(members[i], first + new Vector2(i % columns, i / columns) * (CellSize + Spacing), CellSize);
    }

    int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Layout.ColumnsIn(width - Padding.Total.X, CellSize.X, Spacing.X);

    Vector2 Extent(float width, int count)
    {
        int columns = ColumnsIn(width);
        // Rows round up: 7 children in 3 columns give (7 + 2) / 3 = 3.
        var cells = new Vector2(Math.Min(columns, count), (count + columns - 1) / columns);
        // Without children this would be minus Spacing, hence the floor.
        return Vector2.Max(Vector2.Zero, cells * (CellSize + Spacing) - Spacing);
    }
}
