using Lyr.LiveEvents;
using Quillon.AppEvents;
using static Lyr.LiveEvents.Accumulators;

namespace Quillon;

public sealed partial class InputHandler
{
    const int LongestTileInfo = 200;

    static readonly Accumulators[] Boosters = [BRONZE_SCORE, SILVER_SCORE, GOLD_SCORE, PLATINUM_SCORE];
    static readonly Accumulators[] Shields = [BRONZE_SHIELD, SILVER_SHIELD, GOLD_SHIELD, PLATINUM_SHIELD];

    public List<int> streakCountMileStones = [10, 25, 50, 100];

    /// <summary>Landings since the last miss.</summary>
    public int streakCount;

    public string PowerupUsedTimeStamps = "";

    readonly Dictionary<Accumulators, int> tileStats = new[]
    {
        LONG_TILES, PERFECT_LONG_TILES, DOUBLE_TILES, PERFECT_DOUBLE_TILES, SWIPE_TILES, PERFECT_SWIPE_TILES, BRONZE_SHIELD,
        SILVER_SHIELD, GOLD_SHIELD, PLATINUM_SHIELD, BRONZE_SCORE, SILVER_SCORE, PLATINUM_SCORE, GOLD_SCORE, TILES,
    }.ToDictionary(key => key, _ => 0);

    /// <summary>For each class, the tiles that were scored on release, as "stage:beat".</summary>
    readonly string[] tileInfo = ["", "", "", "", ""];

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
        if (PowerUpsHandler.TierOf(Constants.SelectedShield) is >= 0 and int tier) Count(Shields[tier]);
    }

    public void OnContinueFromTileMissUI() => Count(CONTINUE_MODAL);

    public void UpdateTimeStampForPowerUps(string text) => PowerupUsedTimeStamps += text;

    /// <summary>The run so far. Gems are counted only once: the next record has those collected after this one.</summary>
    public CurrentGameScoreData GetCurrentGameScoreData()
    {
        int[] hits = scoreSystem.GetTimingCounterArray();
        var track = Clock.trackManager;
        (int gems, TrackManager.gemCount) = (TrackManager.gemCount, 0);
        return new CurrentGameScoreData
        {
            currentScore = (int)MathF.Round(CappedScore),
            perfectCount = hits[(int)TimingType.Perfect_plus],
            greatCount = hits[(int)TimingType.Great],
            GoodCount = hits[(int)TimingType.Good],
            farCount = hits[(int)TimingType.Far],
            completedStages = track.StagesReached,
            missedTilesCount = track.missedTilesCount,
            starEarned = track.totalStarCount,
            perfectPlusTilesInfo = tileInfo[(int)TimingType.Perfect_plus],
            perfectTilesInfo = tileInfo[(int)TimingType.Great],
            goodTilesInfo = tileInfo[(int)TimingType.Good],
            farTilesInfo = tileInfo[(int)TimingType.Far],
            missedTilesInfo = tileInfo[(int)TimingType.Miss],
            tapInfo = tapZones.ToString(),
            isAllStagesCompleted = gm.isSongCompletelyPlayed,
            roundCount = Clock.roundNo,
            isEndlessMode = Constants.endlessTrackMode,
            collectables = { ["GEMS"] = gems },
            tilePressedStats = tileStats,
        };
    }

    void Count(Accumulators key) => tileStats[key] = tileStats.GetValueOrDefault(key) + 1;

    void CheckShieldEnableStatus(float fill, bool enabled) => isShieldEnable = enabled;

    void TileMissout(SwipeDirection direction, bool isMissTapped) => streakInd = streakCount = 0;

    void DisplayStreak(bool isStreakIncrement)
    {
        if (!isStreakIncrement)
        {
            if (streakCount >= streakCountMileStones[0]) Hud?.PopStreak("ID_GAMEHUD_STREAKLOST", 0, true);
            streakInd = streakCount = 0;
            return;
        }

        streakCount++;
        if (streakInd >= streakCountMileStones.Count || streakCount < streakCountMileStones[streakInd]) return;
        Utils.EventAsync(new UpdateStreakEvent(streakInd++));
        Hud?.PopStreak("ID_GAMEHUD_STREAKCOUNT", streakCount, true);
    }

    void OnTileTapFun(BeatView tile, TimingType timing)
    {
        Count(TILES);
        if (tile.isLongTile) CountKind(LONG_TILES, PERFECT_LONG_TILES);
        if (tile.swipeDir != SwipeDirection.Idle) CountKind(SWIPE_TILES, PERFECT_SWIPE_TILES);
        if (tile.beatNo != 0 && tile.beatNo == beatLandedOn) CountKind(DOUBLE_TILES, PERFECT_DOUBLE_TILES);
        beatLandedOn = tile.beatNo;

        void CountKind(Accumulators any, Accumulators perfect)
        {
            Count(any);
            if (timing == TimingType.Perfect_plus) Count(perfect);
        }
    }

    void RecordTileInfo(int stage, float beatNo, TimingType timing)
    {
        ref string text = ref tileInfo[(int)timing];
        if (text.Length >= LongestTileInfo) return;
        text += $"{(text == "" ? "" : ",")}{stage}:{beatNo:0.00}{(timing == TimingType.Miss && isShieldEnable ? "(s)" : "")}";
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

    static void OpenResults(UserDetails? profile)
    {
        bool adIsDue = profile is { HasResponseSucceeded: true } && profile.userVenue >= Constants.minimumLevelToShowAds;
        if (adIsDue) FullScreeenAdTracker.ShowAd(AdLocation.ResultsScreen);
        else FullScreeenAdTracker.ShowResults();
    }
}
