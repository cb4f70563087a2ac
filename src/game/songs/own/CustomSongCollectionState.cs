using Quillon;

/// <summary>A song that the player has imported from the device. Its id begins with "UUS".</summary>
public sealed class CustomSongSection
{
    public string? songId;
    public string? songName;
    public string? jsonURL;
    public int songBestScore;
    public int starCount;
}

/// <summary>The player's imported songs, which the server's catalogue does not know.</summary>
public sealed class CustomSongCollectionState : UserBaseState
{
    public List<CustomSongSection> customSongCollection = [];

    /// <summary>None for a song of the catalogue.</summary>
    public CustomSongSection? Find(string? songId) => customSongCollection.FindLast(song => song.songId == songId);
}

public sealed class CustomSongCollectionStateHandler : BaseStateHandler<CustomSongCollectionState>;
