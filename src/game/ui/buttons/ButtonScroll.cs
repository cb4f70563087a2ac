using Lyr;

/// <summary>
/// A handle that moves a list in steps while it is dragged. Unless it is given a list, it moves the one it stands in.
/// </summary>
public sealed class ButtonScroll : Component, IPointerDown, IDrag, IPointerUp
{
    public ScrollView? scrollRect;
    public NodeRect? container;
    public float dragThreshold = 10;
    public float moveSpeed = 50;

    Vector2 initialPointerPosition;

    public void OnPointerDown(PointerEvent pointer) => initialPointerPosition = pointer.Position;

    public void OnDrag(PointerEvent pointer)
    {
        var moved = pointer.Position - initialPointerPosition;
        if (moved.Length() < dragThreshold) return;
        if (container is not null && moved.Y != 0)
        {
            container.AnchoredPosition += new Vector2(0, MathF.Sign(moved.Y) * moveSpeed);
            Log.Print(moved.Y > 0 ? "Moving Up" : "Moving Down");
        }
        scrollRect.OrNull()?.OnDrag(pointer);
        initialPointerPosition = pointer.Position;
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (scrollRect != null) scrollRect.Horizontal = scrollRect.Vertical = true;
    }

    protected override void OnStart()
    {
        scrollRect ??= Node.InParents<ScrollView>();
        container ??= scrollRect?.Content?.Rect;
    }
}
