namespace Quillon.Server;

/// <summary>Where songs are to be had, also for a game that has not signed in.</summary>
static class SongFiles
{
    static readonly string[] Qualities = ["high", "mid"];

    [Answers(Packet.VelmoraSongUrl)]
    public static VelmoraSongUrlResponse Addresses(Call call, VelmoraSongUrlRequest request) =>
        new() { songId = request.songId, urls = Urls(call, call.Song(request.songId)) };

    /// <summary>Only here are the beginners' songs marked as tutorial songs: in the catalogue the mark would hide them.</summary>
    [Answers(Packet.TutorialSongs)]
    public static TutorialSongResponse Tutorial(Call call)
    {
        var songs = call.Economy.BeginnerSongs.Select(call.Details).ToList();
        songs.ForEach(song => song.tutorialSong = true);
        return new() { tutorialSongs = songs };
    }

    [Answers(Packet.TutorialSongsAnonymous)]
    public static TutorialSongsAnonymousResponse TutorialAddresses(Call call) =>
        new() { tutorialSongs = call.Economy.BeginnerSongs.ToDictionary(song => song.Id, song => call.Url(song.AudioPath())) };

    [Answers(Packet.SongsAnonymous)]
    public static SongsAnonymousResponse FirstDownloads(Call call)
    {
        var songs = call.Economy.BeginnerSongs.ToDictionary(song => song.Id, song => new URLInfo
        {
            url = call.Url(song.AudioPath()),
            urls = Urls(call, song),
            fileSizes = Qualities.ToDictionary(quality => quality, quality => call.Economy.SizeOf(song.AudioPath(quality))),
        });
        return new() { tutorialSongs = songs, defaultSongs = songs };
    }

    static Dictionary<string, string> Urls(Call call, Song song) =>
        Qualities.ToDictionary(quality => quality, quality => call.Url(song.AudioPath(quality)));
}
