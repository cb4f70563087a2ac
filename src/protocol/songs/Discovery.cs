/// <summary>Asks for the rows of the discovery screen.</summary>
public sealed class SongMenuCriteriaRequest : BaseRequest<SongMenuCriteriaRequest>
{
    public SongMenuCriteriaRequest() => packetType = (int)GamePacketType.SongMenuCriteria;
}

/// <summary>The answer to <see cref="SongMenuCriteriaRequest"/>.</summary>
public sealed class SongMenuCriteriaResponse : BaseResponse<SongMenuCriteriaResponse>
{
    public List<MenuGroup>? menuGroups;
    public Dictionary<string, List<string>>? songIdsMap;
}

/// <summary>A row of the discovery screen.</summary>
public sealed class MenuGroup
{
    /// <summary>The rows that the server puts together. All others are categories, and have their names.</summary>
    public const string Recent = "Recent", Genres = "genre", Artists = "artist", Albums = "albums", Languages = "language";

    public string? menuName;
    public List<Group>? groupList;
    public int order;

    /// <summary>The two colours of the row's gradient, with a comma between them.</summary>
    public string? color;
}

/// <summary>An artist, album, language or genre in a row.</summary>
public sealed class Group
{
    public string? groupName;
    public int priorityOrder;
    public string? url;
    public string? screen;
}
