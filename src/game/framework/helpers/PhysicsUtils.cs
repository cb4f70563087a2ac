namespace Lyr;

/// <summary>Distances to lines, and crossings of segments seen from above: those count x and z only.</summary>
public static class PhysicsUtils
{
    public static Vector3 NearestPointOnFiniteLine(Vector3 start, Vector3 end, Vector3 point)
    {
        var line = end - start;
        if (line == Vector3.Zero) return start;
        return start + line * Maths.Clamp01(Vector3.Dot(point - start, line) / line.LengthSquared());
    }

    public static Vector3 NearestPointOnLine(Vector3 linePoint, Vector3 lineDirection, Vector3 point)
    {
        var direction = Vector3.Normalize(lineDirection);
        return linePoint + direction * Vector3.Dot(point - linePoint, direction);
    }

    /// <param name="direction">Of length 1.</param>
    public static float GetDistPointToLine(Vector3 origin, Vector3 direction, Vector3 point)
    {
        var way = origin - point;
        return (way - Vector3.Dot(way, direction) * direction).Length();
    }

    public static float SquareDistanceInXZPlane(Vector3 a, Vector3 b) => (b.X - a.X) * (b.X - a.X) + (b.Z - a.Z) * (b.Z - a.Z);

    /// <summary>0 for three points in a line, 1 for a clockwise turn, 2 for the other way. Slight turns count as none.</summary>
    public static int Orientation(Vector3 p, Vector3 q, Vector3 r) =>
        (int)((q.Z - p.Z) * (r.X - q.X) - (q.X - p.X) * (r.Z - q.Z)) switch { 0 => 0, > 0 => 1, _ => 2 };

    /// <summary>Whether q lies in the box around p and r.</summary>
    public static bool OnSegment(Vector3 p, Vector3 q, Vector3 r) =>
        q.X >= Math.Min(p.X, r.X) && q.X <= Math.Max(p.X, r.X) && q.Z >= Math.Min(p.Z, r.Z) && q.Z <= Math.Max(p.Z, r.Z);

    /// <summary>Whether the segment from p1 to q1 meets the one from p2 to q2.</summary>
    public static bool DoIntersect(Vector3 p1, Vector3 q1, Vector3 p2, Vector3 q2)
    {
        int toP2 = Orientation(p1, q1, p2), toQ2 = Orientation(p1, q1, q2);
        int toP1 = Orientation(p2, q2, p1), toQ1 = Orientation(p2, q2, q1);
        return (toP2 != toQ2 && toP1 != toQ1)
            || (toP2 == 0 && OnSegment(p1, p2, q1)) || (toQ2 == 0 && OnSegment(p1, q2, q1))
            || (toP1 == 0 && OnSegment(p2, p1, q2)) || (toQ1 == 0 && OnSegment(p2, q1, q2));
    }
}
