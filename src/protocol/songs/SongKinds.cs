/// <summary>A song of the catalogue with its price and its unlock state.</summary>
public sealed class SongItem : SongDetails
{
    public ProductInfo? productInfo;
    public string? nextSection;
    public bool isSongUnlocked;
}

/// <summary>A song on offer for a limited time.</summary>
public sealed class NewSongDetails : SongDetails
{
    public int days;

    /// <summary>Empty when the offer does not end.</summary>
    public string? endTimestamp;

    public bool isPaidSong;
    public int diamonds;
    public int price;
    public string? currencyType;
}

/// <summary>A song with its prices.</summary>
public sealed class NewSDetails : SongDetails
{
    public Dictionary<CurrencyType, int>? priceMap;
}

/// <summary>How one stage of a song differs from the rest.</summary>
public sealed class ChapterAdjustments
{
    public string? stage;
    public float tileGap;
    public List<float>? multiplierPercentage;
}

/// <summary>The songs of one player level.</summary>
public sealed class LevelSongs
{
    public int levelNum;
    public List<SongDetails>? songsAtLevel;
}
