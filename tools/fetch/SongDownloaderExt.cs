namespace Quillon.FetchTool;

/// <summary>
/// Fetches the songs that a newcomer plays first, so that they can travel with the game: the tutorial's and the default ones.
/// </summary>
/// <param name="line">Answers questions about the songs.</param>
/// <param name="http">Fetches files.</param>
/// <param name="folder">Gets a folder for each kind of file.</param>
/// <param name="log">Hears of each file that has come, or has not.</param>
public sealed class SongDownloaderExt(ServerLine line, HttpClient http, string folder, Action<string> log)
{
    const string Quality = "high", CoverSize = "512X512";

    const int AtOnce = 4;

    Dictionary<string, URLInfo> tutorialSongs = [], defaultSongs = [];
    TutorialSongResponse tutorialSongResponse = new();
    List<SongMetaDetails> songMetaList = [];
    int failures;

    /// <summary>Files that were wanted and have not come.</summary>
    public int Failures => failures;

    IEnumerable<string> AllSongs => tutorialSongs.Keys.Union(defaultSongs.Keys);

    /// <summary>Signs in and asks which songs there are. The lists come without a sign-in too, but say less.</summary>
    /// <param name="user">A developer's player; empty for a new one.</param>
    public async Task OnRequestSongs(string user)
    {
        line.UserId = user;
        var login = await line.Ask<LoginResponse>(new LoginRequest { userSocialinfo = new() });
        if (login is { HasResponseSucceeded: true, userId: { } id })
        {
            log($"Signed in as {line.UserId = id}.");
            tutorialSongResponse = await line.Ask<TutorialSongResponse>(new TutorialSongsRequest());
            var meta = await line.Ask<SongCollectionMetaResponse>(new SongCollectionMetaRequest());
            songMetaList = meta.SongDetails ?? [];
        }
        else log($"The sign-in was refused: {login.message}");

        var songs = await line.Ask<SongsAnonymousResponse>(new SongsAnonymousRequest());
        (tutorialSongs, defaultSongs) = (songs.tutorialSongs ?? [], songs.defaultSongs ?? []);

        // What was fetched before is deleted for what comes now.
        if (!AllSongs.Any()) throw new IOException($"The server names no first songs. {songs.message}");
        log($"{tutorialSongs.Count} tutorial songs, {defaultSongs.Count} default songs");
    }

    public Task OnSongClipsDownload() => Fetch(Emptied("clips"),
        tutorialSongs.Concat(defaultSongs).DistinctBy(song => song.Key)
            .Select(song => (song.Key, song.Value.urls?.GetValueOrDefault(Quality))));

    /// <summary>The tutorial's own list knows songs that the catalogue does not have.</summary>
    public Task DownloadSongJsons() => Fetch(Emptied("tracks"), AllSongs.Select(id => ($"{id}.json",
        songMetaList.Find(song => song.songId == id)?.jsonURL
            ?? (tutorialSongs.ContainsKey(id) ? TutorialSong(id)?.jsonURL : null))));

    /// <summary>One after the other, as the game asks.</summary>
    public async Task DownloadGamePlaySongJson()
    {
        string rules = Emptied("rules");
        foreach (string id in AllSongs)
        {
            var answer = await line.Ask<GamePlaySongResponse>(new GamePlaySongRequest(id));
            if (answer.HasResponseSucceeded && PathOf(rules, $"{answer.songId}.json") is { } path)
            {
                await File.WriteAllTextAsync(path, Json.Write(answer));
                log(path);
            }
            else Fail($"{id}: no rules");
        }
    }

    /// <param name="art">The content host's folder of album art; without it each song's own picture is taken.</param>
    public Task LoadTutorialImages(string? art) => Fetch(Made("covers"),
        from id in tutorialSongs.Keys
        let song = TutorialSong(id)
        where song?.imageArtId is not null
        let name = $"{song.imageArtId}_{CoverSize}"
        let address = art is null ? song.songImageUrl : $"{art.TrimEnd('/')}/{CoverSize}/{name}.jpg"
        select (name + Path.GetExtension(address), address));

    /// <param name="documents">Addresses by id.</param>
    public Task DownloadDirectFiles(Dictionary<string, string> documents) => documents.Count == 0
        ? Task.CompletedTask
        : Fetch(Made("tracks"), documents.Select(document => ($"{document.Key}.json", (string?)document.Value)));

    SongDetails? TutorialSong(string id) => tutorialSongResponse.tutorialSongs?.Find(song => song.songId == id);

    Task Fetch(string target, IEnumerable<(string Name, string? Address)> files) => Parallel.ForEachAsync(
        files, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (file, stop) =>
        {
            if (string.IsNullOrEmpty(file.Address) || PathOf(target, file.Name) is not { } path)
            {
                Fail($"{file.Name}: nothing to fetch");
                return;
            }
            try
            {
                await File.WriteAllBytesAsync(path, await http.GetByteArrayAsync(file.Address, stop), stop);
                log(path);
            }
            catch (Exception error) when (
                error is HttpRequestException or InvalidOperationException or NotSupportedException or FormatException)
            {
                Fail($"{file.Name}: {error.Message}");
            }
        });

    void Fail(string what)
    {
        Interlocked.Increment(ref failures);
        log(what);
    }

    string Made(string kind) => Directory.CreateDirectory(Path.Combine(folder, kind)).FullName;

    /// <summary>Songs that are no longer among the first must not travel on.</summary>
    string Emptied(string kind)
    {
        string target = Made(kind);
        foreach (string old in Directory.GetFiles(target)) File.Delete(old);
        return target;
    }

    /// <summary>None when the server's name would lead out of the folder.</summary>
    static string? PathOf(string target, string name) =>
        name == Path.GetFileName(name) && name is not ("" or "." or "..") && !name.Contains('\\') ? Path.Combine(target, name) : null;
}
