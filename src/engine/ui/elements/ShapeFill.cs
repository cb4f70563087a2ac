using SkiaSharp;

namespace Kite;

/// <summary>A gradient that stretches over whatever it fills. Make it once and share it.</summary>
public sealed class ShapeFill
{
    readonly Func<SKColor[], float[]?, SKShader> make;
    readonly SKColor[] colors;
    readonly float[]? stops;

    ShapeFill(ReadOnlySpan<Color> colors, float[]? stops, Func<SKColor[], float[]?, SKShader> make)
    {
        this.colors = [.. colors.ToArray().Select(color => color.ToSkia())];
        this.stops = stops;
        this.make = make;
    }

    /// <summary>The gradient over the unit square, y down.</summary>
    internal SKShader Shader => field ??= make(colors, stops);

    internal bool IsOpaque => Array.TrueForAll(colors, color => color.Alpha == 255);

    /// <summary>From the top down.</summary>
    public static ShapeFill Vertical(params ReadOnlySpan<Color> colors) => Linear(Vector2.UnitY, Vector2.Zero, colors);

    /// <summary>From left to right.</summary>
    public static ShapeFill Horizontal(params ReadOnlySpan<Color> colors) => Linear(Vector2.Zero, Vector2.UnitX, colors);

    /// <summary>From the top left corner to the bottom right one.</summary>
    public static ShapeFill Diagonal(params ReadOnlySpan<Color> colors) => Linear(Vector2.UnitY, Vector2.UnitX, colors);

    /// <summary>Between two points, given as fractions of the rectangle with y up. Without stops the colours are spread evenly.</summary>
    public static ShapeFill Linear(Vector2 from, Vector2 to, ReadOnlySpan<Color> colors, float[]? stops = null) =>
        new(colors, stops, (c, s) => SKShader.CreateLinearGradient(Point(from), Point(to), c, s, SKShaderTileMode.Clamp));

    /// <summary>From a centre outwards; centre and radii are fractions of the rectangle with y up.</summary>
    public static ShapeFill Radial(Vector2 centre, Vector2 radii, ReadOnlySpan<Color> colors, float[]? stops = null)
    {
        var place = SKMatrix.CreateScaleTranslation(radii.X, radii.Y, centre.X, 1 - centre.Y);
        return new(colors, stops, (c, s) => SKShader.CreateRadialGradient(SKPoint.Empty, 1, c, s, SKShaderTileMode.Clamp, place));
    }

    static SKPoint Point(Vector2 fraction) => new(fraction.X, 1 - fraction.Y);
}
