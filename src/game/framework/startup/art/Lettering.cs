/*
 * Paints each letter from an outline into its own texture, so that the logo can grow, press and
 * turn them one by one. The first use of Letters runs Paint for all outlines and keeps the result.
 * Paint measures a box, lets DrawBody fill it, and notes the box's middle in the word, from which
 * the logo places the letter again. Icon draws the first outline through the same DrawBody. The
 * outlines share one coordinate system, with negative y above the baseline.
 */
using SkiaSharp;

namespace Quillon.Art;

/// <summary>
/// The letters of the logo, each one round stroke with a body. They need no font, so the first picture waits for none.
/// </summary>
static class Lettering
{
    /// <summary>A letter's picture and where its middle lies, counted from the start of the word's baseline.</summary>
    public sealed record Letter(Texture Picture, Vector2 Middle);

    public const float WordWidth = 880;

    /// <summary>Where the ball rests as the dot of the "i".</summary>
    public static readonly Vector2 Dot = new(423, -181);

    const float Stroke = 50, Rim = 13, Foot = 17;

    /// <summary>
    /// The order counts: the logo lets the letters spring up by index and takes index 2 for the
    /// "i", whose dot is the ball.
    /// </summary>
    static readonly string[] Paths =
    [
        "M101 -187 A76 93 0 0 1 101 -1 A76 93 0 0 1 101 -187 Z M104 -52 C124 -4 158 52 226 62",
        "M252 -112 V-48 A47 47 0 0 0 346 -48 V-112",
        "M423 -104 V-1",
        "M499 -196 V-1",
        "M575 -196 V-1",
        "M694 -113 A47 56 0 0 1 694 -1 A47 56 0 0 1 694 -113 Z",
        "M813 -1 V-66 A46 46 0 0 1 905 -66 V-1",
    ];

    public static Letter[] Letters => field ??= [.. Paths.Select(Paint)];

    /// <summary>The "Q" on the evening sky.</summary>
    public static Texture Icon() => Texture.Paint(256, 256, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = Gradient(0, 256, 0x33146E, 0x8A2A8C, 0xFF7A62);
        canvas.DrawRoundRect(0, 0, 256, 256, 58, 58, paint);
        canvas.Translate(48, 169);
        canvas.Scale(0.62f);
        using var path = SKPath.ParseSvgPathData(Paths[0]);
        DrawBody(canvas, path);
    });

    static Letter Paint(string outline)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        // The widest pass reaches 25 + 13 to each side and sinks by 17, which makes 55; the other
        // 4 keep its soft edge from being cut off.
        const float Margin = Stroke / 2 + Rim + Foot + 4;
        var box = SKRectI.Ceiling(SKRect.Inflate(path.TightBounds, Margin, Margin));
        var picture = Texture.Paint(box.Width, box.Height, canvas =>
        {
            canvas.Translate(-box.Left, -box.Top);
            DrawBody(canvas, path);
        });
        return new Letter(picture, new Vector2(box.Left + box.Right, box.Top + box.Bottom) / 2);
    }

    static void DrawBody(SKCanvas canvas, SKPath path)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        // From back to front: the dark rim, the red body from its foot upwards, then the white
        // edge and the face.
        for (float drop = 0; drop <= Foot; drop += Foot / 2) Pass(Stroke + 2 * Rim, drop, 0x1E0B47);
        for (float drop = Foot; drop > 0; drop -= Foot / 4) Pass(Stroke, drop, 0xD9386E);
        Pass(Stroke, 0, 0xFFFFFF);
        // The shader replaces the paint's colour from here on, so this pass has to be the last.
        paint.Shader = Gradient(-215, 30, 0xFFFDF2, 0xFFE592, 0xFFAE45);
        Pass(Stroke - 5, 2.5f, 0xFFFFFF);

        void Pass(float width, float drop, uint color)
        {
            (paint.StrokeWidth, paint.Color) = (width, Color.Hex(color).ToSkia());
            canvas.Translate(0, drop);
            canvas.DrawPath(path, paint);
            canvas.Translate(0, -drop);
        }
    }

    static SKShader Gradient(float top, float bottom, params uint[] colors) => SKShader.CreateLinearGradient(
        new(0, top), new(0, bottom), [.. colors.Select(color => Color.Hex(color).ToSkia())], SKShaderTileMode.Clamp);
}
