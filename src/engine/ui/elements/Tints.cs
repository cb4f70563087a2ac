using SkiaSharp;

namespace Kite;

/// <summary>Tints pictures and gradients. A tint needs a colour filter, a native object, so those in use are kept.</summary>
public static class Tints
{
    // A colour tween makes a new tint every frame; they must not pile up.
    const int MostKept = 256;

    static readonly Dictionary<(uint Color, bool Flat), SKColorFilter> Filters = [];

    /// <summary>Sets the paint so that its picture or shader comes out in the brush's colour.</summary>
    public static void Tint(this SKPaint paint, in Brush brush)
    {
        paint.Color = SKColors.White.WithAlpha(brush.Color.Alpha);
        var opaque = brush.Color.WithAlpha(255);
        paint.ColorFilter = opaque == SKColors.White && !brush.IsSilhouette ? null : Filter(opaque, brush.IsSilhouette);
    }

    static SKColorFilter Filter(SKColor color, bool flat)
    {
        if (Filters.TryGetValue(((uint)color, flat), out var filter)) return filter;
        if (Filters.Count == MostKept)
        {
            foreach (var old in Filters.Values) old.Dispose();
            Filters.Clear();
        }
        return Filters[((uint)color, flat)] =
            SKColorFilter.CreateBlendMode(color, flat ? SKBlendMode.SrcIn : SKBlendMode.Modulate);
    }
}
