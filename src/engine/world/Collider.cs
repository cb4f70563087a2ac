namespace Kite;

/// <summary>A shape that casts and overlaps find while it is switched on. It follows its object at once.</summary>
public abstract class Collider : Component
{
    /// <summary>The box around it in the world.</summary>
    public Bounds Bounds => LocalBounds.Transformed(Node.LocalToWorld);

    protected abstract Bounds LocalBounds { get; }

    /// <summary>The point of the shape that is nearest to a point of the world.</summary>
    public abstract Vector3 ClosestPoint(Vector3 point);

    protected override void OnEnabled() => Physics.Colliders.Add(this);

    protected override void OnDisabled() => Physics.Colliders.Remove(this);

    /// <summary>How far a sphere gets along the ray before it touches the shape; none if it passes or starts in it.</summary>
    internal virtual float? Sweep(in Ray ray, float radius, float reach)
    {
        const float Touching = 1e-5f;
        const int MaxSteps = 256;

        // Nothing is nearer than the closest point, so the sphere can always advance by the gap to it.
        var bounds = Bounds;
        reach = Math.Min(reach, Vector3.Distance(ray.Origin, bounds.Center) + bounds.Extents.Length() + radius);
        float distance = 0;
        for (int step = 0; step < MaxSteps && distance <= reach; step++)
        {
            var centre = ray.At(distance);
            float gap = Vector3.Distance(centre, ClosestPoint(centre)) - radius;
            if (gap <= Touching) return step == 0 ? null : distance;
            distance += gap;
        }
        return null;
    }
}
