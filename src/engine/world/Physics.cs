namespace Kite;

/// <summary>What a cast met, where on its surface, and after which distance.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, float Distance)
{
    public Node Node => Collider.Node;
}

/// <summary>Questions about the colliders that are switched on. Nothing moves by itself.</summary>
public static class Physics
{
    internal static readonly List<Collider> Colliders = [];

    /// <summary>Fills the list with the colliders that touch a sphere.</summary>
    public static void OverlapSphere(Vector3 centre, float radius, int layers, List<Collider> found)
    {
        found.Clear();
        foreach (var collider in Colliders)
        {
            if (Counts(collider, layers) && Vector3.Distance(collider.ClosestPoint(centre), centre) <= radius)
                found.Add(collider);
        }
    }

    /// <summary>The first collider on the ray. One in which the ray begins is not met.</summary>
    public static Hit? CastRay(Ray ray, int layers, float reach = float.PositiveInfinity) =>
        CastSphere(ray, 0, layers, reach);

    /// <summary>The first collider that a sphere touches on its way along the ray.</summary>
    public static Hit? CastSphere(Ray ray, float radius, int layers, float reach = float.PositiveInfinity)
    {
        Collider? first = null;
        foreach (var collider in Colliders)
        {
            if (Counts(collider, layers) && collider.Sweep(ray, radius, reach) is { } distance)
                (first, reach) = (collider, distance);
        }
        return first is null ? null : new Hit(first, first.ClosestPoint(ray.At(reach)), reach);
    }

    static bool Counts(Collider collider, int layers) => collider != null && Layers.IsIn(collider.Node.Layer, layers);
}
