/*
 * Tests how SongsCollectionState joins descriptions, prices, tabs and progress, which arrive in
 * separate answers, into one list of songs. The constructor supplies the first three of these, and
 * the tests add progress, purchases or further answers before reading the joined response again.
 * SongSelectionUIScreen's lookups are run on that same response. The last two tests stand apart
 * and cover sale prices and recently played songs.
 */
namespace Quillon.Tests;

public class CatalogueTests
{
    readonly SongsCollectionState state = new();

    public CatalogueTests()
    {
        // Song 1 has a description and a price, 2 only a description, 3 both but as a tutorial,
        // and 9 neither. The tab names some of them twice, and only song 1 may come out, once.
        state.StoreMetaSongDetails(new()
        {
            SongDetails = [new() { songId = "1", songURL = "preview" }, new() { songId = "2" },
                new() { songId = "3", tutorialSong = true }],
        });
        state.OnUpdateSongPrices(
            new() { songsProductInfoList = [new() { songId = "1", productId = 11 }, new() { songId = "3" }] });
        state.OnUpdateSongsTab(new() { songs = new() { ["All Songs"] = [new() { songIds = ["2", "1", "3", "2", "9", "1"] }] } });
    }

    List<SongItem> Songs => state.GetSongsCollectionResponse().songs!["All Songs"][0].songItem!;

    [Fact]
    public void A_song_appears_once_when_it_has_a_description_and_a_price()
    {
        var song = Assert.Single(Songs);
        Assert.Equal(("1", "NORMAL", "preview", null, 11), (song.songId, song.songType, song.menuSongURL, song.songURL,
            song.productInfo!.productId));

        // This answer names song 2 alone, yet song 1 keeps its earlier price, so prices are added
        // and not replaced. Both songs then follow the tab's order.
        state.OnUpdateSongPrices(new() { songsProductInfoList = [new() { songId = "2" }] });
        // Clearing the list that was handed out must not harm the state: the next read gives both
        // songs again.
        Songs.Clear();
        Assert.Equal(["2", "1"], Songs.Select(item => item.songId));
        Assert.Equal(Json.Write(state.GetSongsCollectionResponse()), Json.Write(Json.Copy(state).GetSongsCollectionResponse()));
    }

    [Fact]
    public void Offline_and_empty_answers_leave_the_last_real_data()
    {
        state.OnUpdateSongProgressData(new() { userSongsDataMap = new() { ["1"] = new() { completelyPlayedCount = 3 } } });
        // Neither an offline answer with an empty map nor a real one without any data may wipe the
        // count of 3 or the tabs.
        state.OnUpdateSongProgressData(new() { isOffline = true, userSongsDataMap = [] });
        state.OnUpdateSongProgressData(new());
        state.OnUpdateSongsTab(new() { isOffline = true, songs = [] });
        state.OnUpdateSongsTab(new());

        Assert.Equal(3, Assert.Single(Songs).totalTimePlayed);
    }

    [Fact]
    public void Local_progress_needs_a_record_and_making_one_keeps_what_is_there()
    {
        var played = new SongDetails { songId = "1", bestScore = 500, starsEarned = 2 };
        state.UpdateSongProgressInLocal(played, createprogress: false);
        Assert.Equal((false, 0), (Songs[0].owned, Songs[0].bestScore));

        // The first pass makes the record. The third asks for one again and must not replace it
        // with an empty one.
        foreach (bool create in new[] { true, false, true }) state.UpdateSongProgressInLocal(played, create);
        Assert.Equal((true, 500, 2), (Songs[0].owned, Songs[0].bestScore, Songs[0].starsEarned));
    }

    [Fact]
    public void A_bought_song_changes_its_tab_until_the_server_says_so_itself()
    {
        state.OnUpdateSongPrices(new() { songsProductInfoList = [new() { songId = "2" }] });
        state.OnUpdateSongsTab(new()
        {
            songs = new()
            {
                ["My Songs"] = [new() { songIds = ["2"] }],
                ["All Songs"] = [new() { sectionName = "New", songIds = ["1"] }, new() { sectionName = "Old", songIds = ["1"] }],
            },
            isOwnedSongTabMap = new() { ["My Songs"] = true, ["All Songs"] = false },
        });
        state.OnUpdateSongProgressData(new() { userSongsDataMap = new() { ["1"] = new() { bestScore = 7 } } });
        // Song 1 stands in both "New" and "Old"; the first section that holds it is the answer.
        Assert.Equal(["All Songs", "New"],
            SongSelectionUIScreen.GetPurchasedSongTabandSectionname(state.GetSongsCollectionResponse(), "1")!);

        state.AddOwnSong("1");
        // Only the entry under "New" goes. The available songs are then 2 and 1 from the owned tab
        // and the 1 that is left under "Old".
        state.RemoveFromSections("1", "All Songs", "New");
        var songs = state.GetSongsCollectionResponse();
        Assert.Equal(["2", "1"], SongSelectionUIScreen.GetOwnedSongsOptimized(songs)!.Select(song => song.songId));
        Assert.Equal(["2", "1", "1"], SongSelectionUIScreen.Getavailablesongs(songs)!.Select(song => song.songId));
        Assert.True(SongSelectionUIScreen.GetSongByID(songs, "1") is { owned: true, bestScore: 7 });
    }

    [Fact]
    public void A_song_that_an_event_has_brought_is_listed_before_the_tabs_are_fetched_again()
    {
        state.OnUpdateSongsTab(new()
        {
            songs = new()
            {
                ["My Songs"] = [new() { songIds = [] }],
                ["All Songs"] = [new() { songIds = ["1"] }, new() { songIds = ["1"] }],
            },
        });
        // Progress says that song 1 is owned while the tab of owned songs is still empty. It must
        // be listed as owned, and only once although two sections name it.
        state.OnUpdateSongProgressData(new() { userSongsDataMap = new() { ["1"] = new() { isOwned = true }, ["2"] = new() } });

        var song = Assert.Single(SongSelectionUIScreen.GetCompleteSongList(state.GetSongsCollectionResponse()));
        Assert.True(song.owned && state.IsOwned("1"));
    }

    [Fact]
    public void The_player_pays_the_lower_of_two_prices_that_are_there()
    {
        (int? Price, int? Sale, int? Paid)[] cases =
            [(100, 60, 60), (60, 100, 60), (50, -1, 50), (50, null, 50), (50, 0, 0), (null, 5, null)];
        // A sale of -1 or none leaves the price, a sale of 0 makes the song free, and a sale
        // without a price gives nothing to pay.
        foreach (var (price, sale, paid) in cases)
            Assert.Equal(paid, Sale.PriceOf(Map(price), Map(sale), CurrencyType.GEMS));

        static Dictionary<string, int> Map(int? amount) => amount is { } gems ? new() { ["GEMS"] = gems } : [];
    }

    [Fact]
    public void A_recent_song_keeps_its_place_and_its_best_result()
    {
        var recent = new CurrentSongState();
        // Song 1 comes back with 9 and then with 7: it stays in first place and keeps the 9.
        foreach (var (id, score) in new[] { ("1", 5), ("2", 1), ("1", 9), ("1", 7) })
            recent.OncurrentSongUpdate(new SongItem { songId = id, bestScore = score });

        Assert.Equal([9, 1], recent.CurrentsongDetails.Select(song => song.bestScore));
        Assert.Equal([1, 2], recent.songIds);
    }
}
