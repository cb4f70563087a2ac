/// <summary>A slider whose handle, a node with "handle" in its name, is dragged round a centre from twelve o'clock.</summary>
public sealed class CircularSliderScipt : Component, IPointerDown, IDrag, IEndDrag
{
    public enum State { NOT_DRAGGIGN, DRAGGING }

    public enum SliderType { FULL_CIRCLE, HALF_CIRCLE }

    /// <summary>Within this many degrees of an end the handle snaps to it.</summary>
    const int minAngle = 10;

    public Action<float>? onValuechanged;
    public Node CenterOfRotaion = null!;

    /// <summary>What turns: it holds the handle, and the label that stays upright.</summary>
    public Node slider = null!;

    public Label sliderText = null!;
    public SliderType sliderType;

    /// <summary>The slider turns anticlockwise.</summary>
    public bool left;

    /// <summary>Refuses to jump back by more than half a turn, as when the pointer crosses the top.</summary>
    public bool deltachanges;

    /// <summary>The number shown for a full sweep.</summary>
    public int scale = 360;

    /// <summary>In degrees.</summary>
    public int currentValue;

    Image? Fill;
    Vector2 touchPos;
    bool IsDragStarted;

    public State circularButtonState { get; private set; }

    public int AngleBoundValue => sliderType == SliderType.FULL_CIRCLE ? 360 : 180;

    /// <summary>From 0 to 1.</summary>
    public float value => (float)currentValue / AngleBoundValue;

    public void OnPointerDown(PointerEvent pointer) =>
        IsDragStarted = Pointers.Under(pointer.Position).Exists(hit => hit.Node.Name.Contains("handle"));

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsDragStarted) return;
        touchPos = pointer.Position;
        DragOnCircularArea(isclick: false);
    }

    public void OnEndDrag(PointerEvent pointer) => circularButtonState = State.NOT_DRAGGIGN;

    public void DragOnCircularArea(bool isclick)
    {
        if (isclick) return;
        var arm = touchPos - CenterOfRotaion.ToScreen();
        bool onTheRight = left ? arm.X <= 0 : arm.X >= 0;
        bool atAnEnd = currentValue == 0 || currentValue == AngleBoundValue;
        if (sliderType == SliderType.HALF_CIRCLE && !onTheRight && atAnEnd) return;

        circularButtonState = State.DRAGGING;
        int draggedAngle = (int)float.RadiansToDegrees(MathF.Atan2(MathF.Abs(arm.X), arm.Y));
        currentValue = Limit(onTheRight ? draggedAngle : 360 - draggedAngle);
        SetSliderRotValues();
        onValuechanged?.Invoke(value);
    }

    public void SetSliderRotValues()
    {
        slider.LocalAngles = new Vector3(0, 0, left ? currentValue : -currentValue);
        sliderText.Node.Rotation = Node.Rotation;
        sliderText.Text = $"{scale * currentValue / AngleBoundValue} %";
        Fill?.FillAmount = currentValue / 360f;
    }

    protected override void OnWake()
    {
        Fill = Node.Find("Fill")?.Get<Image>();
        Fill?.FillFrom = left ? FillFrom.Anticlockwise : FillFrom.Clockwise;
    }

    int Limit(int angle)
    {
        if (angle > AngleBoundValue - minAngle) angle = AngleBoundValue;
        else if (angle < minAngle) angle = currentValue == AngleBoundValue ? currentValue : 0;

        if (!deltachanges) return angle;
        bool jumps = currentValue - angle > 180 || (currentValue == 0 && angle > 270);
        return jumps ? currentValue : angle;
    }
}
