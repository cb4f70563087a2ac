namespace Quillon;

/// <summary>
/// Lets the trail or particles on its node fall behind with the road, since the ball itself never moves forward.
/// </summary>
public sealed class Slipstream : Component
{
    /// <summary>How much of the road's speed they take on.</summary>
    public float Share = 1;

    RunPulse? pulse;

    protected override void OnStart() => pulse = Scenes.Find<RunPulse>();

    protected override void OnStep()
    {
        var wind = -Vector3.UnitZ * Share * (pulse?.Speed ?? 0);
        Node.Get<Trail>()?.Wind = wind;
        Node.Get<Particles>()?.Wind = wind;
    }
}
