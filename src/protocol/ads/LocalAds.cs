/// <summary>Asks for the game's own video ads.</summary>
public sealed class LocalAdInfoRequest : BaseRequest<LocalAdInfoRequest>
{
    public LocalAdInfoRequest() => packetType = (int)GamePacketType.LocalAdInfo;
}

/// <summary>The answer to <see cref="LocalAdInfoRequest"/>.</summary>
public sealed class LocalAdInfoResponse : BaseResponse<LocalAdInfoResponse>
{
    public List<LocalAd>? localAdsList;
}

/// <summary>One of the game's own video ads; its times are in seconds.</summary>
public sealed class LocalAd
{
    public string? adVideoUrl;
    public string? adType;
    public string? gameLink;
    public float duration;
    public int videoWidth;
    public int videoHeight;
    public int rewardAdSkippableTime;
    public int fullScreenAdSkippableTime;
}
