using SkiaSharp;

namespace Quillon.SongTool;

public enum Motif { Bars, Rings, Keys, Mountains, Fan, Pixels, Flower, MirrorBall, Sprig, Waves, Lotus, Lamp }

/// <summary>
/// A song's cover: a few flat shapes on its two colours, on a square of 100 units. Cards cut the sides off and darken the
/// foot, so what matters stands in the upper middle.
/// </summary>
public sealed partial class Cover(SKCanvas canvas, SKColor light, SKColor dark)
{
    public static readonly int[] Sizes = [512, 256, 128];

    static readonly SKColor Cream = new(0xFF, 0xF3, 0xE6), Gold = new(0xFF, 0xC8, 0x3D), Night = new(0x15, 0x0B, 0x33);
    static readonly SKColor Pink = new(0xFF, 0x4F, 0x8B), Mint = new(0x2E, 0xE6, 0xC5);

    public static string FileName(int size) => $"cover-{size}.jpg";

    public static byte[] Draw(Song song, int size)
    {
        using var bitmap = new SKBitmap(size, size);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(size / 100f);
        new Cover(canvas, SKColor.Parse(song.Colors[0]), SKColor.Parse(song.Colors[1])).Draw(song.Cover);

        // Full colour resolution: halving it, as is usual, frays the edges between flat colours.
        using var pixels = bitmap.PeekPixels();
        using var jpeg = pixels.Encode(
            new SKJpegEncoderOptions(90, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore));
        return jpeg!.ToArray();
    }

    void Draw(Motif motif)
    {
        Action draw = motif switch
        {
            Motif.Bars => Bars,
            Motif.Rings => Rings,
            Motif.Keys => Keys,
            Motif.Mountains => Mountains,
            Motif.Fan => Fan,
            Motif.Pixels => Pixels,
            Motif.Flower => Flower,
            Motif.MirrorBall => MirrorBall,
            Motif.Sprig => Sprig,
            Motif.Waves => Waves,
            Motif.Lotus => Lotus,
            _ => Lamp,
        };
        using var shader = SKShader.CreateLinearGradient(new(10, 0), new(80, 100), [light, dark], SKShaderTileMode.Clamp);
        using var ground = new SKPaint { Shader = shader };
        canvas.DrawPaint(ground);
        draw();
    }

    static SKColor Faint(SKColor color, double opacity) => color.WithAlpha((byte)(255 * opacity));

    void Disc(float x, float y, float radius, SKColor color) =>
        Box(x - radius, y - radius, 2 * radius, 2 * radius, radius, color);

    void Box(float x, float y, float width, float height, float radius, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawRoundRect(x, y, width, height, radius, radius, paint);
    }

    /// <summary>An outline in SVG path notation: filled, or drawn as a line when it has a width.</summary>
    void Shape(string outline, SKColor color, float width = 0)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        using var paint = new SKPaint { Color = color, IsAntialias = true, IsStroke = width > 0, StrokeWidth = width };
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.DrawPath(path, paint);
    }

    /// <summary>A pointed leaf that grows from a place, turned clockwise from upright.</summary>
    void Petal(float x, float y, float degrees, float length, float width, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        Shape($"M0 0 C{width} {-0.3 * length} {0.7 * width} {-0.75 * length} 0 {-length} "
            + $"C{-0.7 * width} {-0.75 * length} {-width} {-0.3 * length} 0 0", color);
        canvas.Restore();
    }

    void Sparkle(float x, float y, float size) =>
        Shape($"M{x} {y - size} Q{x} {y} {x + size} {y} Q{x} {y} {x} {y + size} Q{x} {y} {x - size} {y} Q{x} {y} {x} {y - size}",
            Cream);

    /// <summary>Everything below a wavy line.</summary>
    void Water(float y, float shift, float height, SKColor color) =>
        Shape($"M{-shift} {y} q15 {-height} 30 0 t30 0 t30 0 t30 0 t30 0 t30 0 V100 H{-shift} Z", color);
}
