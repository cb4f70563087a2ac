namespace Quillon;

/// <summary>Lies over the whole screen, under the interface, and passes on what the pointer does there.</summary>
public sealed class InputDetector : Component, IPointerDown, IPointerUp, IDrag
{
    static Action<Vector2, int>? onPointerDown, onPointerUp, onPointerDrag;

    /// <summary>Each listener gets the place in pixels from the bottom left and the finger; the mouse is finger 0.</summary>
    public static void SubscribeInputs(Action<Vector2, int>? down, Action<Vector2, int>? up, Action<Vector2, int>? drag)
    {
        onPointerDown += down;
        onPointerUp += up;
        onPointerDrag += drag;
    }

    public void OnPointerDown(PointerEvent pointer) => onPointerDown?.Invoke(pointer.Position, Math.Max(0, pointer.Id));

    public void OnPointerUp(PointerEvent pointer) => onPointerUp?.Invoke(pointer.Position, Math.Max(0, pointer.Id));

    public void OnDrag(PointerEvent pointer) => onPointerDrag?.Invoke(pointer.Position, Math.Max(0, pointer.Id));

    protected override void OnDisabled() => onPointerDown = onPointerUp = onPointerDrag = null;
}
