namespace Quillon;

/// <summary>Shows the lettering on its node for the first stretch of the road only: after that it would be in the way.</summary>
public sealed class OpeningTitle : Component
{
    const float Stretch = 14, FadeIn = 0.8f, FadeOut = 3;

    Drawable lettering = null!;
    RunPulse pulse = null!;
    float fullAlpha;

    protected override void OnStart()
    {
        (lettering, pulse) = (Node.Get<Drawable>()!, Scenes.Find<RunPulse>()!);
        fullAlpha = lettering.Alpha;
    }

    protected override void OnLateStep()
    {
        lettering.Alpha = fullAlpha * Maths.Clamp01(Math.Min(pulse.Travel / FadeIn, (Stretch - pulse.Travel) / FadeOut));
        lettering.Enabled = lettering.Alpha > 0;
    }
}
