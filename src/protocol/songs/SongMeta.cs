/// <summary>Asks for the description of every song.</summary>
public sealed class SongCollectionMetaRequest : BaseRequest<SongCollectionMetaRequest>
{
    public SongCollectionMetaRequest() => packetType = (int)GamePacketType.SongMetaInformation;
}

/// <summary>The answer to <see cref="SongCollectionMetaRequest"/>.</summary>
public sealed class SongCollectionMetaResponse : BaseResponse<SongCollectionMetaResponse>
{
    public List<SongMetaDetails>? SongDetails;
}

/// <summary>What is the same about a song for every player; the members mean what they do in <see cref="SongDetails"/>.</summary>
public sealed class SongMetaDetails
{
    public string? songId;
    public string? songName;
    public string? jsonURL;
    public string? songURL;
    public string? songImageUrl;
    public int unlockVenue;
    public int unlockLevel;
    public string? genre;
    public int maxScore;
    public string? singerName;
    public string? songType;
    public string? color;
    public List<float>? tileGap;
    public List<int>? starsScoreMap;
    public int maxMultiplier;
    public List<int>? tileTapHighlightConfig;
    public List<int>? tileMarkerConfig;
    public string? imageArtId;
    public List<Attributes>? attributes;
    public long lastImageUrlTS;
    public long lastSongUrlTS;
    public long lastJsonTS;
    public string? songUnlockCriteriaDescription;
    public string? songUnlockCriteriaKey;
    public int songUnlockCriteriaValue;
    public bool tutorialSong;
    public string? tags;
    public string? label;
}
