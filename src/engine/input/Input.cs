namespace Kite;

/// <summary>
/// What the player does in this frame. Places and movements are pixels of the picture, with the origin at the bottom left,
/// whatever the window's size. The held mouse button is touch 0.
/// </summary>
public static class Input
{
    internal static readonly Fingers Fingers = new();
    internal static readonly Keyboard Keyboard = new();

    static Vector2 hover, wheel;

    static Input() => Engine.At(Phase.Input, Take);

    /// <summary>While this is off, a finger that comes down beside another is ignored.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>The fingers that are down or were just lifted, oldest first. None begins and ends in the same frame.</summary>
    public static ReadOnlySpan<Touch> Touches => Fingers.Touches;

    /// <summary>Where the first finger or else the mouse is, also while no button is held.</summary>
    public static Vector2 PointerPosition { get; private set; }

    public static Vector2 PointerMovement { get; private set; }

    public static bool PointerPressed => Touches is [{ Phase: TouchPhase.Began }, ..];

    public static bool PointerHeld => Touches is [{ IsOver: false }, ..];

    public static bool PointerReleased => Touches is [{ IsOver: true }, ..];

    /// <summary>Notches of the wheel in this frame: y is positive away from the player, x to the right.</summary>
    public static Vector2 Wheel { get; private set; }

    public static string TypedText => Keyboard.Text;

    /// <summary>Set by a text field while it has the caret: text arrives, and the system may show its keyboard.</summary>
    public static bool WantsText { get; set; }

    public static bool IsHeld(Key key) => Keyboard.Has(key, KeyState.Held);

    public static bool WasPressed(Key key) => Keyboard.Has(key, KeyState.Pressed);

    public static bool WasReleased(Key key) => Keyboard.Has(key, KeyState.Released);

    /// <summary>Pressed in this frame, or repeated by the system because it is held.</summary>
    public static bool WasTyped(Key key) => Keyboard.Has(key, KeyState.Typed);

    internal static void Hover(Vector2 position) => hover = position;

    internal static void Turn(Vector2 notches) => wheel += notches;

    /// <summary>The releases go to another window once the focus is gone, so nothing may stay held.</summary>
    internal static void LetGo()
    {
        Fingers.CancelAll();
        Keyboard.ReleaseAll();
    }

    /// <summary>Turns what the host has reported since the last frame into the state of this one.</summary>
    static void Take()
    {
        Fingers.Take(MultiTouch);
        Keyboard.Take();
        (Wheel, wheel) = (wheel, Vector2.Zero);
        PointerMovement = Touches.IsEmpty ? hover - PointerPosition : Touches[0].Movement;
        PointerPosition = Touches.IsEmpty ? hover : Touches[0].Position;
    }
}
