namespace Kite;

/// <summary>Triangles, each as three indices into the vertices, clockwise when seen from the front.</summary>
/// <param name="vertices">The corners.</param>
/// <param name="triangles">Three indices for each triangle.</param>
/// <param name="uv">For each vertex its place in a texture, 0 to 1 from the bottom left.</param>
/// <param name="normals">For each vertex the way it faces; without them the mesh is not shaded.</param>
public sealed class Mesh(Vector3[] vertices, int[] triangles, Vector2[]? uv = null, Vector3[]? normals = null)
{
    public Vector3[] Vertices { get; } = vertices;

    public int[] Triangles { get; } = triangles;

    public Vector2[]? Uv { get; } = uv;

    public Vector3[]? Normals { get; } = normals;

    public Bounds Bounds => Bounds.Around(Vertices);

    /// <summary>A rectangle on the ground around the origin, facing up.</summary>
    public static Mesh Ground(float width, float length) =>
        Sheet(1, 1, uv => new((uv.X - 0.5f) * width, 0, (uv.Y - 0.5f) * length));

    public static Mesh Sphere(float radius, int segments = 32)
    {
        var sheet = Sheet(segments, segments / 2, uv =>
        {
            var (sin, cos) = MathF.SinCos(uv.X * MathF.Tau);
            var (girth, depth) = MathF.SinCos(uv.Y * MathF.PI);
            return new Vector3(cos * girth, -depth, sin * girth) * radius;
        });
        return new(sheet.Vertices, sheet.Triangles, sheet.Uv, Array.ConvertAll(sheet.Vertices, Vector3.Normalize));
    }

    /// <summary>A grid of cells that a function bends into shape. It faces whoever sees u run right and v up.</summary>
    public static Mesh Sheet(int columns, int rows, Func<Vector2, Vector3> place)
    {
        int stride = columns + 1;
        Vector2[] uv = [.. Enumerable.Range(0, stride * (rows + 1))
            .Select(i => new Vector2((float)(i % stride) / columns, (float)(i / stride) / rows))];
        int[] triangles = [.. Enumerable.Range(0, columns * rows).Select(cell => cell + cell / columns)
            .SelectMany(i => new[] { i, i + stride, i + stride + 1, i, i + stride + 1, i + 1 })];
        return new([.. uv.Select(place)], triangles, uv);
    }
}
