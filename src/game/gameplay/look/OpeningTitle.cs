namespace Quillon;

/// <summary>Shows the lettering on its node from the start until the first landing: then the calls need its place.</summary>
public sealed class OpeningTitle : Component
{
    // The ball's first touch of the tile it starts on does not count.
    const float StartTileReach = 1, FadeInSeconds = 0.4f, FadeOutSeconds = 0.12f;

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
        isOver |= pulse.Travel > StartTileReach && pulse.Beat > 0.5f;
        if (pulse.Travel > 0) presence = Maths.Clamp01(presence + Time.Delta / (isOver ? -FadeOutSeconds : FadeInSeconds));
        (lettering.Alpha, lettering.Enabled) = (fullAlpha * presence, presence > 0);
    }
}
