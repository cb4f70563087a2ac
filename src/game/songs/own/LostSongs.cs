namespace Quillon;

/// <summary>
/// Lists the player's own songs again whose files are there, whatever has become of the list: it was damaged, deleted, or went
/// back to an older copy. Names and colours are read off the files, and best scores are known to the server.
/// </summary>
static class LostSongs
{
    /// <summary>The lobby shows them as soon as they are found.</summary>
    public static void Find()
    {
        var (own, others) = (UserStates.Read<CustomSongCollectionState>(), UserStates.Read<ImportedSongsState>());
        string[] ids = [.. Files().Where(id => own.Find(id) is null && !own.leftovers.Contains(id) && !others.Knows(id))];
        if (ids is []) return;
        var vault = new Vault();
        Background.Run(() => ids.Select(id => Read(id, vault)).OfType<CustomSongSection>().ToList(), done =>
        {
            if (!done.IsCompletedSuccessfully || done.Result is []) return;
            foreach (var song in done.Result)
                if (UserStates.Read<SongsCollectionState>().GetSongProgessWithSongID(song.songId) is { } record)
                    (song.songBestScore, song.starCount) = ((int)record.bestScore, record.starsEarned);
            UserStates.Change<CustomSongCollectionState>(songs =>
                songs.customSongCollection = [.. songs.customSongCollection.UnionBy(done.Result, song => song.songId)]);
            MainMenuUIScreen.instance.OrNull()?.PopulateSongs();
        });
    }

    static IEnumerable<string> Files() => Directory.Exists(APIManager.SongStoragePath)
        ? Directory.GetFiles(APIManager.SongStoragePath).Select(path => Path.GetFileName(path)).Where(OwnSongs.IsOwn)
        : [];

    /// <summary>None for a song that an import has left unfinished.</summary>
    static CustomSongSection? Read(string id, Vault vault)
    {
        if (!File.Exists(OwnSongs.TrackPath(id)) || vault.Read(OwnSongs.AudioPath(id)) is not { } audio) return null;
        using var file = new MemoryStream(audio);
        if (AudioTags.Read(file, id) is not { } tags) return null;
        string title = tags.Title == "" ? "MP3" : tags.Title;
        return new()
        {
            songId = id,
            songName = title,
            title = title,
            artist = tags.Artist,
            color = OwnCover.ColorsOf(tags.Picture, title),
        };
    }
}
