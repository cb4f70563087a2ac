namespace Kite;

/// <summary>Places children from the top down, by default each as wide as the column.</summary>
public sealed class ColumnLayout : LineLayout
{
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

    public override float PreferredHeight(float width) => WantedInAll(width - Padding.Total.X) + Padding.Total.Y;

    internal override void Arrange()
    {
        var members = Members();
        var room = Node.Rect.Size - Padding.Total;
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

    float WidthOf(Node child, float room) =>
        StretchAcross && Layout.HintOf(child) is not { PreferredWidth: >= 0 }
            ? room : MathF.Min(room, Layout.PreferredWidth(child));
}
