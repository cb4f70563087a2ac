using System.Collections;
using Quillon;
using Quillon.AppEvents;

/// <summary>Fetches the songs of a player's first run, and their covers, into the session cache.</summary>
public sealed class TutorialSongsLoader : Component
{
    /// <summary>Seconds until the server is asked again.</summary>
    const double Patience = 8;

    /// <summary>As many covers are fetched ahead as can be seen soon.</summary>
    const int CoversAhead = 4;

    /// <summary>The loader that the game's managers carry through all scenes.</summary>
    public static TutorialSongsLoader? instance;

    /// <summary>How the songs are laid out for this player, as "TS_1"; empty without a test.</summary>
    public static string LayoutType => ABTestingService.Instance.GetConfig("TS") is { value: { } layout } ? $"TS_{layout}" : "";

    /// <summary>The songs are in the session cache. Whoever empties that clears this too.</summary>
    public static bool IsTutorialLoaded { get; set; }

    /// <summary>Another account has come, or none: whoever plays next is a newcomer until the server says otherwise.</summary>
    public static void ReloadTutorials() => Constants.IsTutorialCompleted = IsTutorialLoaded = false;

    /// <summary>Begins to fetch, for a screen that will need the songs soon.</summary>
    public static void Prepare() => instance?.Run(instance.LoadTutorialClipPosters());

    /// <summary>
    /// Asks the server; <see cref="IsTutorialLoaded"/> says whether that has helped. The answer may also come later.
    /// </summary>
    public IEnumerator LoadTutorialClipPosters()
    {
        bool isAnswered = false;
        if (!IsTutorialLoaded)
        {
            Constants.CallApi<TutorialSongResponse>(new TutorialSongsRequest(), answer =>
            {
                isAnswered = true;
                if (answer is { HasResponseSucceeded: true, tutorialSongs: [_, ..] songs }) Take(songs);
            });
        }
        for (double end = Time.Real + Patience; !isAnswered && !IsTutorialLoaded && Time.Real < end;) yield return null;
    }

    protected override void OnWake() => instance = this;

    static void Take(List<SongDetails> songs)
    {
        Dictionary<string, SongData> covers = songs.ToDictionary(song => song.songId!, _ => new SongData());
        Utils.EventAsync(new SetTutorialClips([.. songs], covers, songs[0].songId));
        IsTutorialLoaded = true;
        foreach (var song in songs.Take(CoversAhead))
        {
            if (!song.HasArt()) continue;
            string? address = song.GetUrl(ImageResolutionType.DefaultCardArt, getOnline: true);
            APIManager.instance.DownloadImage(address, cover => covers[song.songId!].texture = cover);
        }
    }
}
