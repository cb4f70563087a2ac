namespace Quillon;

/// <summary>
/// Shows the lettering on its node during the run's intro: from the first landing on, the calls need its place.
/// </summary>
public sealed class OpeningTitle : Component
{
    const float FadeSeconds = 0.3f;

    Drawable lettering = null!;
    RunPulse pulse = null!;
    float fullAlpha, presence;
    bool isOver;

    protected override void OnStart()
    {
        (lettering, pulse) = (Node.Get<Drawable>()!, Scenes.Find<RunPulse>()!);
        fullAlpha = lettering.Alpha;
    }

    protected override void OnLateStep()
    {
        if (pulse.Travel > 0)
        {
            isOver |= GameManager.Instance!.trackPlayer.timer > 0;
            presence = Maths.MoveTowards(presence, isOver ? 0 : 1, Time.Delta / FadeSeconds);
        }
        (lettering.Alpha, lettering.Enabled) = (fullAlpha * presence, presence > 0);
    }
}
