/// <summary>Asks for the lobby's cases.</summary>
public sealed class CurrentRewardRequest : BaseRequest<CurrentRewardRequest>
{
    public int previousRewardId;

    public CurrentRewardRequest() => packetType = (int)GamePacketType.CurrentReward;

    public CurrentRewardRequest(int previousRewardId) : this() => this.previousRewardId = previousRewardId;
}

/// <summary>The lobby's cases; the attributes tell by case id how each was unlocked.</summary>
public sealed class CurrentRewardResponse : BaseResponse<CurrentRewardResponse>
{
    public List<LobbyRewardsConfig>? lobbyRewardsConfigs;
}

/// <summary>A case in the lobby.</summary>
public sealed class LobbyRewardsConfig
{
    public int rewardId;
    public int coinsToUnlock;
    public int diamondsToUnlock;

    /// <summary>The name of a <see cref="RewardTypes"/>.</summary>
    public string? rewardType;

    /// <summary>In hours.</summary>
    public float rewardTime;

    public int currentCoins;

    /// <summary>When the timer ends; empty while none runs.</summary>
    public string? unlockTs;

    public RewardStatus rewardStatus;

    /// <summary>Two flags: whether an ad unlocks the case, and whether diamonds do.</summary>
    public List<int>? modeEnabled;
}

/// <summary>How far a case is.</summary>
public enum RewardStatus
{
    EMPTY,
    INPROGRESS,
    IDLE,
    UNLOCKED,
    CLAIM,
    RECEIVED,
}

/// <summary>What a case holds.</summary>
public enum RewardTypes
{
    WISHLIST,
    CARD,
}

/// <summary>How a case was unlocked.</summary>
public enum UnlockMode
{
    GEMS,
    WATCHAD,
    TIMER,
}
