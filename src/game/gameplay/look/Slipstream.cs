namespace Quillon;

/// <summary>
/// Lets the trail or particles on its node fall behind with the road, since the ball itself never moves forward.
/// </summary>
[StepOrder(BeforeTheTrail)]
public sealed class Slipstream : Component
{
    const int BeforeTheTrail = -1;

    /// <summary>
    /// The share of its width that a trail has left at full rush. The road's speed draws it out as far as the lower edge, where
    /// it would stand like a pillar.
    /// </summary>
    const float Slimmest = 0.5f;

    /// <summary>How much of the road's speed they take on.</summary>
    public float Share = 1;

    RunPulse? pulse;
    Trail? trail;
    float height, trailWidth;

    protected override void OnStart()
    {
        (pulse, trail) = (Scenes.Find<RunPulse>(), Node.Get<Trail>());
        trailWidth = trail?.Width ?? 0;
    }

    protected override void OnLateStep()
    {
        var wind = -Vector3.UnitZ * Share * (pulse?.Speed ?? 0);
        Node.Get<Particles>()?.Wind = wind;

        // The trail rises and falls with the ball: left in the air, it would fold over a ball that comes down.
        float rise = Node.Position.Y - height;
        height += rise;
        if (trail is null) return;
        trail.Width = trailWidth * float.Lerp(1, Slimmest, pulse?.Rush ?? 0);
        if (Time.Delta > 0) trail.Wind = wind + Vector3.UnitY * rise / Time.Delta;
    }
}
