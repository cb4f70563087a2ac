/*
 * Plays the game in an isolated run per test and checks how song cards look and behave when they
 * are filled, tapped, cut off from the server or given another song. Each test settles in the
 * menu, takes songs from the catalogue in the user's state, and stands cards on a page above the
 * menu. Taps and lookups then go by node name, so the name given to a card is the path by which
 * the rest of the test reaches it. The checks compare what the card shows with what the client's
 * state or, by a request, the server holds.
 */
using Lyr;
using Lyr.Net.Transactions;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.UI.Kit;
using static Quillon.UniversalSongcard;

namespace Quillon.Journeys.Songs;

/// <summary>The song cards, with a real catalogue and server behind them.</summary>
public class SongCardJourney
{
    /// <summary>
    /// Reads the state at each use, so a check after a purchase sees what the client holds then. It
    /// does not ask the server.
    /// </summary>
    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    /// <summary>
    /// Fills two pages one after the other. Making the second destroys the first, so whatever is
    /// counted on the first page has to be counted before that.
    /// </summary>
    [Fact]
    public void Every_kind_of_card_shows_its_song() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        SongItem own = SongCards.Owned, other = SongCards.ForSale(gems: 100);
        var early = SongCards.Catalogue.Find(song => !song.isSongUnlocked)!;
        (own.bestScore, own.starsEarned, own.achievedMedal, own.totalTimePlayed) = (31480, 2, "Silver", 1);
        // A copy, because the Journey card and BuyRow go on showing the same song at its usual
        // price. The sale asks 70 gems where the price map says 100, and ends 50 hours after the
        // journey's clock.
        var sale = Json.Copy(other);
        (sale.productInfo!.salePriceMap!["GEMS"], sale.productInfo.endTimeStamp) =
            (70, new DateTimeOffset(JourneyClock.Now.AddHours(50)).ToUnixTimeMilliseconds());
        // Copied from the sale, so it keeps the end in 50 hours; only the sale price of 0 sets it
        // apart.
        var gift = Json.Copy(sale);
        gift.productInfo!.salePriceMap!["GEMS"] = 0;

        var page = SongCards.Page();
        Tiled(page, "Owned", TileSize.Half).At(40, 40).Fill(own, Cardtype.songcollectionOwnedsongcard);
        Tiled(page, "Lobby", TileSize.Half).At(552, 40).Fill(own, Cardtype.lobbybottomcard);
        Tiled(page, "Journey", TileSize.Half).At(40, 540).Fill(other, Cardtype.Journetysongcard);
        Tiled(page, "EventBottom", TileSize.Half).At(552, 540).Fill(own, Cardtype.eventBottomSongCard);
        // This card is made from the template that Getsongcard hands to the callback. It is the
        // one with the sale, so if the callback had not run by the end of the wait, both counts
        // below would fail.
        Constants.Getsongcard(template => template!.Make(page).Get<UniversalSongcard>()!.At(40, 1040)
            .Fill(sale, Cardtype.songStoreItemcard, eventId: "daily"));
        Tiled(page, "TooEarly", TileSize.Third).At(381, 1040).Fill(early, Cardtype.songStoreItemcard);
        Tiled(page, "Locked", TileSize.Third).At(722, 1040).Fill(early, Cardtype.songcollectionLockedsongcard);
        Tiled(page, "Promotion", TileSize.Wide, cardcateogry.Promotionalcard).At(40, 1466)
            .Fill(gift, Cardtype.songStoreItemcard);
        game.Wait(1.5);
        game.Picture("song-cards");

        // Only the sale has an end and an old price. The gift is simply free.
        Assert.Single(page.AllInChildren<Label>(hiddenToo: false), label => label.Text.Contains("Expires"));
        // Single fails on none as well as on two, so this holds both that the sale shows its old
        // price and that no other card does.
        Assert.Single(page.AllInChildren<UI.Kit.Price>(hiddenToo: false), price => price.OldAmount.Node.Active);

        page = SongCards.Page();
        Large(page, "Tutorial").At(220, 40).Fill(own, Cardtype.Tutorialsongcard).TutorialSeletedImageStatus(true);
        Tiled(page, "Event", TileSize.Wide).At(40, 820).Fill(own, Cardtype.eventSongCard);
        SongCards.Row(page, "OwnRow", 1290, own);
        SongCards.Row(page, "BuyRow", 1494, other);
        SongSelectionButton.AddTo(page, "BoxRow").At(40, 1698).AssignData(own, playable: true, isNew: false);
        game.Wait(1.5);
        game.Picture("song-rows");
        Assert.True(game.Shows("OwnRow/PlayBtn/Endless"));
    }));

    [Fact]
    public void A_song_that_is_not_stored_says_so_while_there_is_no_line() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongCards.ForSale(gems: 100);
        // Marks only the client's item, without a purchase, which is enough for the row to show a
        // play button.
        song.owned = true;
        SongCards.Row(SongCards.Page(), "Song", 40, song);
        game.GoOffline();
        // Nothing fills the row again, neither here nor after the return of the line: the card has
        // to change its icon by itself.
        game.Until(() => Shows("cloud-slash"));
        game.RestoreConnection();
        game.Until(() => Shows("play"));

        bool Shows(string icon) => game.Find("Song/PlayBtn").Get<ButtonBody>()!.Icon!.Sprite == Icon.Named(icon);
    }));

    [Fact]
    public void A_song_whose_videos_were_all_watched_is_paid_for() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongCards.ForSale(gems: 100);
        // Leaves the server one video short for each song with a price in videos: a price of n is
        // stored as n - 1 watched. The request that follows reports the last one.
        SongCards.LeaveOneVideo(game);
        game.AskLive<IBaseResponseDefination>(new UserWatchAdRequest(
            (int)GamePacketType.WatchedAd, nameof(AdType.SONGPURCHASE), song.productInfo!.productId, song.songId, "", "", ""));
        // The client learns of that last video only from the prices. They go into its state before
        // the card's item is created, because the item in hand was made under the old ones.
        var prices = game.AskLive<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [] });
        UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongPrices(prices));

        SongCards.Row(SongCards.Page(), "Paid", 40, UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(song.songId)!);
        Assert.Equal("Free", game.TextOf("Paid/BuyBtn"));
        game.Buy("Paid/BuyBtn", "AD");
        // The gems are untouched, so the videos alone have paid.
        Assert.Equal(100, Gems);
    }));

    [Fact]
    public void A_purchase_whose_answer_is_lost_waits_until_the_line_is_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongCards.ForSale(gems: 100);
        SongCards.Row(SongCards.Page(), "Song", 40, song);
        int reports = 0;
        game.OnTheLine = async (request, send) =>
        {
            // The line is cut after the first purchase was sent, and only then: the counter lets
            // the second one pass, or the purchase could never be completed.
            bool isPurchase = request.Is(GamePacketType.PurchaseStoreProduct);
            await send();
            if (isPurchase && ++reports == 1) game.CutConnection();
        };

        game.Tap("Song/BuyBtn");
        game.Tap("SongStorePopup/GEMS");
        game.Until(() => !NetworkUtils.IsConnected && Asking.Queued == 1);
        game.PressBack();
        game.Wait(12);
        game.Picture("song-purchase-waits");
        // Any one of the three would fail the test: the song given early, a failure reported, or a
        // button that lets the player buy a second time.
        Assert.False(song.owned || game.Sees("Purchase failed") || game.Find("Song/BuyBtn").Get<Button>()!.Interactable);

        game.RestoreConnection();
        game.Until(() => song.owned);
        game.UntilReplayed();
        // Two reports and a balance of 0 mean that the purchase went out again once the line was
        // back, and that the 100 gems were taken for it.
        Assert.Equal((2, 0), (reports, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds));

        // Nobody has been waiting for the song any more.
        game.Wait(2);
        Assert.False(game.Shows("Sold"));
    }));

    [Fact]
    public void A_like_is_kept_by_the_server_and_taken_back_when_it_fails() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongCards.Owned;
        var card = Tiled(SongCards.Page(), "Song", TileSize.Half).At(40, 40).Fill(song, Cardtype.songcollectionOwnedsongcard);
        game.Tap("Like");
        game.Until(() => card.Tile.Heart.Color == Palette.Pink);
        // Asks the server, not the state. Single also demands that no other song is liked.
        Assert.Equal(song.songId, game.AskLive<UserDetails>(new UserProfileRequest()).likedSongs!.Single().songId);

        // The item is looked up in the catalogue again, so the like has to outlast a new filling
        // of the card.
        card.Fill(SongCards.Owned, Cardtype.songcollectionOwnedsongcard);
        Assert.Equal(Palette.Pink, card.Tile.Heart.Color);

        int likes = 0;
        game.OnTheLine = (request, send) =>
        {
            if (request.Is(GamePacketType.LikeSong)) likes++;
            return send();
        };
        // The id 999 makes the like fail. One tap is expected to put two requests on the line, and
        // afterwards the copy must be no favourite and the closed message must stay away.
        var unknown = Json.Copy(song);
        unknown.songId = "999";
        card.Fill(unknown, Cardtype.songcollectionOwnedsongcard);
        game.Tap("Like");
        game.Tap("CloseBtn");
        game.Wait(2);
        Assert.Equal((2, false, false), (likes, unknown.isFavorite, game.Shows("CloseBtn")));
    }));

    [Fact]
    public void One_preview_plays_at_a_time_and_none_on_a_card_that_has_another_song() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var songs = SongCards.Catalogue;
        var page = SongCards.Page();
        var first = SongCards.Row(page, "First", 40, songs[0]).Row;
        var second = SongCards.Row(page, "Second", 300, songs[1]).Row;

        game.Tap("First/Art");
        game.Until(() => first.Preview.State == PlayState.playing);
        game.Tap("Second/Art");
        // The first preview has to end because of the tap on the second, as nothing else stops it.
        game.Until(() => first.Preview.State == PlayState.idle);
        game.Until(() => second.Preview.State == PlayState.playing);
        game.Wait(0.2);
        game.Picture("song-preview");

        game.Tap("First/Art");
        // The song is exchanged while its preview still loads. A load that ends late would
        // otherwise start playing on a card that shows another song by then.
        game.Until(() => first.Preview.State == PlayState.loading);
        first.Show(songs[2]);
        game.Wait(2);
        Assert.Equal((PlayState.idle, PlayState.idle), (first.Preview.State, second.Preview.State));
    }));

    [Fact]
    public void A_reused_card_keeps_nothing_of_the_song_before() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var over = Json.Copy(SongCards.ForSale(gems: 100));
        var next = SongCards.Catalogue.FindLast(song => !song.owned && song.isSongUnlocked)!;
        // The end is counted in milliseconds since 1970, so 1 is long past, whereas ForSale takes
        // 0 for a song that has no end.
        over.productInfo!.endTimeStamp = 1;
        var card = Tiled(SongCards.Page(), "Song", TileSize.Third).At(40, 40).Fill(over, Cardtype.songStoreItemcard);
        game.UntilSeen("Song Expired");
        int offers = 0;
        // Counts over both taps: the one on the expired card must leave it at 0, and the one after
        // the refill must bring it to exactly 1.
        Utils.EM.AddListener<AppEvents.OpenSongStorePopupEvent>(_ => offers++);
        game.Tap(card.Node.Name);
        game.Wait(0.5);
        Assert.Equal((true, 0), (card.SongExpired, offers));

        card.Fill(next, Cardtype.songStoreItemcard);
        game.Wait(1);
        game.Tap(card.Node.Name);
        game.Wait(0.5);
        Assert.Equal((false, 1, next), (card.SongExpired, offers, card.Cachesongitem));
        Assert.False(game.Sees("Song Expired"));
    }));
}
