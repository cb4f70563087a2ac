/// <summary>The kinds of row in a list of songs.</summary>
public enum SongCardType { None, AllSongs, mysongs, lobbySection }

/// <summary>What one card of a recycled list of songs shows.</summary>
public sealed class SongCardModel
{
    public SongCardType SongCardType;
    public string? SectionTitle;
    public SongSection? songSection;
    public SongDetails? songDetails;
    public SongItem? Songitem;

    /// <summary>The preview, once it is loaded.</summary>
    public AudioClip? AudioClip;

    /// <summary>The cover, once it is loaded.</summary>
    public Texture? Texture;

    public SongCardType PreviousCardType;
}
