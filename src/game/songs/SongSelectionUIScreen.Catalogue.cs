namespace Quillon;

// The catalogue's services for the whole game. They need no screen, and know no songs yet.
public sealed partial class SongSelectionUIScreen
{
    /// <summary>The catalogue has changed since the tabs were filled.</summary>
    public static bool Isdatachanged = true;

    /// <summary>All songs in the order of the tabs; none without a catalogue.</summary>
    public static List<SongDetails>? Getavailablesongs(SongsCollectionResponse? songs) => null;

    public static List<SongItem> GetCompleteSongList(SongsCollectionResponse songs) => [];

    public static List<SongDetails>? GetOwnedSongsOptimized(SongsCollectionResponse? songs) => null;

    public static string? Getownedsongstabname(SongsCollectionResponse? songs) => null;

    public static string Getsongtype(string songId) => "EASY";

    /// <summary>Makes the song the player's in the stored catalogue.</summary>
    public static void Savesong(SongDetails song) { }

    public static void RemovePurchasedSong(SongDetails song) { }

    /// <summary>Stores a price that has changed.</summary>
    public static void Updatepricemap(SongItem song) { }
}
