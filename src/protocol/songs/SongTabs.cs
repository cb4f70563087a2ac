/// <summary>Asks which songs stand in which tab and section.</summary>
public sealed class SongsTabRequest : BaseRequest<SongsTabRequest>
{
    public SongsTabRequest() => packetType = (int)GamePacketType.SongsTabsInfo;
}

/// <summary>The answer to <see cref="SongsTabRequest"/>.</summary>
public sealed class SongsTabResponse : BaseResponse<SongsTabResponse>
{
    public Dictionary<string, List<SongsSectionTab>>? songs;
    public Dictionary<int, string>? tabOrder;
    public Dictionary<string, bool>? isOwnedSongTabMap;
    public List<string>? orderedSongIds;
}

/// <summary>A section of a tab, with its songs by id.</summary>
public sealed class SongsSectionTab
{
    public string? sectionName;
    public List<string>? songIds;
    public bool isFilterEnabled;
    public string? sectionType;
    public bool isScrollSnap;
    public bool showTitle;
    public string? sectionNameKey;
}

/// <summary>Asks for the whole catalogue, put together.</summary>
public sealed class SongsCollectionRequest : BaseRequest<SongsCollectionRequest>
{
    public SongsCollectionRequest() => packetType = (int)GamePacketType.SongsCollection;
}

/// <summary>The answer to <see cref="SongsCollectionRequest"/>.</summary>
public sealed class SongsCollectionResponse : BaseResponse<SongsCollectionResponse>
{
    public Dictionary<string, bool>? isOwnedSongTabMap;
    public Dictionary<string, List<SongSection>>? songs;
    public Dictionary<int, string>? tabOrder;
    public Dictionary<int, string>? tabOrderKey;
    public Dictionary<string, List<string>>? filterTagsMap;
    public List<string>? orderedSongIds;
}

/// <summary>A section of a tab, with its songs whole.</summary>
public sealed class SongSection
{
    public string? sectionName;
    public string? sectionNameKey;
    public List<SongItem>? songItem;
    public bool isFilterEnabled;
    public string? sectionType;
    public bool isScrollSnap;
    public bool showTitle;
}
