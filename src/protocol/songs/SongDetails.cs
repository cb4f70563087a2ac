/// <summary>A song as every screen sees it: what it is, where its files are and what the player has done with it.</summary>
public class SongDetails
{
    /// <summary>What kind of song it is, say the <see cref="Quillon.SongIds"/>.</summary>
    public string? songId;

    public string? menuSongURL;

    /// <summary>On the wishlist.</summary>
    public bool isFavorite;

    public string? songName;

    /// <summary>The address of the track document.</summary>
    public string? jsonURL;

    public string? songURL;
    public string? songImageUrl;
    public long lastImageUrlTS;
    public int unlockLevel;
    public int unlockVenue;
    public string? genre;
    public int starsEarned;
    public int maxScore;

    /// <summary>The scores at which the stars are reached, ascending.</summary>
    public List<int>? starsScoreMap;

    /// <summary>The number of complete plays.</summary>
    public int totalTimePlayed;

    public bool owned;
    public string? singerName;

    /// <summary>"EASY", "NORMAL" or "HARD".</summary>
    public string? songType;

    public int bestScore;

    /// <summary>One hexadecimal colour, or two with a comma between them.</summary>
    public string? color;

    public string? theme;
    public string? createdAt;
    public int playedCount;
    public string? imageArtId;
    public bool tutorialSong;
    public string? tags;
    public List<Attributes>? attributes;
    public List<ChapterAdjustments>? chapterAdjustments;
    public List<float>? perfectPlusRangeMultiplier;
    public List<float>? perfectRangeMultiplier;
    public List<float>? goodRangeMultiplier;
    public List<float>? farRangeMultiplier;
    public int accumulatedScore;
    public string? achievedMedal;
    public List<int>? tileTapHighlightConfig;
    public List<int>? tileMarkerConfig;
    public List<float>? tileGap;
    public List<float>? stageMultipliers;
    public int maxMultiplier;
    public string? label;
    public string? menuList;
    public bool hasMultipleColors;

    /// <summary>Whether <see cref="color"/> has been read into the two colours below.</summary>
    public bool colorsIdentified;

    public SongColor primaryColor = SongColor.Grey;
    public SongColor secondaryColor = SongColor.Grey;
    public List<string>? localImageCollection;
    public long lastSongUrlTS;
    public long lastJsonTS;
    public string? songUnlockCriteriaDescription;
    public string? songUnlockCriteriaKey;
    public int songUnlockCriteriaValue;
}
