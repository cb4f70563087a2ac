/*
 * Blinks the highlight with one looping alpha tween, made once per tile and then restarted or
 * killed as the highlight is switched.
 */
namespace Quillon;

/// <summary>The plain tile, whose highlight blinks until it is hit.</summary>
public class SingleBeatView : BeatView
{
    const float fadeDuration = 0.1f;

    Tween? blink;

    public override void Initialize()
    {
        base.Initialize();
        if (centerHightlight is not { } highlight) return;
        blink = Tween.Between(Node, 0, 1, fadeDuration, alpha => highlight.Alpha = alpha)
            .Eased(Ease.InOutQuad).Looped(kind: LoopKind.ThereAndBack);
        // Built but not left running: the tile still waits in its pool.
        blink.Kill();
    }

    public override void EnableHighlight(bool isActive)
    {
        if (isActive) blink?.Restart();
        else blink?.Kill();
        base.EnableHighlight(isActive);
    }
}
