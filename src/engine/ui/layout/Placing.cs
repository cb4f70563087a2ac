namespace Kite;

/// <summary>The words in which layouts are written: <c>parent.AddChild("Title").Place(Anchor.Top, 0, -40, 600, 90)</c>.</summary>
public static class Placing
{
    /// <summary>The place as fractions of width and height, y up.</summary>
    public static Vector2 Fraction(this Anchor anchor) => new((int)anchor % 3 / 2f, (int)anchor / 3 / 2f);

    /// <summary>Makes the node fill its parent but for the margins.</summary>
    public static Node Stretch(this Node node, float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        node.Rect.Stretch(left, top, right, bottom);
        return node;
    }

    /// <summary>Pins the node's own such place to that place of its parent, shifted by x to the right and by y upwards.</summary>
    public static Node Place(this Node node, Anchor anchor, float x, float y, float width, float height)
    {
        var place = anchor.Fraction();
        node.Rect.Set(place, place, place, new Vector2(x, y), new Vector2(width, height));
        return node;
    }

    /// <summary>Makes the node a band across its parent, at the top, the centre or the bottom, shifted upwards by y.</summary>
    public static Node Band(this Node node, Anchor anchor, float y, float height, float margin = 0)
    {
        float level = anchor.Fraction().Y;
        node.Rect.Set(new(0, level), new(1, level), new(0.5f, level), new(0, y), new(-2 * margin, height));
        return node;
    }

    /// <summary>Moves the pivot, round which the node turns and scales, and leaves the rectangle where it is.</summary>
    public static Node PivotAt(this Node node, Anchor anchor)
    {
        var rect = node.Rect;
        var (min, max) = (rect.OffsetMin, rect.OffsetMax);
        rect.Pivot = anchor.Fraction();
        rect.SetOffsets(min, max);
        return node;
    }

    /// <summary>Sets the rectangle by its top left corner, measured to the right and down from the parent's.</summary>
    internal static void PutAt(this Node node, Vector2 corner, Vector2 size)
    {
        var pivot = node.Rect.Pivot;
        node.Rect.Set(Vector2.UnitY, Vector2.UnitY, pivot, new Vector2(corner.X, -corner.Y - size.Y) + size * pivot, size);
    }

    /// <summary>Tells the layout group above what size to give the node; a negative side is left to the node.</summary>
    public static Node Prefer(this Node node, float width = -1, float height = -1)
    {
        var hint = node.GetOrAdd<LayoutHint>();
        (hint.PreferredWidth, hint.PreferredHeight) = (width, height);
        return node;
    }

    /// <summary>Gives the node a share of the room that is left over in its row or column.</summary>
    public static Node Flex(this Node node, float share = 1)
    {
        node.GetOrAdd<LayoutHint>().Flex = share;
        return node;
    }

    /// <summary>Has the node go across all columns where its list has several, as a heading does.</summary>
    public static Node Across(this Node node)
    {
        node.GetOrAdd<LayoutHint>().Across = true;
        return node;
    }

    /// <summary>Keeps the layout group above from placing the node, as a background needs.</summary>
    public static Node IgnoreLayout(this Node node)
    {
        node.GetOrAdd<LayoutHint>().Ignored = true;
        return node;
    }
}
