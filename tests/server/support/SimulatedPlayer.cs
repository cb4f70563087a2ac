using Lyr.LiveEvents;

namespace Quillon.Server.Tests;

/// <summary>
/// Gets better with every run, takes what is free, watches every video that pays, and spends all that he has on what he can
/// have for least. He knows only what the server tells a game.
/// </summary>
/// <param name="server">Playing moves its clock.</param>
internal sealed class SimulatedPlayer(TestServer server)
{
    /// <summary>A round of a song, and the way from its end to the next.</summary>
    const double MinutesPerRound = 1.3, MinutesBetween = 0.5;

    /// <summary>How much of a song the first run gets through, and one after much practice: it goes on in a further round.</summary>
    const double FirstReach = 0.4, BestReach = 1.3;

    /// <summary>The share of the tiles' middles that is hit at first and after much practice.</summary>
    const double FirstAim = 0.5, BestAim = 0.9;

    /// <summary>Runs until half of what can be learnt is learnt. Those on other songs help a little.</summary>
    const double HalfLearnt = 10, HelpOfOthers = 0.05;

    readonly GameLine player = server.Player();
    readonly Random random = new(1);
    readonly Dictionary<string, int> runs = [];
    string? own;
    long saved;

    static Economy Economy => TestServer.Economy;

    static int GoldenBall => int.Parse(Goods.Split(Economy.Journey[^1].Gives.Keys.Single()).Id);

    /// <summary>How many songs and balls he has bought.</summary>
    public int Bought { get; private set; }

    /// <summary>The next thing to save for, with its price in gems. Null when nothing is left.</summary>
    public (string Name, int Price)? Wish => Wishes().FirstOrDefault() is { } wish ? (wish.Name, wish.Price) : null;

    public int Songs => Known().Values.Count(song => song.isOwned);

    public int Balls => OwnedBalls().Length;

    /// <summary>
    /// All that he has, in gems: what he has paid for it, or would have to if it was given to him, and those in hand. The ball at the
    /// end of the journey is left out: its price is to be looked at, and would outweigh weeks of play.
    /// </summary>
    public long Worth => AtFullPrice - saved;

    long AtFullPrice
    {
        get
        {
            var (songs, balls) = (Known(), OwnedBalls());
            return player.Balance()
                + Economy.Songs.Where(song => !song.Beginner && songs[song.Id].isOwned)
                    .Sum(song => Economy.Store.SongPrices[song.Difficulty][Price.Gems])
                + Economy.Products.Where(product => balls.Contains($"{product.Id}") && product.Id != GoldenBall)
                    .Sum(ball => ball.Price.GetValueOrDefault(Price.Gems));
        }
    }

    /// <summary>One visit. Without minutes to play he starts a song all the same, for the videos behind it.</summary>
    public void Visit(double minutes)
    {
        TakeGifts();
        var tasks = TakePartInEvents();
        Queue<string> asked = new(SongsAskedFor());
        if (minutes == 0) player.Do(Moves.Result(Moves.Beginners, score: 0));
        while (minutes > 0)
        {
            var known = Known();
            minutes -= NextSong(asked, known) is { } song ? Play(song, known[song.Id], tasks) : PlayOwn();
        }
        WatchVideos();
        TakeRewards();
        Spend();
    }

    /// <summary>
    /// The songs that events ask for come first, and then those that have stars to give. After these he plays one that he has
    /// brought along, which pays no less: none is returned.
    /// </summary>
    Song? NextSong(Queue<string> asked, Dictionary<string, UserSongProgressInfo> known)
    {
        var owned = Economy.Songs.Where(song => known[song.Id].isOwned).ToList();
        while (asked.TryDequeue(out string? id))
            if (owned.Find(song => song.Id == id) is { } song) return song;
        var unfinished = owned.FindAll(song => known[song.Id].starsEarned < RunLimits.Stars);
        return unfinished.Count > 0 ? unfinished[random.Next(unfinished.Count)] : null;
    }

    /// <summary>Returns the minutes that it took.</summary>
    double Play(Song song, UserSongProgressInfo before, List<EventPostProgress> tasks)
    {
        double practice = runs.GetValueOrDefault(song.Id) + HelpOfOthers * runs.Values.Sum();
        runs[song.Id] = runs.GetValueOrDefault(song.Id) + 1;
        double learnt = 1 - Math.Pow(0.5, practice / HalfLearnt), aim = double.Lerp(FirstAim, BestAim, learnt);
        double hard = song.Difficulty switch { "EASY" => 1.1, "NORMAL" => 1, _ => 0.9 };
        double reach = hard * (0.85 + 0.3 * random.NextDouble()) * double.Lerp(FirstReach, BestReach, learnt);

        // A second try is worth its gems when it may bring a star.
        if (reach < 1 && (int)(RunLimits.Stars * reach) >= before.starsEarned && TryAgain()) reach += 0.3 * random.NextDouble();
        // Only a song that was played to its end before goes on.
        if (before.completelyPlayedCount == 0) reach = Math.Min(1, reach);

        var result = Moves.Result(song, (int)(Economy.FlawlessScore(song) * reach * aim),
            Math.Min(RunLimits.Stars, (int)(RunLimits.Stars * reach)),
            (int)(Economy.Scoring.Collectables[Price.Gems] * Math.Min(1, reach)));
        result.isSongCompletelyPlayed = reach >= 1;
        result.perfectPlusCount = (int)(song.Rows * reach * aim);
        result.perfectCount = (int)(song.Rows * reach) - result.perfectPlusCount;
        result.completedStages = (int)(Economy.Scoring.Stages.Length * Math.Min(1, reach));
        result.attributes = [new("numberOfRounds", $"{Math.Ceiling(reach)}")];

        double minutes = reach * MinutesPerRound + MinutesBetween;
        server.Now += TimeSpan.FromMinutes(minutes);
        player.Do(result);
        player.Do(new PostProgressRequest { eventPostProgresses = tasks });
        return minutes;
    }

    /// <summary>The longest that a game accepts. He has chosen it so that he gets through and finds all gems that may lie there.</summary>
    double PlayOwn()
    {
        own ??= player.Get<UserUploadedSongsResponse>(new UserUploadedSongsRequest { songName = "Slow" }).songId!;
        double minutes = Economy.Configuration("").customSongMaxDuration / 60.0 + MinutesBetween;
        server.Now += TimeSpan.FromMinutes(minutes);
        player.Do(new UpdateScoreRequest
        {
            songId = own,
            isCompleted = true,
            isSongCompletelyPlayed = true,
            collectables = new() { [Price.Gems] = Economy.ImportedGems },
        });
        return minutes;
    }

    bool TryAgain() => player.Ask<EmptyResponse>(new DeductDiamondsRequest(int.Parse(Economy.Globals["FIRST_MISS_DIAMONDS"]))
    {
        attributes = [new("scene", "GamePlayContinue")],
    }).HasResponseSucceeded;

    /// <summary>
    /// Enters what runs, which may give a song away, and returns all tasks. The server counts no more than a run has achieved,
    /// so the game may claim any amount.
    /// </summary>
    List<EventPostProgress> TakePartInEvents()
    {
        foreach (var live in Active().ToList()) player.Do(new JoinEventRequest { eventId = live.eventId });
        return
        [
            .. from live in Active()
               from task in live.taskGroups!.SelectMany(each => each.tasks!)
               select new EventPostProgress
               {
                   eventID = live.eventId, taskID = task.taskId, optionalIds = task.optionalIds,
                   progress = new() { [task.element!] = "1000000" },
               },
        ];

    }

    IEnumerable<LiveEventData> Active() => player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest())
        .liveEventsData!.Where(live => live.eventStatus == EventStatus.ACTIVE);

    /// <summary>Those of races, and of the tasks that are not done yet.</summary>
    IEnumerable<string> SongsAskedFor()
    {
        var progress = player.Get<EventProgressResponse>(new EventProgressRequest()).eventProgressList
            .SelectMany(live => live.taskGroupsList).SelectMany(group => group.taskList)
            .ToLookup(task => task.taskId, task => task.progress);
        return
            from live in Active()
            from task in live.taskGroups!.SelectMany(each => each.tasks!)
            where task.taskTarget == 0 || progress[task.taskId].Sum() < task.taskTarget
            from id in task.optionalIds!.Split(',')
            where id != ""
            select id;
    }

    void TakeGifts()
    {
        player.Ask<EmptyResponse>(new CollectLobbyRewardsRequest { attributes = [new("TIMER", null)] });
        player.Ask<EmptyResponse>(new CollectDailyDiamonds());
    }

    /// <summary>Those of the gifts, of the store, and of the surprise after a song.</summary>
    void WatchVideos()
    {
        while (Left(new UserWatchAdRequest { adType = "DAILYREWARD" }) > 0)
            Watch(new CollectLobbyRewardsRequest { attributes = [new("WATCHAD", null)] });
        while (Left(new UserWatchAdRequest { adType = "DAILYREWARD", attributes = [new("DAILYDIAMONDS", null)] }) > 0)
            Watch(new CollectDailyDiamonds());
        while (ForAds().FirstOrDefault() is { } product && Left(new UserWatchAdRequest { id = product.productId }) > 0)
        {
            player.Do(Moves.Ad(product.productId));
            if (product.priceMap![Price.Ads] == 1) player.Ask<EmptyResponse>(Moves.Order(product.productId, Price.Ads));
        }
        while (player.Get<ResultWatchAdRewardConfigResponse>(new ResultWatchAdRewardConfigRequest()) is var surprise)
        {
            for (int video = 0; video < Economy.Rewards.Surprise.Ads; video++) Watch(new ResultWatchAdRewardRequest());
            var reward = surprise.resultScreenRewards.FirstOrDefault();
            var claim = new ClaimResultWatchAdRewardRequest
            {
                productId = reward?.productId,
                productType = reward?.productType,
                isFallBackRreward = reward == null,
            };
            if (!player.Ask<EmptyResponse>(claim).HasResponseSucceeded) break;
        }

        int Left(UserWatchAdRequest question) => player.Get<UserWatchAdResponse>(question).remaingAdCount;
        void Watch(IBaseRequestDefination claim)
        {
            player.Do(Moves.Ad());
            player.Ask<EmptyResponse>(claim);
        }
    }

    /// <summary>What a video a day buys best: songs, then balls, then a few gems.</summary>
    IEnumerable<ProductInfo> ForAds() =>
        from product in Products()
        where product.priceMap!.GetValueOrDefault(Price.Ads) > 0
            && (product.productType is ProductType.GEMS or ProductType.BALL || product.productType == ProductType.SONG && !NeedsSlot())
        orderby product.productType == ProductType.SONG descending, product.productType == ProductType.BALL descending,
            product.priceMap![Price.Ads]
        select product;

    void TakeRewards()
    {
        var cases = player.Get<CurrentRewardResponse>(new CurrentRewardRequest()).lobbyRewardsConfigs!;
        foreach (var held in cases.Where(held => held.rewardStatus == RewardStatus.CLAIM))
            player.Do(new OpenRewardReqest { rewardId = held.rewardId, unlockMode = "TIMER" });

        var levels = player.Get<JourneyResponse>(new JourneyRequest()).journeyList!;
        foreach (var box in levels.SelectMany(level => level.rewardBoxesList!))
            if (box is { reached: true, collected: false }) player.Do(new JourneyRewardCollectRequest { journeyId = box.journeyId });

        var ready = EventRewards().Where(reward => reward.rewardStatus == EventRewardStatus.RECEIVED);
        player.Do(new ClaimPendingRewardsRequest([.. ready.Select(reward => reward.eventRewardId)]));
        var live = player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData!;
        foreach (var ended in live.Where(each => each.eventStatus != EventStatus.ACTIVE))
        {
            player.Ask<EmptyResponse>(new CollectEventLeaderBoardReward { EventId = ended.eventId });
            player.Do(new UserEventsInfoRequest { eventId = ended.eventId, eventEndScreenSeen = true });
        }
    }

    List<EventRewardsPojo> EventRewards() =>
    [
        .. player.Get<UserEventRewardsResponse>(new UserEventRewardsRequest()).userEventRewardsMap!
            .Values.SelectMany(tracks => tracks.Values).SelectMany(rewards => rewards),
    ];

    void Spend()
    {
        while (Wishes().FirstOrDefault() is { } wish && Raise(wish.Price))
        {
            long before = AtFullPrice;
            if (wish.TakesSlot && NeedsSlot()) player.Do(Moves.Order(Slot.productId));
            player.Do(wish.Order);
            Bought++;
            saved += AtFullPrice - before;
        }
    }

    /// <summary>Whether he can pay so many gems; coins are changed for what is missing, and for all that the largest pack takes.</summary>
    bool Raise(int gems)
    {
        var packs = Packs().OrderBy(pack => (double)pack.Coins / pack.Gems).ToList();
        while (player.Balance(Goods.Coins) >= packs[0].Coins) player.Do(packs[0].Order);

        long missing = gems - player.Balance(), coins = player.Balance(Goods.Coins);
        List<IBaseRequestDefination> orders = [];
        foreach (var pack in packs)
        {
            for (; missing > 0 && coins >= pack.Coins; missing -= pack.Gems, coins -= pack.Coins) orders.Add(pack.Order);
        }
        if (missing > 0) return false;
        orders.ForEach(player.Do);
        return true;
    }

    IEnumerable<(int Gems, int Coins, IBaseRequestDefination Order)> Packs() =>
    [
        .. from pack in player.Get<MusicLibraryResponse>(new MusicLibraryRequest()).productDetails
           select (pack.quantity, pack.price, Order(pack)),
        .. from pack in Products()
           where pack.productType == ProductType.GEMS && pack.priceMap!.ContainsKey(Price.Coins)
           select ((int)pack.quantity, Cost(pack, Price.Coins), Order(pack, Price.Coins)),
    ];

    /// <summary>What is bought once, that which costs least for each song or ball first. A song may need a slot besides.</summary>
    IEnumerable<Deal> Wishes()
    {
        var library = player.Get<MusicLibraryResponse>(new MusicLibraryRequest());
        int slot = NeedsSlot() ? Cost(Slot, Price.Gems) : 0;
        var fromStore =
            from product in Products()
            where product.productType is ProductType.SONG or ProductType.FEATURED or ProductType.CHEST or ProductType.BALL
                && product.priceMap!.ContainsKey(Price.Gems)
            let takesSlot = product.productType == ProductType.SONG
            let pieces = product.combos?.Count(part => part.productType == ProductType.SONG) ?? 1
            select new Deal(
                product.title!, Cost(product, Price.Gems) + (takesSlot ? slot : 0), pieces, takesSlot, Order(product));
        var chests = library.chestDetails!.Select(
            chest => new Deal($"{chest.title} chest", chest.price, 1, TakesSlot: false, Order(chest)));
        return fromStore.Concat(chests).OrderBy(deal => (double)deal.Price / deal.Pieces);
    }

    ProductInfo Slot => Products().First(product => product.productType == ProductType.SONGSLOT);

    bool NeedsSlot() => player.Profile() is var profile && profile.userVenue >= Economy.Store.SlotsFromLevel
        && profile.userBalance![Goods.Slots] == 0;

    /// <summary>All that both shelves offer. Owned balls stand there too, for their looks.</summary>
    IEnumerable<ProductInfo> Products()
    {
        string[] balls = OwnedBalls();
        return new[] { StoreType.Store, StoreType.SongStore }
            .SelectMany(type => player.Get<StoreResponse>(new StoreRequest((int)type)).products!)
            .DistinctBy(product => product.productId).Where(product => !balls.Contains($"{product.productId}"));
    }

    static int Cost(ProductInfo product, string currency) =>
        product.salePriceMap![currency] is >= 0 and var sale ? sale : product.priceMap![currency];

    static StorePurchaseProductRequest Order(ProductInfo product, string currency = Price.Gems) =>
        Moves.Order(product.productId, currency, product.attributesMap?.GetValueOrDefault("songId"));

    static PurchaseProductRequest Order(ProductDetails product) => new() { productId = product.productId, txnStatus = "SUCCESS" };

    Dictionary<string, UserSongProgressInfo> Known() =>
        player.Get<UserSongsProgressResponse>(new UserSongsProgressRequest()).userSongsDataMap!;

    string[] OwnedBalls() => (player.Profile().userNonAccumulatedProduct?.GetValueOrDefault("BALL") ?? "").Split(',');

    sealed record Deal(string Name, int Price, int Pieces, bool TakesSlot, IBaseRequestDefination Order);
}
