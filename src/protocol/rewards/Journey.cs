using ProductReward;

/// <summary>Asks for the journey's levels.</summary>
public sealed class JourneyRequest : BaseRequest<JourneyRequest>
{
    public bool isUserTap;

    public JourneyRequest() => packetType = (int)GamePacketType.Journey;
}

/// <summary>The answer to <see cref="JourneyRequest"/>.</summary>
public sealed class JourneyResponse : BaseResponse<JourneyResponse>
{
    /// <summary>The first level first.</summary>
    public List<JourneyDetails>? journeyList;
}

/// <summary>A level of the journey.</summary>
public sealed class JourneyDetails
{
    public string features = "";

    /// <summary>The boxes on the path that leads up to this level.</summary>
    public List<BoxRewardDetails>? rewardBoxesList;

    /// <summary>The level's number as the player sees it, from 1.</summary>
    public int venueId;

    public List<JourneySongsDetails>? songs;

    /// <summary>What the player gets on reaching it.</summary>
    public List<RewardData>? rewardDataList;

    public int journeyId;
    public string? bgImageUrl;

    /// <summary>The balance that counts towards this level.</summary>
    public string? levelupBy;

    public int countForLevelUp;
    public int star;
}

/// <summary>A song that a level brings.</summary>
public sealed class JourneySongsDetails
{
    public string? songId;
    public string? name;
    public string? imageUrl;
}

/// <summary>A box on the journey's path.</summary>
public sealed class BoxRewardDetails
{
    public int diamonds;
    public int countForLevelUp;
    public string? reward;
    public List<CardDetails>? boxDetails;
    public bool reached;
    public bool collected;

    /// <summary>The box's own id, which its claim names.</summary>
    public int journeyId;

    public List<RewardData>? rewardDataList;
    public int star;
}

/// <summary>Cards of one kind in a box.</summary>
public sealed class CardDetails
{
    public string? boxType;
    public int cards;
}

/// <summary>What a finished run earned on the journey.</summary>
public sealed class JourneyRewardData
{
    public List<RewardData>? rewardData;
    public bool isAutoClaimReward;
}

/// <summary>Takes a box of the journey.</summary>
public sealed class JourneyRewardCollectRequest : BaseRequest<JourneyRewardCollectRequest>
{
    public int journeyId;
    public string? genre;

    public JourneyRewardCollectRequest() => packetType = (int)GamePacketType.JourneyCollectReward;
}

/// <summary>The answer to <see cref="JourneyRewardCollectRequest"/>.</summary>
public sealed class JourneyRewardCollectResponse : BaseResponse<JourneyRewardCollectResponse>
{
    public bool gotSong;
    public SongDetails? song;
    public int diamonds;
    public Dictionary<string, long>? userBalanceRewardInfo;
}
