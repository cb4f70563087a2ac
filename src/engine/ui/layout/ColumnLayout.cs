namespace Kite;

/// <summary>
/// Places children from the top down, by default each as wide as the column. A wide one can fold into several.
/// </summary>
public sealed class ColumnLayout : LineLayout
{
    /// <summary>There are as many columns as have this width; 0 keeps a single one.</summary>
    public float LeastColumn;

    public ColumnLayout()
    {
        Alignment = Anchor.Top;
        StretchAcross = true;
    }

    public override float PreferredWidth
    {
        get
        {
            float width = 0;
            foreach (var child in Members())
                width = MathF.Max(width, Layout.PreferredWidth(child));
            return width + Padding.Total.X;
        }
    }

    private protected override int Settings => HashCode.Combine(base.Settings, LeastColumn);

    public override float PreferredHeight(float width)
    {
        float room = width - Padding.Total.X;
        return Padding.Total.Y + (ColumnsIn(room) > 1 ? Fold(room, puts: false) : WantedInAll(room));
    }

    internal override void Arrange()
    {
        var room = Node.Rect.Size - Padding.Total;
        if (ColumnsIn(room.X) > 1)
        {
            Fold(room.X, puts: true);
            return;
        }
        var members = Members();
        var heights = Divide(members, room.Y, room.X, out float spare);
        float y = spare * Lead.Y;
        for (int i = 0; i < members.Count; i++)
        {
            float width = WidthOf(members[i], room.X);
            Put(members[i], new Vector2((room.X - width) * Lead.X, y), new Vector2(width, heights[i]));
            y += heights[i] + Spacing;
        }
    }

    private protected override float Wanted(Node child, float across) => Layout.PreferredHeight(child, WidthOf(child, across));

    private protected override float Least(LayoutHint? hint) => hint?.MinHeight ?? 0;

    private protected override bool Shrinks(Node child) => false;

    int ColumnsIn(float room) => LeastColumn > 0 ? Layout.ColumnsIn(room, LeastColumn, Spacing) : 1;

    /// <summary>Gives each child to the shortest column, or to all of them, and returns the height of the longest.</summary>
    float Fold(float room, bool puts)
    {
        // Where each column ends, with the gap that follows.
        Span<float> ends = stackalloc float[ColumnsIn(room)];
        ends.Clear();
        float width = (room + Spacing) / ends.Length - Spacing;
        foreach (var child in Members())
        {
            bool isAcross = Layout.HintOf(child) is { Across: true };
            int column = 0;
            for (int i = 1; i < ends.Length; i++)
                // Rounding must not change the order of equal rows.
                if (isAcross ? ends[i] > ends[column] : ends[i] < ends[column] - 0.5f) column = i;

            float offered = isAcross ? room : width, taken = WidthOf(child, offered), top = ends[column];
            float height = Layout.PreferredHeight(child, taken), left = isAcross ? 0 : column * (width + Spacing);
            if (puts) Put(child, new Vector2(left + (offered - taken) * Lead.X, top), new Vector2(taken, height));
            if (isAcross) ends.Fill(top + height + Spacing);
            else ends[column] = top + height + Spacing;
        }
        float longest = 0;
        foreach (float end in ends) longest = MathF.Max(longest, end - Spacing);
        return longest;
    }

    float WidthOf(Node child, float room) =>
        StretchAcross && Layout.HintOf(child) is not { PreferredWidth: >= 0 }
            ? room : MathF.Min(room, Layout.PreferredWidth(child));
}
