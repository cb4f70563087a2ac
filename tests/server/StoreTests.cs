/*
 * Checks the store, the music library and the price lists: what is on offer on a day, what it
 * costs and what a purchase changes. Each test starts with a new server and a player holding 1000
 * gems. It reads the shelves, sends an order built from what they show, and compares balances,
 * ownership and the shelves afterwards. Offers depend on the server's clock, the player's level
 * and what he owns, so tests set these through Now and Edit before they ask. The same song can be
 * sold by several requests, and the tests hold these to one price.
 */
using Lyr.LiveEvents;

namespace Quillon.Server.Tests;

public sealed class StoreTests : IDisposable
{
    static readonly Economy Economy = TestServer.Economy;
    static readonly Price SongPrice = Economy.Store.SongPrices[ForSale.Difficulty];

    readonly TestServer server = new();
    readonly GameLine player;

    public StoreTests()
    {
        player = server.Player();
        server.Give(player, Goods.Gems, 1000);
    }

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Asks the server on every use, so it follows the clock and the purchases. A caller who needs
    /// one fixed state has to keep the array.
    /// </summary>
    ProductInfo[] Products => player.Get<StoreResponse>(new StoreRequest()).products!;

    /// <summary>
    /// Single makes this fail on a day without a featured product, as well as on one with two.
    /// </summary>
    ProductInfo OfTheDay => Products.Single(product => product.productType == ProductType.FEATURED);

    [Fact]
    public void A_bought_song_costs_its_price_once_and_moves_to_the_players_tab()
    {
        player.Earns(-SongPrice[Price.Gems], Order(ForSale.ProductId));
        // The second order is answered and not refused, but costs nothing because the song is
        // already owned.
        player.Earns(0, Order(ForSale.ProductId));

        var tabs = player.Get<SongsTabResponse>(new SongsTabRequest()).songs!;
        Assert.Contains(ForSale.Id, tabs["My Songs"][0].songIds!);
        Assert.DoesNotContain(ForSale.Id, tabs["All Songs"][0].songIds!);
        Assert.True(player.Get<StorePurchaseProductResponse>(Order(ForSale.ProductId)).songDetail!.owned);
    }

    [Fact]
    public void Every_product_costs_what_its_card_says_and_not_a_gem_less()
    {
        // The loop walks through the shelves as they were at the start, while purchases inside it
        // change them. That is why each product is looked up again before it is ordered.
        foreach (var product in Products.Where(product => product.priceMap!.GetValueOrDefault(Price.Gems) > 0))
        {
            // A negative sale price means that there is no sale, so the usual price counts. Zero
            // is a real sale price and means free.
            int shown = product.salePriceMap![Price.Gems] is >= 0 and var sale ? sale : product.priceMap![Price.Gems];
            // A bundle goes once the player has one of its songs.
            if (shown == 0 || Products.All(each => each.productId != product.productId)) continue;
            var order = Order(product.productId, song: product.attributesMap!.GetValueOrDefault("songId"));
            // Give sets the balance and does not add to it: the 1000 gems from the constructor are
            // gone, and one gem too few must lead to a refusal.
            server.Give(player, Goods.Gems, shown - 1);
            player.IsRefused(order);
            server.Give(player, Goods.Gems, shown);
            player.Earns(-shown, order);
        }

        var profile = player.Profile();
        // Having bought everything, the player should hold some of every powerup. Turning the
        // missing ones into sentences makes a failure name them.
        Assert.Empty(Economy.Store.Powerups.Where(powerup => profile.userBalance![powerup.Key] == 0)
            .Select(powerup => $"No product gives {powerup.Key}, the {powerup.Name}."));
        Assert.Contains("2002", profile.userNonAccumulatedProduct!["BALL"].Split(','));
        // A pass or featured song that still stands on the shelves after the purchases must be
        // marked with 0 and not with a price.
        Assert.DoesNotContain(Products, product =>
            product.productType is ProductType.PASS or ProductType.FEATURED && product.salePriceMap!.GetValueOrDefault(Price.Gems) != 0);
    }

    [Fact]
    public void A_powerups_card_says_which_it_is_and_how_strong()
    {
        var cards = Products.Where(product => product.productType is ProductType.SCOREPOWERUP or ProductType.SHIELDPOWERUP)
            .ToDictionary(product => product.titleKey!, product => product.incrValTxt);
        Assert.Equal(("4X", "3"), (cards["ID_ECONOMY_GOLD_BOOSTER"], cards["ID_ECONOMY_GOLD_SHIELD"]));

        // Several at once cost less, and the card tells their number.
        Assert.All(Products.Where(product => product.productType == ProductType.POWERUP), pack =>
        {
            // The card with the same title and a quantity of 1 sets the measure: if one costs 50,
            // a pack of three may cost from 1 to 149.
            var single = Products.First(product => product.titleKey == pack.titleKey && product.quantity == 1);
            Assert.Null(pack.incrValTxt);
            Assert.InRange(pack.salePriceMap![Price.Gems], 1, pack.quantity * single.priceMap![Price.Gems] - 1);
        });
    }

    [Fact]
    public void What_a_game_may_not_claim_is_refused()
    {
        var calledOff = Order(ForSale.ProductId);
        calledOff.txnStatus = "FAILED";
        var featured = OfTheDay;
        // Each claim is wrong in one way: a currency that does not pay for this song, an unknown
        // product, a failed payment, or a featured offer used for another song. The deductions ask
        // for one gem more than the 1000 owned, or for negative amounts that would add gems.
        // int.MinValue is among them because negating it overflows.
        IBaseRequestDefination[] claims =
        [
            Order(ForSale.ProductId, "REALMONEY"), Order(ForSale.ProductId, "NONE"), Order(ForSale.ProductId, Price.Coins),
            Order(ForSale.ProductId, Price.Ads), Order(77), calledOff, Order(featured.productId, song: Beginners.Id),
            new DeductDiamondsRequest(1001), new DeductDiamondsRequest(-5), new DeductDiamondsRequest(int.MinValue),
            new PurchaseProductRequest { productId = 9, txnStatus = "SUCCESS" },
        ];

        Assert.All(claims, player.IsRefused);
    }

    [Fact]
    public void The_song_of_the_day_is_unlocked_for_less_and_never_for_more_than_the_price_shown()
    {
        var offer = player.Get<StoreResponse>(new StoreRequest((int)StoreType.SongStore)).products![0];
        int usual = offer.priceMap![Price.Gems], now = offer.salePriceMap![Price.Gems];
        Assert.True(offer.endTimeStamp > 0 && now < usual);
        // Enough for the usual price, so a refusal below cannot come from a lack of gems.
        server.Give(player, Goods.Gems, usual);

        // The price attribute tells what the player was shown, and works as an upper limit.
        UnlockSongRequest For(int price) =>
            new() { songId = offer.attributesMap!["songId"], attributes = [new("price", $"{price}")] };
        // One gem below the real price is refused. Being shown the higher usual price is accepted,
        // but only the lower one is charged.
        player.IsRefused(For(now - 1));
        player.Earns(-now, For(usual));
        Assert.DoesNotContain(player.Get<StoreResponse>(new StoreRequest((int)StoreType.SongStore)).products!,
            product => product.productId == offer.productId);
    }

    [Fact]
    public void The_song_of_the_day_is_one_that_the_level_has_opened_and_does_not_change_before_midnight()
    {
        string[] open = [.. Economy.Songs.Where(song => !song.Beginner && Economy.LevelOf(song) == 0).Select(song => song.Id)];
        // The doubled list serves only to count the days. Each element moves the clock, so the
        // query must run just once, which storing it in an array ensures.
        string[] days = [.. open.Concat(open).Select(_ => Tomorrow())];
        // In the first round each open song comes up exactly once, in whatever order. The second
        // round must repeat that order, so three songs that came as B, C, A come as B, C, A again.
        Assert.Equal([.. days[..open.Length].Order()], open.Order());
        Assert.Equal(days[..open.Length], days[open.Length..]);

        // A new level opens more of them, but not today, and whoever buys it waits too.
        string today = Song();
        server.Edit(player, stored => stored.Level = 1);
        Assert.Equal(today, Song());
        player.Do(Order(OfTheDay.productId, song: today));
        // The empty text stands for no offer: after the purchase the place stays empty for the
        // rest of the day.
        Assert.Equal("", Song());
        Assert.DoesNotContain(Tomorrow(), new[] { "", today });

        // The last one is not on offer for ever, and who has them all is offered none.
        server.Edit(player, stored =>
        {
            foreach (var song in Economy.Songs.Where(song => song.Id != open[0])) stored.Song(song.Id).Owned = true;
            stored.Song(open[0]).Owned = false;
        });
        // The three calls run from left to right, each a day later. A single song left is
        // therefore offered every other day, with an empty day between.
        Assert.Equal([open[0], "", open[0]], [Tomorrow(), Tomorrow(), Tomorrow()]);
        server.Edit(player, stored => stored.Song(open[0]).Owned = true);
        Assert.Equal(["", ""], [Tomorrow(), Tomorrow()]);

        string Song() => Products.SingleOrDefault(product => product.productType == ProductType.FEATURED)?.attributesMap!["songId"] ?? "";

        string Tomorrow()
        {
            server.Now += TimeSpan.FromDays(1);
            return Song();
        }
    }

    [Fact]
    public void Ads_count_towards_their_product_and_are_spent_on_it()
    {
        var ball = Products.First(product => product.productType == ProductType.BALL && product.priceMap!.ContainsKey(Price.Ads));
        for (int left = ball.priceMap![Price.Ads]; left > 0; left--)
        {
            // Only finished ads lower the number on the card. The started and the failed ad are
            // accepted below but change nothing, and the order stays refused until the number is
            // 0.
            Assert.Equal(left, Products.Single(product => product.productId == ball.productId).priceMap![Price.Ads]);
            player.IsRefused(Order(ball.productId, Price.Ads));
            player.Do(Ad(ball.productId, "AdInitiated"));
            player.Do(Ad(ball.productId, "AdFailed"));
            player.Do(Ad(ball.productId));
        }
        Assert.Equal(0, Products.Single(product => product.productId == ball.productId).priceMap![Price.Ads]);

        // The ads were watched for the ball, so they do not pay for another product.
        player.IsRefused(Order(3001, Price.Ads));
        player.Earns(0, Order(ball.productId, Price.Ads));
        Assert.Contains($"{ball.productId}", player.Profile().userNonAccumulatedProduct!["BALL"]);
    }

    [Fact]
    public void An_ad_reported_twice_buys_once_and_the_day_allows_only_so_many()
    {
        player.Do(Ad(3001));
        // The second report names no product. The two together pay for one order only, as the
        // refusal below shows.
        player.Do(Ad());
        player.Do(Order(3001, Price.Ads));
        player.IsRefused(Order(3001, Price.Ads));

        while (AdsLeft() > 0) player.Do(Ad());
        // An ad reported without a product can pay for this order. Once the day's allowance is
        // used up, a further report is still answered but buys nothing.
        player.Do(Order(3001, Price.Ads));
        player.Do(Ad());
        player.IsRefused(Order(3001, Price.Ads));
        server.Now += TimeSpan.FromDays(1);
        Assert.Equal(Economy.Rewards.AdsPerDay, AdsLeft());

        int AdsLeft() => player.Get<UserWatchAdResponse>(new UserWatchAdRequest()).remaingAdCount;
    }

    [Fact]
    public void Only_a_few_ads_a_day_pay_for_goods()
    {
        // This limit is Store.AdsPerDay, for ads that pay for goods. It is separate from
        // Rewards.AdsPerDay, which counts when no product is named.
        for (int ad = Economy.Store.AdsPerDay; ad > 0; ad--)
        {
            Assert.Equal(ad, Allowed(3001));
            player.Do(Ad(3001));
            player.Do(Order(3001, Price.Ads));
        }

        // The limit is shared: ads spent on 3001 leave none for the song either.
        Assert.Equal((0, 0), (Allowed(3001), Allowed(ForSale.ProductId)));
        Assert.DoesNotContain(Products, product => product.productId == 3001);
        player.Do(Ad(3001));
        player.IsRefused(Order(3001, Price.Ads));
        // Ads that are not meant for a product may still be watched when the limit for goods is
        // reached.
        Assert.True(Allowed(0) > 0);
        server.Now += TimeSpan.FromDays(1);
        Assert.Equal(Economy.Store.AdsPerDay, Allowed(3001));

        int Allowed(int product) => player.Get<UserWatchAdResponse>(new UserWatchAdRequest { id = product }).remaingAdCount;
    }

    [Fact]
    public void A_bundle_is_not_sold_to_who_has_a_song_of_it()
    {
        // The chest is not on the shelves every week, so the clock is moved on by weeks until it
        // is. The economy has to offer it at some time, or the loop does not end.
        const int Chest = 3401;
        while (!Products.Any(product => product.productId == Chest)) server.Now += TimeSpan.FromDays(7);
        var other = server.Player();
        server.Give(other, Goods.Gems, 1000);
        player.Do(Order(Chest));
        // One buyer has the chest itself and the other just a single song, bought by itself. Both
        // must lose sight of the chest and be refused it.
        other.Do(Order(Economy.Songs.First(song => song.Id == "102").ProductId));

        Assert.All([player, other], buyer =>
        {
            Assert.DoesNotContain(buyer.Get<StoreResponse>(new StoreRequest()).products!, product => product.productId == Chest);
            buyer.IsRefused(Order(Chest));
        });
    }

    [Fact]
    public void Beside_the_price_of_a_chest_stands_what_its_contents_cost_that_day()
    {
        server.Edit(player, stored => stored.Level = Economy.Journey.Length);
        HashSet<int> usual = [];
        // Twice as many days as there are songs, so that the changing prices of the songs come up.
        // Days without a chest are skipped.
        for (int day = 0; day < 2 * Economy.Songs.Length; day++, server.Now += TimeSpan.FromDays(1))
        {
            var products = player.Get<StoreResponse>(new StoreRequest()).products!;
            if (Array.Find(products, product => product.productType == ProductType.CHEST) is not { } chest) continue;
            var songs = chest.combos!.Where(part => part.productType == ProductType.SONG).Select(part => part.attributesMap!["songId"]);
            int apart = player.Get<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [.. songs] })
                .songsProductInfoList!.Sum(song => Prices.Now(song.priceMap, song.salePriceMap, Price.Gems)!.Value);
            int shield = products.Single(product => product.productId == 3103).priceMap![Price.Gems];
            // The usual price is built from the day's prices of the songs plus the shield, so 170
            // becomes 170 plus the shield's price. What is charged stays at 150 in either case.
            Assert.Equal((apart + shield, 150), (chest.priceMap![Price.Gems], chest.salePriceMap![Price.Gems]));
            usual.Add(apart);
        }
        // Both totals must have come up. With only one, the test would not show that the price on
        // the card follows the day.
        Assert.Equal([170, 200], usual.Order());
    }

    [Fact]
    public void What_a_race_gives_away_costs_nothing_and_is_in_no_bundle_or_chest()
    {
        HashSet<string> given = [];
        for (int week = 0; week < 12; week++, server.Now += TimeSpan.FromDays(7))
        {
            // A new buyer each week, so that no gift from an earlier week is already owned and
            // missing from the offers.
            var buyer = server.Player();
            // From this level on a song normally takes a slot, which is what makes the free order
            // below worth checking.
            server.Edit(buyer, stored => (stored.Level, stored.Balances[Goods.Gems]) = (Economy.Store.SlotsFromLevel, 1000));
            var race = buyer.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData!
                .Single(live => live.eventType == $"{EventKind.WeeklyEvent}");
            var gift = Economy.FindSong(race.taskGroups![0].tasks![0].freeSongIds)!;
            given.Add(gift.Id);

            var shelves = buyer.Get<StoreResponse>(new StoreRequest()).products!;
            Assert.DoesNotContain(shelves.SelectMany(product => product.combos ?? []), part => part.productId == gift.ProductId);
            var offers = shelves.Where(product => product.attributesMap?.GetValueOrDefault("songId") == gift.Id);
            IsFree(Assert.Single(offers));
            var card = buyer.Get<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [gift.Id] })
                .songsProductInfoList!.Single();
            // The price list must agree with the store that the song is free, and end the offer
            // together with the race.
            Assert.Equal((0, long.Parse(race.eventEndTime!)), (card.salePriceMap![Price.Gems], card.endTimeStamp));
            var chests = buyer.Get<MusicLibraryResponse>(new MusicLibraryRequest()).chestDetails!;
            // What a chest holds is only seen by buying it, so all of them are bought.
            Assert.All(chests, chest => Assert.NotEqual(gift.Id, buyer.Get<PurchaseProductResponse>(
                new PurchaseProductRequest { productId = chest.productId, txnStatus = "SUCCESS" }).songDetail!.songId));

            // It takes neither gems nor a slot, and is the player's like any other.
            buyer.Earns(0, Order(gift.ProductId));
            Assert.True(buyer.Progress(gift).isOwned);
        }
        // With the same gift every week, the checks above would have been made for one song only.
        Assert.True(given.Count > 1);

        static void IsFree(ProductInfo product) => Assert.Equal(0, product.salePriceMap![Price.Gems]);
    }

    [Fact]
    public void Only_what_the_players_level_allows_is_in_the_librarys_chests()
    {
        server.Edit(player, stored =>
        {
            // Owning all songs of level 0 leaves nothing that a chest could give to a player of
            // that level.
            foreach (var song in Economy.Songs.Where(song => Economy.LevelOf(song) == 0)) stored.Song(song.Id).Owned = true;
        });
        Assert.Empty(Chests());
        server.Edit(player, stored => stored.Level = Economy.Journey.Length);
        Assert.Equal(Economy.Store.LibraryChests.Length, Chests().Count);

        List<ChestDetails> Chests() => player.Get<MusicLibraryResponse>(new MusicLibraryRequest()).chestDetails!;
    }

    [Fact]
    public void No_chest_undersells_the_song_of_the_day()
    {
        for (int day = 0; day < Economy.Songs.Length; day++, server.Now += TimeSpan.FromDays(1))
        {
            var buyer = server.Player();
            // The chests are really bought, so the buyer needs plenty of gems, and a new one is
            // taken each day to begin without their songs.
            server.Edit(buyer, stored => (stored.Level, stored.Balances[Goods.Gems]) = (Economy.Journey.Length, 5000));
            // Fetched before the purchases, so the featured song is the one shown beside these
            // chests.
            var library = buyer.Get<MusicLibraryResponse>(new MusicLibraryRequest());
            string?[] inChests =
            [
                .. library.chestDetails!.Select(chest => buyer.Get<PurchaseProductResponse>(
                    new PurchaseProductRequest { productId = chest.productId, txnStatus = "SUCCESS" }).songDetail!.songId),
            ];
            Assert.DoesNotContain(library.featuredSongsDetails!.Single().songDetails!.songId, inChests);
        }
    }

    [Fact]
    public void An_album_is_sold_once_as_far_as_the_player_lacks_it_and_next_week_another()
    {
        server.Edit(player, stored => (stored.Level, stored.Balances[Goods.Coins]) = (Economy.Journey.Length, 50_000));
        var whole = Album()!;
        var songs = whole.availableSongs!.SongDetailContainer;
        // One song less is on offer and one more box counts as open, and the price must fall with
        // it.
        server.Edit(player, stored => stored.Song(songs[0].songId!).Owned = true);
        var rest = Album()!;
        Assert.Equal((whole.songOffered - 1, whole.currentlyOpenedBoxes + 1), (rest.songOffered, rest.currentlyOpenedBoxes));
        Assert.True(rest.priceInRupee < whole.priceInRupee);

        // The album is paid for in coins, despite the name priceInRupee, and brings gems on top.
        player.Earns(rest.gemsOffered, Order());
        Assert.Equal(50_000 - rest.priceInRupee, player.Balance(Goods.Coins));
        Assert.All(songs, song => Assert.True(player.Progress(Economy.FindSong(song.songId)!).isOwned));
        Assert.Null(Album());
        player.IsRefused(Order());

        // Set to exactly the announced time, at which the next album must already be there.
        server.Now = DateTimeOffset.Parse(whole.refreshTime!);
        Assert.NotEqual(whole.offerTitle, Album()!.offerTitle);

        PurchaseProductRequest Order() => new() { productId = rest.productDetails!.productId, txnStatus = "SUCCESS" };

        // Null when no album is offered, as after the purchase.
        SpecialSongDetail? Album() =>
            player.Get<MusicLibraryResponse>(new MusicLibraryRequest()).specialGroupDetail!.specialSongDetails!.SingleOrDefault();
    }

    /// <summary>
    /// The slots offered depend on the songs left less the slots already held: 5 - 4 allows 1, and
    /// 2 - 2 allows none. With five songs and no slot, 3 is the largest number sold at once. At
    /// level 0 no slots are sold.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 0, 0)]
    [InlineData(6, 5, 0, 3)]
    [InlineData(6, 5, 4, 1)]
    [InlineData(6, 2, 2, 0)]
    [InlineData(6, 0, 0, 0)]
    public void Nobody_is_sold_more_slots_than_he_can_fill(int level, int songsLeft, int slots, int mostAtOnce)
    {
        server.Edit(player, stored =>
        {
            (stored.Level, stored.Balances[Goods.Slots]) = (level, slots);
            // Leaves the first songsLeft unowned songs alone and marks the rest as owned. ToList
            // settles the choice before the loop changes what Owns reads.
            foreach (var song in Economy.Songs.Where(song => !stored.Owns(song.Id)).Skip(songsLeft).ToList())
                stored.Song(song.Id).Owned = true;
        });
        // A bundle is opened up into its parts, so slots inside one count as well. DefaultIfEmpty
        // turns no offer into 0, where Max alone would throw.
        var parts = Products.SelectMany(product => product.combos ?? [product]).Where(part => part.productType == ProductType.SONGSLOT);
        Assert.Equal(mostAtOnce, parts.Select(part => part.quantity).DefaultIfEmpty().Max());
    }

    [Fact]
    public void Videos_pay_only_for_songs_that_the_players_level_has_opened()
    {
        Assert.Equal([0], LevelsForVideos());
        server.Edit(player, stored => stored.Level = Economy.Journey.Length);
        Assert.Contains(LevelsForVideos(), level => level > 0);

        IEnumerable<int> LevelsForVideos() => player.Get<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest())
            .songsProductInfoList!.Where(song => song.priceMap!.ContainsKey(Price.Ads))
            .Select(song => Economy.LevelOf(Economy.FindSong(song.songId)!)).Distinct();
    }

    [Fact]
    public void A_pass_is_sold_for_the_season_that_the_player_saw()
    {
        var pass = Products.First(product => product.productType == ProductType.PASS);
        var order = Order(pass.productId);
        // The order names the season whose pass was on the card, so it cannot slip over into the
        // next one.
        order.attributes = [new("eventId", pass.attributesMap!["eventId"])];
        var ends = DateTimeOffset.FromUnixTimeMilliseconds(pass.endTimeStamp);

        // The end itself no longer belongs to the season, and one second before it still does.
        server.Now = ends;
        player.IsRefused(order);
        server.Now = ends.AddSeconds(-1);
        player.Do(order);
    }

    [Fact]
    public async Task A_claim_that_overtakes_its_ads_report_waits_for_it()
    {
        using var patient = new TestServer(options => options with { AdReportPatience = TimeSpan.FromMinutes(1) });
        var buyer = patient.Player();

        // Runs on another thread because the request does not return until the report has come or
        // the patience is over.
        var claim = Task.Run(() => buyer.Do(Order(3001, Price.Ads)));
        await Task.Delay(300);
        // Neither served nor refused after 300 milliseconds: the claim is still waiting.
        Assert.False(claim.IsCompleted);
        buyer.Do(Ad());

        // Passes on any failure of the claim, which would otherwise go unnoticed in the task.
        await claim;
    }

    [Fact]
    public void From_a_level_on_a_song_takes_a_slot_unless_an_event_sells_it_or_it_is_a_gift()
    {
        string ofTheDay = OfTheDay.attributesMap!["songId"];
        // The song of the day is left out because it takes no slot and would spoil the count.
        var songs = Economy.Songs.Where(song => !song.Beginner && song.Id != ofTheDay).ToList();
        server.Edit(player, stored => (stored.Level, stored.Balances[Goods.Slots]) = (Economy.Store.SlotsFromLevel, 1));
        var inAnEvent = Order(songs[0].ProductId);
        inAnEvent.isRequestFromEvent = true;
        var gift = Order(songs[3].ProductId);
        gift.transactionId = StorePurchaseProductRequest.Gift;

        // The single slot has to survive the event and the gift, go with the ordinary purchase,
        // and then be missing for the next song.
        player.Earns(0, inAnEvent, Goods.Slots);
        player.Earns(0, gift, Goods.Slots);
        player.Earns(-1, Order(songs[1].ProductId), Goods.Slots);
        player.IsRefused(Order(songs[2].ProductId));

        // What is owned already is not paid for again, in slots either.
        player.Earns(0, Order(songs[1].ProductId), Goods.Slots);
        Assert.Equal([true, true, false], songs.Take(3).Select(song => player.Progress(song).isOwned));
    }

    [Fact]
    public void The_song_of_the_day_costs_the_same_wherever_it_is_found_and_takes_no_slot()
    {
        // No slot is given, so the purchase of the day's song below shows that it needs none.
        server.Edit(player, stored => stored.Level = Economy.Store.SlotsFromLevel);
        var offer = OfTheDay;
        string song = offer.attributesMap!["songId"];
        var listed = player.Get<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [song] })
            .songsProductInfoList!.Single();

        Assert.Equal((offer.salePriceMap![Price.Gems], offer.endTimeStamp), (listed.salePriceMap![Price.Gems], listed.endTimeStamp));
        player.Earns(-offer.salePriceMap[Price.Gems], Order(listed.productId));

        // Any other takes one, by whichever request it is bought.
        server.Now += TimeSpan.FromDays(1);
        string next = OfTheDay.attributesMap!["songId"];
        // Neither yesterday's song, which is owned, nor today's, which needs no slot, could show
        // that a slot is missing.
        var other = Economy.Songs.First(each => !each.Beginner && each.Id != song && each.Id != next);
        player.IsRefused(new UnlockSongRequest { songId = other.Id });
        player.IsRefused(Order(other.ProductId));
    }

    [Fact]
    public void The_offer_of_a_new_song_is_charged_once()
    {
        var unlock = new UnlockSongRequest { songId = ForSale.Id };

        player.Earns(-SongPrice[Price.Gems], unlock);
        player.Earns(0, unlock);

        Assert.True(player.Progress(ForSale).isOwned);
    }

    [Fact]
    public void The_music_library_sells_its_chests_packs_and_song_of_the_day()
    {
        server.Edit(player, stored => stored.Level = Economy.Journey.Length);
        var library = player.Get<MusicLibraryResponse>(new MusicLibraryRequest());
        var (featured, chest, pack) =
            (library.featuredSongsDetails!.Single(), library.chestDetails![0], library.productDetails![0]);
        // Exactly the price of the pack, so the coins must end at 0.
        server.Give(player, Goods.Coins, pack.price);
        // A chest must cost less than any single song that it could stand for: unlocked, of its
        // genre and not free. The featured song is left out because its price is lowered for the
        // day.
        Assert.All(library.chestDetails, each => Assert.All(
            player.Get<SongsCollectionResponse>(new SongsCollectionRequest()).songs!["All Songs"].SelectMany(section => section.songItem!)
                .Where(song => song.isSongUnlocked && song.songId != featured.songDetails!.songId)
                .Where(song => song.tags!.Split(',').Contains(each.chestGenre!.ToLowerInvariant()))
                .Select(song => Sale(song.productInfo!)).Where(price => price > 0),
            price => Assert.InRange(each.price, 1, price - 1)));

        player.Earns(-featured.productDetails!.price, Buy(featured.productDetails, featured.songDetails!.songId));
        player.Earns(pack.quantity, Buy(pack));
        var sale = player.Get<PurchaseProductResponse>(Buy(chest));

        Assert.True(sale.songDetail!.owned);
        // Starting from 1000, the featured song and the chest take gems and the pack, paid in
        // coins, adds its quantity.
        Assert.Equal(1000 - featured.productDetails.price + pack.quantity - chest.price, sale.currentDiamonds);
        // Two songs have joined the beginners' songs, the featured one and the one from the chest.
        Assert.Equal((0, Economy.BeginnerSongs.Count() + 2), (player.Balance(Goods.Coins), player.Profile().totalSongs));

        static PurchaseProductRequest Buy(ProductDetails product, string? song = "") =>
            new() { productId = product.productId, txnStatus = "SUCCESS", songId = song };

        static int Sale(ProductInfo song) => song.salePriceMap![Price.Gems] is >= 0 and var sale ? sale : song.priceMap![Price.Gems];
    }
}
