using System.Text;

namespace Quillon;

/// <summary>The songs that the player has made of his own music files, as the rest of the game sees them.</summary>
public static class OwnSongs
{
    /// <summary>As far apart as the beats of most songs of the catalogue.</summary>
    public const int TileGap = 18;

    /// <summary>The mean level of the game's songs, -16 dB. Modern records are up to twice as loud.</summary>
    public const float Level = 0.16f;

    /// <summary>The best ones first.</summary>
    public static List<SongItem> All => [.. UserStates.Read<CustomSongCollectionState>().customSongCollection
        .Where(song => Disk.IsPlainName(song.songId)).OrderByDescending(song => song.songBestScore).Select(DetailsOf)];

    /// <summary>Goes with a request for one more: the server has places for so many on each machine.</summary>
    public static Attributes CountMark =>
        new(Attributes.OwnSongs, $"{UserStates.Read<CustomSongCollectionState>().customSongCollection.Count}");

    static string CoverFolder => Path.Combine(Device.DataFolder, "OwnCovers");

    public static bool IsOwn(string? songId) => SongIds.IsOwn(songId);

    public static string AudioPath(string songId) => Path.Combine(APIManager.SongStoragePath, songId);

    public static string CoverPath(string songId) => Path.Combine(CoverFolder, $"{songId}.png");

    public static string TrackPath(string songId) => APIManager.TrackPath(songId, $"{songId}.json")!;

    /// <summary>Its tiles were drawn by lot: made anew for each run, a song would be another game each time.</summary>
    /// <param name="kept">Run when the track is stored.</param>
    public static Task<bool> KeepTrack(string songId, TilePattern track, Action? kept = null) =>
        new Vault().Write(TrackPath(songId), Encoding.ASCII.GetBytes(Json.Write(track)), () => kept?.Invoke());

    public static SongItem DetailsOf(CustomSongSection song)
    {
        var details = APIManager.GetCustomSongDetails(song.songId!, song.title ?? song.songName ?? "", "");
        (details.owned, details.tileGap) = (true, [TileGap]);
        (details.singerName, details.color) = (song.artist, song.color ?? details.color);
        (details.bestScore, details.starsEarned) = (song.songBestScore, Math.Min(RunLimits.Stars, song.starCount));
        if (File.Exists(CoverPath(song.songId!))) details.songImageUrl = ImageFiles.AddressOf(CoverPath(song.songId!));
        return details;
    }

    /// <summary>What others have imported here, with all that it takes to read it. Nobody could bring that back.</summary>
    public static HashSet<string> FilesOfOthers()
    {
        string[] ids = [.. UserStates.Read<ImportedSongsState>().Ids];
        if (ids is []) return [];
        string[] files =
            [Path.Combine(UserState.FilePath, nameof(ImportedSongsStateHandler)), .. Device.KeyFiles, .. ids.SelectMany(FilesOf)];
        return [.. files, .. files.Select(file => file + KeptFile.CopySuffix)];
    }

    /// <summary>Ends what was begun: gives back the places that the server keeps for songs that are not here.</summary>
    public static void RemoveLeftovers() => UserStates.Read<CustomSongCollectionState>().leftovers.ToList().ForEach(Remove);

    /// <summary>Forgets the song and deletes what only it has needed.</summary>
    public static void Remove(string songId)
    {
        UserStates.Change<CustomSongCollectionState>(own =>
        {
            own.customSongCollection.RemoveAll(song => song.songId == songId);
            own.leftovers = [.. own.leftovers.Union([songId])];
        });
        Constants.CallApi<RemoveUserUploadedSongsResponse>(new RemoveUserUploadedSongsRequest { songId = songId }, answer =>
        {
            // A file that could not be deleted would be taken for a lost song.
            if (answer.SucceededOnline && !File.Exists(AudioPath(songId)))
                UserStates.Change<CustomSongCollectionState>(own => own.leftovers.Remove(songId));
        });
        UserStates.Change<CurrentSongState>(recent =>
        {
            recent.customSongDetails.RemoveAll(song => song.songId == songId);
            if (recent.customsong?.songId == songId) recent.customsong = null;
        });
        APIManager.instance.ReleaseAudioClip(APIManager.instance.clips.Find(clip => clip.Name == songId));
        foreach (string path in FilesOf(songId)) Disk.Delete(path);
    }

    static string[] FilesOf(string songId) => [AudioPath(songId), CoverPath(songId), TrackPath(songId)];
}
