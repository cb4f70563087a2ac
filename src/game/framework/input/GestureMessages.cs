using static Lyr.GameConsts;

namespace Lyr.GameEvents;

/// <summary>Queued at every release, also at the end of a long swipe.</summary>
public sealed record TAPEvent(Vector3 tapScreenPos, bool IsOverUI) : GameEvent;

/// <summary>Queued at every release, without a direction for a tap. Both axes of the vector count in screen widths.</summary>
public sealed record SwipeEvent(
    SwipeDirection swipeDirection, Vector2 swipeVector, SwipeLength swipeLength, bool IsOverUI, bool isFakeSwipe = false)
    : GameEvent;

/// <summary>
/// A press moves. One instance is refilled, so a listener sees the latest values, not those when it was queued.
/// </summary>
public sealed record DragEvent : GameEvent
{
    public Vector3 currentPosition;
    public SwipeDirection swipeDirection;
    public Vector3 dragDirection;
    public bool dragEnd;
}

/// <summary>Like <see cref="DragEvent"/>, for a press that began over the interface.</summary>
public sealed record DragUIEvent : GameEvent
{
    public Vector3 position;
    public Vector3 direction;
    public bool isDrag;
}

/// <summary>A press has lingered near where it began; sent at once, and once a press.</summary>
public sealed record HoldTapEvent : GameEvent
{
    public Vector3 mousePosition;
}
