namespace Quillon;

/// <summary>The arrow on a swipe tile. When the swipe is made, an effect flies off in its place.</summary>
public sealed class Arrow : Component
{
    public Drawable arrowMesh = null!;

    /// <summary>Carries the effect's motion; shown at each swipe.</summary>
    public Node? swipeFX;

    Vector3 initialPosition;

    public Vector3 Size => arrowMesh.Bounds.Size;

    /// <summary>Where the arrow was at the last swipe or <see cref="SetPos"/>.</summary>
    public Vector3 oldPos { get; private set; }

    protected override void OnWake() => initialPosition = Node.LocalPosition;

    public void ResetPos() => Node.LocalPosition = initialPosition;

    public void SetPos() => oldPos = Node.Position;

    public void EnableArrow(SwipeDirection dir)
    {
        Node.Active = dir != SwipeDirection.Idle;
        arrowMesh.Enabled = true;
        Node.LocalAngles = Node.LocalAngles with
        {
            Y = dir switch
            {
                SwipeDirection.Left => 180,
                SwipeDirection.Up => 270,
                SwipeDirection.Down => 90,
                _ => 0,
            },
        };
    }

    /// <summary>Each swipe in a row plays its effect faster, within limits.</summary>
    public void Swiped()
    {
        SetPos();
        if (swipeFX is null) return;
        TrackManager.swipeFX_ArrowSpeed =
            Math.Clamp(TrackManager.swipeFX_ArrowSpeed + 1, Constants.swipeArrowMinSpeed, Constants.swipeArrowMaxSpeed);
        swipeFX.Get<MotionPlayer>()?.Speed = TrackManager.swipeFX_ArrowSpeed;
        arrowMesh.Enabled = false;
        swipeFX.Position = Node.Position;
        swipeFX.LocalAngles = Node.LocalAngles + new Vector3(0, 90, 0);
        swipeFX.Active = true;
    }
}
