namespace Quillon;

/// <summary>Makes a line solid once its tile has built it, so that a ray from the finger finds it.</summary>
[StepOrder(RunOrder.Tiles + 1)]
public sealed class MeshGenrator : Component
{
    public LineView lineRenderer = null!;

    protected override void OnStart() => Node.GetOrAdd<MeshCollider>().Mesh = lineRenderer.ToMesh();
}
