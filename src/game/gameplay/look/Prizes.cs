/*
 * Paints the sprites and particle textures in code with Skia, each on first use, and keeps them
 * for all later callers. DrawGem and DrawStar build their figures from the back to the front: a
 * halo, a dark rim, then the lit faces. Halo, Polygon and Ink are the shared steps for that, and
 * the corners of the stars come from Outlines.Star. All coordinates are pixels with y pointing
 * down.
 */
using SkiaSharp;

namespace Quillon;

/// <summary>The pictures of what can be won on the track, and of the sparks that fly when it is.</summary>
public static class Prizes
{
    /// <summary>
    /// The corners in DrawGem and DrawStar are fixed pixels for this size and do not scale with it.
    /// </summary>
    const int Size = 192;

    public static Sprite Gem => field ??= new(Texture.Paint(Size, Size, DrawGem), pivot: new(0.5f, 0.14f));

    public static Sprite Star => field ??= new(Texture.Paint(Size, Size, DrawStar), pivot: new(0.5f, 0.2f));

    /// <summary>A white point in a halo.</summary>
    public static Texture Spark => field ??= Texture.Paint(64, 64, canvas =>
    {
        // The paint's alpha draws the glow at half strength, and the image is not scaled here,
        // unlike in Halo.
        canvas.DrawImage(Texture.Glow.Image, 0, 0, SKSamplingOptions.Default, Ink(Color.White.WithAlpha(0.5f)));
        canvas.DrawCircle(32, 32, 7, Ink(Color.White));
    });

    /// <summary>A white star with four thin rays.</summary>
    public static Texture Twinkle => field ??= Texture.Paint(64, 64, canvas =>
    {
        canvas.DrawImage(Texture.Glow.Image, 0, 0, SKSamplingOptions.Default, Ink(Color.White.WithAlpha(0.4f)));
        // Eight points give four tips; the waist lies at 0.24 of the radius of 30, about 7 pixels
        // from the middle, which makes the rays thin.
        Polygon(canvas, Ink(Color.White), Outlines.Star(new Vector2[8], new(32), 30, 0.24f));
    });

    static void DrawGem(SKCanvas canvas)
    {
        Vector2 left = new(40, 80), right = new(152, 80), tip = new(96, 160), topLeft = new(66, 44), topRight = new(126, 44);
        Vector2 midLeft = new(76, 80), midRight = new(116, 80);
        var mint = RunLook.Mint;
        Halo(canvas, mint);
        // The stroke is centred on the edge, so 6 of its 12 pixels stay visible as a rim once the
        // body is painted over it.
        Polygon(canvas, Ink(mint.Shaded(0.4f), outline: 12), [left, topLeft, topRight, right, tip]);
        // The whole body comes before the facets, because two of them, at the upper right and the
        // lower left, are not painted again and show this plain mint.
        Polygon(canvas, Ink(mint), [left, topLeft, topRight, right, tip]);
        Polygon(canvas, Ink(mint.Lit(4)), [left, topLeft, midLeft]);
        Polygon(canvas, Ink(mint.Lit(9)), [topLeft, topRight, midRight, midLeft]);
        Polygon(canvas, Ink(mint.Lit(2.2f)), [midLeft, midRight, tip]);
        Polygon(canvas, Ink(mint.Shaded(0.85f)), [midRight, right, tip]);
        Polygon(canvas, Ink(Color.White), Outlines.Star(new Vector2[8], new(72, 52), 24, 0.22f));
    }

    static void DrawStar(SKCanvas canvas)
    {
        var gold = RunLook.Gold;
        Halo(canvas, gold);
        // The rim's star lies 5 pixels lower than the face and reaches 4 further out, so about 9
        // pixels of it show below and none above the top tip.
        Polygon(canvas, Ink(Color.Hex(0xA8480A), outline: 24), Outlines.Star(new Vector2[10], new(96, 103), 56, 0.5f));
        using var face = Ink(gold, outline: 16);
        // The shader takes the place of the paint's plain gold, for the stroke as well as the
        // fill; above 40 and below 150 the end colours simply continue.
        face.Shader = SKShader.CreateLinearGradient(new(0, 40), new(0, 150), [gold.Lit(4).ToSkia(), gold.ToSkia()],
            SKShaderTileMode.Clamp);
        Polygon(canvas, face, Outlines.Star(new Vector2[10], new(96, 98), 56, 0.5f));
    }

    static void Halo(SKCanvas canvas, Color color)
    {
        // SrcIn keeps only the opacity of the glow image and puts the given colour in place of its
        // own.
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.SrcIn) };
        canvas.DrawImage(Texture.Glow.Image, SKRect.Create(Size, Size), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    static void Polygon(SKCanvas canvas, SKPaint paint, ReadOnlySpan<Vector2> corners)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(Array.ConvertAll(corners.ToArray(), corner => new SKPoint(corner.X, corner.Y)));
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// With an outline the figure is filled and stroked in one go, so it grows by half the
    /// outline's width on each side and its corners become round.
    /// </summary>
    static SKPaint Ink(Color color, float outline = 0) => new()
    {
        Color = color.ToSkia(),
        IsAntialias = true,
        Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill,
        StrokeWidth = outline,
        StrokeJoin = SKStrokeJoin.Round,
    };
}
