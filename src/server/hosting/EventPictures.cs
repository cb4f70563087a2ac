/*
 * Turns a picture's address into a PNG, with no state between calls. The path methods write the
 * icon and colours into the address, and Draw reads them back out of it, so these methods and the
 * pattern must change together. An address without colours gives the sign alone; one with two
 * gives the banner, which is the same sign over a gradient.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Quillon.Server;

/// <summary>Draws an event's pictures out of its icon and its colours.</summary>
static partial class EventPictures
{
    static readonly SKSizeI Banner = new(960, 400), Sign = new(480, 300);

    /// <summary>The event's icons on its two colours.</summary>
    public static string BannerPath(OccasionRule occasion) => $"/pictures/event-{occasion.Icon}-{occasion.Colors}.png";

    /// <summary>The same icons alone, to be laid over the colours.</summary>
    public static string SignPath(OccasionRule occasion) => $"/pictures/event-{occasion.Icon}.png";

    /// <summary>
    /// Null when the address does not fit or there is no such icon.
    /// </summary>
    public static byte[]? Draw(string path, string content)
    {
        if (Address().Match(path) is not { Success: true } recipe) return null;
        using var shape = Drawings.Outlines(recipe.Groups[1].Value, content);
        if (shape == null) return null;

        // Group 2 matches once for each colour, and only Captures keeps both; its Value would be
        // the last.
        SKColor[] colors = [.. recipe.Groups[2].Captures.Select(color => SKColor.Parse(color.Value))];
        return colors.Length == 0
            ? Pictures.Png(Sign.Width, Sign.Height, canvas => DrawSign(canvas, shape))
            : Pictures.Png(Banner.Width, Banner.Height, canvas => DrawBanner(canvas, shape, colors), SKAlphaType.Opaque);
    }

    static void DrawBanner(SKCanvas canvas, SKPath shape, SKColor[] colors)
    {
        using var sky = SKShader.CreateLinearGradient(
            default, new SKPoint(Banner.Width, Banner.Height), colors, SKShaderTileMode.Clamp);
        using var ground = new SKPaint { Shader = sky };
        canvas.DrawPaint(ground);
        // Moves the sign to 460, 50: 20 from the right edge, and centred in height, as 400 - 300
        // leaves 50 on either side.
        canvas.Translate(Banner.Width - Sign.Width - 20, 50);
        DrawSign(canvas, shape);
    }

    /// <summary>A large icon between two smaller ones, each in a soft light.</summary>
    static void DrawSign(SKCanvas canvas, SKPath shape)
    {
        using var light = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(26) };
        // Centre, size, degrees and opacity of each icon. The large one comes last and so lies on
        // top.
        foreach (var (x, y, size, angle, alpha) in new[]
        {
            (92, 186, 108, -14, 150), (388, 158, 92, 16, 130), (240, 142, 190, 0, 225),
        })
        {
            canvas.DrawCircle(x, y, size * 0.72f, light);
            canvas.DrawCircle(x, y, size * 0.5f, light);

            using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha((byte)alpha) };
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(angle);
            canvas.Scale((float)size / Drawings.Units);
            // The shape undergoes these steps from the last to the first: its centre moves to the
            // origin, so that it is scaled and turned about its middle and not its corner.
            canvas.Translate(-Drawings.Units / 2, -Drawings.Units / 2);
            canvas.DrawPath(shape, ink);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Takes no colour or exactly two. Icons are lower case and colours upper case, so neither can
    /// be read as the other.
    /// </summary>
    [GeneratedRegex(@"^/pictures/event-([a-z]+(?:-[a-z]+)*)(?:(?:-([0-9A-F]{6})){2})?\.png\z")]
    private static partial Regex Address();
}
