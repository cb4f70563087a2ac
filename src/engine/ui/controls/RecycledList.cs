namespace Kite;

/// <summary>A vertical list or grid of any length, which has only as many cells as its viewport shows.</summary>
public sealed class RecycledList : ScrollView
{
    const int Unbound = -1;

    // An item is always shown by the cell at its index modulo the number of cells.
    readonly List<(Node Node, int Item)> cells = [];
    IListSource? source;
    int count;

    /// <summary>
    /// The hidden node that cells are copied from. Its height is a row's height; the width is shared by the columns.
    /// </summary>
    public Node? CellTemplate;

    public int Columns = 1;
    public Vector2 Spacing;
    public Insets Padding;

    float CellHeight => CellTemplate!.Rect.Size.Y;
    float Pitch => MathF.Max(1, CellHeight + Spacing.Y);

    /// <summary>Shows the source's items from the top.</summary>
    public void Initialize(IListSource newSource)
    {
        source = newSource;
        StopMoving();
        Content!.Band(Anchor.Top, 0, 0);
        Reload();
    }

    /// <summary>Asks the source for its count and the visible items again, and keeps the position as far as possible.</summary>
    public void Reload()
    {
        if (source is null) return;
        count = source.GetItemCount();
        int rows = (count + Columns - 1) / Columns;
        float height = MathF.Max(0, rows * Pitch - Spacing.Y) + Padding.Total.Y;
        float scrolled = Math.Clamp(Content!.Rect.AnchoredPosition.Y, 0, MathF.Max(0, height - Viewport.Rect.Height));
        Content.Band(Anchor.Top, scrolled, height);
        Unbind();
        BindVisible();
    }

    protected internal override void OnLateStep()
    {
        base.OnLateStep();
        if (source is not null) BindVisible();
    }

    // The copied content holds copies of the cells, which serve the copied list.
    protected internal override void OnCopied(Component original, Copier copier)
    {
        base.OnCopied(original, copier);
        foreach (var (cell, _) in ((RecycledList)original).cells) cells.Add((copier.Map(cell), Unbound));
    }

    void BindVisible()
    {
        // One row more than can be seen at once, at either end, for shadows that reach into the viewport.
        int needed = Math.Min(count, ((int)MathF.Ceiling(Viewport.Rect.Size.Y / Pitch) + 3) * Columns);
        if (cells.Count < needed)
        {
            while (cells.Count < needed) cells.Add((CellTemplate!.Copy(Content), Unbound));
            Unbind();
        }

        int firstRow = (int)MathF.Floor((Content!.Rect.AnchoredPosition.Y - Padding.Top) / Pitch) - 1;
        int first = Math.Clamp(firstRow * Columns, 0, Math.Max(0, count - cells.Count));
        for (int item = first; item < first + cells.Count; item++)
        {
            var (cell, shown) = cells[item % cells.Count];
            if (shown == item) continue;
            cells[item % cells.Count] = (cell, item);
            cell.Active = item < count;
            if (item < count) Bind(cell, item);
        }
    }

    void Bind(Node cell, int item)
    {
        float width = (Content!.Rect.Size.X - Padding.Total.X - Spacing.X * (Columns - 1)) / Columns;
        var corner = new Vector2(Padding.Left + item % Columns * (width + Spacing.X), Padding.Top + item / Columns * Pitch);
        cell.PutAt(corner, new Vector2(width, CellHeight));
        source!.SetCell(cell, item);
    }

    void Unbind()
    {
        for (int i = 0; i < cells.Count; i++)
            cells[i] = (cells[i].Node, Unbound);
    }
}
