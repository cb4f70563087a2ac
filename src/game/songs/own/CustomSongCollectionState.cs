using Quillon;

/// <summary>A song that the player has imported from the device.</summary>
public sealed class CustomSongSection
{
    public string? songId;

    /// <summary>The file's name without its ending.</summary>
    public string? songName;

    /// <summary>From the file's tags; songs of earlier versions have neither these nor colours.</summary>
    public string? title, artist;

    /// <summary>Two hexadecimal colours with a comma between them, taken from the cover.</summary>
    public string? color;

    public string? jsonURL;
    public int songBestScore;
    public int starCount;
}

/// <summary>The player's imported songs, which the server's catalogue does not know.</summary>
public sealed class CustomSongCollectionState : UserBaseState
{
    public List<CustomSongSection> customSongCollection = [];

    /// <summary>
    /// What the server still counts without there being a song: the game was ended in the middle of an import, or a removal has
    /// not arrived.
    /// </summary>
    public List<string> leftovers = [];

    /// <summary>None for a song of the catalogue.</summary>
    public CustomSongSection? Find(string? songId) => customSongCollection.FindLast(song => song.songId == songId);
}

[KnownOnlyHere]
public sealed class CustomSongCollectionStateHandler : BaseStateHandler<CustomSongCollectionState>;
