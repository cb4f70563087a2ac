using SkiaSharp;
using static Kite.Tests.Interface.Stage;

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
        sides.Fill(window, fit, default, follows: true);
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
        do sides.Fill(window, fit, default, follows: true);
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

    [Theory]
    [InlineData("the world alone", 1)]
    [InlineData("under a veil", 0.5f)]
    [InlineData("behind a ground that comes", 0.5f)]
    [InlineData("behind a ground", 0)]
    [InlineData("no world but a sky", 1)]
    public void A_world_goes_on_beside_the_picture_until_something_covers_it(string what, float shown) => Isolated.Run(() =>
    {
        new Node().Add(new Camera { FillsWindow = !what.Contains("sky") });
        var white = new Sprite(Texture.FromPixels(1, 1, [Color.White]));
        new Node { Position = Vector3.UnitZ, LocalScale = new(5000) }.Add(new SpriteView { Sprite = white });
        var over = NewCanvas().AddChild("Over").Place(Anchor.BottomLeft, 0, 0, Screen.Width, Screen.Height);
        if (what.Contains("veil")) over.Add(new Image { Color = Color.Black.WithAlpha(0.5f), FillsWindow = true });
        if (what.Contains("sky")) over.Add(new Image { FillsWindow = true });
        if (what.Contains("ground")) over.Add(new Image { Color = Color.Black });
        if (what.Contains("comes")) over.Add(new CanvasGroup { Alpha = 0.5f });
        Engine.Step();

        using var window = SKSurface.Create(Texture.Format(800, 320));
        var fit = Fit.Into(new(800, 320));
        Renderer.Draw(window.Canvas, fit.Area, SKRectI.Create(800, 320));
        new Sides().Fill(window, fit, Renderer.Beside, follows: true);
        using var seen = new SKBitmap(Texture.Format(800, 320));
        window.ReadPixels(seen.Info, seen.GetPixels(), seen.RowBytes, 0, 0);
        float Light(int x) => seen.GetPixel(x, 160).Red / 255f;
        Assert.Equal(shown, Light(400), 0.01f);

        // A ground leaves some of its dim light there, a veil must show no seam.
        Assert.InRange(Light(fit.Area.Left - 2), shown - 0.01f, shown + (what.Contains("comes") ? 0.2f : 0.01f));
        Assert.InRange(Light(2), shown - 0.01f, shown + (what.Contains("comes") ? 0.1f : 0.01f));
    });

    [Theory]
    [InlineData(800, 320)]
    [InlineData(180, 700)]
    public void A_veil_over_the_picture_darkens_the_tint_of_its_sides_too(int width, int height) => Isolated.Run(() =>
    {
        Node Cover() => NewCanvas().AddChild("Cover").Place(Anchor.BottomLeft, 0, 0, Screen.Width, Screen.Height);
        Cover().Add(new Image());
        Cover().Add(new Image { Color = Color.Black.WithAlpha(0.5f), FillsWindow = true });
        Engine.Step();

        using var window = SKSurface.Create(Texture.Format(width, height));
        var fit = Fit.Into(new(width, height));
        Renderer.Draw(window.Canvas, fit.Area, SKRectI.Create(width, height));
        new Sides { Tint = (new(1, 0, 0), new(0, 0, 1)) }.Fill(window, fit, Renderer.Beside, follows: true);
        using var seen = new SKBitmap(Texture.Format(width, height));
        window.ReadPixels(seen.Info, seen.GetPixels(), seen.RowBytes, 0, 0);
        SKColor top = seen.GetPixel(2, 2), bottom = seen.GetPixel(2, height - 3);
        Assert.InRange(top.Red, 120, 130);
        Assert.InRange(bottom.Blue, 120, 130);
        Assert.True(top.Blue < 5 && bottom.Red < 5);
    });
}
