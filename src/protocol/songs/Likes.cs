namespace Quillon;

/// <summary>Likes a song or takes the like back.</summary>
public sealed class LikeSongRequest : BaseRequest<LikeSongRequest>
{
    public string? songId;
    public bool isLiked;

    public LikeSongRequest() => packetType = (int)GamePacketType.LikeSong;
}

/// <summary>The answer to <see cref="LikeSongRequest"/>.</summary>
public sealed class LikeSongResponse : BaseResponse<LikeSongResponse>;
