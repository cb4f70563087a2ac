/*
 * Checks the light that Sides paints into the parts of a window which the picture leaves free. The
 * test draws a two-coloured picture, lets Fill paint around it and reads pixels back. It then
 * changes the picture and repeats Fill until the light has settled, and last uses Watch to see
 * which changes set it going again.
 */
using SkiaSharp;
using static Kite.Tests.Interface.Stage;

namespace Kite.Tests;

public class SidesTests
{
    [Fact]
    public void A_high_window_is_filled_from_the_picture_and_darker_outwards()
    {
        const int Width = 180, Height = 700;
        using var window = SKSurface.Create(Texture.Format(Width, Height));
        // The picture becomes 180 × 320 with 190 free pixels above and below.
        var fit = Fit.Into(new(Width, Height));
        var (first, last) = (new SKColor(220, 40, 40), new SKColor(40, 40, 220));
        Draw(first, fit.Area);
        Draw(last, fit.Area with { Top = fit.Area.MidY });

        var sides = new Sides();
        // The first Fill shows the full light at once; only later changes are followed slowly.
        sides.Fill(window, fit, follows: true);
        using var seen = new SKBitmap(Texture.Format(Width, Height));
        window.ReadPixels(seen.Info, seen.GetPixels(), seen.RowBytes, 0, 0);
        int edge = fit.Area.Top;
        SKColor At(int y) => seen.GetPixel(Width / 2, y);

        Assert.True(At(edge - 2).Red > 2 * At(edge - 2).Blue && At(edge - 2).Red > 1.5 * At(1).Red && At(1).Red > 10);
        Assert.True(At(Height - edge + 2).Blue > 2 * At(Height - edge + 2).Red && At(Height - edge + 2).Blue > 1.5 * At(Height - 2).Blue);
        // The picture itself must stay untouched right up to its edges.
        Assert.Equal((first, last), (At(edge + 1), At(Height - edge - 2)));

        // Another picture: the light needs some frames to follow, and says so until it is there.
        Draw(SKColors.Lime, fit.Area);
        int frames = 0;
        // The limit of 100 ends the loop if the light does not settle, and the range below then
        // fails.
        do sides.Fill(window, fit, follows: true);
        while (!sides.IsSettled && ++frames < 100);
        Assert.InRange(frames, 10, 60);
        window.ReadPixels(seen.Info, seen.GetPixels(), seen.RowBytes, 0, 0);
        Assert.True(At(edge - 2).Green > 100 && At(edge - 2).Red < 5);

        // Small things that move leave it alone, a large one sets it going.
        Assert.True(StaysSettled(1));
        // Has to come after the small one, as it leaves the light unsettled.
        Assert.False(StaysSettled(fit.Area.Height));

        void Draw(SKColor colour, SKRectI area)
        {
            using var ink = new SKPaint { Color = colour };
            window.Canvas.DrawRect(area, ink);
        }

        bool StaysSettled(int size)
        {
            Draw(SKColors.Black, SKRectI.Create(fit.Area.Left, fit.Area.Top, size, size));
            for (int i = 0; i < 10; i++) sides.Watch(window);
            return sides.IsSettled;
        }
    }
}
