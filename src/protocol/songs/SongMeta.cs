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

    /// <summary>A song record with these values, and none of a player's yet.</summary>
    public T ToDetails<T>() where T : SongDetails, new() => new()
    {
        songId = songId,
        songName = songName,
        singerName = singerName,
        genre = genre,
        songType = songType ?? "NORMAL",
        color = color,
        tags = tags,
        label = label,
        attributes = attributes,

        // The catalogue's address is the one for previews; a run asks for its own.
        menuSongURL = songURL,
        jsonURL = jsonURL,
        songImageUrl = songImageUrl,
        imageArtId = imageArtId,
        lastImageUrlTS = lastImageUrlTS,
        lastSongUrlTS = lastSongUrlTS,
        lastJsonTS = lastJsonTS,

        maxScore = maxScore,
        starsScoreMap = starsScoreMap,
        maxMultiplier = maxMultiplier,
        tileGap = tileGap,
        tileTapHighlightConfig = tileTapHighlightConfig,
        tileMarkerConfig = tileMarkerConfig,

        unlockVenue = unlockVenue,
        songUnlockCriteriaDescription = songUnlockCriteriaDescription,
        songUnlockCriteriaKey = songUnlockCriteriaKey,
        songUnlockCriteriaValue = songUnlockCriteriaValue,
    };
}
