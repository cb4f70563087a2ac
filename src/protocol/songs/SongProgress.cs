/// <summary>Asks for the player's progress on some songs, or on all when none is named.</summary>
public sealed class UserSongsProgressRequest : BaseRequest<UserSongsProgressRequest>
{
    public List<string>? songIds;

    public UserSongsProgressRequest() => packetType = (int)GamePacketType.UserSongsProgress;
}

/// <summary>The answer to <see cref="UserSongsProgressRequest"/>.</summary>
public sealed class UserSongsProgressResponse : BaseResponse<UserSongsProgressResponse>
{
    public Dictionary<string, UserSongProgressInfo>? userSongsDataMap;
}

/// <summary>What the player has done with a song.</summary>
public sealed class UserSongProgressInfo
{
    public string? songId;
    public bool isOwned;
    public int playedCount;
    public int starsEarned;
    public int completelyPlayedCount;
    public long bestScore;
    public long accumulatedScore;
    public string? achievedMedal;
    public bool isSongUnlocked;
}
