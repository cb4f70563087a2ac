/// <summary>Asks how a song is scored.</summary>
public sealed class GamePlaySongRequest : BaseRequest<GamePlaySongRequest>
{
    public string? songId;

    public GamePlaySongRequest() => packetType = (int)GamePacketType.GamePlaySong;

    public GamePlaySongRequest(string? songId) : this() => this.songId = songId;
}

/// <summary>How a song is scored. The texts are numbers with commas between them: one for each stage or accuracy class.</summary>
public sealed class GamePlaySongResponse : BaseResponse<GamePlaySongResponse>
{
    public string? songId;

    /// <summary>The <see cref="Quillon.TrackMode"/> of each stage.</summary>
    public List<int>? stageWiseModes;

    public int accumulatedScore;
    public string? streakMultiplier;
    public string? points;
    public string? pointsShield;
    public Dictionary<int, int>? stageCoinsConfig;

    /// <summary>What each star of a run pays, beside the coins of its stage.</summary>
    public int coinsPerStar;

    public string? perfectRanges;
    public string? greatRanges;
    public string? goodRanges;
    public string? farRanges;
    public int maxScore;
    public string? scoreForStars;
    public string? stageMultipliers;
    public int maxMultiplier;
    public string? scoreFactor;
    public List<SongCollectablesPojo>? songCollectables;

    /// <summary>The same rules in the answer to a score report, without anything that the player has done.</summary>
    public UpdateScoreResponse ToReportAnswer() => new()
    {
        maxScore = maxScore,
        scoreForStars = scoreForStars,
        points = points,
        pointsShield = pointsShield,
        scoreFactor = scoreFactor,
        streakMultiplier = streakMultiplier,
        maxMultiplier = maxMultiplier,
        stageMultipliers = stageMultipliers,
        stageWiseModes = stageWiseModes,
        perfectRanges = perfectRanges,
        greatRanges = greatRanges,
        goodRanges = goodRanges,
        farRanges = farRanges,
        songCollectables = songCollectables,
    };
}

/// <summary>How many coins or gems lie on a song's track.</summary>
public sealed class SongCollectablesPojo
{
    public const string Gems = "GEMS", Coins = "Coins";

    public string? songId;

    /// <summary><see cref="Gems"/> or <see cref="Coins"/>.</summary>
    public string? colletableName;

    public string? imageUrl;
    public CollectablePlacement placement;
    public int countAtStage1;
    public int countAtStage2;
    public int countAtStage3;
    public int countAtStage4;
    public int countAtStage5;
    public string? stageMultiplier;
    public string? startDate;
    public string? endDate;
}

/// <summary>Where a collectable may lie.</summary>
public enum CollectablePlacement
{
    ONTHETILE,
    REPLACEMENTOFTHETILE,
    ANYWHERE,
}
