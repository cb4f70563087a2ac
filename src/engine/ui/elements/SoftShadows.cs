using SkiaSharp;

namespace Kite;

/// <summary>
/// Blurred boxes of any size from a few small pictures: a blur in every frame is too slow without a graphics card.
/// </summary>
internal static class SoftShadows
{
    /// <summary>How many pixels of a baked picture the blur reaches to each side of the edge.</summary>
    const int Fade = 16;

    /// <summary>So many of them, at the outside, hold less than a hundredth of the shadow and are not drawn.</summary>
    const int Faint = 2;

    const int LargestRadius = 160;

    static readonly Dictionary<int, Texture> ByRadius = [];

    /// <param name="blur">How far the shadow fades, inwards and outwards from the box's edge.</param>
    /// <param name="covered">What will be painted over anyway.</param>
    public static void Draw(Painter painter, SKRect box, float radius, float blur, Color color, SKRect covered)
    {
        float unitsPerPixel = blur / Fade;
        int corner = Math.Min(LargestRadius, (int)MathF.Round(radius / unitsPerPixel / 2) * 2);
        if (!ByRadius.TryGetValue(corner, out var baked)) ByRadius[corner] = baked = Bake(corner);

        int side = SideFor(corner) - Faint;
        var outer = SKRect.Inflate(box, blur - Faint * unitsPerPixel, blur - Faint * unitsPerPixel);
        var coat = new Coat(color, null, baked, SKRect.Inflate(SKRect.Create(baked.Width, baked.Height), -Faint, -Faint));
        BoxPainter.Sliced(painter, outer, coat, new SKRect(side, side, side, side), unitsPerPixel, covered);
    }

    static int SideFor(int corner) => Fade + Math.Max(corner, Fade);

    static Texture Bake(int corner)
    {
        int size = 2 * SideFor(corner) + 2;
        return Texture.Paint(size, size, canvas =>
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Fade / 2.8f);
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = blur };
            canvas.DrawRoundRect(new SKRect(Fade, Fade, size - Fade, size - Fade), corner, corner, paint);
        });
    }
}
