/// <summary>Asks what the surprise after a song can be.</summary>
public sealed class ResultWatchAdRewardConfigRequest : BaseRequest<ResultWatchAdRewardConfigRequest>
{
    public ResultWatchAdRewardConfigRequest() => packetType = (int)GamePacketType.ResultWatchAdRewardConfig;
}

/// <summary>The answer to <see cref="ResultWatchAdRewardConfigRequest"/>.</summary>
public sealed class ResultWatchAdRewardConfigResponse : BaseResponse<ResultWatchAdRewardConfigResponse>
{
    public List<ResultScreenReward> resultScreenRewards = [];
    public ResultScreenReward? defaultReward;
    public int fallbackRewardQty;
    public int watchCount;
    public int maxAdCount;
    public int maxRewardClaimCount;
}

/// <summary>A surprise after a song.</summary>
public sealed class ResultScreenReward
{
    public string? productId;
    public string? productType;
}

/// <summary>Asks how many ads were watched for the surprise.</summary>
public sealed class ResultWatchAdRewardRequest : BaseRequest<ResultWatchAdRewardRequest>
{
    public long deviceTimeStamp;

    public ResultWatchAdRewardRequest() => packetType = (int)GamePacketType.ResultWatchAdReward;
}

/// <summary>The answer to <see cref="ResultWatchAdRewardRequest"/>.</summary>
public sealed class ResultWatchAdRewardResponse : BaseResponse<ResultWatchAdRewardResponse>
{
    public int watchCount;
    public int maxAdCount;
}

/// <summary>Takes the surprise.</summary>
public sealed class ClaimResultWatchAdRewardRequest : BaseRequest<ClaimResultWatchAdRewardRequest>
{
    public string? productId;
    public string? productType;
    public bool isFallBackRreward;

    public ClaimResultWatchAdRewardRequest() => packetType = (int)GamePacketType.ClaimResultWatchAdReward;
}

/// <summary>The answer to <see cref="ClaimResultWatchAdRewardRequest"/>.</summary>
public sealed class ClaimResultWatchAdRewardResponse : BaseResponse<ClaimResultWatchAdRewardResponse>
{
    public int rewardClaimCount;
    public int maxRewardClaimCount;

    /// <summary>In milliseconds.</summary>
    public long resetTimeAfterAllClaims;
}
