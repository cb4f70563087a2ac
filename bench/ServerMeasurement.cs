using System.Text.Json.Nodes;
using Lyr.Net.Transactions;
using Quillon.Server.Tests;

namespace Quillon.Bench;

/// <summary>A measurement against a real server, over HTTP and with the cipher. The asking side's time is part of it.</summary>
internal abstract class ServerMeasurement : Measurement
{
    /// <summary>What the first menu waits for.</summary>
    protected static IBaseRequestDefination[] MenuRequests =>
    [
        new GlobalConfigRequest(), new SongCollectionMetaRequest(), new SongsTabRequest(), new UserSongsProgressRequest(),
        new SongsPriceDetailsRequest(), new UserProfileRequest(), new LobbySongsRequest(), new StoreRequest(),
        new DecoImagesRequest(), new SongMasteryMedalConfigRequest(),
    ];

    /// <summary>
    /// Measures with a catalogue of the given size, and a player who owns and has played all of it but the few songs that the
    /// game itself has for sale.
    /// </summary>
    protected static void WithPlayer(int songs, Action<GameLine> measure)
    {
        using var folder = new TempFolder();
        string content = OwnContent.CopyTo(folder.File("content"));
        string[] ids = FillCatalogue(Path.Combine(content, "songs/catalogue.json"), songs);
        using var server = GameServer.Start(new ServerOptions(folder.File("data")) { ContentFolder = content });
        using var http = new HttpClient { BaseAddress = new Uri(server.Address) };
        var player = new GameLine(http, TimeProvider.System).SignIn();
        foreach (string id in ids) player.Do(Result(id));
        measure(player);
    }

    protected static UpdateScoreRequest Result(string song) =>
        new() { songId = song, isCompleted = true, scoreEarned = 12_345, starsEarned = 2, collectables = new() { ["GEMS"] = 5 } };

    /// <summary>Returns the beginners' songs, which every player owns from the start. All that are added are such.</summary>
    static string[] FillCatalogue(string file, int count)
    {
        var catalogue = JsonNode.Parse(File.ReadAllText(file))!;
        var songs = catalogue["songs"]!.AsArray();
        for (int index = 0; songs.Count < count; index++)
        {
            songs.Add(songs[index]!.DeepClone());
            (songs[^1]!["id"], songs[^1]!["beginner"]) = ($"{1000 + index}", true);
        }
        File.WriteAllText(file, catalogue.ToJsonString());
        return [.. songs.Where(song => (bool)song!["beginner"]!).Select(song => (string)song!["id"]!)];
    }
}
