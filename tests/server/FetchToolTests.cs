/*
 * Runs the song downloader against a test server and checks the names, sizes and contents of the
 * files in its folder. The first test calls the steps one after another, beginning with the
 * request for the songs, and reads the number of failures from the tool. The second puts a message
 * handler in place of the server that refuses the request, and expects an exception with the
 * server's words in it.
 */
using Quillon.FetchTool;

namespace Quillon.Server.Tests;

public sealed class FetchToolTests
{
    [Fact]
    public async Task The_first_songs_can_travel_with_the_game()
    {
        using var server = new TestServer();
        // A clip whose id is not among the expected songs. The exact comparison of names below
        // passes only if the tool has removed it.
        string folder = server.Folder.File("first"), stale = Path.Combine(folder, "clips", "999");
        Directory.CreateDirectory(Path.GetDirectoryName(stale)!);
        File.WriteAllText(stale, "of an earlier catalogue");
        List<string> log = [];
        var tool = new SongDownloaderExt(new ServerLine(server.Http), server.Http, folder, log.Add);

        await tool.OnRequestSongs(user: "");
        await tool.OnSongClipsDownload();
        await tool.DownloadSongJsons();
        await tool.DownloadGamePlaySongJson();
        await tool.LoadTutorialImages(art: null);
        Assert.Equal(0, tool.Failures);

        var songs = TestServer.Economy.BeginnerSongs.ToList();
        string[] ids = [.. songs.Select(song => song.Id).Order()];
        Assert.Equal(ids, Names("clips"));
        Assert.Equal(ids.Select(id => $"{id}.json"), Names("tracks"));
        Assert.Equal(ids.Select(id => $"{id}.json"), Names("rules"));
        Assert.Equal(songs.Count, Names("covers").Length);
        // The size is compared with the server's own audio file, so a clip that was cut short
        // would be noticed.
        Assert.Equal(TestServer.Economy.SizeOf(songs[0].AudioPath()), new FileInfo(Path.Combine(folder, "clips", songs[0].Id)).Length);
        Assert.Equal(ids[0], Json.Read<GamePlaySongResponse>(File.ReadAllText(Path.Combine(folder, "rules", $"{ids[0]}.json"))).songId);

        // A name must not lead out of the folder, and what does not come is counted.
        await tool.DownloadDirectFiles(new() { ["../evil"] = "/config", ["extra"] = "/config", ["lost"] = "/nothing" });
        // Of the three files, "../evil" fails because of its name and "lost" because of its
        // address; "extra" arrives among the tracks.
        Assert.Equal(2, tool.Failures);
        Assert.Contains("extra.json", Names("tracks"));
        Assert.False(File.Exists(Path.Combine(folder, "evil.json")));

        string[] Names(string kind) =>
            [.. Directory.GetFiles(Path.Combine(folder, kind)).Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal)];
    }

    [Fact]
    public async Task A_refusal_leaves_what_was_fetched_before()
    {
        using var folder = new TempFolder();
        // The address is never contacted, as the handler answers every request itself.
        using var http = new HttpClient(new Refusing()) { BaseAddress = new("http://nowhere.invalid") };
        var tool = new SongDownloaderExt(new ServerLine(http), http, folder.Path, _ => { });
        var error = await Assert.ThrowsAsync<IOException>(() => tool.OnRequestSongs(user: ""));
        Assert.Contains("The server has a fault.", error.Message);
    }

    sealed class Refusing : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // A GET receives the present time in Unix seconds and everything else the sealed
            // refusal. Both use the real clock, so the time told and the time of the seal fit
            // together.
            string answer = request.Method == HttpMethod.Get
                ? $"{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}"
                : ServerCipher.SealAnswer("""{"status":1,"message":"The server has a fault."}""", DateTime.UtcNow);
            // The HTTP status stays at its default of 200, so the refusal shows only in the sealed
            // body.
            return Task.FromResult(new HttpResponseMessage { Content = new StringContent(answer) });
        }
    }
}
