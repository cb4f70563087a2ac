namespace Kite;

/// <summary>
/// The state of one finger or the mouse. The object is used again for later events: copy what you want to keep.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>The mouse is 0.</summary>
    public int Id;

    /// <summary>In screen pixels, from the bottom left.</summary>
    public Vector2 Position;

    /// <summary>Since the last frame.</summary>
    public Vector2 Movement;

    public Vector2 PressPosition;

    /// <summary>Notches of the wheel; positive y is away from the user.</summary>
    public Vector2 Wheel;

    public bool IsDragging;

    /// <summary>A handler of <see cref="PointerKind.PrepareDrag"/> sets this to get the drag from the first pixel on.</summary>
    public bool DragsAtOnce;

    /// <summary>The frontmost node under the pointer.</summary>
    public Node? Over;

    internal bool IsDown;
    internal Node? Pressed;
    internal Node? Clickable;
    internal Node? Dragged;
    internal readonly List<Node> Entered = [];
}
