namespace Kite;

/// <summary>A vertical list or grid of any length, which has only as many cells as its viewport shows.</summary>
public sealed class RecycledList : ScrollView
{
    const int Unbound = -1;

    /// <summary>
    /// About a portrait screenful of rows. A wide window shows three times as many, and all at once would hold a frame up.
    /// </summary>
    const int MostNewCells = 12;

    /// <summary>The share of the first item that is above for who looks at the start: he sees all that comes to stand there.</summary>
    const float Start = float.NegativeInfinity;

    // An item is always shown by the cell at its index modulo the number of cells.
    readonly List<(Node Node, int Item)> cells = [];
    IListSource? source;

    /// <summary>What the places of the rows were reckoned from.</summary>
    (float Width, float Pitch, int Columns, Vector2 Spacing, Insets Padding) folded;

    /// <summary>
    /// The item to which the player has scrolled, the share of it that is above the view, and where that has been kept since.
    /// </summary>
    (int Item, float Share, float Risen) top;

    /// <summary>
    /// The hidden node that cells are copied from. Its height is a row's height; the width is shared by the columns.
    /// </summary>
    public Node? CellTemplate;

    public int Columns = 1;

    /// <summary>There are as many columns as have this width; 0 leaves their number to <see cref="Columns"/>.</summary>
    public float LeastColumn;

    public Vector2 Spacing;
    public Insets Padding;

    /// <summary>How many items there are.</summary>
    public int Count { get; private set; }

    float CellHeight => CellTemplate!.Rect.Size.Y;
    float Pitch => MathF.Max(1, CellHeight + Spacing.Y);

    /// <summary>Shows the source's items from the top.</summary>
    public void Initialize(IListSource newSource)
    {
        source = newSource;
        StopMoving();
        top = (0, Start, 0);
        PutContent(0, 0);
        Reload();
    }

    /// <summary>Asks the source for its count and the visible items again, and keeps the position as far as possible.</summary>
    public void Reload()
    {
        if (source is null) return;
        Count = source.GetItemCount();
        Fold();
        Unbind();
        BindVisible();
    }

    public override float HeightIn(float width) => HeightOf(ColumnsIn(width));

    internal override bool FollowWidth()
    {
        if (source is null || !HasToFold) return false;
        Fold();
        foreach (var (cell, item) in cells)
            if (item != Unbound) Place(cell, item);
        BindVisible();
        return true;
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

    private protected override bool HasToFold => folded != Folding;

    (float, float, int, Vector2, Insets) Folding => (Content!.Rect.Width, Pitch, Columns, Spacing, Padding);

    int ColumnsIn(float width)
    {
        if (LeastColumn <= 0) return Columns;
        int most = Layout.ColumnsIn(width - Padding.Total.X, LeastColumn, Spacing.X), lines = LinesOf(most);
        // As few as the same number of lines needs: the last one then has the smallest hole.
        return lines > 1 ? (Count + lines - 1) / lines : most;
    }

    int LinesOf(int columns) => (Count + columns - 1) / columns;

    /// <summary>Divides the items among the columns, and keeps the one at the top of the view there.</summary>
    void Fold()
    {
        var former = folded;
        Columns = ColumnsIn(Content!.Rect.Width);
        folded = Folding;

        float risen = Content!.Rect.AnchoredPosition.Y, wanted = risen;
        if (folded != former && former.Columns > 0)
        {
            float line = risen <= 0 ? Start : (risen - former.Padding.Top) / former.Pitch, row = MathF.Max(0, MathF.Floor(line));
            // An item that nobody has scrolled away stays the one to keep, or the list would creep up with each change.
            if (risen != top.Risen) top = ((int)row * former.Columns, line - row, risen);
            wanted = Padding.Top + (top.Item / Columns + top.Share) * Pitch;
        }

        float height = HeightOf(Columns);
        wanted = Math.Clamp(wanted, 0, MathF.Max(0, height - Viewport.Rect.Height));
        PutContent(risen, height);
        Shift(wanted - risen);
        if (risen == top.Risen) top.Risen = Content.Rect.AnchoredPosition.Y;
    }

    /// <summary>Its width is the business of whoever has made it.</summary>
    void PutContent(float risen, float height)
    {
        Content!.Rect.Height = height;
        Content.Rect.AnchoredPosition = new(Content.Rect.AnchoredPosition.X, risen);
    }

    float HeightOf(int columns) => MathF.Max(0, LinesOf(columns) * Pitch - Spacing.Y) + Padding.Total.Y;

    void BindVisible()
    {
        // One row more than can be seen at once, at either end, for shadows that reach into the viewport.
        int needed = Math.Min(Count, ((int)MathF.Ceiling(Viewport.Rect.Size.Y / Pitch) + 3) * Columns);
        if (cells.Count < needed) Grow(Math.Min(needed, cells.Count + MostNewCells));

        int firstRow = (int)MathF.Floor((Content!.Rect.AnchoredPosition.Y - Padding.Top) / Pitch) - 1;
        int first = Math.Clamp(firstRow * Columns, 0, Math.Max(0, Count - cells.Count));
        for (int item = first; item < first + cells.Count; item++)
        {
            var (cell, shown) = cells[item % cells.Count];
            if (shown == item) continue;
            cells[item % cells.Count] = (cell, item);
            cell.Active = item < Count;
            if (item >= Count) continue;
            Place(cell, item);
            source!.SetCell(cell, item);
        }
    }

    /// <summary>Makes more cells. The others keep their items, since one of them may be pressed.</summary>
    void Grow(int wanted)
    {
        while (cells.Count < wanted) cells.Add((CellTemplate!.Copy(Content), Unbound));
        var free = new Queue<(Node, int)>(cells.Where(cell => cell.Item == Unbound));
        var shown = cells.Where(cell => cell.Item != Unbound).ToDictionary(cell => cell.Item % wanted);
        for (int place = 0; place < wanted; place++)
            cells[place] = shown.TryGetValue(place, out var cell) ? cell : free.Dequeue();
    }

    void Place(Node cell, int item)
    {
        float width = (Content!.Rect.Size.X - Padding.Total.X - Spacing.X * (Columns - 1)) / Columns;
        var corner = new Vector2(Padding.Left + item % Columns * (width + Spacing.X), Padding.Top + item / Columns * Pitch);
        cell.PutAt(corner, new Vector2(width, CellHeight));
    }

    void Unbind()
    {
        for (int i = 0; i < cells.Count; i++)
            cells[i] = (cells[i].Node, Unbound);
    }
}
