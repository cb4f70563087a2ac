using System.Collections;
using Lyr;
using Quillon.AppEvents;

namespace Quillon.Tutorial;

/// <summary>
/// Tiles come along the three lanes, and want to be tapped in the bright band, which they cross with the beat of the game's theme.
/// So many in a row win a round. It plays while its node is shown in a tutorial's step named "Test", and tells the tutorial when the
/// last round is won.
/// </summary>
public sealed class TapTestPlayer : Component
{
    /// <summary>The half length of the band in the world, with some mercy for late fingers.</summary>
    public const float allowedTapRange = 0.36f;

    const string TestStep = "Test", TestCompleteEvent = "TestCompleteEvent";
    const float spawnPosition = 5, exitPosition = -0.7f;
    const float PopSeconds = 0.78f, FillSeconds = 0.2f;

    /// <summary>Seconds from a round's beginning until it says what wins it, and for how long.</summary>
    const float InfoDelay = 1, InfoSeconds = 1.5f;

    /// <summary>Words jump up a little too large, stand, and shrink to nothing.</summary>
    static readonly Curve popCurve = new((0, -0.13f), (0.2f, 0.03f, Ease.OutBack), (0.4f, 0), (0.83f, 0), (1, -0.5f));

    /// <summary>Seconds from one beat of the theme to the next. It is a loop of 32.</summary>
    const float Beat = 0.625f;

    static readonly TutorialLevelData[] First = [new() { tempo = 1.5f, tileToTileTimeGap = 4 * Beat }];
    static readonly TutorialLevelData[] Second =
    [
        new() { tempo = 2, tileToTileTimeGap = 2 * Beat },
        new() { tempo = 2.6f, tileToTileTimeGap = 2 * Beat, consecutiveTapsToProceed = 5 },
    ];

    public Bar goalFill = null!;
    public UITextLocalize title = null!, info = null!, feverText = null!;
    public List<PracticeTile> allTiles = [];

    AudioSource music = null!;
    int consecutiveCount;
    Routine? popping, filling;

    protected override void OnWake() => Utils.EventAsync(new GetMusicSourceEvent(source => music = source));

    protected override void OnEnabled()
    {
        (title.Node.Active, goalFill.Node.Active, info.Node.Active, feverText.Node.Active) = (true, true, false, false);
        if (TutorialManager.Instance.CurrentStateName == TestStep) Run(Play());
    }

    protected override void OnDisabled() => Park();

    IEnumerator Play()
    {
        bool isFirst = InstructTutorial.Instance!.TutorialState == TapTutorialState.TapZoneTest;
        foreach (var (i, level) in (isFirst ? First : Second).Index())
        {
            title.Show("ID_GAMEHUD_ROUND", isFirst ? 1 : i + 2);
            SetStreak(0, level);
            yield return Wait.Seconds(InfoDelay);
            info.Show("ID_TAP_GOAL", level.consecutiveTapsToProceed);
            info.Node.Active = true;
            yield return Wait.Seconds(InfoSeconds);
            info.Node.Active = false;
            for (int count = 3; count > 0; count--)
            {
                yield return NextBeat();
                ShowFeverText($"{count}");
                Utils.EventAsync(new CountedEvent());
            }
            yield return PlayRound(level);
            Park();
            yield return Wait.Seconds(1);
        }
        TutorialManager.Instance.Notify(TestCompleteEvent);
    }

    IEnumerator NextBeat()
    {
        for (float before = 0, now; (now = music.Since(Beat)) >= before; before = now) yield return null;
    }

    IEnumerator PlayRound(TutorialLevelData level)
    {
        float onTheWay = spawnPosition / level.tempo, before = 0;
        while (consecutiveCount < level.consecutiveTapsToProceed)
        {
            float late = music.Since(level.tileToTileTimeGap, ahead: onTheWay);
            if (late < before && allTiles.Find(tile => !tile.Node.Active) is { } next)
                next.Begin(Random.Shared.Next(-1, 2), spawnPosition - level.tempo * late);
            before = late;
            foreach (var tile in allTiles)
            {
                if (!tile.Node.Active || tile.IsHit) continue;
                tile.Depth -= level.tempo * Time.Delta;
                if (tile.Depth < exitPosition) OnFailure(tile, level);
            }
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Began) ProcessTile(touch.Position, level);
            yield return null;
        }
    }

    void ProcessTile(Vector2 place, TutorialLevelData level)
    {
        var ray = Camera.Main!.ScreenToRay(place);
        var touched = Physics.CastRay(ray, Layers.Mask(Constants.tileLayer));
        if (touched?.Node.InParents<PracticeTile>() is not { IsHit: false } tile) return;
        if (MathF.Abs(tile.Depth) > allowedTapRange) return;
        tile.Hit();
        SetStreak(consecutiveCount + 1, level);
        ShowFeverText(consecutiveCount < level.consecutiveTapsToProceed ? "ID_GAMEHUD_GREAT" : "ID_GAMEHUD_PERFECT");
    }

    void OnFailure(PracticeTile tile, TutorialLevelData level)
    {
        tile.Node.Active = false;
        if (consecutiveCount > 0) ShowFeverText("ID_GAMEHUD_YOUMISSED");
        SetStreak(0, level);
    }

    void SetStreak(int count, TutorialLevelData level)
    {
        consecutiveCount = count;
        float share = (float)count / level.consecutiveTapsToProceed;
        filling?.Stop();
        filling = Run(ExtensionMethod.GradualFillAmount(goalFill.Fill, share, FillSeconds, isDirectIfNegative: true));
    }

    void Park()
    {
        foreach (var tile in allTiles) tile.OrNull()?.Node.Active = false;
    }

    void ShowFeverText(string text)
    {
        feverText.Show(text);
        popping?.Stop();
        popping = Run(ExtensionMethod.PopTransform(feverText.Node, Vector3.One, popCurve, 1 / PopSeconds, 0, isActive: false));
    }
}
