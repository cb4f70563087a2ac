using Quillon.AppEvents;

namespace Quillon;

// Shortcuts that refresh a list of songs and store it where the menus read it.
public sealed partial class APIManager
{
    public void SendSongCollectionRequest()
    {
        Constants.CallApi<UserSongsProgressResponse>(new UserSongsProgressRequest { songIds = [] }, progress =>
        {
            if (progress.Succeeded)
                UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongProgressData(progress));
        });
        Constants.CallApi<SongsTabResponse>(new SongsTabRequest(), tabs =>
        {
            if (tabs.Succeeded) UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongsTab(tabs));
        });
    }

    /// <summary>
    /// Fetches what all songs cost now, and which of them are promoted. Both depend on the day and on the player's level. The callback
    /// also hears when the prices do not come.
    /// </summary>
    public void FetchSongPrices(Action? done = null)
    {
        Constants.CallApi<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [] }, prices =>
        {
            if (prices.Succeeded)
            {
                UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongPrices(prices));
                Utils.EventAsync(new SongPricesEvent());
            }
            done?.Invoke();
        });
        SendSongCollectionRequest();
    }

    /// <summary>The same only if the day or the level has changed since they came.</summary>
    public void RefreshSongPrices()
    {
        if (!UserStates.Read<SongsCollectionState>().HasCurrentPrices) FetchSongPrices();
    }

    /// <summary>The callback hears only of a success.</summary>
    public void SendLobbysongsRequest(Action<LobbySongsResponse>? callabck = null) =>
        Constants.CallApi<LobbySongsResponse>(new LobbySongsRequest(), lobby =>
        {
            if (!lobby.Succeeded) return;
            callabck?.Invoke(lobby);
            UserStates.Change<LobbySongsState>(state => state.lobbySongCardIds = lobby.lobbySongCardIds ?? []);
        });

    public void SendMusicLibraryRequest(Action<MusicLibraryResponse?> callback) =>
        Constants.CallApi<MusicLibraryResponse>(new MusicLibraryRequest(), library =>
        {
            callback(library);
            if (library.Succeeded) Utils.EventAsync(new SetMusicLibraryDetailsEvent(library));
        });

    /// <summary>The scoring set-up of a song that ships with the game; null for any other.</summary>
    public string? GetLocalGamePlayJson(string? songid) =>
        Disk.IsPlainName(songid) && Content.Load<string>($"LocalData/GamePlayJson/{songid}") is { Length: > 0 } text
            ? text
            : null;
}
