/*
 * Draws one streak along each edge of the road for 0.55 seconds after it is enabled, placed afresh
 * in each frame from the time that has passed.
 */
namespace Quillon;

/// <summary>A wave of light that runs up the road's edges each time it is shown.</summary>
public sealed class RoadWave : Drawable
{
    const float Seconds = 0.55f;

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
        // The head speeds up and the tail lags, so the streak lengthens: halfway through they are
        // at 2.8 and 1.34, at the end near 8.8 and 4.64.
        float head = 0.3f + 7 * t * t + 1.5f * t, tail = 0.55f * head - 0.2f;
        var color = Tint.Vivid().Lit(1.4f).Faded(1 - t);
        for (int side = -1; side <= 1; side += 2)
            painter.Stroke([At(lens, side, tail, color.Faded(0)), At(lens, side, float.Lerp(tail, head, 0.75f), color),
                At(lens, side, head, color.Faded(0))]);
    }

    static StrokePoint At(in Lens lens, int side, float depth, Color color)
    {
        var place = new Vector3(side * RunLook.RoadEdge, RunLook.RoadLevel, depth);
        return new(lens.Project(place), 0.03f * lens.Scale(place), color);
    }
}
