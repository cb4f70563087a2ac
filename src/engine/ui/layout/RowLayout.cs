/*
 * Measuring height and arranging both let Divide settle the widths first, because a child's height
 * can depend on its width. Both then read widths by member index, so the two lists must stay in
 * step.
 */
namespace Kite;

/// <summary>Places children from left to right. Texts and groups give way when the row is too short.</summary>
public sealed class RowLayout : LineLayout
{
    /// <summary>
    /// Wanted ignores the thickness here, so 0 will do.
    /// </summary>
    public override float PreferredWidth => WantedInAll(0) + Padding.Total.X;

    public override float PreferredHeight(float width)
    {
        var members = Members();
        var widths = Divide(members, width - Padding.Total.X, 0, out _);
        float height = 0;
        for (int i = 0; i < members.Count; i++)
            height = MathF.Max(height, Layout.PreferredHeight(members[i], widths[i]));
        return height + Padding.Total.Y;
    }

    internal override void Arrange()
    {
        var members = Members();
        var room = Node.Rect.Size - Padding.Total;
        var widths = Divide(members, room.X, room.Y, out float spare);
        // Two children of 100 and 80 with a gap of 10 in a room of 300 spare 110; centred, they
        // start at 55.
        float x = spare * Lead.X;
        for (int i = 0; i < members.Count; i++)
        {
            float height = StretchAcross ? room.Y : Layout.PreferredHeight(members[i], widths[i]);
            Put(members[i], new Vector2(x, (room.Y - height) * Lead.Y), new Vector2(widths[i], height));
            x += widths[i] + Spacing;
        }
    }

    private protected override float Wanted(Node child, float across) => Layout.PreferredWidth(child);

    private protected override float Least(LayoutHint? hint) => hint?.MinWidth ?? 0;

    /// <summary>
    /// A preferred width set by a hint is kept even when the row overflows.
    /// </summary>
    private protected override bool Shrinks(Node child) =>
        Layout.MeasureOf(child) is not null && Layout.HintOf(child) is not { PreferredWidth: >= 0 };
}
