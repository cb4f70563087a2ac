/*
 * Gives back a point inside the ball unchanged, at distance 0, and pulls one outside onto the
 * surface.
 */
namespace Kite;

/// <summary>A ball that grows with the largest of its object's scales.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center;
    public float Radius = 0.5f;

    protected override Bounds LocalBounds => new(Center, new(Radius));

    public override Vector3 ClosestPoint(Vector3 point)
    {
        var matrix = Node.LocalToWorld;
        var centre = Vector3.Transform(Center, matrix);
        // Scales of 1, 2 and 3 turn a radius of 0.5 into 1.5.
        float radius = Radius * Math.Max(matrix.X.Length(), Math.Max(matrix.Y.Length(), matrix.Z.Length()));
        float distance = Vector3.Distance(point, centre);
        return distance <= radius ? point : Vector3.Lerp(centre, point, radius / distance);
    }
}
