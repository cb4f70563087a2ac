namespace Quillon;

/// <summary>A wave of light that runs up the road's edges each time it is shown.</summary>
public sealed class RoadWave : Drawable
{
    const float Seconds = 0.55f, Edge = 1.5f * RunLook.LaneWidth + 0.012f;

    double shownAt;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        shownAt = Time.Now;
    }

    protected override void Draw(Painter painter, in Lens lens)
    {
        float t = (float)(Time.Now - shownAt) / Seconds;
        if (t >= 1) return;
        float head = 0.3f + 7 * t * t + 1.5f * t, tail = 0.55f * head - 0.2f;
        var color = Tint.Vivid().Lit(1.4f).Faded(1 - t);
        Vector2 near = lens.Project(-Edge, RunLook.RoadLevel, tail), far = lens.Project(-Edge, RunLook.RoadLevel, head);
        Vector2 nearRight = lens.Project(Edge, RunLook.RoadLevel, tail), farRight = lens.Project(Edge, RunLook.RoadLevel, head);
        float width = 0.03f * lens.Scale(new(0, 0, head));
        painter.Stroke([new(near, width, color.Faded(0)), new(far, width, color)]);
        painter.Stroke([new(nearRight, width, color.Faded(0)), new(farRight, width, color)]);
    }
}
