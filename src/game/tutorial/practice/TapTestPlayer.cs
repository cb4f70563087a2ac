using System.Collections;
using Lyr;

namespace Quillon.Tutorial;

/// <summary>
/// Tiles come along the three lanes, and want to be tapped in the bright band. So many in a row win a round. It plays while its
/// node is shown in a tutorial's step named "Test", and tells the tutorial when the last round is won.
/// </summary>
public sealed class TapTestPlayer : Component
{
    /// <summary>The half length of the band in the world, with some mercy for late fingers.</summary>
    public const float allowedTapRange = 0.36f;

    const string TestStep = "Test", TestCompleteEvent = "TestCompleteEvent";
    const float spawnPosition = 5, exitPosition = -0.7f;

    static readonly TutorialLevelData[] First = [new() { tempo = 1.5f }];
    static readonly TutorialLevelData[] Second =
    [
        new() { tempo = 2, tileToTileTimeGap = 1.4f },
        new() { tempo = 2.6f, tileToTileTimeGap = 0.9f, consecutiveTapsToProceed = 5 },
    ];

    public Bar goalFill = null!;
    public UITextLocalize title = null!, feverText = null!;
    public List<PracticeTile> allTiles = [];

    int consecutiveCount;

    protected override void OnEnabled()
    {
        (title.Node.Active, goalFill.Node.Active, feverText.Node.Active) = (true, true, false);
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
            for (int count = 3; count > 0; count--)
            {
                Pop($"{count}");
                yield return Wait.Seconds(0.8f);
            }
            yield return PlayRound(level);
            Park();
            yield return Wait.Seconds(1);
        }
        TutorialManager.Instance.Notify(TestCompleteEvent);
    }

    IEnumerator PlayRound(TutorialLevelData level)
    {
        float sinceLast = level.tileToTileTimeGap;
        while (consecutiveCount < level.consecutiveTapsToProceed)
        {
            sinceLast += Time.Delta;
            if (sinceLast >= level.tileToTileTimeGap && allTiles.Find(tile => !tile.Node.Active) is { } next)
            {
                sinceLast = 0;
                next.Begin(Random.Shared.Next(-1, 2), spawnPosition);
            }
            foreach (var tile in allTiles)
            {
                if (!tile.Node.Active || tile.IsHit) continue;
                tile.Depth -= level.tempo * Time.Delta;
                if (tile.Depth < exitPosition) Miss(tile, level);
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
        Pop(consecutiveCount < level.consecutiveTapsToProceed ? "ID_GAMEHUD_GREAT" : "ID_GAMEHUD_PERFECT");
    }

    void Miss(PracticeTile tile, TutorialLevelData level)
    {
        tile.Node.Active = false;
        if (consecutiveCount > 0) Pop("ID_GAMEHUD_YOUMISSED");
        SetStreak(0, level);
    }

    void SetStreak(int count, TutorialLevelData level)
    {
        consecutiveCount = count;
        goalFill.Fill.FillTo((float)count / level.consecutiveTapsToProceed, 0.2f);
    }

    void Park()
    {
        foreach (var tile in allTiles) tile.OrNull()?.Node.Active = false;
    }

    void Pop(string text)
    {
        feverText.Show(text);
        feverText.Node.Active = false;
        feverText.Node.Active = true;
    }
}
