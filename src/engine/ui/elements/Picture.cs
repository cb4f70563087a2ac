using SkiaSharp;

namespace Kite;

/// <summary>What images and raw images share: a picture, a gradient or a plain colour in a rectangle that may be rounded.</summary>
public abstract class Picture : Element
{
    /// <summary>A radius that makes the ends of any rectangle fully round.</summary>
    public const float Round = 100_000;

    private protected static readonly SKPaint Paint = new();
    private protected static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKSamplingOptions Shrunk = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    SKShader? shader;
    (SKImage? Image, SKRect Source, ShapeFill? Fill, bool Shrinks) shaded;

    /// <summary>The corners' radius in canvas units.</summary>
    public float Radius;

    /// <summary>A gradient, which multiplies with colour and picture.</summary>
    public ShapeFill? Fill;

    public PictureFit Fit;

    protected override void OnDestroyed() => shader?.Dispose();

    private protected float RadiusIn(SKRect box) => Math.Clamp(Radius, 0, MathF.Max(0, MathF.Min(box.Width, box.Height) / 2));

    /// <summary>Covers the box, or with a sweep in degrees only that wedge of it, with a part of an image or with none.</summary>
    private protected void Cover(SKCanvas canvas, in Brush brush, SKRect box, SKImage? image, SKRect source, float sweep = 360)
    {
        if (box.Width <= 0 || box.Height <= 0) return;
        if (image is not null) FitInto(ref box, ref source);
        float radius = RadiusIn(box);
        bool shrinks = source.Width > 1.5f * box.Width * brush.Scale;
        // Smoothing the edges of an upright rectangle costs time and leaves seams between neighbours.
        Paint.IsAntialias = radius > 0 || sweep != 360 || canvas.TotalMatrix.SkewX != 0;

        if (image is not null && radius == 0 && Fill is null && sweep == 360)
        {
            Use(null, brush, tinted: true);
            canvas.DrawImage(image, source, box, shrinks ? Shrunk : Smooth, Paint);
            return;
        }

        var paintedWith = image is null ? Fill?.Shader : ShaderOf(image, source, shrinks);
        Use(paintedWith, brush, tinted: paintedWith is not null);
        if (paintedWith is null && sweep == 360)
        {
            DrawBox(canvas, box, radius, radius);
            return;
        }

        // Shaders span the unit square, so that a change of size needs no new one.
        var unit = SKRect.Create(1, 1);
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width, box.Height);
        if (sweep == 360) DrawBox(canvas, unit, radius / box.Width, radius / box.Height);
        else if (radius > 0) canvas.DrawArc(unit, -90, sweep, useCenter: true, Paint);
        else
        {
            canvas.ClipRect(unit);
            canvas.DrawArc(SKRect.Inflate(unit, 0.25f, 0.25f), -90, sweep, useCenter: true, Paint);
        }
        canvas.Restore();
    }

    private protected static void Use(SKShader? shader, in Brush brush, bool tinted)
    {
        Paint.Shader = shader;
        if (tinted)
        {
            Paint.Tint(brush);
            return;
        }
        Paint.ColorFilter = null;
        Paint.Color = brush.Color;
    }

    static void DrawBox(SKCanvas canvas, SKRect box, float radiusX, float radiusY)
    {
        if (radiusX > 0) canvas.DrawRoundRect(box, radiusX, radiusY, Paint);
        else canvas.DrawRect(box, Paint);
    }

    void FitInto(ref SKRect box, ref SKRect source)
    {
        static void Narrow(ref SKRect rect, SKRect shape)
        {
            float scale = MathF.Min(rect.Width / shape.Width, rect.Height / shape.Height);
            rect.Inflate((shape.Width * scale - rect.Width) / 2, (shape.Height * scale - rect.Height) / 2);
        }

        if (Fit == PictureFit.Inside) Narrow(ref box, source);
        if (Fit == PictureFit.Cover) Narrow(ref source, box);
    }

    SKShader ShaderOf(SKImage image, SKRect source, bool shrinks)
    {
        if (shader is not null && shaded == (image, source, Fill, shrinks)) return shader;
        shaded = (image, source, Fill, shrinks);
        shader?.Dispose();
        var toUnit = SKMatrix.CreateScaleTranslation(
            1 / source.Width, 1 / source.Height, -source.Left / source.Width, -source.Top / source.Height);
        shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, shrinks ? Shrunk : Smooth, toUnit);
        if (Fill is null) return shader;
        using var plain = shader;
        return shader = SKShader.CreateBlend(SKBlendMode.Modulate, plain, Fill.Shader);
    }
}
