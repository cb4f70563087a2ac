/// <summary>A scroll view whose content never rests between pixels: it stands on a grid of two units.</summary>
public sealed class PixelPerfectScrollRect : ScrollView
{
    const float Grid = 2;

    /// <summary>A position that is on the grid but for rounding must not be raised again in every frame.</summary>
    const float Slack = 0.01f;

    protected override void OnLateStep()
    {
        base.OnLateStep();
        ensurePixelPerfectScroll();
    }

    void ensurePixelPerfectScroll()
    {
        float hidden = (Content.OrNull()?.Rect.Height ?? 0) - Viewport.Rect.Height;
        // Snapping stops the content, so a fling is left alone until it has run out.
        if (hidden <= 0 || Velocity != default) return;
        float step = Grid / hidden;
        float position = VerticalPosition;
        if (position is > 0 and < 1) VerticalPosition = MathF.Min(1, step * MathF.Ceiling(position / step - Slack));
    }
}
