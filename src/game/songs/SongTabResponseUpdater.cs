using Quillon;

/// <summary>Rewrites the stored tabs of the song store around the songs that it has on offer.</summary>
public sealed class SongTabResponseUpdater
{
    public const string songStoreTabName = Constants.AllSongs;
    public const string songCollectionTabName = Constants.MySongs;

    public static int GetTabOrder(string? tabName) => tabName == songCollectionTabName ? 2 : 1;

    /// <summary>Both tabs are named, but only the store's holds songs: the player's own are not stored here.</summary>
    public void UpdateSongTabResponse(List<NewSongDetails> storeSongs, List<SongDetails>? ownedSongs)
    {
        string[] tabs = [songStoreTabName, songCollectionTabName];
        var response = new SongTabsResponse
        {
            songs = new() { [songStoreTabName] = storeSongs, [songCollectionTabName] = null! },
            tabMenuMap = tabs.ToDictionary(tab => tab, List<string> (_) => null!),
            tabOrder = tabs.ToDictionary(GetTabOrder),
        };
        UserStates.Change<SongsTabState>(state => state.OnUpdateSongsTabRequest(response));
    }
}
