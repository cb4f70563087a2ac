using SkiaSharp;

namespace Kite;

/// <summary>Draws a picture in nine pieces, so that its corners keep their shape.</summary>
internal static class NineSlice
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    /// <param name="border">The widths of the four sides, in pixels of the image.</param>
    /// <param name="scale">Canvas units per pixel of the border; less where the box is too small for that.</param>
    public static void Draw(
        SKCanvas canvas, SKImage image, SKRect source, SKRect border, SKRect box, float scale, SKPaint paint, bool middle = true)
    {
        float x = MathF.Min(scale, box.Width / MathF.Max(1, border.Left + border.Right));
        float y = MathF.Min(scale, box.Height / MathF.Max(1, border.Top + border.Bottom));
        ReadOnlySpan<float> fromX = [source.Left, source.Left + border.Left, source.Right - border.Right, source.Right];
        ReadOnlySpan<float> fromY = [source.Top, source.Top + border.Top, source.Bottom - border.Bottom, source.Bottom];
        ReadOnlySpan<float> toX = [box.Left, box.Left + border.Left * x, box.Right - border.Right * x, box.Right];
        ReadOnlySpan<float> toY = [box.Top, box.Top + border.Top * y, box.Bottom - border.Bottom * y, box.Bottom];
        paint.IsAntialias = false;
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var to = new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]);
                if (to.Width <= 0 || to.Height <= 0 || (row == 1 && column == 1 && !middle)) continue;
                canvas.DrawImage(image, new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]), to, Smooth, paint);
            }
        }
    }
}
