/*
 * Drives the discovery screen through buying, the song of the day's price, and stepping back out
 * of panels. Each test settles in the menu, prepares balances or prices, and then enters through
 * Open, which returns once the screen's rows have had time to appear. Checks read the visible
 * nodes by name, while purchases are also checked against the stored diamonds or the server's
 * balance.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Touring;
using Quillon.Server;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Songs;

/// <summary>The discovery screen, from the bar's button to a run and back.</summary>
public class DiscoveryJourney
{
    [Fact]
    public void A_song_is_bought_from_its_cover_and_is_a_recent_one_after_its_run() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongCards.ForSale(gems: 100);
        // One gem short of the price of 100, so the buy button leads to the popup that offers more
        // gems instead of to a purchase.
        game.HaveGems(99);
        Open(game);
        game.Picture("discovery");
        Assert.False(game.Shows("Recent"));

        // The way to more gems leads back to the song.
        game.Tap($"Song{song.songId}/BuyBtn");
        game.Tap("SongStorePopup/GEMS");
        game.Tap("YESButton");
        // Both conditions are needed, because the store can already show while the discovery
        // screen is still on its way out.
        game.Until(() => game.Shows("StoreRedesignUI(Clone)") && !game.Shows("DiscoveryUIScreen(Clone)"));
        game.Wait(2);
        Assert.False(game.Shows("SongStorePopup"));
        game.PressBack();
        game.Until(() => game.Shows("DiscoveryUIScreen(Clone)"));
        game.Wait(1);

        // Exactly the price, so a completed purchase must leave 0 diamonds, which the next check
        // reads from the stored profile.
        game.HaveGems(100);
        game.Buy($"Song{song.songId}/BuyBtn");
        Assert.Equal(0, UserStates.Read<UserProfileState>().Diamonds);
        // A landscape window shows no single one.
        UserStates.Change<CurrentSongState>(played => played.OncurrentSongUpdate(new() { songId = "101" }));
        game.ReachScene(SceneType.Game);

        game.Wait(2);
        // The run is left by loading the menu scene directly, without finishing the song; having
        // started it is enough for the song to be listed as recent.
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
        game.ReachScene(SceneType.MainMenu);
        game.SettleInMenu();
        Open(game);
        game.Picture("discovery-again");
        Assert.True(game.Shows($"Recent/Song{song.songId}") && game.Shows("Classics/Song103"));
        Assert.False(game.Shows($"Recent/Song{song.songId}/BuyBtn"));
    }));

    [Fact]
    public void The_song_of_the_day_has_its_own_price_here_too_and_takes_no_slot()
    {
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.ReachSlots();
            // With no slots left on the server, the later purchase can only succeed if the song of
            // the day needs none. The profile is refreshed next so that the game knows this too.
            SongCards.EditOnTheServer(player => player.Balances[Goods.Slots] = 0);
            game.RefreshProfile();
            long before = game.BalanceOnTheServer();

            // The game has been open since yesterday, when an event was already giving another song away.
            Age();
            MainMenuUIScreen.instance!.PopulateSongs();
            // Right after ageing, the row still shows the ordinary price with no old amount. The
            // wait below then sees it turn into 70 with 100 as the old amount, without the menu
            // being populated again by the test.
            Assert.Equal(("", "100 + <sprite=2>"), PriceOn($"Row{SongCards.OfTheDay}"));
            game.Until(() => PriceOn($"Row{SongCards.OfTheDay}") == ("100", "70"), 10);
            // Ageing the prices once more takes the sale price away again, so the discovery screen
            // has to arrive at 70 without leaning on what the menu row obtained.
            Age();
            Open(game);
            Assert.Equal(("100", "70"), PriceOn($"Song{SongCards.OfTheDay}"));
            game.Picture("discovery-song-of-the-day");
            game.Buy($"Song{SongCards.OfTheDay}/BuyBtn");
            // The balance falls by the sale price of 70, not by the old amount of 100.
            Assert.Equal(before - 70, game.BalanceOnTheServer());

            // Puts the stored prices back by a day: the song of the day loses its sale price and
            // end time, song 112 gets a sale that does not run out, and the day counter drops by
            // one so that the prices count as stale.
            static void Age() => UserStates.Change<SongsCollectionState>(songs =>
            {
                var price = songs.songsProductInfoList[SongCards.OfTheDay];
                (price.salePriceMap, price.endTimeStamp) = (null, 0);
                songs.songsProductInfoList["112"].endTimeStamp = long.MaxValue;
                songs.pricesDay--;
            });

            (string, string) PriceOn(string card)
            {
                var price = game.Find($"{card}/BuyBtn").Get<UI.Kit.Price>()!;
                // The old amount counts only while its node is active, since a hidden label can
                // still hold text; an inactive one is reported as empty.
                return (price.OldAmount.Node.Active ? price.OldAmount.Text : "", price.Amount.Node.Get<Label>()!.Text);
            }
        }));
    }

    [Fact]
    public void The_back_key_closes_one_thing_at_a_time() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Open(game);
        // Position 0 is the bottom of the list, which is pictured before scrolling back up to
        // reach the genre row.
        game.Find("Rows").Get<ScrollView>()!.VerticalPosition = 0;
        game.Wait(0.5);
        game.Picture("discovery-end");
        game.Find("Rows").Get<ScrollView>()!.ScrollToTop();
        game.Tap("genre/SeeAll");
        game.Wait(0.6);
        game.Picture("discovery-genres");
        game.Tap("SeeAllPanel/Group Electro");
        game.Wait(1);
        game.Picture("discovery-songs");
        Assert.True(game.Shows("ArtistPanel/Row102"));
        // Two panels are open here, the artist's above the full list, so each press must remove
        // just the upper one.
        Back();
        Assert.True(game.Shows("SeeAllPanel") && !game.Shows("ArtistPanel"));
        Back();
        Assert.False(game.Shows("SeeAllPanel"));

        var search = game.Find("Search").Get<TextInput>()!;
        // The misspelling is deliberate: the search has to offer Mozart although two letters are
        // swapped.
        search.Text = "mozrat";
        game.Wait(1);
        game.Picture("discovery-search");
        game.Tap("SearchPanel/Group Wolfgang Amadeus Mozart");
        game.Wait(0.5);
        Assert.True(game.Shows("ArtistPanel/Row105") && game.Shows("ArtistPanel/Row108"));
        Back();
        Assert.True(game.Shows("SearchPanel"));
        // Typing again while the search panel is open replaces its results; this text matches no
        // song, so the message appears instead.
        search.Text = "zzzzzz";
        game.Wait(0.3);
        game.Picture("discovery-nothing");
        Assert.True(game.Sees("No song like that"));
        // The first press clears the search and brings the rows back, and only the next one leaves
        // the screen for the first tab.
        Back();
        Assert.True(search.Text == "" && game.Shows("Rows"));
        Back();
        Assert.False(game.Shows("DiscoveryUIScreen(Clone)"));
        Assert.Equal(0, game.Find("Bottom_hud").Get<TabStrip>()!.Current);

        game.CutConnection();
        game.Until(() => !NetworkUtils.IsConnected);
        game.Wait(1);
        // Offline, the screen is opened by its event instead of through Open, and its genre row
        // must still be there.
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.DiscoveryPanel));
        game.Wait(1);
        game.Picture("discovery-offline");
        Assert.True(game.Shows("genre/SeeAll"));
        Back();
        Assert.True(game.Shows("Lobby/Play"));

        void Back()
        {
            game.PressBack();
            game.Wait(0.5);
        }
    }));

    static void Open(Journey game)
    {
        // The tap only starts the opening, so the helper waits for the language row and then a
        // little longer before tests tap or take pictures.
        game.Tap("Disocovery_grp");
        game.Until(() => game.Shows("language"));
        game.Wait(1);
    }
}
