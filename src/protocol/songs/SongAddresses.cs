/// <summary>Asks where a song's audio is.</summary>
public sealed class VelmoraSongUrlRequest : BaseRequest<VelmoraSongUrlRequest>
{
    public string? songId;

    public VelmoraSongUrlRequest() => packetType = (int)GamePacketType.VelmoraSongUrl;

    public VelmoraSongUrlRequest(string? songId) : this() => this.songId = songId;
}

/// <summary>The answer to <see cref="VelmoraSongUrlRequest"/>.</summary>
public sealed class VelmoraSongUrlResponse : BaseResponse<VelmoraSongUrlResponse>
{
    /// <summary>The addresses by quality: "high" and "mid".</summary>
    public Dictionary<string, string>? urls;

    public string? songId;

    public VelmoraSongUrlResponse() => packetType = (int)GamePacketType.VelmoraSongUrl;
}

/// <summary>Asks, before any sign-in, where the first songs are.</summary>
public sealed class SongsAnonymousRequest : BaseRequest<SongsAnonymousRequest>
{
    public SongsAnonymousRequest() => packetType = (int)GamePacketType.SongsAnonymous;
}

/// <summary>The answer to <see cref="SongsAnonymousRequest"/>.</summary>
public sealed class SongsAnonymousResponse : BaseResponse<SongsAnonymousResponse>
{
    public Dictionary<string, URLInfo>? tutorialSongs;
    public Dictionary<string, URLInfo>? defaultSongs;
}

/// <summary>Where a song's audio is and how big it is, by quality.</summary>
public sealed class URLInfo
{
    public string? url;
    public Dictionary<string, string>? urls;
    public Dictionary<string, int>? fileSizes;
}

/// <summary>Asks where the menu music is.</summary>
public sealed class BGMRequest : BaseRequest<BGMRequest>
{
    public BGMRequest() => packetType = (int)GamePacketType.BgmUrl;
}

/// <summary>The menu music's address, and with it the language list and the server's wish for logs.</summary>
public sealed class BGMResponce : BaseResponse<BGMResponce>
{
    public string? bgmUrl;
    public bool isLanguageScreenEnabled;
    public List<string>? gameLanguageList;

    /// <summary>The start of the wanted logs in Unix milliseconds; 0 wants none.</summary>
    public long issueLogFrom;

    public long issueLogTo;
    public int logReqid;
}
