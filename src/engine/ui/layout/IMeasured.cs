namespace Kite;

/// <summary>
/// A component that knows how large its node wants to be. It calls <see cref="Layout.Invalidate"/> when that changes.
/// </summary>
public interface IMeasured
{
    float PreferredWidth { get; }

    float PreferredHeight(float width);
}
