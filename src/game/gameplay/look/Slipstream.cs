namespace Quillon;

/// <summary>
/// Lets the trail or particles on its node fall behind with the road, since the ball itself never moves forward.
/// </summary>
[StepOrder(BeforeTheTrail)]
public sealed class Slipstream : Component
{
    const int BeforeTheTrail = -1;

    /// <summary>At full rush a trail is longer by so many times its length.</summary>
    const float LongestTrail = 1.6f;

    /// <summary>How much of the road's speed they take on.</summary>
    public float Share = 1;

    RunPulse? pulse;
    Trail? trail;
    float height, trailSeconds;

    protected override void OnStart()
    {
        (pulse, trail) = (Scenes.Find<RunPulse>(), Node.Get<Trail>());
        trailSeconds = trail?.Seconds ?? 0;
    }

    protected override void OnLateStep()
    {
        var wind = -Vector3.UnitZ * Share * (pulse?.Speed ?? 0);
        Node.Get<Particles>()?.Wind = wind;

        // The trail rises and falls with the ball: left in the air, it would fold over a ball that comes down.
        float rise = Node.Position.Y - height;
        height += rise;
        if (trail is null) return;
        trail.Seconds = trailSeconds * (1 + LongestTrail * (pulse?.Rush ?? 0));
        if (Time.Delta > 0) trail.Wind = wind + Vector3.UnitY * rise / Time.Delta;
    }
}
