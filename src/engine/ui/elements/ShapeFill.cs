namespace Kite;

/// <summary>A gradient that stretches over whatever it fills. Make it once and share it.</summary>
public sealed class ShapeFill
{
    // A gradient is drawn as colours at the corners of cells. With this many, the kinks between them do not show.
    const int FineColumns = 20, FineRows = 32;

    readonly ColorRamp ramp;
    readonly Func<Vector2, float> progress;

    ShapeFill(ColorRamp ramp, Func<Vector2, float> progress)
    {
        (this.ramp, this.progress) = (ramp, progress);
        IsOpaque = Array.TrueForAll(ramp.AlphaKeys, key => key.Alpha >= 1);
        Rows = [.. Enumerable.Range(1, FineRows - 1).Select(row => (float)row / FineRows)];
    }

    internal bool IsOpaque { get; }

    /// <summary>Into how many columns a box must be cut to show the gradient.</summary>
    internal int Columns { get; private set; } = FineColumns;

    /// <summary>Where it must be cut across, as rising fractions of its height from the top.</summary>
    internal float[] Rows { get; private set; }

    /// <summary>From the top down.</summary>
    public static ShapeFill Vertical(params ReadOnlySpan<Color> colors) => Linear(Vector2.UnitY, Vector2.Zero, colors);

    /// <summary>From left to right.</summary>
    public static ShapeFill Horizontal(params ReadOnlySpan<Color> colors) => Linear(Vector2.Zero, Vector2.UnitX, colors);

    /// <summary>From the top left corner to the bottom right one.</summary>
    public static ShapeFill Diagonal(params ReadOnlySpan<Color> colors) => Linear(Vector2.UnitY, Vector2.UnitX, colors);

    /// <summary>
    /// Between two points, as fractions of the rectangle with y up. Without stops the colours are spread evenly.
    /// </summary>
    public static ShapeFill Linear(Vector2 from, Vector2 to, ReadOnlySpan<Color> colors, float[]? stops = null)
    {
        var slope = (to - from) / Vector2.DistanceSquared(from, to);
        float Progress(Vector2 point) => Vector2.Dot(point - from, slope);
        var fill = new ShapeFill(Ramp(colors, stops), Progress);
        Vector2[] corners = [Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One];
        if (from.X == to.X)
            (fill.Columns, fill.Rows) =
                (1, [.. fill.ramp.ColorKeys.Select(key => 1 - float.Lerp(from.Y, to.Y, key.Time)).Order()]);
        else if (colors.Length == 2 && stops is null && corners.All(corner => Progress(corner) is >= 0 and <= 1))
            (fill.Columns, fill.Rows) = (1, []);
        else if (from.Y == to.Y)
            fill.Rows = [];
        return fill;
    }

    /// <summary>From a centre outwards; centre and radii are fractions of the rectangle with y up.</summary>
    public static ShapeFill Radial(Vector2 centre, Vector2 radii, ReadOnlySpan<Color> colors, float[]? stops = null) =>
        new(Ramp(colors, stops), point => ((point - centre) / radii).Length());

    /// <summary>What a part of the rectangle shows of it. The part is given in fractions with y up.</summary>
    public ShapeFill Cut(Rect part) => new(ramp, point => progress(part.Min + point * part.Size))
    {
        Columns = Columns,
        Rows = [.. Rows.Select(row => (row - 1 + part.Top) / part.Height).Where(row => row is > 0 and < 1)],
    };

    /// <summary>The colour at a point given as fractions from the top left.</summary>
    internal Color At(Vector2 point) => ramp.Evaluate(progress(point with { Y = 1 - point.Y }));

    static ColorRamp Ramp(ReadOnlySpan<Color> colors, float[]? stops)
    {
        var ramp = new ColorRamp([.. colors]);
        for (int i = 0; i < stops?.Length; i++) ramp.ColorKeys[i].Time = ramp.AlphaKeys[i].Time = stops[i];
        return ramp;
    }
}
