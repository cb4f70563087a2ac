using SkiaSharp;

namespace Kite;

/// <summary>
/// What images and raw images share: a picture, a gradient or a plain colour in a rectangle that may be rounded.
/// </summary>
public abstract class Picture : Element
{
    /// <summary>A radius that makes the ends of any rectangle fully round.</summary>
    public const float Round = 100_000;

    /// <summary>The corners' radius in canvas units.</summary>
    public float Radius;

    /// <summary>A gradient, which multiplies with colour and picture.</summary>
    public ShapeFill? Fill;

    public PictureFit Fit;

    private protected float RadiusIn(SKRect box) => Math.Clamp(Radius, 0, MathF.Max(0, MathF.Min(box.Width, box.Height) / 2));

    private protected Coat CoatOf(in Brush brush, Texture? texture = null, SKRect source = default)
    {
        var color = (SKColorF)brush.Color;
        return new Coat(new Color(color.Red, color.Green, color.Blue, color.Alpha), brush.IsSilhouette ? null : Fill, texture,
            source);
    }

    private protected Rect? OpaqueWith(Texture? texture)
    {
        bool isOpaque = (Fill?.IsOpaque ?? true)
            && (texture is null || texture.IsOpaque && Fit != PictureFit.Inside);
        if (!isOpaque) return null;

        // A corner's arc cuts at most 0.3 of its radius off the box, and a round box has a soft edge.
        var box = Rect.Bounds;
        float radius = RadiusIn(SKRect.Create(box.Width, box.Height));
        return radius > 0 ? box.Grown(-0.3f * radius - 2) : box;
    }

    /// <summary>
    /// Covers the box, or with a sweep in degrees only that wedge of it, with a part of a texture or with none.
    /// </summary>
    private protected void Cover(Painter painter, in Brush brush, SKRect box, Texture? texture, SKRect source, float sweep = 360)
    {
        if (box.Width <= 0 || box.Height <= 0) return;
        if (texture is not null) FitInto(ref box, ref source);
        float radius = RadiusIn(box);
        int halvings = Texture.HalvingsFor(source.Width, box.Width * brush.Scale);
        // Triangles, which are several times as fast, cannot make a picture one flat colour unless it has no other.
        bool needsFlattening = brush.IsSilhouette && texture is { IsWhite: false };
        if (needsFlattening && radius == 0 && sweep == 360)
        {
            painter.Picture(texture!, source, box, brush);
            return;
        }

        var coat = CoatOf(brush, needsFlattening ? null : texture, source) with { Halvings = halvings };
        if (sweep == 360) BoxPainter.Fill(painter, box, radius, coat);
        else BoxPainter.Wedge(painter, box, oval: radius > 0, sweep, coat);
    }

    void FitInto(ref SKRect box, ref SKRect source)
    {
        static void Reshape(ref SKRect rect, SKRect shape, Func<float, float, float> choose)
        {
            float scale = choose(rect.Width / shape.Width, rect.Height / shape.Height);
            rect.Inflate((shape.Width * scale - rect.Width) / 2, (shape.Height * scale - rect.Height) / 2);
        }

        if (Fit == PictureFit.Inside) Reshape(ref box, source, MathF.Min);
        if (Fit == PictureFit.Cover) Reshape(ref source, box, MathF.Min);
        if (Fit != PictureFit.Whole) return;
        float top = source.Top;
        Reshape(ref source, box, MathF.Max);
        source.Offset(0, top - source.Top);
    }
}
