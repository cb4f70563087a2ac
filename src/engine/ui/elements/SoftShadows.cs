using SkiaSharp;

namespace Kite;

/// <summary>Blurred rounded boxes of any size from a few small pictures, since a blur in every frame is too slow without a graphics card.</summary>
internal static class SoftShadows
{
    /// <summary>How many pixels of a baked picture the blur reaches to each side of the edge.</summary>
    const int Fade = 16;

    const int LargestRadius = 160;

    static readonly Dictionary<int, SKImage> ByRadius = [];
    static readonly SKPaint Paint = new();

    /// <param name="blur">How far the shadow fades, inwards and outwards from the box's edge.</param>
    /// <param name="covered">What will be painted over anyway.</param>
    public static void Draw(SKCanvas canvas, SKRect box, float radius, float blur, SKColor color, SKRect covered)
    {
        float unitsPerPixel = blur / Fade;
        int corner = Math.Min(LargestRadius, (int)MathF.Round(radius / unitsPerPixel / 2) * 2);
        if (!ByRadius.TryGetValue(corner, out var image)) ByRadius[corner] = image = Bake(corner);

        int side = SideFor(corner);
        var outer = SKRect.Inflate(box, blur, blur);
        bool middleShows = !covered.Contains(SKRect.Inflate(outer, -side * unitsPerPixel, -side * unitsPerPixel));
        Paint.Color = color;
        NineSlice.Draw(canvas, image, SKRect.Create(image.Width, image.Height), new SKRect(side, side, side, side), outer,
            unitsPerPixel, Paint, middleShows);
    }

    static int SideFor(int corner) => Fade + Math.Max(corner, Fade);

    // Alpha only: such a picture takes the paint's colour without a colour filter.
    static SKImage Bake(int corner)
    {
        int size = 2 * SideFor(corner) + 2;
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Alpha8));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Fade / 2.8f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur };
        surface.Canvas.Clear();
        surface.Canvas.DrawRoundRect(new SKRect(Fade, Fade, size - Fade, size - Fade), corner, corner, paint);
        return surface.Snapshot();
    }
}
