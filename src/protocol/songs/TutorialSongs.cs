/// <summary>Asks for the songs of the first run.</summary>
public sealed class TutorialSongsRequest : BaseRequest<TutorialSongsRequest>
{
    public TutorialSongsRequest() => packetType = (int)GamePacketType.TutorialSongs;
}

/// <summary>The answer to <see cref="TutorialSongsRequest"/>.</summary>
public sealed class TutorialSongResponse : BaseResponse<TutorialSongResponse>
{
    public List<SongDetails>? tutorialSongs;
}

/// <summary>Asks for the songs of the first run before any sign-in.</summary>
public sealed class TutorialSongsAnonymousRequest : BaseRequest<TutorialSongsAnonymousRequest>
{
    public TutorialSongsAnonymousRequest() => packetType = (int)GamePacketType.TutorialSongsAnonymous;
}

/// <summary>The answer to <see cref="TutorialSongsAnonymousRequest"/>.</summary>
public sealed class TutorialSongsAnonymousResponse : BaseResponse<TutorialSongsAnonymousResponse>
{
    public Dictionary<string, string>? tutorialSongs;
}

/// <summary>
/// The request type that the definition of SongsAnonymous names; the game sends <see cref="SongsAnonymousRequest"/>.
/// </summary>
public sealed class SongsAnonymousTutorialRequest : BaseRequest<SongsAnonymousTutorialRequest>
{
    public SongsAnonymousTutorialRequest() => packetType = (int)GamePacketType.TutorialSongs;
}

/// <summary>Asks for a scene's tutorial data.</summary>
public sealed class TutorialAndEventsRequest : BaseRequest<TutorialAndEventsRequest>
{
    public string? scene;
    public bool isUserRequested;

    public TutorialAndEventsRequest() => packetType = (int)GamePacketType.TutorialAndEvents;

    public TutorialAndEventsRequest(string? scene) : this() => this.scene = scene;
}

/// <summary>The answer to <see cref="TutorialAndEventsRequest"/>.</summary>
public sealed class TutorialAndEventsMetaResponse : BaseResponse<TutorialAndEventsMetaResponse>
{
    public string? tutorialAndEventsMetaData;
}
