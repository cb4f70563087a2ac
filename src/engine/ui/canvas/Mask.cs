namespace Kite;

/// <summary>Cuts what lies below its node to the node's rectangle, for the eye and for the pointer.</summary>
public sealed class Mask : Component
{
    /// <summary>Rounds the corners. A single picture is rounded more cheaply by its own radius.</summary>
    public float Radius;

    /// <summary>Whether it cuts only above and below where it reaches from side to side of the picture, as a list's does.</summary>
    public bool FillsWindow;
}
