using SkiaSharp;

namespace Kite;

/// <summary>
/// A rounded box with an edge and a soft shadow or glow, or a ring. It is an image, so it can be tinted and filled.
/// Its colour is only that of the body: a canvas group fades all of it. A clear one is the shadow of what stands on it.
/// </summary>
public sealed class Shape : Image
{
    /// <summary>The line along the inside of the rim.</summary>
    public Color EdgeColor;

    public float EdgeWidth;

    /// <summary>Dark for a shadow, bright for a glow.</summary>
    public Color ShadowColor;

    /// <summary>How far the shadow fades beyond the rim.</summary>
    public float ShadowBlur;

    /// <summary>In canvas units, y up.</summary>
    public Vector2 ShadowOffset;

    /// <summary>Above 0 the shape is a ring this thick, of which a round fill shows an arc.</summary>
    public float RingWidth;

    protected internal override float Reach => base.Reach + ShadowBlur + ShadowOffset.Length();

    protected internal override bool IsBlank => base.IsBlank && EdgeWidth <= 0 && ShadowBlur <= 0;

    protected internal override Rect? OpaqueArea => RingWidth > 0 ? null : base.OpaqueArea;

    protected override void Draw(Painter painter, in Brush brush)
    {
        var box = Shown(brush.Box);
        if (box.Width <= 0 || box.Height <= 0) return;
        float radius = RadiusIn(box);

        if (ShadowBlur > 0 && ShadowColor.A > 0 && !brush.IsSilhouette) DrawShadow(painter, brush, box, radius);
        if (RingWidth > 0) DrawRing(painter, brush);
        else if (brush.Color.Alpha > 0) base.Draw(painter, brush);
        if (EdgeWidth > 0 && !brush.IsSilhouette) BoxPainter.Edge(painter, box, radius, EdgeWidth, Faded(EdgeColor, brush));
    }

    static Color Faded(Color color, in Brush brush) => color.WithAlpha(color.A * brush.Alpha);

    void DrawShadow(Painter painter, in Brush brush, SKRect box, float radius)
    {
        bool solid = RingWidth <= 0 && Sprite == null && (CoatOf(brush).IsOpaque || (Color.A == 0 && brush.Alpha >= 1));
        // A corner's arc cuts at most 0.3 of its radius off the box.
        var covered = solid ? SKRect.Inflate(box, -0.3f * radius, -0.3f * radius) : SKRect.Empty;
        box.Offset(ShadowOffset.X, -ShadowOffset.Y);
        SoftShadows.Draw(painter, box, radius, ShadowBlur, Faded(ShadowColor, brush), covered);
    }

    void DrawRing(Painter painter, in Brush brush)
    {
        var path = SKRect.Inflate(brush.Box, -RingWidth / 2, -RingWidth / 2);
        if (Sweep != 0) painter.Arc(path, Sweep, RingWidth, brush.Color);
    }
}
