namespace Kite;

/// <summary>Lets code listen to pointer events on any node. Kinds without an entry go on to the node's parents.</summary>
public sealed class PointerTrigger : Component
{
    readonly Dictionary<PointerKind, Action<PointerEvent>> entries = [];

    public void Add(PointerKind kind, Action<PointerEvent> reaction) =>
        entries[kind] = entries.GetValueOrDefault(kind) + reaction;

    public bool Has(PointerKind kind) => entries.ContainsKey(kind);

    internal void Raise(PointerKind kind, PointerEvent pointer) => entries[kind](pointer);
}
