/*
 * Collects the run's statistics while it is played and hands them over when it ends. TileTapped
 * feeds the streak, the kinds of tile and the class counts, in that order, while a fall arrives
 * through OnTileMissout. It all gathers in fields and texts, which GetCurrentGameScoreData packs
 * into one record. PassValuesToResultScreen, run by the manager's quit action, sends that record
 * before it opens an advertisement or the results.
 */
using System.Text;
using Lyr.LiveEvents;
using Quillon.AppEvents;
using static Lyr.LiveEvents.Accumulators;

namespace Quillon;

public sealed partial class InputHandler
{
    /// <summary>
    /// The length is checked before an entry is added, so a text may end somewhat longer, but no
    /// entry is cut in half.
    /// </summary>
    const int LongestTileInfo = 200;

    static readonly Accumulators[] Boosters = [BRONZE_SCORE, SILVER_SCORE, GOLD_SCORE, PLATINUM_SCORE];
    static readonly Accumulators[] Shields = [BRONZE_SHIELD, SILVER_SHIELD, GOLD_SHIELD, PLATINUM_SHIELD];

    /// <summary>
    /// Has to ascend and hold at least one number: DisplayStreak walks it with one index and reads
    /// the first entry when a streak is lost.
    /// </summary>
    public List<int> streakCountMileStones = [10, 25, 50, 100];

    /// <summary>Landings since the last miss.</summary>
    public int streakCount;

    public string PowerupUsedTimeStamps = "";

    /// <summary>
    /// The listed keys start at zero, so that the record also has the kinds that did not occur.
    /// </summary>
    readonly Dictionary<Accumulators, int> tileStats = new[]
    {
        LONG_TILES, PERFECT_LONG_TILES, DOUBLE_TILES, PERFECT_DOUBLE_TILES, SWIPE_TILES, PERFECT_SWIPE_TILES, BRONZE_SHIELD,
        SILVER_SHIELD, GOLD_SHIELD, PLATINUM_SHIELD, BRONZE_SCORE, SILVER_SCORE, PLATINUM_SCORE, GOLD_SCORE,
    }.ToDictionary(key => key, _ => 0);

    /// <summary>For each class, the tiles that were judged so, as "stage:beat".</summary>
    readonly StringBuilder[] tileInfo = [new(), new(), new(), new(), new()];

    /// <summary>For each class, the tiles landed on. The score system also counts the held parts of long tiles.</summary>
    readonly int[] landings = new int[4];

    /// <summary>Such landings since the last fall, and the most in a row. The streak also counts the tiles to start from.</summary>
    int landingsInARow, longestStreak;

    readonly TapZones tapZones = new();
    float beatLandedOn;
    int streakInd;
    bool isShieldEnable;

    public void OnApplyBooster()
    {
        scoreSystem.ApplyBooster();
        if (PowerUpsHandler.TierOf(Constants.SelectedBooster) is >= 0 and int tier) Count(Boosters[tier]);
    }

    public void OnApplyShield()
    {
        scoreSystem.ApplyShield();
        // A shield counts as used only if the score system reports it as enabled after the call.
        if (!scoreSystem.IsShiledEnabled()) return;
        if (PowerUpsHandler.TierOf(Constants.SelectedShield) is >= 0 and int tier) Count(Shields[tier]);
    }

    public void OnContinueFromTileMissUI() => Count(CONTINUE_MODAL);

    public void UpdateTimeStampForPowerUps(string text) => PowerupUsedTimeStamps += text;

    /// <summary>The run so far. Gems are counted only once: the next record has those collected after this one.</summary>
    public CurrentGameScoreData GetCurrentGameScoreData()
    {
        var track = Clock.trackManager;
        (int gems, TrackManager.gemCount) = (TrackManager.gemCount, 0);
        // The score is capped at songMaxScore. Judge returns just Perfect_plus or Great, so the
        // good and far figures stay zero and their texts empty.
        return new CurrentGameScoreData
        {
            currentScore = (int)MathF.Round(CappedScore),
            perfectCount = landings[(int)TimingType.Perfect_plus],
            greatCount = landings[(int)TimingType.Great],
            GoodCount = landings[(int)TimingType.Good],
            farCount = landings[(int)TimingType.Far],
            completedStages = track.StagesReached,
            missedTilesCount = Clock.GetMissedTilesCount(),
            longestStreak = longestStreak,
            starEarned = track.totalStarCount,
            perfectPlusTilesInfo = $"{tileInfo[(int)TimingType.Perfect_plus]}",
            perfectTilesInfo = $"{tileInfo[(int)TimingType.Great]}",
            goodTilesInfo = $"{tileInfo[(int)TimingType.Good]}",
            farTilesInfo = $"{tileInfo[(int)TimingType.Far]}",
            missedTilesInfo = $"{tileInfo[(int)TimingType.Miss]}",
            tapInfo = tapZones.ToString(),
            isAllStagesCompleted = gm.isSongCompletelyPlayed,
            roundCount = Clock.roundNo,
            isEndlessMode = Constants.endlessTrackMode,
            collectables = { [SongCollectablesPojo.Gems] = gems },
            tilePressedStats = tileStats,
        };
    }

    /// <summary>
    /// A key that is not preset, such as CONTINUE_MODAL, starts from zero here.
    /// </summary>
    void Count(Accumulators key) => tileStats[key] = tileStats.GetValueOrDefault(key) + 1;

    void CheckShieldEnableStatus(float fill, bool enabled) => isShieldEnable = enabled;

    /// <summary>
    /// ForgiveFall calls UpdateScore before it raises this, so DisplayStreak still sees the old
    /// streak and can announce its loss. A tap on an empty lane ends the displayed streak but
    /// leaves landingsInARow alone.
    /// </summary>
    void TileMissout(SwipeDirection direction, bool isMissTapped)
    {
        streakInd = streakCount = landingsInARow = 0;
        Clock.trackManager.missedTilesCount++;
        RecordTileInfo(Clock.trackManager.player!.targetBeatNo, TimingType.Miss);
    }

    /// <summary>
    /// With milestones 10 and 25, the tenth landing raises the event with index 0 and shows 10;
    /// nothing more shows until the 25th. A streak lost at 9 ends silently, one lost at 10 is
    /// announced.
    /// </summary>
    void DisplayStreak(bool isStreakIncrement)
    {
        if (!isStreakIncrement)
        {
            if (streakCount >= streakCountMileStones[0]) Hud?.PopStreak("ID_GAMEHUD_STREAKLOST", 0, true);
            streakInd = streakCount = 0;
            return;
        }

        streakCount++;
        // The index is tested first: after the last milestone it equals the list's length and must
        // not be used to read it.
        if (streakInd >= streakCountMileStones.Count || streakCount < streakCountMileStones[streakInd]) return;
        Utils.EventAsync(new UpdateStreakEvent(streakInd++));
        Hud?.PopStreak("ID_GAMEHUD_STREAKCOUNT", streakCount, true);
    }

    void CountLanding(float beatNo, TimingType timing)
    {
        landings[(int)timing]++;
        longestStreak = Math.Max(longestStreak, ++landingsInARow);
        RecordTileInfo(beatNo, timing);
    }

    void OnTileTapFun(BeatView tile, TimingType timing)
    {
        if (tile.isLongTile) CountKind(LONG_TILES, PERFECT_LONG_TILES);
        if (tile.swipeDir != SwipeDirection.Idle) CountKind(SWIPE_TILES, PERFECT_SWIPE_TILES);
        // A pair counts once, at its second tile, whose timing alone decides whether it was
        // perfect: landings on beats 8, 8 and 9 make one double. Beat 0 is left out because
        // beatLandedOn starts at 0.
        if (tile.beatNo != 0 && tile.beatNo == beatLandedOn) CountKind(DOUBLE_TILES, PERFECT_DOUBLE_TILES);
        beatLandedOn = tile.beatNo;

        void CountKind(Accumulators any, Accumulators perfect)
        {
            // A perfect landing counts under both keys, so the first total includes the perfect
            // ones.
            Count(any);
            if (timing == TimingType.Perfect_plus) Count(perfect);
        }
    }

    /// <summary>
    /// Stage 1 and beat 12.5 give "1:12.50", with a comma before it unless the text is empty.
    /// </summary>
    void RecordTileInfo(float beatNo, TimingType timing)
    {
        var text = tileInfo[(int)timing];
        if (text.Length >= LongestTileInfo) return;
        text.Append(text.Length > 0 ? "," : "").Append($"{Clock.GetCurrentStageIndex()}:{beatNo:0.00}");
        // The flag is what ScoreSystem.OnTileMissed last reported through CheckShieldEnableStatus.
        if (timing == TimingType.Miss && isShieldEnable) text.Append("(s)");
    }

    void PassValuesToResultScreen()
    {
        gm.audioController.Stop();
        Utils.EventAsync(new SetCurrentGameScoreDataEvent(GetCurrentGameScoreData()));
        Scenes.Find<CollectablesUI>()?.Node.Active = false;

        // The profile only decides about an advertisement. Without one due, the results do not wait for the server.
        if (Constants.adBeforeResultScreen) Constants.CallApi<UserDetails>(new UserProfileRequest(), OpenResults);
        else OpenResults(null);
    }

    /// <summary>
    /// A failed request or a venue below the minimum leads straight to the results; a venue equal
    /// to the minimum already gets the advertisement.
    /// </summary>
    static void OpenResults(UserDetails? profile)
    {
        bool adIsDue = profile.Succeeded && profile.userVenue >= Constants.minimumLevelToShowAds;
        if (adIsDue) FullScreeenAdTracker.ShowAd(AdLocation.ResultsScreen);
        else FullScreeenAdTracker.ShowResults();
    }
}
