/// <summary>Starts a case's timer.</summary>
public sealed class RewardUnlockRequest : BaseRequest<RewardUnlockRequest>
{
    public int rewardId;

    public RewardUnlockRequest() => packetType = (int)GamePacketType.UnlockReward;
}

/// <summary>The answer to <see cref="RewardUnlockRequest"/>.</summary>
public sealed class RewardUnlockResponse : BaseResponse<RewardUnlockResponse>;

/// <summary>Reports how a case was unlocked.</summary>
public sealed class RewardUnlockedModeRequest : BaseRequest<RewardUnlockedModeRequest>
{
    public int rewardId;
    public string? unlockedMode;

    public RewardUnlockedModeRequest() => packetType = (int)GamePacketType.RewardUnlockedMode;
}

/// <summary>The answer to <see cref="RewardUnlockedModeRequest"/>.</summary>
public sealed class RewardUnlockedModeResponse : BaseResponse<RewardUnlockedModeResponse>;

/// <summary>Opens a case.</summary>
public sealed class OpenRewardReqest : BaseRequest<OpenRewardReqest>
{
    public int rewardId;
    public string? unlockMode;

    public OpenRewardReqest() => packetType = (int)GamePacketType.OpenReward;
}

/// <summary>The answer to <see cref="OpenRewardReqest"/>.</summary>
public sealed class OpenRewardResponse : BaseResponse<OpenRewardResponse>
{
    public List<RewardCardsInfo> cardsInfo = [];
    public SongDetails? songDetails;
    public int diamonds;
}

/// <summary>Cards of one genre out of a case.</summary>
public sealed class RewardCardsInfo
{
    public string? cardGenre;
    public int count;
}

/// <summary>Takes what an opened case holds.</summary>
public sealed class ClaimRewardRequest : BaseRequest<ClaimRewardRequest>
{
    public string? songId;
    public int rewardId;
    public int diamonds;

    public ClaimRewardRequest() => packetType = (int)GamePacketType.ClaimReward;
}

/// <summary>The answer to <see cref="ClaimRewardRequest"/>.</summary>
public sealed class ClaimRewardResponse : BaseResponse<ClaimRewardResponse>;
