namespace Kite;

/// <summary>A colour for every point of the picture: one colour, or a blend of two along a line.</summary>
public readonly struct Shade
{
    readonly Color from, to;
    readonly Vector2 origin, slope;

    public Shade(Vector2 start, Color from, Vector2 end, Color to)
    {
        this.from = from;
        this.to = to;
        origin = start;
        slope = (end - start) / Math.Max(Vector2.DistanceSquared(start, end), 1e-6f);
    }

    public static Shade Vertical(float top, Color above, float bottom, Color below) =>
        new(new(0, top), above, new(0, bottom), below);

    public static implicit operator Shade(Color color) => new(default, color, default, color);

    public Color At(Vector2 point) => Color.Lerp(from, to, Vector2.Dot(point - origin, slope));
}
