/// <summary>Asks for the songs that a level unlocks.</summary>
public class SongsRequest : BaseRequest<SongsRequest>
{
    public int userLevel;
    public int userVenue;
    public bool isUserTap;

    public SongsRequest() => packetType = (int)GamePacketType.Songs;
}

/// <summary>The answer to <see cref="SongsRequest"/>.</summary>
public class SongsResponse : BaseResponse<SongsResponse>
{
    public List<SongDetails>? unlockedSongs;
    public List<SongDetails>? lockedSongs;
    public List<NewSongDetails>? newSongsList;
}

/// <summary>Asks for the songs that a level unlocks, by tab.</summary>
public sealed class SongTabsRequest : SongsRequest
{
    public SongTabsRequest() => packetType = (int)GamePacketType.SongTabs;
}

/// <summary>The answer to <see cref="SongTabsRequest"/>.</summary>
public sealed class SongTabsResponse : SongsResponse
{
    public Dictionary<string, List<NewSongDetails>>? songs;
    public Dictionary<string, List<string>>? tabMenuMap;
    public Dictionary<int, string>? tabOrder;
}

/// <summary>Asks for some songs by id.</summary>
public sealed class SongsDetailRequest : BaseRequest<SongsDetailRequest>
{
    public List<string>? songIds;

    public SongsDetailRequest() => packetType = (int)GamePacketType.SongDetails;

    public SongsDetailRequest(List<string>? songIds) : this() => this.songIds = songIds;
}

/// <summary>The answer to <see cref="SongsDetailRequest"/>.</summary>
public sealed class SongsDetailResponse : BaseResponse<SongsDetailResponse>
{
    public List<NewSongDetails>? songDetailsList;
}

/// <summary>Asks for the songs of the lobby's carousel.</summary>
public sealed class LobbySongsRequest : BaseRequest<LobbySongsRequest>
{
    public LobbySongsRequest() => packetType = (int)GamePacketType.LobbySongs;
}

/// <summary>The answer to <see cref="LobbySongsRequest"/>.</summary>
public sealed class LobbySongsResponse : BaseResponse<LobbySongsResponse>
{
    public List<string>? userSongIds;
    public List<string>? lobbySongCardIds;
}
