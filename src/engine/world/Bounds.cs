namespace Kite;

/// <summary>A box along the axes; its extents are half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Size => 2 * Extents;

    public Vector3 Min => Center - Extents;

    public Vector3 Max => Center + Extents;

    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty) return default;
        Vector3 min = points[0], max = points[0];
        foreach (var point in points)
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return new((min + max) / 2, (max - min) / 2);
    }

    /// <summary>The smallest box that holds this one after it was moved, turned and scaled.</summary>
    public Bounds Transformed(in Matrix4x4 matrix) => new(Vector3.Transform(Center, matrix),
        Vector3.Abs(matrix.X.AsVector3() * Extents.X) + Vector3.Abs(matrix.Y.AsVector3() * Extents.Y)
        + Vector3.Abs(matrix.Z.AsVector3() * Extents.Z));
}
