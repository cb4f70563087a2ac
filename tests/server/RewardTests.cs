/*
 * Checks what players get for nothing, for ads or for gems: the lobby's gift, daily diamonds,
 * cases, the surprise, the wishlist and notifications. Each test sends the requests of a game
 * through player, moves server.Now instead of waiting, and takes the expected amounts from the
 * rules, so that a new price or wait in the economy need not break it. Gems are paid in one
 * request and what they are for is named in a later one, and many tests turn on what happens
 * between the two. Where playing would take too long, server.Edit changes the stored player
 * directly.
 */
using Lyr.LiveEvents;

namespace Quillon.Server.Tests;

public sealed class RewardTests : IDisposable
{
    /// <summary>
    /// These have to be the rules that the server below runs with: the economy's own, but with the
    /// cases of PatientCases. A test that means the economy's real cases reads TestServer.Economy
    /// instead.
    /// </summary>
    static readonly RewardRules Rules = TestServer.Economy.Rewards with { Cases = PatientCases.Rules };

    readonly TestServer server = new(PatientCases.Set);
    readonly GameLine player;

    public RewardTests() => player = server.Player();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Asks the server each time, so a loop that tests Cases sees what the last play has changed.
    /// An opened case makes room for the next, so an index need not mean the same case for long.
    /// </summary>
    List<LobbyRewardsConfig> Cases => player.Get<CurrentRewardResponse>(new CurrentRewardRequest()).lobbyRewardsConfigs!;

    [Fact]
    public void The_lobbys_gift_is_free_after_its_wait_and_otherwise_takes_an_ad()
    {
        int gems = Rules.Gift.Gives[Goods.Gems];
        var offer = Offer();
        // A negative time means that the gift is ready, as it is for a new player.
        Assert.True(offer.timeLeftForReward < 0);
        var collected = player.Get<CollectLobbyRewardsResponse>(Claim("TIMER")).rewardsCollected!;
        Assert.Equal(gems, collected[offer.rewardDataList![0].rewardProductInfo!.productId]);
        player.IsRefused(Claim("TIMER"));
        // Neither the wait nor an ad pays for this claim yet.
        player.IsRefused(Claim("WATCHAD"));

        // A video for a second try in a run has paid for that already, and is none of the day's.
        var forTheRun = Ad();
        forTheRun.adType = "GAMEPLAYCONTINUE";
        int left = Left();
        player.Do(forTheRun);
        Assert.Equal(left, Left());
        player.IsRefused(Claim("WATCHAD"));

        // Each ad pays for one claim, up to the day's number.
        for (int ad = 0; ad < Rules.Gift.AdsPerDay; ad++)
        {
            player.Do(Ad());
            player.Earns(gems, Claim("WATCHAD"));
        }
        Assert.Equal(0, player.Get<UserWatchAdResponse>(new UserWatchAdRequest { adType = "DAILYREWARD" }).remaingAdCount);
        // An ad beyond the day's number can still be watched, but it pays for nothing.
        player.Do(Ad());
        player.IsRefused(Claim("WATCHAD"));

        // Counted in seconds, so a wait of 4 hours would read 14400. It is still whole because the
        // clock has not moved, and the claims for ads have not changed it.
        Assert.Equal(Rules.Gift.Hours * 3600, Offer().timeLeftForReward);
        Assert.True(Offer().isdailyRewardActive, "The gems of the day still wait.");
        player.Do(new CollectDailyDiamonds());
        Assert.False(Offer().isdailyRewardActive);
        server.Now += TimeSpan.FromHours(Rules.Gift.Hours);
        player.Earns(gems, Claim("TIMER"));

        int Left() => player.Get<UserWatchAdResponse>(new UserWatchAdRequest()).remaingAdCount;
        LobbyRewardsResponse Offer() => player.Get<LobbyRewardsResponse>(new LobbyRewardsRequest());
        static CollectLobbyRewardsRequest Claim(string way) => new() { attributes = [new(way, null)] };
    }

    [Fact]
    public void What_a_clock_that_was_ahead_has_shut_opens_after_the_usual_wait()
    {
        var today = server.Now;
        // Collects everything a year ahead, so that the waits stored with the player end a year
        // too late once the clock is right again.
        server.Now = today.AddYears(1);
        player.Do(new CollectLobbyRewardsRequest());
        player.Do(new CollectDailyDiamonds());
        while (Cases[1].unlockTs == "") player.Play(Beginners, stars: 3);

        server.Now = today;
        player.Do(new LoginRequest());
        // Takes the longest of the three waits, counted from the corrected time: for waits of 3, 8
        // and 24 hours it moves on by 24. By then all three must be open.
        server.Now = today.AddHours(Math.Max(Rules.Cases[1].Hours, Math.Max(Rules.Gift.Hours, Rules.DailyDiamonds.Hours)));

        player.Do(new CollectLobbyRewardsRequest());
        player.Do(new CollectDailyDiamonds());
        player.Do(new OpenRewardReqest { rewardId = Cases[1].rewardId, unlockMode = "TIMER" });
    }

    [Fact]
    public void Daily_diamonds_tell_their_wait_in_minutes()
    {
        var answer = player.Get<DailyDiamondsResponse>(new CollectDailyDiamonds());

        // This wait is told in minutes, 1440 for 24 hours, unlike the lobby's gift, which counts
        // seconds.
        Assert.Equal((Rules.DailyDiamonds.Gives[Goods.Gems], Rules.DailyDiamonds.Hours * 60),
            (answer.diamodsGot, answer.nextRewardTime));
        player.IsRefused(new CollectDailyDiamonds());

        // Who asks for what is free does not pay with a video that he has watched for something else.
        player.Do(Ad());
        player.IsRefused(new CollectDailyDiamonds { attributes = [new("TIMER", null)] });
        // Spends the ad on the surprise, so that it cannot pay for a claim further down.
        player.Do(new ResultWatchAdRewardRequest());

        // The day's one video stays the only one, also when free gems come again before midnight.
        server.Now += TimeSpan.FromHours(15.5);
        // The steps of 15.5, 23 and 1 hours fit a start at about nine: they lead to 00:30, to
        // 23:30 of the same day and to 00:30 of the next. A start at another hour would put
        // midnight elsewhere and break the counts.
        Assert.Equal(Rules.DailyDiamonds.AdsPerDay, VideosLeft());
        player.Do(Ad());
        player.Earns(answer.diamodsGot, new CollectDailyDiamonds());
        server.Now += TimeSpan.FromHours(23);
        // This claim is free, 38.5 hours after the first, and must not bring back the video that
        // was used the same day.
        player.Do(new CollectDailyDiamonds());
        Assert.Equal(0, VideosLeft());
        server.Now += TimeSpan.FromHours(1);
        Assert.Equal(Rules.DailyDiamonds.AdsPerDay, VideosLeft());

        int VideosLeft() => player.Get<UserWatchAdResponse>(
            new UserWatchAdRequest { adType = "DAILYREWARD", attributes = [new("DAILYDIAMONDS", null)] }).remaingAdCount;
    }

    [Fact]
    public void What_was_paid_for_a_case_stays_with_it_and_no_gem_of_another_payment_is_lost()
    {
        while (Cases.Take(3).Any(held => held.unlockTs == "")) player.Play(Beginners, stars: 3);
        var (cheap, dear) = (Rules.Cases[1].Price, Rules.Cases[2].Price);
        int[] ids = [.. Cases.Select(held => held.rewardId)];

        player.Do(new DeductDiamondsRequest(dear));
        // The payment did not say what it was for; this request ties it to the third case. The
        // second case must still cost its full price afterwards.
        player.Do(new RewardUnlockedModeRequest { rewardId = ids[2], unlockedMode = "GEMS" });
        Assert.Equal((cheap, RewardStatus.CLAIM), (Cases[1].diamondsToUnlock, Cases[2].rewardStatus));
        // The case is paid for, so it opens at once, although the mode names the timer and the
        // clock has not moved.
        player.Earns(Rules.Cases[2].Diamonds, new OpenRewardReqest { rewardId = ids[2], unlockMode = "TIMER" });

        player.Do(new DeductDiamondsRequest(cheap - 1));
        // Part payments add up: at a price of 20, paying 19 leaves 1, and one gem more opens the
        // case.
        Assert.Equal(1, Cases[1].diamondsToUnlock);
        player.Do(new DeductDiamondsRequest(1));
        player.Earns(Rules.Cases[1].Diamonds, new OpenRewardReqest { rewardId = ids[1], unlockMode = "GEMS" });
        // Looks at the economy's real cases. One that held as many gems as it costs could be
        // bought open for nothing.
        Assert.All(TestServer.Economy.Rewards.Cases.Where(rule => rule.Price > 0), rule => Assert.True(rule.Price > rule.Diamonds));
    }

    [Fact]
    public void What_was_paid_for_a_case_that_opened_by_itself_meanwhile_comes_back()
    {
        while (Cases[1].unlockTs == "") player.Play(Beginners, stars: 3);
        var rule = Rules.Cases[1];
        // Stops one second before the case opens by itself, so the payment is made in time and its
        // use is named too late.
        server.Now += TimeSpan.FromHours(rule.Hours) - TimeSpan.FromSeconds(1);
        player.Do(new DeductDiamondsRequest(Cases[1].diamondsToUnlock));
        server.Now += TimeSpan.FromSeconds(1);

        // The refund is the full price, which also shows that the price does not fall as the wait
        // runs out. The case keeps its own diamonds for the claim after it.
        player.Earns(rule.Price, new RewardUnlockedModeRequest { rewardId = Cases[1].rewardId, unlockedMode = "GEMS" });
        player.Earns(rule.Diamonds, new OpenRewardReqest { rewardId = Cases[1].rewardId, unlockMode = "GEMS" });
    }

    [Fact]
    public void What_was_paid_for_a_case_comes_back_with_it_when_the_game_was_closed_until_its_time()
    {
        while (Cases[1].unlockTs == "") player.Play(Beginners, stars: 3);
        var rule = Rules.Cases[1];
        player.Do(new DeductDiamondsRequest(rule.Price));
        server.Now += TimeSpan.FromHours(rule.Hours);
        // No request has named the case as the purpose of the payment. Opening it must return the
        // price together with the contents.
        player.Earns(rule.Price + rule.Diamonds, new OpenRewardReqest { rewardId = Cases[1].rewardId, unlockMode = "TIMER" });
    }

    [Fact]
    public void What_was_paid_for_on_two_machines_is_paid_once()
    {
        player.Do(new GameNotificationRequest { attributes = [new("LOBBY_VISIT_COUNT", "100")] });
        var offer = TestServer.Economy.Messages.Notifications.First(rule => rule.Price.ContainsKey(Price.Gems));
        var claim = new ClaimNotificationRewardRequest { notificationId = offer.Id, buttonId = 1 };
        // The offer must give something other than gems, since IsPaidOnce expects the first claim
        // to leave the balance alone.
        IsPaidOnce(offer.Price[Price.Gems], claim);

        while (Cases[1].unlockTs == "") player.Play(Beginners, stars: 3);
        var unlocking = new RewardUnlockedModeRequest { rewardId = Cases[1].rewardId, unlockedMode = "GEMS" };
        IsPaidOnce(Rules.Cases[1].Price, unlocking);

        // The first machine has opened it before the other one has paid.
        player.Do(new OpenRewardReqest { rewardId = unlocking.rewardId, unlockMode = "TIMER" });
        player.Do(new DeductDiamondsRequest(Rules.Cases[1].Price));
        // The case is already gone, so the request has nothing left to unlock and gives back the
        // second payment.
        player.Earns(Rules.Cases[1].Price, unlocking);

        void IsPaidOnce(int price, IBaseRequestDefination request)
        {
            // Both machines pay before either claims. The first claim uses one payment and earns
            // nothing, and the second finds the thing paid for and returns the other.
            for (int machine = 0; machine < 2; machine++) player.Do(new DeductDiamondsRequest(price));
            player.Earns(0, request);
            player.Earns(price, request);
        }
    }

    [Fact]
    public void A_case_without_cards_always_holds_a_song_or_its_worth()
    {
        int number = Array.FindIndex(Rules.Cases, rule => rule.Cards == 0);
        var race = player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData!
            .Single(live => live.eventType == nameof(EventKind.WeeklyEvent));
        string gift = race.taskGroups![0].tasks![0].freeSongIds!;
        // Wishing for the race's gift would make it the likeliest prize, so its absence from the
        // case is a real check.
        player.Do(new UpdateuserWishlistRequest { songId = gift, isWishlist = true });

        // Not even a wish makes a prize of what the race gives away.
        var first = Open();
        Assert.NotEqual(gift, first.songDetails!.songId);
        // A song comes without diamonds; they are what the case gives when no song is left to win.
        Assert.Equal((true, 0), (player.Progress(TestServer.Economy.FindSong(first.songDetails.songId)!).isOwned, first.diamonds));

        // Owning every song leaves nothing to draw, so the next case has to pay its worth in
        // diamonds.
        server.Edit(player, stored => TestServer.Economy.Songs.ToList().ForEach(song => stored.Song(song.Id).Owned = true));
        var last = Open();
        Assert.Null(last.songDetails);
        Assert.Equal(Rules.Cases[number].Diamonds, last.diamonds);

        OpenRewardResponse Open()
        {
            // Puts a case straight into the first slot, full for a day so that its wait is over.
            // Ids count from 1 and the rules from 0, hence the added one.
            server.Edit(player, stored =>
                stored.Cases[0] = new() { Id = number + 1, FullSince = server.Now.AddDays(-1), Coins = Rules.Cases[number].Coins });
            return player.Get<OpenRewardResponse>(new OpenRewardReqest { rewardId = number + 1, unlockMode = "TIMER" });
        }
    }

    [Fact]
    public void A_message_shows_all_that_it_gives_and_a_video_for_an_import_is_not_offered_without_room()
    {
        server.Edit(player, stored => stored.Leftovers = new() { [Goods.Coins] = 120, [Goods.Gems] = 8 });
        var message = player.Get<GameNotificationResponse>(new GameNotificationRequest()).gameNotificationDatas!.Single();
        Assert.Equal([120, 8], message.rewardProduct!.rewardProductList!.Select(reward => reward.quantity));

        var video = new UserWatchAdRequest { adType = "USERUPLOADSONG" };
        player.Do(video);
        server.Edit(player, stored =>
        {
            // Fills the player's imports up to the limit, after which a video would pay for an
            // import that has no room.
            for (int i = 0; i < TestServer.Economy.Players.MostImportedSongs; i++) stored.ImportedSongs[$"UUS_{i}"] = "";
        });
        player.IsRefused(video);

        // They lie on another machine, where alone they can be removed.
        video.attributes = [new(Attributes.OwnSongs, "3")];
        player.Do(video);
        video.attributes = [new(Attributes.OwnSongs, $"{TestServer.Economy.Players.MostImportedSongs}")];
        player.IsRefused(video);
    }

    /// <summary>
    /// A level that unlocks songs for 100 and 250 gems has to give 350. One that gives no gems
    /// counts as 0 and so may unlock only songs that cost none.
    /// </summary>
    [Fact]
    public void A_level_brings_the_gems_that_its_song_costs() => Assert.All(TestServer.Economy.Journey, level => Assert.Equal(
        level.Unlocks.Sum(id => TestServer.Economy.Store.SongPrices[TestServer.Economy.FindSong(id)!.Difficulty][Price.Gems]),
        level.Gives.GetValueOrDefault(Goods.Gems)));

    /// <summary>
    /// Otherwise the same thing would have two prices in ads, one in the store and one in the
    /// surprise.
    /// </summary>
    [Fact]
    public void Nothing_is_sold_for_ads_and_a_surprise_as_well() => Assert.DoesNotContain(TestServer.Economy.Products,
        product => product.Price.ContainsKey(Price.Ads) && product.Gives.Keys.Intersect(Rules.Surprise.Track).Any());

    [Fact]
    public void The_surprise_needs_its_ads_each_time_and_ends_for_the_day()
    {
        var first = Track()[0];
        var gems = new ClaimResultWatchAdRewardRequest { isFallBackRreward = true };
        player.IsRefused(new ResultWatchAdRewardRequest());
        WatchAds();
        // A refused choice does not use up the ads, for the next claim succeeds without new ones.
        player.IsRefused(new ClaimResultWatchAdRewardRequest { productId = "2006", productType = "BALL" });
        player.Do(new ClaimResultWatchAdRewardRequest { productId = first.productId, productType = first.productType });
        // What the player has won leaves the track.
        Assert.DoesNotContain(Track(), reward => reward.productId == first.productId);

        // Starts at 1 because the product above was the first claim: with three a day, two are
        // left for gems.
        for (int claim = 1; claim < Rules.Surprise.ClaimsPerDay; claim++)
        {
            player.IsRefused(gems);
            WatchAds();
            player.Earns(Rules.Surprise.Gems, gems);
        }
        WatchAds();
        player.IsRefused(gems);
        server.Now += TimeSpan.FromDays(1);
        // The ads watched after the last claim of the day before still count, so no new ones are
        // needed.
        player.Earns(Rules.Surprise.Gems, gems);

        List<ResultScreenReward> Track() =>
            player.Get<ResultWatchAdRewardConfigResponse>(new ResultWatchAdRewardConfigRequest()).resultScreenRewards;

        void WatchAds()
        {
            for (int ad = 1; ad <= Rules.Surprise.Ads; ad++)
            {
                player.Do(Ad());
                // The count starts at 1 again after each claim, which shows that a claim spends
                // all the ads before it.
                Assert.Equal(ad, player.Get<ResultWatchAdRewardResponse>(new ResultWatchAdRewardRequest()).watchCount);
            }
        }
    }

    [Theory]
    [InlineData("TIMER")]
    [InlineData("GEMS")]
    [InlineData("WATCHAD")]
    public void A_full_case_opens_once_it_is_paid_for_and_pays_once(string way)
    {
        var (id, rule) = (Cases[1].rewardId, Rules.Cases[1]);
        var open = new OpenRewardReqest { rewardId = id, unlockMode = way };
        // The case is not full yet, so no way of paying opens it.
        player.IsRefused(open);
        while (Cases[1].currentCoins < rule.Coins) player.Play(Beginners, stars: 3);
        // The wait runs from the moment the case is full, and the clock has stood still while
        // playing.
        Assert.Equal(server.Now.AddHours(rule.Hours), DateTimeOffset.Parse(Cases[1].unlockTs!));
        // Full, but neither waited for nor paid for.
        player.IsRefused(open);

        if (way == "TIMER") server.Now += TimeSpan.FromHours(rule.Hours);
        else player.Do(way == "GEMS" ? new DeductDiamondsRequest(rule.Price) : Ad());
        player.Earns(rule.Diamonds, open);

        player.IsRefused(open);
        // The amount in the request is ignored: the case has paid, and 9999 must add nothing. The
        // 99 cards below are likewise overruled by the number in the rule.
        player.Earns(0, new ClaimRewardRequest { rewardId = id, diamonds = 9999 });
        player.Do(new UpdateBoxRequest { cardsGot = 99, genre = "Classics" });
        Assert.Equal(rule.Cards, player.Get<BoxesResponse>(new BoxesRequest()).userBoxes!.Single().presentFillCount);
        // The opened case has given up its place, and the next one has moved in, so all slots hold
        // other cases.
        Assert.Equal(Rules.CaseSlots, Cases.Count(held => held.rewardId != id));
    }

    [Fact]
    public void Cases_bring_a_song_from_a_full_box_and_one_from_the_wishlist()
    {
        // A song from the last level but one is not unlocked by the few plays here, so it can
        // still be won.
        var wish = TestServer.Economy.FindSong(TestServer.Economy.Journey[^2].Unlocks[0])!;
        player.Do(new UpdateuserWishlistRequest { songId = wish.Id, isWishlist = true });
        // One card short of a full box, so the cards of the first case complete it.
        server.Edit(player, stored => stored.Cards[ForSale.Categories[0]] = Rules.CardsPerBox - 1);
        var songs = new List<string?>();

        foreach (int id in Enumerable.Range(1, Rules.Cases.Length))
        {
            while (Cases[0].unlockTs == "") player.Play(Beginners, stars: 3);
            // A day covers the wait of each case here, and the open request can leave out its
            // mode.
            server.Now += TimeSpan.FromDays(1);
            songs.Add(player.Get<OpenRewardResponse>(new OpenRewardReqest { rewardId = id }).songDetails?.songId);
        }

        // The full box brings its song with the first case and the wishlist with the fourth; the
        // two in between bring none.
        Assert.Equal([ForSale.Id, null, null, wish.Id], songs);
        Assert.Empty(player.Get<UserWishlistResponse>(new UserWishlistRequest()).userWishlists!);
    }

    [Fact]
    public void The_latest_wish_is_the_first_and_the_oldest_makes_room()
    {
        string[] ids = [.. TestServer.Economy.Songs.Where(song => !song.Beginner).Select(song => song.Id).Take(7)];
        // The beginners' song comes last and would head the list, but it must not appear there at
        // all.
        foreach (string id in ids.Append(Beginners.Id))
        {
            // Gives each wish a time of its own, by which they are ordered.
            server.Now += TimeSpan.FromSeconds(1);
            player.Do(new UpdateuserWishlistRequest { songId = id, isWishlist = true });
        }
        // Of seven wishes the six latest stay, newest first: ids[6] down to ids[1].
        Assert.Equal(ids.Reverse().Take(6), Wishes());
        player.Do(new UpdateuserWishlistRequest { songId = ids[3] });
        // Leaving out the flag removes the wish. Five remain, and the one that was pushed out does
        // not return.
        Assert.Equal(ids.Reverse().Take(6).Where(id => id != ids[3]), Wishes());

        IEnumerable<string?> Wishes() =>
            player.Get<UserWishlistResponse>(new UserWishlistRequest()).userWishlists!.Select(song => song.songId);
    }

    [Fact]
    public void Notifications_come_with_the_visits_and_only_once()
    {
        // Leaves out the messages bound to certain days or to the last song, because a hundred
        // visits alone do not bring those.
        var rules = TestServer.Economy.Messages.Notifications.Where(rule => rule is { Days: null, AfterLastSong: false }).ToList();
        var (gift, offer) = (rules.First(rule => rule.Price.Count == 0), rules.First(rule => rule.Price.Count > 0));
        Assert.Empty(Due());
        player.IsRefused(Collect(gift));

        player.Do(new GameNotificationRequest { attributes = [new("LOBBY_VISIT_COUNT", "100")] });
        Assert.Equal(rules.Count, Due().Count);
        player.Earns(gift.Gives[Goods.Gems], Collect(gift));
        // A second collection is answered like the first but gives nothing.
        player.Earns(0, Collect(gift));
        int price = offer.Price[Price.Gems];
        // These gems were spent on going on with a run, so they must not count as payment for the
        // offer.
        player.Do(new DeductDiamondsRequest(price) { attributes = [new("scene", "GamePlayContinue")] });
        player.IsRefused(Collect(offer));
        player.Do(new DeductDiamondsRequest(price));
        // Once paid for, the offer stays in the list at a price of 0 until it is collected.
        Assert.Equal(0, Due().Single(message => message.notificationId == offer.Id).price);
        player.Earns(offer.Gives.Values.Single(), Collect(offer), offer.Gives.Keys.Single());

        Assert.Equal(rules.Count - 2, Due().Count);

        List<GameNotificationData> Due() =>
            player.Get<GameNotificationResponse>(new GameNotificationRequest()).gameNotificationDatas!;
        static ClaimNotificationRewardRequest Collect(NotificationRule rule) => new() { notificationId = rule.Id, buttonId = 1 };
    }

    [Fact]
    public void Offers_wait_until_they_can_be_paid()
    {
        var prices = TestServer.Economy.Messages.Notifications.Select(rule => rule.Price).Where(price => price.Count > 0).ToList();
        var forGems = prices.Single(price => price.ContainsKey(Price.Gems));
        player.Do(new GameNotificationRequest { attributes = [new("LOBBY_VISIT_COUNT", "100")] });
        Assert.Equal(prices.Count, Due());
        // Leaves one gem too few: with 300 gems and a price of 50 it spends 251 and keeps 49. The
        // offer for gems then disappears.
        Spend(player.Balance() - forGems[Price.Gems] + 1);
        Assert.Equal(prices.Count - 1, Due());
        // Each test of the condition watches an ad, until none is left for the day. The offers
        // that cost ads go with the last one.
        while (player.Get<UserWatchAdResponse>(Ad()).remaingAdCount > 0) { }
        Assert.Equal(0, Due());

        int Due() => player.Get<GameNotificationResponse>(new GameNotificationRequest()).gameNotificationDatas!
            .Count(message => message.priceType != "");
        void Spend(long gems) => player.Do(new DeductDiamondsRequest((int)gems) { attributes = [new("scene", "GamePlayContinue")] });
    }

    [Theory]
    [InlineData("2026-12-31", 0)]
    [InlineData("2027-01-01", 1)]
    [InlineData("2027-01-07", 1)]
    [InlineData("2027-01-08", 0)]
    public void A_seasons_message_comes_on_its_days_and_again_in_the_next_year(string day, int messages)
    {
        // Both end days belong to the season, as the rows above show: the 7th still has the
        // message and the 8th does not.
        var rule = TestServer.Economy.Messages.Notifications.First(rule => rule.Days is ["01-01", "01-07"]);
        server.Now = DateTimeOffset.Parse($"{day}T12:00Z");
        player.Do(new GameNotificationRequest { attributes = [new("LOBBY_VISIT_COUNT", "100")] });
        Assert.Equal(messages, Due().Count());
        if (messages == 0) return;

        player.Earns(rule.Gives[Goods.Gems], new ClaimNotificationRewardRequest { notificationId = Due().Single(), buttonId = 1 });
        Assert.Empty(Due());
        // No leap day falls between these dates, so 365 days lead to the same day of 2028 and back
        // into the season.
        server.Now += TimeSpan.FromDays(365);
        Assert.Single(Due());

        // Finds the message by its title and takes the id from it, so the claim uses the id that
        // the server has given out.
        IEnumerable<int> Due() => player.Get<GameNotificationResponse>(new GameNotificationRequest()).gameNotificationDatas!
            .Where(message => message.title == rule.Title).Select(message => message.notificationId);
    }
}
