namespace Quillon;

/// <summary>Light along both edges of the road, as strong as it is opaque. It leaps with the beat.</summary>
public sealed class RoadGlow : Drawable
{
    RunPulse? pulse;

    protected override void OnStart() => pulse = Scenes.Find<RunPulse>();

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (Alpha <= 0) return;
        var light = Tint.Vivid().Faded(0.7f + 0.3f * (pulse?.Beat ?? 0));
        for (int side = -1; side <= 1; side += 2)
            Road.Line(painter, lens, side * RunLook.RoadEdge, 0.2f, light, soft: true, end: 6);
    }
}
