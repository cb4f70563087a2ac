using Lyr.Events;
using Lyr.GameEvents;
using static Lyr.GameConsts;

namespace Lyr;

/// <summary>
/// Turns the first finger, or the mouse, into taps, swipes, drags and holds on the bus, and reports the back key.
/// </summary>
public sealed class InputManager
{
    const float minSwipeLength = 15, LongSwipeShare = 0.1f, holdTime = 0.3f, holdMaxLength = 700;

    /// <summary>The cosine of 25°. The diagonals are longer than 1 and so take all that the axes leave.</summary>
    const float Aligned = 0.906f;

    static readonly (SwipeDirection Name, Vector2 Axis)[] Directions =
    [
        (SwipeDirection.Up, new(0, 1)), (SwipeDirection.Down, new(0, -1)),
        (SwipeDirection.Left, new(-1, 0)), (SwipeDirection.Right, new(1, 0)),
        (SwipeDirection.UpRight, new(1, 1)), (SwipeDirection.Upleft, new(-1, 1)),
        (SwipeDirection.DownRight, new(1, -1)), (SwipeDirection.DownLeft, new(-1, -1)),
    ];

    /// <summary>Gestures are off until a scene wants them. The back key works all the same.</summary>
    public bool canTakeInput;

    public bool canDrag = true;

    readonly DragEvent dragEvent = new();
    readonly DragUIEvent dragUIEvent = new();
    readonly HoldTapEvent holdTapEvent = new();

    Vector2 pressedAt, currentSwipe;
    float holdTimeElapsed, swipeTime;
    bool isOverUI;

    public static SwipeDirection GetSwipeDir(Vector2 swipe)
    {
        if (swipe.Length() <= minSwipeLength) return SwipeDirection.None;
        foreach (var (name, axis) in Directions)
            if (Vector2.Dot(Vector2.Normalize(swipe), axis) > Aligned) return name;
        return SwipeDirection.None;
    }

    public static SwipeLength GetSwipeLength(Vector2 swipe) =>
        swipe.Length() > LongSwipeShare * Screen.Width ? SwipeLength.Long : SwipeLength.Short;

    /// <summary>
    /// How fast the finger moves, or has moved at its last press: 1 for five screen widths a second or more, and at least 0.1.
    /// </summary>
    public float GetSwipeSpeedFactor()
    {
        const float Slowest = 0.5f, Fastest = 5;
        float way = GetResolutionIndependentVal(currentSwipe.Length());
        return (way > 0 ? Math.Clamp(way / swipeTime, Slowest, Fastest) : Slowest) / Fastest;
    }

    /// <summary>Pixels as a part of the screen's width, at most all of it.</summary>
    public static float GetResolutionIndependentVal(float pixels) => Math.Min(1, pixels / Screen.Width);

    public void Update()
    {
        if (canTakeInput && Input.Touches is [var touch, ..]) DetectSwipe(touch);
        if (Input.WasPressed(Key.Escape)) Utils.EventAsync(new BackKeyPressed());
    }

    void DetectSwipe(Touch touch)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                (pressedAt, holdTimeElapsed, isOverUI) = (touch.Position, 0, Pointers.IsOverInterface(touch.Id));
                (currentSwipe, swipeTime) = (default, 0);
                break;
            // A held mouse button counts even while the mouse rests; a finger has to move.
            case TouchPhase.Stationary when canDrag && touch.IsMouse:
            case TouchPhase.Moved when canDrag:
                UpdateTouchPos(new Vector3(touch.Position, 0), touch.Position - pressedAt);
                break;
            case TouchPhase.Ended:
                EndTouchPos(new Vector3(touch.Position, 0), touch.Position - pressedAt);
                break;
        }
    }

    void UpdateTouchPos(Vector3 position, Vector2 swipe)
    {
        holdTimeElapsed += Time.Delta;
        (currentSwipe, swipeTime) = (swipe, swipeTime + Time.Delta);
        if (holdTimeElapsed > holdTime && swipe.Length() * Screen.Width / 100 < holdMaxLength)
        {
            holdTimeElapsed = float.NegativeInfinity;
            holdTapEvent.mousePosition = position;
            Utils.EventAsync(holdTapEvent);
        }

        if (isOverUI) QueueInterfaceDrag(position, swipe, goesOn: true);
        else QueueDrag(position, swipe, GetSwipeDir(swipe), ends: false);
    }

    void EndTouchPos(Vector3 position, Vector2 swipe)
    {
        var direction = GetSwipeDir(currentSwipe = swipe);
        Utils.EventSync(new TAPEvent(position, isOverUI));
        if (isOverUI) QueueInterfaceDrag(position, swipe, goesOn: false);
        Utils.EventSync(new SwipeEvent(direction, swipe / Screen.Width, GetSwipeLength(swipe), isOverUI));
        if (!isOverUI) QueueDrag(position, swipe == Vector2.Zero ? swipe : Vector2.Normalize(swipe), direction, ends: true);
    }

    void QueueDrag(Vector3 position, Vector2 swipe, SwipeDirection direction, bool ends)
    {
        (dragEvent.currentPosition, dragEvent.dragDirection) = (position, new Vector3(swipe, 0));
        (dragEvent.swipeDirection, dragEvent.dragEnd) = (direction, ends);
        Utils.EventSync(dragEvent);
    }

    void QueueInterfaceDrag(Vector3 position, Vector2 swipe, bool goesOn)
    {
        (dragUIEvent.position, dragUIEvent.direction, dragUIEvent.isDrag) = (position, new Vector3(swipe, 0), goesOn);
        Utils.EventSync(dragUIEvent);
    }
}
