namespace Quillon.UI;

/// <summary>
/// A row that scrolls sideways on a page that scrolls up and down. It takes the drags along its own way and hands all others, and
/// the wheel, to the page.
/// </summary>
public class SideScroll : ScrollView
{
    ScrollView? page;

    public SideScroll() => (Horizontal, Vertical) = (true, false);

    public override void OnPrepareDrag(PointerEvent pointer)
    {
        base.OnPrepareDrag(pointer);
        Page?.OnPrepareDrag(pointer);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        page = way.Y > way.X ? Page : null;
        if (page is null) base.OnBeginDrag(pointer);
        else page.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (page is null) base.OnDrag(pointer);
        else page.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (page is null) base.OnEndDrag(pointer);
        else page.OnEndDrag(pointer);
    }

    public override void OnScroll(PointerEvent pointer)
    {
        // A wheel or touchpad that turns sideways means this row.
        if (Page is { } above && MathF.Abs(pointer.Wheel.Y) >= MathF.Abs(pointer.Wheel.X)) above.OnScroll(pointer);
        else base.OnScroll(pointer);
    }

    ScrollView? Page => Node.Parent?.InParents<ScrollView>();
}
