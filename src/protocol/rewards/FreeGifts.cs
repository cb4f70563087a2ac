using ProductReward;

/// <summary>Asks for the free gifts.</summary>
public sealed class LobbyRewardsRequest : BaseRequest<LobbyRewardsRequest>
{
    public LobbyRewardsRequest() => packetType = (int)GamePacketType.LobbyRewards;
}

/// <summary>The answer to <see cref="LobbyRewardsRequest"/>.</summary>
public sealed class LobbyRewardsResponse : BaseResponse<LobbyRewardsResponse>
{
    /// <summary>Something can be had for nothing right now: these gifts or the gems of the day.</summary>
    public bool isdailyRewardActive;

    /// <summary>In seconds; below 0 the free claim is open.</summary>
    public int timeLeftForReward;

    public List<RewardData>? rewardDataList;
}

/// <summary>Takes free gifts.</summary>
public sealed class CollectLobbyRewardsRequest : BaseRequest<CollectLobbyRewardsRequest>
{
    public List<int>? rewardIds;

    public CollectLobbyRewardsRequest() => packetType = (int)GamePacketType.CollectLobbyRewards;
}

/// <summary>The answer to <see cref="CollectLobbyRewardsRequest"/>.</summary>
public sealed class CollectLobbyRewardsResponse : BaseResponse<CollectLobbyRewardsResponse>
{
    public Dictionary<int, long>? rewardsCollected;
    public int nextRewardTime;
}

/// <summary>A gift that was taken.</summary>
public sealed class LobbyRewardsInfo
{
    public int productId;
    public string? productType;
    public string? imgUrl;
    public int quantity;
    public string? optionalValue;
}
