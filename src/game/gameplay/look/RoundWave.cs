/*
 * Draws the wave afresh in each frame from the age of the round that RunPulse reports, without
 * keeping any progress of its own. Three sheets that share their edges make up its profile: a
 * faint tail, a steep rise to the crest and a short fall ahead of it.
 */
namespace Quillon;

/// <summary>A wave of golden light that runs up the whole road, from the ball into the sun, as a further round begins.</summary>
public sealed class RoundWave : Drawable
{
    public const float Seconds = 0.6f;

    const float Length = 1.6f;

    RunPulse? pulse;

    protected override void OnStart() => pulse = Scenes.Find<RunPulse>();

    protected override void Draw(Painter painter, in Lens lens)
    {
        // Without a pulse the age counts as Seconds, which makes t 1 and draws nothing.
        float t = (pulse?.RoundAge ?? Seconds) / Seconds;
        if (t >= 1) return;
        // Squaring t makes the wave speed up: at half time the crest is a quarter of the way. The
        // tail is held at the road's start until the crest is 1.6 beyond it.
        float crest = float.Lerp(RunLook.RoadStart, RunLook.RoadEnd, t * t), back = Math.Max(RunLook.RoadStart, crest - Length);
        painter.Blend = Blend.Additive;
        // The first 60 percent of the tail only climbs to 0.18, the rest to 0.8, so the light
        // gathers near the crest.
        float bend = float.Lerp(back, crest, 0.6f);
        Sheet(painter, lens, back, bend, RunLook.Gold.Faded(0), RunLook.Gold.Faded(0.18f));
        Sheet(painter, lens, bend, crest, RunLook.Gold.Faded(0.18f), RunLook.Gold.Faded(0.8f));
        // The front falls from cream to nothing within 0.12 * 1.6 = 0.192 of road.
        Sheet(painter, lens, crest, crest + 0.12f * Length, RunLook.Cream, RunLook.Gold.Faded(0));
    }

    static void Sheet(Painter painter, in Lens lens, float near, float far, Color first, Color last)
    {
        const float Edge = RunLook.RoadEdge;
        Vector2 a = lens.Project(-Edge, RunLook.RoadLevel, near), b = lens.Project(-Edge, RunLook.RoadLevel, far);
        painter.Patch(a, b, lens.Project(Edge, RunLook.RoadLevel, far), lens.Project(Edge, RunLook.RoadLevel, near),
            Shade.Vertical(a.Y, first, b.Y, last));
    }
}
