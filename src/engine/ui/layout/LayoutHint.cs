namespace Kite;

/// <summary>
/// What its node asks of the layout group above. A negative preferred size leaves that side to the node itself.
/// </summary>
public sealed class LayoutHint : Component
{
    public float MinWidth;
    public float MinHeight;
    public float PreferredWidth = -1;
    public float PreferredHeight = -1;

    /// <summary>The node's share of the room left over in a row or column.</summary>
    public float Flex;

    /// <summary>The group neither places nor counts the node.</summary>
    public bool Ignored;

    /// <summary>Where a column has become several, the node goes across all of them.</summary>
    public bool Across;

    internal int Fingerprint =>
        HashCode.Combine(Enabled, MinWidth, MinHeight, PreferredWidth, PreferredHeight, Flex, Ignored, Across);
}
