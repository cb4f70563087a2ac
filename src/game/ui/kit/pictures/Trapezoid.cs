namespace Quillon.UI.Kit;

/// <summary>A figure that is wider at one end: an open lid, a beam of light. It narrows towards its lower edge.</summary>
public sealed class Trapezoid : Element
{
    const int CornerSteps = 5;

    /// <summary>The width of the lower edge, as a share of the upper one.</summary>
    public float LowerWidth = 0.9f;

    /// <summary>How far the upper corners are rounded off.</summary>
    public float Rounding;

    /// <summary>The alpha at the upper edge; a beam of light fades.</summary>
    public float UpperAlpha = 1;

    protected override void Draw(Painter painter, in Brush brush)
    {
        float inset = brush.Width * (1 - LowerWidth) / 2;
        Vector2 lowerLeft = new(inset, brush.Height), lowerRight = new(brush.Width - inset, brush.Height);
        Span<Vector2> outline = stackalloc Vector2[2 * CornerSteps + 2];
        outline[0] = lowerLeft;
        Round(outline[1..(CornerSteps + 1)], lowerLeft, default, new(brush.Width, 0));
        Round(outline[(CornerSteps + 1)..^1], default, new(brush.Width, 0), lowerRight);
        outline[^1] = lowerRight;
        var color = Color with { A = Color.A * brush.Alpha };
        painter.Fill(outline, Shade.Vertical(0, color with { A = color.A * UpperAlpha }, brush.Height, color));
    }

    void Round(Span<Vector2> into, Vector2 from, Vector2 corner, Vector2 to)
    {
        Vector2 start = corner + Rounding * Vector2.Normalize(from - corner), end = corner + Rounding * Vector2.Normalize(to - corner);
        for (int i = 0; i < into.Length; i++)
        {
            float t = (i + 0.5f) / into.Length;
            into[i] = Vector2.Lerp(Vector2.Lerp(start, corner, t), Vector2.Lerp(corner, end, t), t);
        }
    }
}
