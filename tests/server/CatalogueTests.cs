/*
 * Checks that what the server offers is complete and fits together: operations, songs, store
 * products and the files that answers point to. Most tests ask as a newly made player and compare
 * the answers with each other or with the economy's own lists. New songs, products and operations
 * are therefore checked without being named here.
 */
using System.Text.RegularExpressions;

namespace Quillon.Server.Tests;

public sealed class CatalogueTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Two tests run over this list, so a value added to the enumeration is covered at once and
    /// needs an answer, unless it is excepted here.
    /// </summary>
    static IEnumerable<GamePacketType> Operations => Enum.GetValues<GamePacketType>()
        .Except([GamePacketType.None, GamePacketType.ServerConfig, GamePacketType.TilePattern, GamePacketType.OfflineSongList]);

    [Fact]
    public void Every_operation_is_answered_under_its_own_number()
    {
        Assert.All(Operations, packet =>
        {
            // A new player for each operation keeps one, such as deleting the account, from
            // spoiling the next. The envelope carries none of the operation's own fields, which is
            // why Failed is accepted below.
            var answer = server.Player().Ask<EmptyResponse>(new Envelope { packetType = (int)packet });
            Assert.Equal((int)packet, answer.packetType);
            // Comes before the wider check, which would fail as well, to name the likely cause.
            Assert.False(answer.status is ResponseStatus.InvalidFormat, $"No method in src/server/operations answers {packet}.");
            Assert.True(answer.status is ResponseStatus.Success or ResponseStatus.Failed, $"{packet}: {answer.status}");
            Assert.DoesNotContain("Invalid user id", answer.message ?? "");
        });
    }

    [Fact]
    public void Every_song_has_what_it_needs_to_appear_in_exactly_one_tab()
    {
        var player = server.Player();
        var songs = player.Get<SongCollectionMetaResponse>(new SongCollectionMetaRequest()).SongDetails!;
        // An empty list of ids asks for the prices of all songs.
        var prices = player.Get<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [] }).songsProductInfoList!;
        var tabs = player.Get<SongsTabResponse>(new SongsTabRequest()).songs!;
        var tutorial = player.Get<TutorialSongResponse>(new TutorialSongsRequest()).tutorialSongs!;

        var ids = TestServer.Economy.Songs.Select(song => song.Id).ToList();
        Assert.Equal(ids, songs.Where(song => !song.tutorialSong).Select(song => song.songId));
        Assert.Equal(ids, prices.Select(price => price.songId));
        // Sorting evens out the order but keeps duplicates: a song in two tabs would make the
        // right side longer, and one in no tab would make it shorter.
        Assert.Equal(ids.Order(), tabs.Values.SelectMany(tab => tab).SelectMany(section => section.songIds!).Order());
        Assert.Equal(tutorial.Where(song => song.tutorialSong).Select(song => song.songId), tabs["My Songs"][0].songIds!);
        Assert.NotEmpty(tutorial);

        // Only the song of the day, and one that an event gives away, may have a price of its own.
        Assert.InRange(prices.Count(price => price.priceMap!.Keys.Any(currency => price.salePriceMap![currency] != -1)), 0, 2);
    }

    [Fact]
    public void Songs_in_the_chosen_languages_are_offered_first()
    {
        var player = server.Player();
        server.Edit(player, stored => stored.Level = 7);
        var languages = TestServer.Economy.Discovery.Languages;
        // Picks a language from the song offered last, so that choosing it has to change the
        // order.
        string last = Offered()[^1], language = languages.Keys.First(name => languages[name].Contains(last));
        // If the first song were already in that language, the check after the choice would prove
        // nothing.
        Assert.DoesNotContain(Offered()[0], languages[language]);

        player.Do(new UpdateUserDetailsRequest { primaryLanguage = language });
        Assert.Contains(Offered()[0], languages[language]);

        string[] Offered()
        {
            // Asks the server anew each time, and leaves out the songs that the player already
            // owns.
            var songs = player.Get<LobbySongsResponse>(new LobbySongsRequest());
            return [.. songs.lobbySongCardIds!.Except(songs.userSongIds!)];
        }
    }

    [Fact]
    public void The_store_always_holds_the_default_ball_which_every_player_owns()
    {
        var player = server.Player();
        var products = player.Get<StoreResponse>(new StoreRequest()).products!;

        // Single fails if there is no default ball, and also if there are two.
        var ball = products.Single(product => product.productType == ProductType.BALL && product.title!.Contains("DEFAULT"));
        Assert.Equal($"{ball.productId}", player.Profile().userNonAccumulatedProduct!["BALL"]);
        // The pattern also fails on null, so each product needs both paths and at least one price.
        Assert.All(products, product =>
            Assert.True(product is { assetPath.Length: > 0, parentContainerAsset.Length: > 0, priceMap.Count: > 0 }));
    }

    [Fact]
    public async Task Every_address_in_an_answer_is_served()
    {
        var player = server.Player();
        // Joins the configuration and the answers to all operations into one text to search.
        // Deleting the account is left out because one player sends them all.
        string answers = await server.Http.GetStringAsync("/config") + string.Concat(Operations
            .Except([GamePacketType.DeleteAccount])
            .Select(packet => player.Send(Json.Write(player.Address(new Envelope { packetType = (int)packet })))));
        // Finds quoted addresses on this server that end in a file extension, and keeps the path:
        // an address ending in /a/b.png gives "/a/b.png".
        var files = Regex.Matches(answers, $@"{Regex.Escape(server.Server.Address)}(/[^""]+\.\w+)""")
            .Select(match => match.Groups[1].Value);

        // Each of these kinds has to turn up at least once, or the loop below could pass with
        // hardly anything to check.
        Assert.Empty(new[] { ".png", ".jpg", ".mp3", ".json", ".csv" }.Except(files.Select(Path.GetExtension)));
        foreach (string file in files.Distinct())
            Assert.True((await server.Http.SendAsync(new(HttpMethod.Head, file))).IsSuccessStatusCode, file);
    }
}
