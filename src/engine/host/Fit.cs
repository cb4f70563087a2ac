using SkiaSharp;

namespace Kite;

/// <summary>Where the picture stands in a surface of any size: as large as it goes, centred, on whole pixels.</summary>
internal readonly record struct Fit(SKSizeI Surface, SKRectI Area)
{
    public static Fit Into(SKSizeI surface)
    {
        float scale = Math.Min((float)surface.Width / Screen.Width, (float)surface.Height / Screen.Height);
        int width = Math.Max(1, (int)MathF.Round(Screen.Width * scale));
        int height = Math.Max(1, (int)MathF.Round(Screen.Height * scale));
        return new(surface, SKRectI.Create((surface.Width - width) / 2, (surface.Height - height) / 2, width, height));
    }

    /// <summary>From a place in the surface, 0 to 1 from its top left, to pixels of the picture from its bottom left.</summary>
    public Vector2 ToPicture(float across, float down) => new(
        (across * Surface.Width - Area.Left) * Screen.Width / Area.Width,
        (Area.Bottom - down * Surface.Height) * Screen.Height / Area.Height);
}
