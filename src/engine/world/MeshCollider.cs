/*
 * Finds the nearest point of the surface by taking each triangle's corners into world space,
 * working out the nearest point on it and keeping the closest, so a query's cost grows with the
 * triangle count.
 */
namespace Kite;

/// <summary>The triangles of a mesh as a surface without an inside, solid from both sides.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh;

    protected override Bounds LocalBounds => Mesh?.Bounds ?? default;

    public override Vector3 ClosestPoint(Vector3 point)
    {
        // Without a mesh or triangles the answer stays infinitely far off, beyond any finite
        // radius.
        var best = new Vector3(float.PositiveInfinity);
        if (Mesh is not { } mesh) return best;
        var matrix = Node.LocalToWorld;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
            best = Nearer(point, best, OnTriangle(point, Corner(i), Corner(i + 1), Corner(i + 2)));
        return best;

        Vector3 Corner(int index) => Vector3.Transform(mesh.Vertices[mesh.Triangles[index]], matrix);
    }

    static Vector3 OnTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        // A triangle without area has a zero normal, fails these strict tests and goes to its
        // edges, so nothing is divided by zero.
        if (IsWithin(a, b) && IsWithin(b, c) && IsWithin(c, a))
            return point - normal * Vector3.Dot(point - a, normal) / normal.LengthSquared();
        return Nearer(point, OnEdge(point, a, b), Nearer(point, OnEdge(point, b, c), OnEdge(point, c, a)));

        bool IsWithin(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(to - from, point - from), normal) > 0;
    }

    /// <summary>
    /// The floor under the divisor makes an edge of no length yield its start.
    /// </summary>
    static Vector3 OnEdge(Vector3 point, Vector3 from, Vector3 to) => Vector3.Lerp(from, to,
        Math.Clamp(Vector3.Dot(point - from, to - from) / Math.Max(Vector3.DistanceSquared(from, to), 1e-12f), 0, 1));

    static Vector3 Nearer(Vector3 point, Vector3 a, Vector3 b) =>
        Vector3.DistanceSquared(point, a) <= Vector3.DistanceSquared(point, b) ? a : b;
}
