using Lyr.LiveEvents;

namespace Quillon;

/// <summary>The result of a run, or of what has been played of it.</summary>
public sealed class CurrentGameScoreData
{
    public int currentScore;

    /// <summary>The <see cref="TimingType.Perfect_plus"/> hits.</summary>
    public int perfectCount;

    public int greatCount;
    public int GoodCount;
    public int farCount;
    public int completedStages;
    public int missedTilesCount;
    public int starEarned;
    public string missedTilesInfo = "";
    public string goodTilesInfo = "";

    /// <summary>The <see cref="TimingType.Great"/> tiles, under the server's name for them.</summary>
    public string perfectTilesInfo = "";

    public string perfectPlusTilesInfo = "";
    public string farTilesInfo = "";
    public string tapInfo = "";
    public bool isAllStagesCompleted;
    public int roundCount;
    public bool isEndlessMode;
    public Dictionary<string, int> collectables = [];
    public Dictionary<string, Dictionary<int, int>> stageWiseCollectables = [];
    public Dictionary<Accumulators, int> tilePressedStats = [];

    /// <summary>The most landings in a row without a fall.</summary>
    public int longestStreak;

    public void IncrementTileStats(Accumulators key) => tilePressedStats[key] = tilePressedStats.GetValueOrDefault(key) + 1;

    /// <summary>
    /// The score update for this result. The server names the classes one step grander: its "perfect" is our Great.
    /// </summary>
    public UpdateScoreRequest ToReport(SongDetails song) => new()
    {
        attributes = [APIManager.instance.RunMark],
        songId = song.songId,
        completedStages = completedStages,
        perfectCount = greatCount,
        perfectPlusCount = perfectCount,
        scoreEarned = currentScore,
        starsEarned = starEarned,
        rewardId = Prefs.GetInt("GetCurrentrewardkey"),
        isSongCompletelyPlayed = isAllStagesCompleted,
        longestStreak = longestStreak,
        missedTilesCount = missedTilesCount,
        missedTilesInfo = missedTilesInfo,
        goodTilesInfo = goodTilesInfo,
        farTilesInfo = farTilesInfo,
        perfectTilesInfo = perfectTilesInfo,
        perfectPlusTilesInfo = perfectPlusTilesInfo,
        tapZoneInfo = tapInfo,
        collectables = new(collectables),
        stageWiseCollectables = Constants.getStringOfStageWiseCollectable(stageWiseCollectables),
        usingBluetooth = Constants.IsBluetoothHeadsetConnected,
        bluetoothDelay = (int)(Constants.HeadSetDelayInSec * 1000),
    };
}
