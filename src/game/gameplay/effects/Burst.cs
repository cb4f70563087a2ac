namespace Quillon;

/// <summary>
/// Throws particles from its place whenever it is shown. They belong to emitters that stay: the tile that an effect is put on
/// is gone a tenth of a second after the landing.
/// </summary>
public sealed class Burst : Component
{
    // A pooled tile that comes back in the distance may still carry the effect of its last landing.
    const float Reach = 1.5f;

    public List<(Particles Emitter, int Count)> Throws = [];

    /// <summary>Whoever shows it hides it again; it starts hidden.</summary>
    public static Node On(Node node, params (Particles, int)[] throws)
    {
        node.Active = false;
        return node.Add(new Burst { Throws = [.. throws] }).Node;
    }

    protected override void OnEnabled()
    {
        if (Math.Abs(Node.Position.Z) > Reach) return;
        foreach (var (emitter, count) in Throws) emitter.Emit(count, emitter.Node.ToLocal(Node.Position));
    }
}
