namespace Quillon.UI;

/// <summary>
/// A row that scrolls sideways on a page that scrolls up and down. It takes the drags along its own way and hands all others to the
/// page.
/// </summary>
public class SideScroll : ScrollView
{
    ScrollView? page;

    /// <summary>
    /// Whether cards fade as they leave the row. At the window's edge they need not: there everybody sees that the row goes on.
    /// </summary>
    public bool Fades;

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
        if (way.X >= way.Y) base.OnBeginDrag(pointer);
        else page?.OnBeginDrag(pointer);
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

    protected override void OnLateStep()
    {
        base.OnLateStep();
        if (Fades && Content != null) FadeCards(Content);
    }

    void FadeCards(Node row)
    {
        const float Gone = 0.2f, Whole = 0.9f;

        Rect view = Viewport.Rect.Bounds, seen = Viewport.ScreenBox();
        bool onTheLeft = seen.Left > Renderer.Left + 1, onTheRight = seen.Right < Renderer.Right - 1;
        foreach (var card in row.Children)
        {
            float scale = row.LocalScale.X, width = MathF.Max(1, scale * card.Rect.Width);
            float left = row.LocalPosition.X + scale * (card.LocalPosition.X + card.Rect.Bounds.Left);
            float hidden = MathF.Max(onTheLeft ? view.Left - left : 0, onTheRight ? left + width - view.Right : 0);
            float alpha = Maths.Clamp01((1 - hidden / width - Gone) / (Whole - Gone));
            if (alpha < 1 || card.Get<CanvasGroup>() is not null) card.GetOrAdd<CanvasGroup>().Alpha = alpha;
        }
    }

    ScrollView? Page => Node.Parent?.InParents<ScrollView>();
}
