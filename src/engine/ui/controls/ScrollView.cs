namespace Kite;

/// <summary>How a scroll view behaves at the ends of its content.</summary>
public enum ScrollEnds
{
    Elastic,
    Clamped,
    Free,
}

/// <summary>
/// Moves its content behind a viewport by drag, fling and wheel. The viewport needs a <see cref="Mask"/> to clip.
/// </summary>
public class ScrollView : Component, IPrepareDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>Units a second below which the content rests.</summary>
    const float RestSpeed = 4;

    /// <summary>Units per second from which on one sees it move.</summary>
    const float Gliding = 240;

    /// <summary>How hard the content is to pull beyond its end, where 1 follows the pointer at first.</summary>
    const float PullGive = 0.55f;

    Vector2 grabbedAt;
    Vector2 contentAtGrab;
    Vector2 lastPosition;
    Vector2 wheelLeft;
    (Vector2 Position, Rect View, Vector2 Size) announced;

    /// <summary>The row to which the player has scrolled, and the share of it that is above the view.</summary>
    (Node? Row, float Share) top;

    /// <summary>Where the content was then, or where it has been put since to keep that row at the top.</summary>
    (float Risen, Vector2 Size) kept;

    /// <summary>What is moved: a child of the viewport.</summary>
    public Node? Content;

    public bool Horizontal;
    public bool Vertical = true;
    public ScrollEnds Ends;

    /// <summary>Roughly the seconds in which pulled content springs back.</summary>
    public float Elasticity = 0.1f;

    public bool Inertia = true;

    /// <summary>The share of its speed that a fling still has after a second.</summary>
    public float DecelerationRate = 0.135f;

    /// <summary>Canvas units for a notch of the wheel.</summary>
    public float WheelSensitivity = 160;

    public ScrollBar? HorizontalBar;
    public ScrollBar? VerticalBar;

    /// <summary>In canvas units a second.</summary>
    [Copied(false)]
    public Vector2 Velocity;

    /// <summary>Gets the normalised position in every frame in which it or the content's size has changed.</summary>
    public Listeners<Vector2> OnValueChanged { get; } = new();

    public Node Viewport => Content.OrNull()?.Parent ?? Node;

    public bool IsDragging { get; private set; }

    /// <summary>(0, 0) shows the content's bottom left, (1, 1) its top right; pulled content is beyond that.</summary>
    [Copied(false)]
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set => (HorizontalPosition, VerticalPosition) = (value.X, value.Y);
    }

    [Copied(false)]
    public float HorizontalPosition
    {
        get => PositionOn(0);
        set => SetPosition(0, value);
    }

    [Copied(false)]
    public float VerticalPosition
    {
        get => PositionOn(1);
        set => SetPosition(1, value);
    }

    /// <summary>The content has another width, and its rows have yet to follow: until then nothing tells where it ends.</summary>
    private protected virtual bool HasToFold => Content!.Rect.Width != kept.Size.X;

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>How high the content would be if it had that width.</summary>
    public virtual float HeightIn(float width) => Content == null ? 0 : Layout.PreferredHeight(Content, width);

    public void StopMoving() => Velocity = wheelLeft = default;

    public void ScrollToTop()
    {
        StopMoving();
        VerticalPosition = 1;
    }

    /// <summary>A press on a list that glides stops it, and is not meant for what happens to lie there.</summary>
    public virtual void OnPrepareDrag(PointerEvent pointer)
    {
        if (Velocity.Length() > Gliding) pointer.Clickable = null;
        StopMoving();
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (Content == null || !Enabled) return;
        IsDragging = true;
        grabbedAt = Viewport.FromScreen(pointer.Position);
        contentAtGrab = lastPosition = Content.Rect.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!IsDragging || Content == null) return;
        var wanted = contentAtGrab + (Viewport.FromScreen(pointer.Position) - grabbedAt) * Axes;
        var excess = Excess(wanted);
        wanted -= excess;
        if (Ends == ScrollEnds.Elastic)
        {
            // The further it is pulled the less it follows; it never leaves the viewport.
            var view = Vector2.Max(Viewport.Rect.Size, Vector2.One);
            wanted += excess * PullGive * view / (Vector2.Abs(excess) * PullGive + view);
        }
        Content.Rect.AnchoredPosition = wanted;
    }

    public virtual void OnEndDrag(PointerEvent pointer) => IsDragging = false;

    /// <summary>
    /// Turns the nearest view that has somewhere to go: this one, or one round it. A row that goes sideways also takes a wheel
    /// that turns up and down, if that would move nothing else.
    /// </summary>
    public void OnScroll(PointerEvent pointer)
    {
        var wheel = pointer.Wheel;
        bool isSideways = MathF.Abs(wheel.X) > MathF.Abs(wheel.Y);
        if (isSideways) Nearest(0)?.Turn(0, wheel.X);
        else if (Nearest(1) is { } list) list.Turn(1, -wheel.Y);
        else Nearest(0)?.Turn(0, -wheel.Y);
    }

    protected override void OnEnabled() => Layout.Views.Add(this);

    protected override void OnStart()
    {
        HorizontalBar?.OnValueChanged.Add(value => HorizontalPosition = value);
        VerticalBar?.OnValueChanged.Add(value => VerticalPosition = value);
    }

    protected override void OnDisabled()
    {
        Layout.Views.Remove(this);
        IsDragging = false;
        StopMoving();
    }

    protected internal override void OnLateStep()
    {
        if (Content == null || HasToFold) return;
        float seconds = Time.UnscaledDelta;
        var position = Content.Rect.AnchoredPosition;
        if (IsDragging && seconds > 0)
            Velocity =
                Inertia ? Vector2.Lerp(Velocity, (position - lastPosition) / seconds, MathF.Min(1, seconds * 20)) : default;
        else if (!IsDragging)
            position = Glide(TurnWheel(position, seconds), seconds);
        if (position != Content.Rect.AnchoredPosition) Content.Rect.AnchoredPosition = position;
        lastPosition = position;
        Announce();
    }

    protected internal override void OnCopied(Component original, Copier copier) =>
        OnValueChanged.CopyFixed(((ScrollView)original).OnValueChanged, copier);

    /// <summary>
    /// Keeps the row at the top of the view there when the rows have folded anew, since the content has become wider or narrower.
    /// Returns whether that leaves something to lay out.
    /// </summary>
    internal virtual bool FollowWidth()
    {
        if (Content == null || !HasToFold) return false;
        if (Vertical && top.Row.OrNull() is { } row)
        {
            Shift((PlaceOfEdge - PlaceIn(row, top.Share)) * Content.LocalScale.Y);
            if (!IsDragging) Content.Rect.AnchoredPosition -= Excess(Content.Rect.AnchoredPosition);
        }
        kept = (Content.Rect.AnchoredPosition.Y, Content.Rect.Size);
        return false;
    }

    /// <param name="axis">0 for sideways, 1 for up and down.</param>
    /// <param name="notches">Positive towards the end of the content.</param>
    protected virtual void Turn(int axis, float notches)
    {
        Velocity = default;
        wheelLeft[axis] += (axis == 0 ? -notches : notches) * WheelSensitivity;
    }

    ScrollView? Nearest(int axis)
    {
        for (var node = Node; node is not null; node = node.Parent)
            if (node.Get<ScrollView>() is { } view && view.Goes(axis)) return view;
        return null;
    }

    bool Goes(int axis) => Enabled && Content != null && Axes[axis] > 0
        && (Ends == ScrollEnds.Free || ContentBox().Size[axis] > Viewport.Rect.Size[axis] + 0.5f);

    /// <summary>Moves the content upwards, and lets a drag go on from there.</summary>
    private protected void Shift(float way)
    {
        var shift = new Vector2(0, way);
        Content!.Rect.AnchoredPosition += shift;
        contentAtGrab += shift;
        lastPosition += shift;
    }

    Vector2 TurnWheel(Vector2 position, float seconds)
    {
        if (wheelLeft == default) return position;
        // What is left of a notch halves every 35 ms.
        var step = wheelLeft.Length() < 1 ? wheelLeft : wheelLeft * (1 - MathF.Pow(0.5f, seconds / 0.035f));
        var excess = Excess(position + step);
        wheelLeft = excess == default ? wheelLeft - step : default;
        return position + step - excess;
    }

    Vector2 Glide(Vector2 position, float seconds)
    {
        var excess = Excess(position);
        for (int axis = 0; axis < 2; axis++)
        {
            if (Ends == ScrollEnds.Elastic && excess[axis] != 0)
            {
                position[axis] += SpringBack(excess[axis], axis, seconds) - excess[axis];
                continue;
            }
            Velocity[axis] *= Inertia ? MathF.Pow(DecelerationRate, seconds) * Axes[axis] : 0;
            if (MathF.Abs(Velocity[axis]) < RestSpeed) Velocity[axis] = 0;
            position[axis] += Velocity[axis] * seconds;
        }
        if (Ends != ScrollEnds.Clamped) return position;
        excess = Excess(position);
        if (excess != default) Velocity = default;
        return position - excess;
    }

    /// <summary>Returns how far the content is still beyond its end.</summary>
    float SpringBack(float excess, int axis, float seconds)
    {
        float speed = Velocity[axis];
        excess = Maths.SmoothDamp(excess, 0, ref speed, Elasticity, seconds);
        bool rests = MathF.Abs(excess) < 0.25f;
        Velocity[axis] = rests ? 0 : speed;
        return rests ? 0 : excess;
    }

    void Announce()
    {
        var state = (Content!.Rect.AnchoredPosition, Viewport.Rect.Bounds, Content.Rect.Size);
        if (state == announced) return;
        announced = state;
        ShowOn(HorizontalBar, 0);
        ShowOn(VerticalBar, 1);
        NoteTop();
        OnValueChanged.Raise(NormalizedPosition);
    }

    /// <summary>The upper edge of the view, in the content.</summary>
    float PlaceOfEdge => (Viewport.Rect.Bounds.Top - Content!.LocalPosition.Y) / Content.LocalScale.Y;

    void NoteTop()
    {
        var now = (Content!.Rect.AnchoredPosition.Y, Content.Rect.Size);
        // A row that nobody has scrolled away stays the one to keep, also where the list's end has held it back.
        if (now == kept) return;
        kept = now;
        float edge = PlaceOfEdge;
        // Whoever looks at the start goes on doing so.
        var row = Vertical && edge < Content.Rect.Bounds.Top ? RowAt(edge) : null;
        top = (row, row is null ? 0 : (PlaceIn(row, 0) - edge) / MathF.Max(1, row.Rect.Height));
    }

    /// <summary>The first row that reaches below a height in the content.</summary>
    Node? RowAt(float edge)
    {
        foreach (var row in Content!.Children)
            if (row.Active && Layout.HintOf(row) is not { Ignored: true } && PlaceIn(row, 1) < edge) return row;
        return null;
    }

    static float PlaceIn(Node row, float share) => row.LocalPosition.Y + row.Rect.Bounds.Top - share * row.Rect.Height;

    void ShowOn(ScrollBar? bar, int axis)
    {
        if (bar == null) return;
        bar.Size = Math.Clamp(Viewport.Rect.Size[axis] / MathF.Max(1, ContentBox().Size[axis]), 0.05f, 1);
        bar.SetSilently(PositionOn(axis));
    }

    /// <summary>The content in the viewport's space, grown away from its pivot to at least the viewport's size.</summary>
    Rect ContentBox()
    {
        var box = Content!.Rect.Bounds.Through(CanvasSpace.FlatMatrix(Content));
        var lacking = Vector2.Max(Vector2.Zero, Viewport.Rect.Size - box.Size);
        return Rect.Between(box.Min - lacking * Content.Rect.Pivot, box.Max + lacking * (Vector2.One - Content.Rect.Pivot));
    }

    /// <summary>How far the content would be beyond its ends at that position.</summary>
    Vector2 Excess(Vector2 position)
    {
        if (Ends == ScrollEnds.Free) return default;
        var (view, box, shift) = (Viewport.Rect.Bounds, ContentBox(), position - Content!.Rect.AnchoredPosition);
        var excess =
            Vector2.Max(Vector2.Zero, box.Min + shift - view.Min) + Vector2.Min(Vector2.Zero, box.Max + shift - view.Max);
        // Less than this is rounding, which would keep a long list creeping for ever.
        return excess.Length() < 0.01f ? default : excess * Axes;
    }

    float PositionOn(int axis)
    {
        if (Content == null) return 0;
        var (view, box) = (Viewport.Rect.Bounds, ContentBox());
        float hidden = box.Size[axis] - view.Size[axis];
        // Content that fits counts as being at its start: the left, or the top.
        return hidden > 0.01f ? (view.Min[axis] - box.Min[axis]) / hidden : axis;
    }

    void SetPosition(int axis, float value)
    {
        if (Content == null) return;
        Layout.Update();
        var (view, box) = (Viewport.Rect.Bounds, ContentBox());
        float shift = view.Min[axis] - value * (box.Size[axis] - view.Size[axis]) - box.Min[axis];
        if (MathF.Abs(shift) < 0.01f) return;
        var position = Content.Rect.AnchoredPosition;
        position[axis] += shift;
        Content.Rect.AnchoredPosition = position;
        Velocity[axis] = 0;
    }
}
