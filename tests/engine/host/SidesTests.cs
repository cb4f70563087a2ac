using SkiaSharp;

namespace Kite.Tests;

public class SidesTests
{
    [Theory]
    [InlineData(800, 320)]
    [InlineData(180, 700)]
    public void A_window_of_another_shape_is_filled_from_the_picture_and_darker_outwards(int width, int height)
    {
        using var window = SKSurface.Create(Texture.Format(width, height));
        var fit = Fit.Into(new(width, height));
        bool isWide = fit.Area.Left > 0;
        var (first, last) = (new SKColor(220, 40, 40), new SKColor(40, 40, 220));
        using (var ink = new SKPaint { Color = first }) window.Canvas.DrawRect(fit.Area, ink);
        var half = fit.Area;
        if (isWide) half.Left = half.MidX;
        else half.Top = half.MidY;
        using (var ink = new SKPaint { Color = last }) window.Canvas.DrawRect(half, ink);

        var sides = new Sides();
        sides.Fill(window, fit, follows: true);
        using var seen = new SKBitmap(Texture.Format(width, height));
        window.ReadPixels(seen.Info, seen.GetPixels(), seen.RowBytes, 0, 0);
        int length = isWide ? width : height, edge = isWide ? fit.Area.Left : fit.Area.Top;
        SKColor At(int along) => isWide ? seen.GetPixel(along, height / 2) : seen.GetPixel(width / 2, along);

        Assert.True(At(edge - 2).Red > 2 * At(edge - 2).Blue && At(edge - 2).Red > 1.5 * At(1).Red && At(1).Red > 10);
        Assert.True(At(length - edge + 2).Blue > 2 * At(length - edge + 2).Red && At(length - edge + 2).Blue > 1.5 * At(length - 2).Blue);
        Assert.Equal((first, last), (At(edge + 1), At(length - edge - 2)));

        // Another picture: the light needs some frames to follow, and says so until it is there.
        using (var ink = new SKPaint { Color = SKColors.Lime }) window.Canvas.DrawRect(fit.Area, ink);
        int frames = 0;
        do sides.Fill(window, fit, follows: true);
        while (!sides.IsSettled && ++frames < 100);
        Assert.InRange(frames, 10, 60);
        window.ReadPixels(seen.Info, seen.GetPixels(), seen.RowBytes, 0, 0);
        Assert.True(At(edge - 2).Green > 100 && At(edge - 2).Red < 5);

        // Small things that move leave it alone, a large one sets it going.
        Assert.True(StaysSettled(3));
        Assert.False(StaysSettled(fit.Area.Height));

        bool StaysSettled(int size)
        {
            using (var ink = new SKPaint()) window.Canvas.DrawRect(SKRect.Create(fit.Area.Left, fit.Area.Top, size, size), ink);
            for (int i = 0; i < 10; i++) sides.Watch(window);
            return sides.IsSettled;
        }
    }
}
