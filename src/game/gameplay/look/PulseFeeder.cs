namespace Quillon;

/// <summary>Tells the pulse beside it how the run moves and when the ball lands, and passes the run's colour on.</summary>
[StepOrder(RunOrder.Followers)]
public sealed class PulseFeeder : Component
{
    /// <summary>Holds the material of what has the run's colour in every theme.</summary>
    public TrackThemeElement Tint = null!;

    RunPulse pulse = null!;
    GameManager gm = null!;

    protected override void OnWake() => (pulse, gm) = (Node.Get<RunPulse>()!, Node.InParents<GameManager>()!);

    protected override void OnEnabled()
    {
        InputHandler.TappedTileDetail += OnLanding;
        gm.OnColourChange += Tint.SetColor;
    }

    protected override void OnLateStep()
    {
        pulse.Enabled = !gm.isPaused;
        if (gm.trackPlayer is not { } clock) return;
        pulse.Move(clock.trackManager.trackSpeed);
        pulse.Race(clock.roundNo, clock.trackSpeed);
    }

    protected override void OnDisabled()
    {
        InputHandler.TappedTileDetail -= OnLanding;
        gm.OnColourChange -= Tint.SetColor;
    }

    void OnLanding(BeatView tile, int strip, TimingType timing) => pulse.Kick(timing == TimingType.Perfect_plus ? 1 : 0.6f);
}
