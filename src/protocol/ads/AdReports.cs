/// <summary>Asks whether an ad may be watched, or reports how one went.</summary>
public sealed class UserWatchAdRequest : BaseRequest<UserWatchAdRequest>
{
    /// <summary>The name of an <see cref="AdType"/>.</summary>
    public string? adType;

    /// <summary>The product that the ad pays for, or -1.</summary>
    public int id;

    public string? songId;

    /// <summary>The name of an <see cref="AdStatus"/>.</summary>
    public string? adStatus;

    public string? adsAttemptedInfo;
    public string? provider;

    public UserWatchAdRequest() => packetType = (int)GamePacketType.ValidateWatchAd;

    public UserWatchAdRequest(int packetType, int id, string? adType, string? adStatus) =>
        (this.packetType, this.id, this.adType, this.adStatus) = (packetType, id, adType, adStatus);

    public UserWatchAdRequest(
        int packetType, string? adType, int id, string? songId, string? adStatus, string? adsAttemptedInfo, string? provider)
        : this(packetType, id, adType, adStatus) =>
        (this.songId, this.adsAttemptedInfo, this.provider) = (songId, adsAttemptedInfo, provider);
}

/// <summary>The answer to <see cref="UserWatchAdRequest"/>.</summary>
public sealed class UserWatchAdResponse : BaseResponse<UserWatchAdResponse>
{
    public int remaingAdCount;
    public bool isCoolDownPeriodOver;
}

/// <summary>Reports an ad that could not be shown.</summary>
public sealed class UserWatchAdFailedRequest : BaseRequest<UserWatchAdFailedRequest>
{
    public string? adType;
    public string? adMode;
    public string? optionalId;
    public string? provider;
    public string? failedReason;
    public long adInitiatedAt;
    public long adFailedAt;

    public UserWatchAdFailedRequest() => packetType = (int)GamePacketType.WatchAdFailed;

    public UserWatchAdFailedRequest(
        int packetType, string? adType, string? adMode, string? optionalId, string? provider, string? failedReason,
        long adInitiatedAt, long adFailedAt)
    {
        (this.packetType, this.adType, this.adMode, this.optionalId) = (packetType, adType, adMode, optionalId);
        (this.provider, this.failedReason) = (provider, failedReason);
        (this.adInitiatedAt, this.adFailedAt) = (adInitiatedAt, adFailedAt);
    }
}

/// <summary>What an ad is watched for; it travels by name.</summary>
public enum AdType
{
    DAILYREWARD,
    LOBBYREWARD,
    INGAMENOTIFICATION,
    GEM,
    SONG,
    SONGPURCHASE,
    STOREPURCHASE,
    GAMEPLAYCONTINUE,
    PUBLISH,
    PROMOTE,
    CREATE_TRACK,
    BALLPURCHASE,
    USERUPLOADSONG,
}

/// <summary>How far an ad got; it travels by name.</summary>
public enum AdStatus
{
    AdInitiated,
    AdFailed,
    AdSuccess,
}
