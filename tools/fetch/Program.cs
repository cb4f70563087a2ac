/*
 * Reads the command line, signs in at a game server and saves the chosen kinds of song files below
 * one folder. The sign-in comes before every job, because the jobs work from the song lists that
 * it loads. The exit code is 2 for a wrong command line, 1 when a file did not come or an error
 * ended the run, and 0 otherwise.
 */
using Quillon.FetchTool;

const string Usage = """
    Usage: fetch JOB... --server ADDRESS [--user ID] [--to FOLDER] [--art ADDRESS]
      clips         the audio of the first songs, in the highest quality
      tracks        their track documents
      rules         how each of them is scored
      covers        the album art of the songs that a newcomer chooses from
      ID=ADDRESS    any other document, kept among the tracks under this id
    """;

var words = args.ToList();
string? server = Option("--server"), user = Option("--user"), art = Option("--art");
string folder = Option("--to") ?? Path.Combine("artifacts", "first-songs");
string[] jobs = ["clips", "tracks", "rules", "covers"];
var documents = words.Where(word => word.Contains('=')).Select(word => word.Split('=', 2)).ToDictionary(word => word[0], word => word[1]);
words.RemoveAll(word => word.Contains('='));
if (words.Count + documents.Count == 0 || words.Except(jobs).Any() || !Uri.TryCreate(server, UriKind.Absolute, out var address))
{
    Console.Error.WriteLine(Usage);
    return 2;
}

try
{
    using var http = new HttpClient { BaseAddress = address };
    var downloader = new SongDownloaderExt(new ServerLine(http), http, folder, Console.WriteLine);
    await downloader.OnRequestSongs(user ?? "");
    if (words.Contains("clips")) await downloader.OnSongClipsDownload();
    if (words.Contains("tracks")) await downloader.DownloadSongJsons();
    if (words.Contains("rules")) await downloader.DownloadGamePlaySongJson();
    if (words.Contains("covers")) await downloader.LoadTutorialImages(art);
    await downloader.DownloadDirectFiles(documents);
    return downloader.Failures == 0 ? 0 : 1;
}
catch (Exception error) when (error is HttpRequestException or TaskCanceledException or IOException or FormatException
    or Newtonsoft.Json.JsonException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

// Cuts the option and its value out of the words. An option without a value stays among them, and
// the check for unknown jobs then shows the usage.
string? Option(string name)
{
    if (words.IndexOf(name) is not (>= 0 and var place) || place + 1 == words.Count) return null;
    string value = words[place + 1];
    words.RemoveRange(place, 2);
    return value;
}
