namespace Kite;

/// <summary>
/// Something that can be destroyed while fields still hold it. From then on it equals null, by == and != only:
/// "?.", "??" and "is null" do not ask the type, so put <see cref="Absence.OrNull"/> before them.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; protected set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        a is null ? b is null || b.IsDestroyed : b is null ? a.IsDestroyed : ReferenceEquals(a, b);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    // Collections go by identity, so that a destroyed object can still be taken out of them.
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public sealed override int GetHashCode() => base.GetHashCode();
}
