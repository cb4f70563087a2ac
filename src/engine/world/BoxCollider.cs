/*
 * Answers nearest-point and ray questions for a box that may be turned and scaled. Both methods
 * undo the rotation from Placement, so the faces lie along the axes, while the scale stays in the
 * extents and distances remain those of the world.
 */
namespace Kite;

public sealed class BoxCollider : Collider
{
    public Vector3 Center;
    public Vector3 Size = Vector3.One;

    protected override Bounds LocalBounds => new(Center, Size / 2);

    public override Vector3 ClosestPoint(Vector3 point)
    {
        var (centre, rotation, extents) = Placement();
        var inside = Vector3.Transform(point - centre, Quaternion.Conjugate(rotation));
        // A point inside is not clamped and comes back as itself, apart from rounding.
        return centre + Vector3.Transform(Vector3.Clamp(inside, -extents, extents), rotation);
    }

    // A ray is solved outright: stepping towards a face at a flat angle would take too long.
    internal override float? Sweep(in Ray ray, float radius, float reach)
    {
        var (centre, rotation, extents) = Placement();
        var back = Quaternion.Conjugate(rotation);
        Vector3 origin = Vector3.Transform(ray.Origin - centre, back), direction = Vector3.Transform(ray.Direction, back);
        float enter = float.NegativeInfinity, leave = reach;
        for (int axis = 0; axis < 3; axis++)
        {
            float half = extents[axis] + radius;
            if (direction[axis] == 0)
            {
                if (Math.Abs(origin[axis]) > half) return null;
                continue;
            }
            // Distances to the two faces: with half 1, origin -5 and direction 1 they are 4 and 6.
            // The ray is inside the box only where all three spans overlap.
            float a = (-half - origin[axis]) / direction[axis], b = (half - origin[axis]) / direction[axis];
            (enter, leave) = (Math.Max(enter, Math.Min(a, b)), Math.Min(leave, Math.Max(a, b)));
        }
        if (enter > leave || leave < 0) return null;

        // The box that was grown by the radius has sharp corners where the true one is round.
        if (radius > 0) return base.Sweep(ray, radius, leave);
        // A negative entry means that the ray starts inside.
        return enter < 0 ? null : enter;
    }

    (Vector3 Center, Quaternion Rotation, Vector3 Extents) Placement()
    {
        var matrix = Node.LocalToWorld;
        var scale = new Vector3(matrix.X.Length(), matrix.Y.Length(), matrix.Z.Length());
        return (Vector3.Transform(Center, matrix), Node.Rotation, Vector3.Abs(Size) * scale / 2);
    }
}
