/// <summary>Reports a run: once as it opens and once with its result.</summary>
public sealed class UpdateScoreRequest : BaseRequest<UpdateScoreRequest>
{
    public string? songId;
    public int completedStages;
    public int starsEarned;
    public int scoreEarned;
    public int farCount;
    public int greatCount;

    /// <summary>The Great landings.</summary>
    public int perfectCount;

    /// <summary>The Perfect landings.</summary>
    public int perfectPlusCount;

    /// <summary>False in the opening report, true in the one at the end, however the run ended.</summary>
    public bool isCompleted;

    public int rewardId;
    public int tournamentId;
    public int missedTilesCount;

    /// <summary>The most landings in a row.</summary>
    public int longestStreak;

    public string? missedTilesInfo;
    public string? goodTilesInfo;
    public string? perfectTilesInfo;
    public string? perfectPlusTilesInfo;
    public string? farTilesInfo;
    public bool usingBluetooth;

    /// <summary>In milliseconds.</summary>
    public int bluetoothDelay;

    public string? tapZoneInfo;
    public string? stageWiseCollectables;
    public bool isSongCompletelyPlayed;
    public Dictionary<string, int> collectables = [];
    public string powerUpsUsed = "";
    public Dictionary<int, long> usedPowerups = [];

    public UpdateScoreRequest() => packetType = (int)GamePacketType.UpdateScore;
}

/// <summary>The scoring set-up for an opening report; the new totals and the rewards for a result.</summary>
public sealed class UpdateScoreResponse : BaseResponse<UpdateScoreResponse>
{
    public bool journeyReward;
    public List<int>? stageWiseModes;
    public int accumulatedScore;
    public int earnedCoins;
    public Dictionary<string, int> earnedRewards = [];
    public List<SongCollectablesPojo>? songCollectables;
    public Dictionary<int, PowerUpInfo>? powerups;
    public string? points;
    public string? pointsShield;
    public string? streakMultiplier;
    public int firstMissDiamonds;
    public int secondMissDiamonds;
    public int subsequentMissDiamonds;
    public string? perfectRanges;
    public string? greatRanges;
    public string? goodRanges;
    public string? farRanges;
    public int maxScore;
    public string? scoreForStars;
    public string? stageMultipliers;
    public int maxMultiplier;
    public string? scoreFactor;
    public JourneyRewardData? journeyRewardData;
}
