/// <summary>Reports that the player leaves.</summary>
public sealed class QuitGameRequest : BaseRequest<QuitGameRequest>
{
    public QuitGameRequest() => packetType = (int)GamePacketType.QuitGame;
}

/// <summary>The answer to <see cref="QuitGameRequest"/>.</summary>
public sealed class QuitGameResponse : BaseResponse<QuitGameResponse>;

/// <summary>Reports the device's push token.</summary>
public sealed class UpdateInfoRequest : BaseRequest<UpdateInfoRequest>
{
    public string? fcmKey;

    public UpdateInfoRequest() => packetType = (int)GamePacketType.UpdateInfo;
}

/// <summary>The answer to <see cref="UpdateInfoRequest"/>.</summary>
public sealed class UpdateInfoResponse : BaseResponse<UpdateInfoResponse>;

/// <summary>Reports the push topics that the device joined and left.</summary>
public sealed class UpdateTopicsRequest : BaseRequest<UpdateTopicsRequest>
{
    public string? fcmDeviceId;
    public List<string>? subscribedTopics;
    public List<string>? unsubscribedTopics;

    public UpdateTopicsRequest() => packetType = (int)GamePacketType.UpdateTopics;
}

/// <summary>The answer to <see cref="UpdateTopicsRequest"/>.</summary>
public sealed class UpdateTopicsResponse : BaseResponse<UpdateTopicsResponse>;

/// <summary>Reports a first start.</summary>
public sealed class UserInstallsRequest : BaseRequest<UserInstallsRequest>
{
    public UserInstallsRequest() => packetType = (int)GamePacketType.UserInstalls;
}

/// <summary>The answer to <see cref="UserInstallsRequest"/>.</summary>
public sealed class UserInstallsResponse : BaseResponse<UserInstallsResponse>;
