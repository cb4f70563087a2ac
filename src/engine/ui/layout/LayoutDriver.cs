namespace Kite;

/// <summary>A component that sets rectangles. It works again whenever anything that it reads has changed.</summary>
public abstract class LayoutDriver : Component
{
    int settled;

    internal bool IsStale;

    internal bool NeedsWork => IsStale || settled != Fingerprint();

    protected override void OnEnabled()
    {
        IsStale = true;
        Layout.Live.Add(this);
    }

    protected override void OnDisabled() => Layout.Live.Remove(this);

    internal abstract void Arrange();

    internal void Settle() => (settled, IsStale) = (Fingerprint(), false);

    /// <summary>
    /// A hash of all that the result depends on. Comparing it each frame spares nodes from reporting their changes.
    /// </summary>
    private protected abstract int Fingerprint();
}
