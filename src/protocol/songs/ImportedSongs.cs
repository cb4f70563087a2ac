/// <summary>Asks for an id for a song imported from the device.</summary>
public sealed class UserUploadedSongsRequest : BaseRequest<UserUploadedSongsRequest>
{
    public string? songName;

    public UserUploadedSongsRequest() => packetType = (int)GamePacketType.UserUploadedSong;
}

/// <summary>The answer to <see cref="UserUploadedSongsRequest"/>.</summary>
public sealed class UserUploadedSongsResponse : BaseResponse<UserUploadedSongsResponse>
{
    public string? songId;
}

/// <summary>Gives an imported song's slot back.</summary>
public sealed class RemoveUserUploadedSongsRequest : BaseRequest<RemoveUserUploadedSongsRequest>
{
    public string? songId;

    public RemoveUserUploadedSongsRequest() => packetType = (int)GamePacketType.RemoveUserUploadedSong;
}

/// <summary>The answer to <see cref="RemoveUserUploadedSongsRequest"/>.</summary>
public sealed class RemoveUserUploadedSongsResponse : BaseResponse<RemoveUserUploadedSongsResponse>;
