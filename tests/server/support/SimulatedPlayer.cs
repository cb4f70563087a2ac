using Lyr.LiveEvents;

namespace Quillon.Server.Tests;

/// <summary>
/// Plays for some minutes at a time, gets better at each song, takes what is free, and buys what it wishes for most.
/// </summary>
/// <param name="server">Its clock is moved by the caller.</param>
/// <param name="minutes">The length of a session.</param>
/// <param name="first">How much of a song the first run on it gets through.</param>
/// <param name="best">The same after much practice; above 1 it ends well even on a bad day.</param>
internal sealed class SimulatedPlayer(TestServer server, int minutes, double first, double best)
{
    /// <summary>A song with the way there and back.</summary>
    const double MinutesPerRun = 1.8;

    /// <summary>Runs until half of what can be learnt of a song is learnt.</summary>
    const double HalfLearnt = 4;

    const int BronzeBooster = 3105, PinchOfGems = 3001, SongSlot = 3201;

    readonly GameLine player = server.Player();
    readonly Random random = new(1);
    readonly Dictionary<string, int> runs = [];
    List<EventPostProgress> everyTask = [];
    long earned;

    static Economy Economy => TestServer.Economy;

    /// <summary>Songs, the slots that they needed, and balls, in turn.</summary>
    public List<string> Bought { get; } = [];

    /// <summary>Something is left to be bought.</summary>
    public bool HasWish => Wishes().Any();

    public long Gems => player.Balance();

    bool NeedsSlot => player.Profile() is var profile && profile.userVenue >= Economy.Store.SlotsFromLevel
        && profile.userBalance![Goods.Slots] == 0;

    public void Play(bool watchesAll)
    {
        TakeGifts(watchesAll);
        everyTask = EveryTask();
        var owned = OwnedSongs();
        for (double left = minutes; left > 0; left -= MinutesPerRun) Run(owned[random.Next(owned.Count)]);
        TakeRewards();
        Buy();
    }

    /// <summary>One line of a table.</summary>
    public string Report(int day)
    {
        var profile = player.Profile();
        var wish = Wishes().FirstOrDefault();
        var (stars, gems) = (profile.userBalance![Goods.Stars], profile.userBalance[Goods.Gems]);
        return $"{day,3} {stars,4} {profile.userVenue,3} {OwnedSongs().Count,4} {OwnedBalls().Count,3} {earned,6} {gems,6}"
            + $"  {wish.Name} {wish.Price}";
    }

    void Run(Song song)
    {
        // Every third run needs a second try, and every fifth is to be a record.
        if (random.Next(3) == 0)
        {
            int price = int.Parse(Economy.Globals["FIRST_MISS_DIAMONDS"]);
            player.Ask<EmptyResponse>(new DeductDiamondsRequest(price) { attributes = [new("scene", "GamePlayContinue")] });
        }
        if (random.Next(5) == 0) player.Ask<EmptyResponse>(Moves.Order(BronzeBooster));

        int run = runs[song.Id] = runs.GetValueOrDefault(song.Id) + 1;
        double hard = song.Difficulty switch { "EASY" => 1.1, "NORMAL" => 1, _ => 0.9 };
        double luck = 0.85 + 0.3 * random.NextDouble();
        double reach = Math.Min(1, hard * luck * (best - (best - first) * Math.Pow(0.5, (run - 1) / HalfLearnt)));

        // A star lies at the end of each third of a song.
        var result = Moves.Result(song, (int)(reach * reach * first * song.MaxScore), (int)(3 * reach),
            (int)(Economy.Scoring.Collectables[Price.Gems] * reach));
        result.isSongCompletelyPlayed = reach >= 1;
        result.perfectPlusCount = (int)(reach * first * song.Rows);
        result.completedStages = (int)(3 * reach);
        Gain(result);
        player.Do(new PostProgressRequest { eventPostProgresses = everyTask });
    }

    /// <summary>The server counts no more than a run has achieved, so the game may claim any amount.</summary>
    List<EventPostProgress> EveryTask() =>
    [
        .. from live in player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData
           where live.eventStatus == EventStatus.ACTIVE
           from task in live.taskGroups![0].tasks!
           select new EventPostProgress
           {
               eventID = live.eventId, taskID = task.taskId, progress = new() { [task.element!] = "1000000" },
           },
    ];

    void TakeGifts(bool watchesAll)
    {
        Gain(new CollectLobbyRewardsRequest { attributes = [new("TIMER", null)] });
        Gain(new CollectDailyDiamonds());
        for (int video = 0; video < (watchesAll ? 3 : 1); video++)
        {
            player.Ask<EmptyResponse>(Moves.Ad());
            Gain(new CollectLobbyRewardsRequest { attributes = [new("WATCHAD", null)] });
        }
        for (int video = 0; video < (watchesAll ? int.MaxValue : 1) && MayWatchForGems(); video++)
        {
            player.Do(Moves.Ad(PinchOfGems));
            Gain(Moves.Order(PinchOfGems, Price.Ads));
        }
    }

    bool MayWatchForGems() =>
        player.Get<UserWatchAdResponse>(new UserWatchAdRequest { id = PinchOfGems }).remaingAdCount > 0;

    void TakeRewards()
    {
        var cases = player.Get<CurrentRewardResponse>(new CurrentRewardRequest()).lobbyRewardsConfigs!;
        foreach (var held in cases.Where(held => held.rewardStatus == RewardStatus.CLAIM))
            Gain(new OpenRewardReqest { rewardId = held.rewardId, unlockMode = "TIMER" });

        var levels = player.Get<JourneyResponse>(new JourneyRequest()).journeyList!;
        foreach (var box in levels.SelectMany(level => level.rewardBoxesList!))
            if (box is { reached: true, collected: false }) Gain(new JourneyRewardCollectRequest { journeyId = box.journeyId });

        var live = player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData ?? [];
        var rewards = player.Get<UserEventRewardsResponse>(new UserEventRewardsRequest([.. live.Select(each => each.eventId!)]));
        var ready = rewards.userEventRewardsMap!.Values.SelectMany(map => map.Values).SelectMany(list => list)
            .Where(reward => reward.rewardStatus == EventRewardStatus.RECEIVED).Select(reward => reward.eventRewardId).ToList();
        if (ready.Count > 0) Gain(new ClaimPendingRewardsRequest(ready));
        foreach (var ended in live.Where(each => each.eventStatus != EventStatus.ACTIVE))
        {
            Gain(new CollectEventLeaderBoardReward { EventId = ended.eventId });
            Gain(new UserEventsInfoRequest { eventId = ended.eventId, eventEndScreenSeen = true });
        }
    }

    void Buy()
    {
        while (Wishes().FirstOrDefault() is { Name: not null } wish && player.Balance() >= wish.Price)
        {
            if (wish.Song is not null && NeedsSlot)
            {
                player.Do(Moves.Order(SongSlot));
                Bought.Add("slot");
            }
            player.Do(Moves.Order(wish.Id, song: wish.Song));
            Bought.Add($"{wish.Name} {wish.Price}");
        }
    }

    /// <summary>Songs first, then balls, the cheapest of each first. A song may need a slot besides.</summary>
    IEnumerable<(string Name, int Id, int Price, string? Song)> Wishes()
    {
        int level = player.Profile().userVenue;
        int slot = NeedsSlot ? Offered(ProductType.SONGSLOT).Single(product => product.Id == SongSlot).Price[Price.Gems] : 0;
        var songs = OwnedSongs();
        var balls = OwnedBalls();
        var wantedSongs =
            from song in Economy.Songs
            where !songs.Contains(song) && Economy.LevelOf(song) <= level
            let price = Economy.Store.SongPrices[song.Difficulty][Price.Gems] + slot
            orderby price
            select (song.Title, song.ProductId, price, (string?)song.Id);
        var wantedBalls =
            from ball in Offered(ProductType.BALL)
            let price = ball.Price.GetValueOrDefault(Price.Gems)
            where price > 0 && !balls.Contains($"{ball.Id}")
            orderby price
            select (ball.Title, ball.Id, price, (string?)null);
        return wantedSongs.Concat(wantedBalls);
    }

    static ProductRule[] Offered(ProductType type) => Economy.Store.Shelves.Single(shelf => shelf.Type == type).Products;

    List<Song> OwnedSongs()
    {
        var known = player.Get<UserSongsProgressResponse>(new UserSongsProgressRequest()).userSongsDataMap!;
        return [.. Economy.Songs.Where(song => known.GetValueOrDefault(song.Id)?.isOwned == true)];
    }

    List<string> OwnedBalls() => [.. (player.Profile().userNonAccumulatedProduct?.GetValueOrDefault("BALL") ?? "").Split(',')];

    void Gain(Lyr.Net.Transactions.IBaseRequestDefination request)
    {
        long before = player.Balance();
        player.Ask<EmptyResponse>(request);
        earned += Math.Max(0, player.Balance() - before);
    }
}
