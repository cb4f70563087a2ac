namespace Quillon;

/// <summary>
/// The songs as the first menu offers them: the whole catalogue, since the server lets any song be played, owned or not.
/// </summary>
static class FirstMenuSongs
{
    /// <summary>In the catalogue's order, with the player's progress as it is stored now.</summary>
    public static List<SongItem> All()
    {
        var catalogue = UserStates.Read<SongsCollectionState>();
        return [.. (catalogue.orderedSongIds ?? []).Select(catalogue.CreateSongItemWithSongID).OfType<SongItem>()];
    }

    /// <summary>The next song that can be started, which may be the same one again.</summary>
    public static SongDetails After(SongDetails song)
    {
        var songs = All();
        int next = songs.FindIndex(each => each.songId == song.songId) + 1;
        return songs.Skip(next).Concat(songs.Take(next)).FirstOrDefault(CanStart) ?? song;
    }

    public static bool CanStart(SongDetails song) =>
        NetworkUtils.IsConnected || APIManager.instance.GetClipAvailablityStatus(song);

    /// <summary>Starts a run of the song, or tells the player why not.</summary>
    public static bool Play(SongDetails song)
    {
        if (!CanStart(song))
        {
            Constants.ShowNotAvailable(null, "ID_POP_SONGNOTSTORED");
            return false;
        }
        Constants.ChangeMainSong(song);
        APIManager.instance.HoldCurrentSongPoster(song);
        APIManager.instance.PlayGame();
        return true;
    }
}
