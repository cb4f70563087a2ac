using System.Collections;

namespace Quillon;

/// <summary>
/// Leads into the very first run: the evening darkens, the start tiles slide into place, hands show that both want to be pressed,
/// and a countdown lets the player get ready. Until the tiles lie there nothing can start the run.
/// </summary>
public sealed class TutorialFTUEScreen : Component
{
    const float SlideDelay = 1, SlideSeconds = 2, FadeSeconds = 0.3f;

    /// <summary>Cleared by the first landing: until then the run gives no other advice.</summary>
    public bool IsTutorialActive;

    CanvasGroup tint = null!;
    bool isCountDownTimerStarted;

    static GameHUDScreen Hud => GameHUDScreen.Instance!;

    public static TutorialFTUEScreen AddTo(Node hud)
    {
        var node = hud.AddChild("FirstPlay").Stretch();
        node.MoveToBack();
        var dark = node.AddChild("Tint").Stretch();
        float[] darkness = [0.85f, 0.8f, 0.3f, 0];
        var fill = ShapeFill.Vertical([.. darkness.Select(Color.White.WithAlpha)]);
        dark.Add(new Image { Color = Palette.Night, Fill = fill, FillsWindow = true });
        return node.Add(new TutorialFTUEScreen { tint = dark.Add(new CanvasGroup { Alpha = 0 }) });
    }

    /// <summary>Begins to show, once the start tiles have been laid.</summary>
    public void ShowTutorial()
    {
        if (IsTutorialActive) return;
        IsTutorialActive = true;
        tint.FadeTo(1, FadeSeconds);
        Run(SlideTiles());
    }

    /// <summary>Both tiles are held.</summary>
    public void ShowCountDownTimer()
    {
        if (isCountDownTimerStarted) return;
        isCountDownTimerStarted = true;
        GameHUDScreen.OnGameStart -= ShowCountDownTimer;
        StopRoutines();
        Run(CountDown());
    }

    protected override void OnWake()
    {
        Constants.RestrictTap = true;
        GameHUDScreen.OnGameStart += ShowCountDownTimer;
    }

    // However the run is left, the next one must be able to start.
    protected override void OnDestroyed()
    {
        Constants.RestrictTap = false;
        GameHUDScreen.OnGameStart -= ShowCountDownTimer;
    }

    IEnumerator SlideTiles()
    {
        yield return Wait.Seconds(SlideDelay);
        Node[] tiles = [Hud.lt!, Hud.rt!];
        float from = tiles[0].LocalPosition.Z;
        for (float time = 0; time < SlideSeconds; time += Time.Delta)
        {
            Place(from * (1 - Ease.OutQuad.At(time / SlideSeconds)));
            yield return null;
        }
        Place(0);
        yield return Wait.Seconds(0.15f);
        Constants.RestrictTap = false;
        Hud.FocusTutorial(Hud.perfect, true, 0, ScoreMode.Null);

        void Place(float depth)
        {
            foreach (var tile in tiles) tile.LocalPosition = tile.LocalPosition with { Z = depth };
        }
    }

    IEnumerator CountDown()
    {
        // The numbers are dark, and stand on the sun.
        tint.FadeTo(0.25f, FadeSeconds);
        yield return Hud.CountDown();
        yield return tint.FadeTo(0, FadeSeconds);
        Node.Active = false;
    }
}
