/*
 * Walks through the store as a player does: pressing prices, confirming, closing, and reaching it
 * from the lobby, a popup or a run. Each journey plays in an isolated game of its own, so none
 * sees another's purchases; the checks count from a balance of 100 gems unless a journey sets
 * another. Some journeys bend the surroundings: they cut or hold the line, move the server's
 * clock, or let a Relay rewrite the server's answers. Checks read the labels on screen, the game's
 * own state, or the server's balance where it matters that nothing was charged.
 */
using Lyr;
using Newtonsoft.Json.Linq;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys;

public class StoreJourney
{
    [Fact]
    public void A_booster_is_bought_in_the_store_from_the_bar_and_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Store_grp");
        game.Find("3106");
        game.Wait(1);
        game.Picture("store");
        game.Tap("3106/GEMS");
        game.Find("Confirm");
        game.Wait(0.5);
        game.Picture("store-confirm");
        Assert.EndsWith(" 10 seconds.", game.TextOf("Confirm/Text"));
        game.Tap("ContinueBtn");
        game.Find("Sold");
        game.Wait(0.6);
        game.Picture("store-sold");
        game.Tap("Sold/Continue");
        game.Wait(1);
        // The booster costs 20 of the 100 gems.
        Assert.Equal("80", game.TextOf("DiamondButton"));

        SwipeTo(game, "3301");
        game.Tap("3301/Ground");
        game.Wait(0.6);
        game.Picture("store-bundle");
        game.Tap("BuyCombo");
        game.Find("Confirm");
        game.Wait(0.5);
        game.Picture("store-bundle-confirm");
        // The bundle's details must have given way to the confirmation, which still names what is
        // in the bundle.
        Assert.True(game.Sees("Silver shield ×2") && !game.Shows("Combo"));
        game.PressBack();
        game.Wait(0.5);
        game.Drag("Products", new(0, 900));
        game.Wait(1);
        game.Picture("store-below");
        game.PressBack();
        game.Wait(1);
        game.Picture("store-left");
    }));

    [Fact]
    public void A_price_can_be_pressed_while_other_shelves_are_still_coming() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Store_grp");
        // Pressed at once, without the second's wait that other journeys allow, so that shelves
        // may still be arriving around the pressed card.
        game.Tap("3106/GEMS");
        game.Find("Confirm");
    }, new() { Window = [2560, 1080] }));

    [Fact]
    public void What_is_short_leads_to_more_and_the_store_back_to_where_one_came_from() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        NoSongsSlotPopup.Show();
        game.Wait(0.5);
        game.Picture("store-no-slot");
        game.PressBack();
        game.Tap("DiamondButton");
        // Bought once out of 100 gems and out of reach the second time, so this journey needs a
        // price above 50 and no higher than 100.
        game.Tap("3108/GEMS");
        game.Tap("ContinueBtn");
        game.Until(() => game.Shows("Sold"));
        game.Tap("Sold/Continue");
        game.Tap("3108/GEMS");
        game.Tap("ContinueBtn");
        game.UntilSeen("Not enough gems");
        game.Wait(0.5);
        game.Picture("store-short");
        // The first press of back closes the notice, the second leaves the store for the lobby
        // from which it was opened.
        game.PressBack();
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => game.Shows("Play"));

        // When the line goes, the lobby stands behind the store, wherever the player came from.
        game.Tap("SongColl_grp");
        game.Tap("Store_grp");
        game.Find("3106/GEMS");
        game.Wait(1);
        game.CutConnection();
        game.AllowErrors();
        // This request makes the game find out that the line is gone before the price is pressed.
        Assert.True(game.Ask<UserDetails>(new UserProfileRequest()).isOffline);
        game.Tap("3106/GEMS");
        game.UntilSeen("You’re offline");
        game.Wait(0.5);
        game.Picture("store-offline");
        game.PressBack();
        // The player came from the song collection, yet it is the lobby that has to be showing.
        game.Until(() => game.Shows("Lobby/Play"));
    }));

    [Fact]
    public void Who_does_not_wait_for_a_lost_answer_hears_later_what_he_has_bought() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Store_grp");
        // The line is cut only after send, when the purchase has gone out to the server; cutting
        // before it would test a purchase that was never made.
        game.OnTheLine = async (request, send) =>
        {
            bool isPurchase = request.Is(GamePacketType.PurchaseStoreProduct);
            await send();
            if (isPurchase) game.CutConnection();
        };
        game.Tap("3106/GEMS");
        game.Tap("ContinueBtn");
        game.UntilSeen("Keep playing");
        game.Wait(0.5);
        game.Picture("store-settling");
        game.PressBack();
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => game.Shows("Play"));
        // Taken off before the line returns, as a purchase request sent again would otherwise cut
        // it once more.
        game.OnTheLine = null;
        game.RestoreConnection();
        game.UntilSeen("Your rewards");
        game.Wait(1);
        game.Picture("store-settled");
        game.Tap("Claim");
        // 100 less 20 is 80: the lost answer must neither undo the purchase nor charge it twice,
        // which would leave 60.
        game.Until(() => game.TextOf("DiamondButton") == "80");
    }));

    [Fact]
    public void What_another_screen_is_still_buying_does_not_keep_the_store_busy() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = SongCards.ForSale(gems: 100);
        game.Tap("Disocovery_grp");
        // Keeps the song's purchase open while the player moves on to the store; line.SetResult()
        // lets its answer through later.
        var line = game.HoldAnswers(request => request.Is(GamePacketType.PurchaseStoreProduct));
        game.Tap($"Song{song.songId}/BuyBtn");
        game.Tap("SongStorePopup/GEMS");
        game.PressBack();
        game.Wait(0.5);
        game.Tap("Store_grp");
        game.Tap("3106/GEMS");
        game.Wait(0.5);
        game.Picture("store-confirm-beside-song");
        // The button shows its price, so this confirmation is ready to be pressed although another
        // sale is still under way.
        Assert.Equal("20", game.TextOf("Confirm/ContinueBtn"));
        line.SetResult();
        game.Until(() => UserStates.Read<SongsCollectionState>().IsOwned(song.songId!));
        game.Wait(1);
        // The song's answer has come by now and must not close a confirmation that belongs to
        // something else.
        Assert.True(game.Shows("Confirm/ContinueBtn"));
        game.PressBack();
        game.Wait(0.5);
        Assert.True(game.Shows("Products") && !game.Shows("Confirm"));
    }));

    [Fact]
    public void The_store_opens_over_a_run_without_bars_and_closes_to_it() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong("101");
        game.ReachScene(SceneType.Game);
        game.Wait(1);
        // Asks for 120 gems where the player has 100, which brings up the notice whose button
        // opens the store over the run.
        Shortage.Tell(CurrencyType.GEMS, 120);
        game.UntilSeen("You have 100 of 120");
        game.Tap("YESButton");
        game.Wait(1);
        game.Picture("store-in-run");
        game.Tap("3106/GEMS");
        game.Tap("ContinueBtn");
        game.Tap("Sold/Continue");
        // Read from the store's own head, as the bar with DiamondButton, used in the lobby
        // journeys, is not there during a run.
        game.Until(() => game.TextOf("Head/Gems") == "80");
        game.Tap("Close");
        game.Wait(0.5);
        Assert.False(game.Shows("Products"));
    }));

    [Fact]
    public void An_offer_that_ends_while_the_player_thinks_is_not_sold_and_the_next_one_takes_its_place() => Isolated.Run(() =>
    {
        const string SongOfTheDay = "5000";
        // Given as UTC because comparing two DateTime values ignores their kind; the game's time
        // is turned into UTC below for the same reason.
        var midnight = new DateTime(2031, 5, 13, 0, 0, 0, DateTimeKind.Utc);
        // The same object is handed to the server at the end, so setting Now later moves the
        // server's time while the game runs.
        var clock = new StoppedClock { Now = midnight.AddSeconds(-30) };
        Journey.Play(game =>
        {
            game.SettleInMenu();
            game.Tap("Store_grp");
            game.Find(SongOfTheDay);
            SwipeTo(game, SongOfTheDay);
            string yesterday = Song();
            game.Tap($"{SongOfTheDay}/GEMS");
            game.Find("ContinueBtn");
            // The day changes while the confirmation is open. It was opened for yesterday's song,
            // so the tap that follows asks for an offer that has ended.
            clock.Now = midnight.AddSeconds(1);
            // Setting the server's clock is not enough: the game's own time has to be past
            // midnight too before the player confirms.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > midnight.AddSeconds(2), 60);
            game.Tap("ContinueBtn");
            game.UntilSeen("This offer is over");
            game.Wait(0.5);
            game.Picture("store-offer-over");
            game.Tap("CloseBtn");
            // The product keeps its id from day to day, so only the song in its attributes tells
            // the new offer from the old one.
            game.Until(() => game.Shows(SongOfTheDay) && Song() != yesterday);
            // Asked of the server, to show that the refused offer cost nothing.
            Assert.Equal(100, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);

            string Song() => game.Find(SongOfTheDay).Get<StoreItem>()!.productInfo.attributesMap!["songId"];
        }, new() { Server = server => server with { Clock = clock } });
    });

    [Fact]
    public void A_song_that_a_race_gives_away_is_taken_in_the_store_and_waits_in_the_lobby() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Store_grp");
        game.Until(() => Scenes.Find<PromotionItem>() != null);
        game.Wait(1);
        var gift = Scenes.Find<PromotionItem>()!.productInfo;
        string song = gift.attributesMap!["songId"];
        game.Picture("store-gift");

        // What costs nothing is on no sale, and needs no hurry.
        var card = Scenes.Find<PromotionItem>()!.Face;
        // Hidden labels are left out, so the foot of the card must show the word Free and nothing
        // beside it.
        Assert.Equal(["Free"], card.Foot.AllInChildren<Label>(hiddenToo: false).Select(label => label.Text));
        Assert.False(card.SaleTag.Node.Active || card.Time!.Node.Active);
        game.Tap($"{gift.productId}/GEMS");
        game.Find("ContinueBtn");
        game.Wait(0.5);
        game.Picture("store-gift-confirm");
        game.Tap("ContinueBtn");
        game.Tap("Sold/Continue");
        // Continue after a song closes the store, unlike after a booster, where the player stays
        // among the products.
        game.Until(() => !game.Shows("Products"));

        Assert.True(UserStates.Read<SongsCollectionState>().IsOwned(song));
        // The balance is still 100, and the song just taken is the one the lobby has in front.
        Assert.Equal(("100", song), (game.TextOf("DiamondButton"), InFront()));
        game.Wait(1);
        game.Picture("store-gift-lobby");
        Assert.Equal(song, Constants.currentPreviewSong?.songId);
    }));

    [Fact]
    public void Who_only_closes_the_celebration_of_a_song_stays_in_the_store() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Store_grp");
        game.Until(() => Scenes.Find<PromotionItem>() != null);
        game.Wait(1);
        var gift = Scenes.Find<PromotionItem>()!.productInfo;
        game.Tap($"{gift.productId}/GEMS");
        game.Tap("ContinueBtn");
        game.Find("Sold");
        game.Wait(1);
        game.PressBack();
        game.Wait(1);
        // Back closes the celebration but not the store. The song is put in front all the same, so
        // only the leaving depends on which way the player closes it.
        Assert.Equal((true, false, gift.attributesMap!["songId"]), (game.Shows("Products"), game.Shows("Sold"), InFront()));
    }));

    [Fact]
    public void A_chest_shows_what_was_in_it() => Isolated.Run(() => Journey.Play(game =>
    {
        const string Chest = "3401";
        game.SettleInMenu();
        game.HaveGems(1000);
        StoreRedesignUI.Visit(ProductType.CHEST);
        game.Find(Chest);
        game.Wait(2);
        game.Picture("store-chest");
        // The parts are read from the card before buying, so the celebration is checked against
        // what was offered.
        var parts = game.Find(Chest).Get<StoreItem>()!.productInfo.combos!;
        game.Tap($"{Chest}/GEMS");
        game.Tap("ContinueBtn");
        game.Find("Sold");
        game.Wait(1);
        game.Picture("store-chest-sold");
        Assert.All(parts, part => Assert.True(game.Sees(part.NameAsPart())));
    }));

    [Fact]
    public void A_song_taken_over_a_run_leaves_the_run_its_own() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong("101");
        game.ReachStartTiles();
        game.Tap("BallSelectionBtn");
        // Opens the store from the ball sheet over a run that has not started, so there are two
        // layers to close afterwards: first the store, then the sheet.
        game.Tap("Sheet/Head/Gems");
        game.Until(() => Scenes.Find<PromotionItem>() != null);
        game.Wait(1);
        var gift = Scenes.Find<PromotionItem>()!.productInfo;
        game.Tap($"{gift.productId}/GEMS");
        game.Tap("ContinueBtn");
        game.Tap("Sold/Continue");
        game.Wait(0.5);
        game.Tap("Close");
        game.Until(() => !game.Shows("Products"));
        game.Tap("Close");
        game.Until(() => !game.Shows("BallName"));

        var player = game.StartRun();
        // Plays on for a while before missing, so that the run earns a score that can be booked to
        // a song.
        game.PlayUntil(player, () => Playing.Clock.timer > 4);
        game.Miss(player);
        game.Tap("TileMissOutPanel/CloseBtn");
        game.Find("Results/Buttons");
        // The score has to go to song 101, for which the run was opened, and not to the song taken
        // from the store in between.
        Assert.Equal((true, false), (HasBest("101"), HasBest(gift.attributesMap!["songId"])));

        static bool HasBest(string song) => UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(song)!.bestScore > 0;
    }));

    [Fact]
    public void An_old_price_is_refused_and_replaced_not_charged_in_silence() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Store_grp");
        game.Find("3106/GEMS");

        // The store has asked for today's prices by then.
        game.Wait(1);
        // Changes just the game's copy of the product. The game now offers for 1 what the server
        // sells for 20, as if it had kept an old price.
        game.Find("3106").Get<StoreItem>()!.productInfo.priceMap!["GEMS"] = 1;
        game.Tap("3106/GEMS");
        game.Tap("ContinueBtn");
        game.UntilSeen("Purchase failed");
        game.Tap("CloseBtn");
        // After the refusal the card must show 20 again, which proves that the price was fetched
        // anew.
        game.Until(() => game.TextOf("3106/GEMS") == "20");
        Assert.Equal(100, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);
    }));

    [Fact]
    public void Without_its_song_a_purchase_has_failed() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        // Two answers are rewritten: the purchase comes back without its song, and the gift's card
        // is swapped for a FeatureItem, so the song is bought through another kind of card.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.PurchaseStoreProduct) answer["songDetail"] = null;
            if (type != GamePacketType.Store) return;
            foreach (var product in answer["products"]!)
                if ((string?)product["assetPath"] == nameof(PromotionItem)) product["assetPath"] = nameof(FeatureItem);
        };
        game.SettleInMenu();
        game.Tap("Store_grp");
        game.Until(() => Scenes.Find<FeatureItem>() != null);
        game.Wait(1);
        game.Tap($"{Scenes.Find<FeatureItem>()!.productInfo.productId}/GEMS");
        game.Tap("ContinueBtn");
        game.UntilSeen("Purchase failed");
        game.Tap("CloseBtn");
        game.Until(() => !game.Shows("Confirm"));
        // An answer without the song must lead to the failure notice and never to the celebration.
        Assert.False(game.Shows("Sold"));
    }));

    [Fact]
    public void What_a_server_sells_for_money_or_promotes_is_its_own_affair() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        // Makes product 3002 cost real money, with -1 as its sale price, strips the promotion of
        // its attributes, and sets the status of purchases to 0. The game has to cope with all of
        // it.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.PurchaseStoreProduct) answer["status"] = 0;
            if (type != GamePacketType.Store) return;
            var product = answer["products"]!.First(each => (int)each["productId"]! == 3002);
            (product["priceMap"], product["salePriceMap"]) = (new JObject { ["REALMONEY"] = 99 }, new JObject { ["REALMONEY"] = -1 });
            answer["products"]!.First(each => (int)each["productType"]! == (int)ProductType.PROMOTIONAL)["attributesMap"] = null;
        };
        game.SettleInMenu();
        game.Tap("Store_grp");
        // Waits for the promotion's card to stand there without attributes, so the missing map
        // must not keep the card from being built.
        game.Until(() => Scenes.Find<PromotionItem>() is { productInfo.attributesMap: null });
        game.Tap("3002/REALMONEY");
        game.Wait(1);
        game.Picture("store-money");
        // The full 99 is asked for, so a sale price of -1 must not count as a reduction.
        Assert.Equal("₹99", game.TextOf("ContinueBtn"));
        game.Tap("ContinueBtn");
        game.Find("Sold");
        // The sale is celebrated, yet the balance in the game's state is still 100: the game adds
        // no gems on its own account.
        Assert.Equal(100, UserStates.Read<UserProfileState>().Diamonds);
    }));

    /// <summary>
    /// The song is returned right after the event is raised, so this relies on the callback being
    /// run before EventAsync returns. Without a reply, or with no song in front, the result is
    /// null.
    /// </summary>
    static string? InFront()
    {
        string? song = null;
        Utils.EventAsync(new AppEvents.GetCurrentSongEvent(now => song = now?.songId));
        return song;
    }

    /// <summary>Brings one of the offers on top into sight.</summary>
    static void SwipeTo(Journey game, string offer)
    {
        game.Wait(1);
        float strip = game.Find(offer).ScreenBox().Center.Y;
        // Swipes 700 to the left until the offer's centre is at 700 or less, five times at most.
        // If the strip follows the finger, an offer at 1900 moves to 1200 and then to 500, so two
        // swipes do. An offer still out of sight after the fifth is left there, and the caller's
        // next tap has to find it.
        for (int i = 0; i < 5 && game.Find(offer).ScreenBox().Center.X > 700; i++)
        {
            game.Drag(new Vector2(900, strip), new Vector2(200, strip));
            game.Wait(1);
        }
    }
}
