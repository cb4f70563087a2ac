/*
 * Checks that a song with a price leads to the question of payment from the lobby, the rows, the
 * discovery page, the collection and the results, and that it plays once it is bought. The first
 * test goes through these places with too few gems, then holds a purchase on the line to see that
 * the buttons wait, and finally lets it through. The second starts from a run of a song that the
 * player does not own. Bring puts a chosen song in front in the lobby, and the server's balance
 * shows what was really paid.
 */
using Lyr;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys.Songs;

/// <summary>What a song costs, wherever its price stands.</summary>
public sealed class PriceJourney
{
    [Fact]
    public void What_has_a_price_is_bought_before_it_is_played() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // 60 gems are fewer than the 100 that the song costs, so the questions below can be
        // answered with "Not enough gems".
        game.HaveGems(60);
        var song = SongCards.ForSale(gems: 100);
        string id = song.songId!;
        Assert.Equal("Play", game.TextOf("Lobby/Play"));
        Bring(game, "104");
        game.Picture("price-locked");
        // The price must still be on the button after the menu has been loaded anew, not just
        // after the change of song. Pressing it names the level that is missing, instead of asking
        // for payment.
        game.Reload();
        Assert.Equal("180 <sprite=3>", game.TextOf("Lobby/Play"));
        game.Tap("Lobby/Play");
        game.UntilSeen("Unlocks at level 6");
        game.Wait(0.5);
        game.Picture("price-level");
        game.PressBack();
        game.Wait(0.5);

        // The large button says what the row says, and everything with a price leads to the same question.
        Bring(game, id);
        Assert.Equal(game.TextOf($"Row{id}/BuyBtn"), game.TextOf("Lobby/Play"));
        game.Picture("price-lobby");
        AsksFor("Lobby/Play");
        game.ScrollTo($"Row{id}/BuyBtn");
        AsksFor($"Row{id}/BuyBtn");
        game.Tap("Disocovery_grp");
        AsksFor($"Song{id}");
        AsksFor($"Song{id}/BuyBtn");

        // Who is short of gems still sees the other way to pay.
        game.Tap($"Song{id}");
        game.Tap("SongStorePopup/GEMS");
        game.UntilSeen("Not enough gems");
        game.Wait(0.5);
        game.PressBack();
        game.Wait(0.5);
        game.Picture("price-short");
        Assert.True(game.Shows("SongStorePopup/AD"));

        // What is being paid waits wherever it could be pressed again.
        game.HaveGems(150);
        // Holds the purchase back until SetResult is called, while other requests pass at once. It
        // must be in place before GEMS is pressed, so that the payment is still open during all
        // the checks in between.
        var line = new TaskCompletionSource();
        game.OnTheLine = async (request, send) =>
        {
            if (request.Is(GamePacketType.PurchaseStoreProduct)) await line.Task;
            await send();
        };
        game.Tap("SongStorePopup/GEMS");
        game.PressBack();
        game.Wait(0.5);
        Assert.False(game.Find($"Song{id}/BuyBtn").Get<Button>()!.Interactable);
        game.Tap("Home_grp");
        game.Until(() => game.Shows("Lobby/Play"));
        game.Wait(1);
        game.Picture("price-waits");
        Assert.False(game.Find("Lobby/Play").Get<Button>()!.Interactable);
        game.Tap("SongColl_grp");
        game.Tap("All Songs");
        game.Wait(1);
        game.Tap($"Song {id}");
        game.Find("SongStorePopup/GEMS");
        game.Wait(0.5);
        // The question itself can be opened again meanwhile, but its button must not take a second
        // payment.
        Assert.False(game.Find("SongStorePopup/GEMS").Get<Button>()!.Interactable);
        line.SetResult();
        game.Find("Sold/Continue");
        game.Wait(1);
        game.Picture("price-sold");
        // 150 gems less the price of 100: it was paid exactly once.
        Assert.Equal(50, game.BalanceOnTheServer());
        game.Tap("Sold/Continue");
        game.Until(() => game.Shows("Lobby/Play"));
        Assert.Equal(id, MainMenuUIScreen.instance!.cardgenerator.Song!.songId);

        // Opens the question from one place, checks that it names the right song, and goes back.
        // The balance must still be 60, as asking costs nothing.
        void AsksFor(string price)
        {
            game.Tap(price);
            game.Find("SongStorePopup/GEMS");
            game.Wait(1);
            game.Picture($"price-question-{price.Replace('/', '-')}");
            Assert.Equal((60, song.songName), (game.BalanceOnTheServer(), game.TextOf("SongStorePopup/Name")));
            game.PressBack();
            game.Until(() => !game.Shows("SongStorePopup"));
        }
    }));

    [Fact]
    public void After_a_run_of_a_song_that_was_only_lent_nothing_plays_it_unasked() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string id = SongCards.ForSale(gems: 100).songId!;
        game.AskForSong(id);
        game.Quit(game.StartRun());
        game.ReadResults();
        // The run is over and the song still not owned, so playing it again has to ask for its
        // price first.
        game.Tap("Retrybutton");
        game.Find("SongStorePopup/GEMS");
        game.Wait(1);
        game.Picture("price-results");
        game.PressBack();
        game.Until(() => !game.Shows("SongStorePopup"));

        // The same button, once paid, goes straight on to a run of that song.
        game.Buy("Retrybutton");
        Assert.Equal(id, game.SongOfTheRun());
    }));

    /// <summary>Puts the song in front in the lobby.</summary>
    static void Bring(Journey game, string id)
    {
        // The id must be one from the catalogue, as a missing song is not caught here. The event
        // sets the current song and the callback then tells the main screen, if anyone listens;
        // the wait lets the lobby catch up.
        var song = SongCards.Catalogue.Find(song => song.songId == id)!;
        Utils.EventAsync(new SetCurrentSongEvent(song));
        SongSelectionManager.OnMainScreenSongChanged?.Invoke(song);
        game.Wait(2);
    }
}
