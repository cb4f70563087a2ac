namespace Kite;

/// <summary>What sliders and scroll bars share: a handle that is dragged along its parent, from the left or the bottom.</summary>
public abstract class TrackControl : Control, IPrepareDrag, IDrag
{
    public bool Vertical;

    /// <summary>Moves along its parent.</summary>
    public Node? Handle;

    public Listeners<float> OnValueChanged { get; } = new();

    private protected int Axis => Vertical ? 1 : 0;

    public void OnPrepareDrag(PointerEvent pointer) => pointer.DragsAtOnce = true;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (IsUsable) MoveTo(FractionAt(pointer.Position), grabs: true);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsUsable) MoveTo(FractionAt(pointer.Position), grabs: false);
    }

    protected internal override void OnCopied(Component original, Copier copier) =>
        OnValueChanged.CopyFixed(((TrackControl)original).OnValueChanged, copier);

    private protected abstract void MoveTo(float fraction, bool grabs);

    /// <summary>Anchors a part between two fractions of its parent's length.</summary>
    private protected void Span(Node? part, float from, float to)
    {
        if (part == null) return;
        var rect = part.Rect;
        var (min, max) = (rect.AnchorMin, rect.AnchorMax);
        (min[Axis], max[Axis]) = (from, to);
        (rect.AnchorMin, rect.AnchorMax) = (min, max);
    }

    float FractionAt(Vector2 screen)
    {
        var track = Handle.OrNull()?.Parent ?? Node;
        var box = track.Rect.Bounds;
        return box.Size[Axis] > 0 ? (track.FromScreen(screen) - box.Min)[Axis] / box.Size[Axis] : 0;
    }
}
