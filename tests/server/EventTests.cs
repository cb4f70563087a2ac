using Lyr.LiveEvents;

namespace Quillon.Server.Tests;

public sealed class EventTests : IDisposable
{
    readonly TestServer server = new();
    readonly GameLine player;

    public EventTests() => player = server.Player();

    public void Dispose() => server.Dispose();

    GetAllLiveEventsDataResponse Info => player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest());

    [Fact]
    public void ATaskCountsEachRunOnceAndNoMoreThanItAchieved()
    {
        var (live, task) = (Event("achievements"), 2);
        player.Do(Post(live, task, 999));
        Assert.Empty(Progress(live));

        var run = Result(Beginners);
        run.perfectPlusCount = 30;
        player.Do(run);
        player.Do(Post(live, task, 999));
        player.Do(Post(live, task, 30));

        Assert.Equal([30], Progress(live));
    }

    [Fact]
    public void ARewardIsClaimedOnceItsTaskIsDoneAndPaysOnce()
    {
        var live = Event("achievements");
        var reward = Rewards(live)["free"][0];
        var claim = new ClaimPendingRewardsRequest([reward.eventRewardId]);
        player.IsRefused(claim);

        for (int run = 0; run < 2; run++)
        {
            var result = Result(Beginners);
            result.isSongCompletelyPlayed = true;
            player.Do(result);
            player.Do(Post(live, 0, 1));
        }

        Assert.Equal([1], Progress(live));
        Assert.Equal(EventRewardStatus.RECEIVED, Rewards(live)["free"][0].rewardStatus);
        player.IsRefused(new ClaimPendingRewardsRequest([reward.eventRewardId, Rewards(live)["free"][1].eventRewardId]));
        player.Earns(reward.rewardAmount, claim);
        player.Earns(0, claim);
        Assert.Equal(EventRewardStatus.CLAIMED, Rewards(live)["free"][0].rewardStatus);
    }

    [Fact]
    public void TheDailySongsStayAllDayAndHaveStarsLeftToWin()
    {
        var live = Event("daily");
        var songs = SongsOf(live);
        player.Play(songs[1], stars: 3);
        player.Do(Post(live, 0, 3));
        Assert.Empty(Progress(live));

        player.Do(Post(live, 1, 3));
        foreach (int task in (int[])[0, 2])
        {
            player.Play(songs[task], stars: 3);
            player.Do(Post(live, task, 3));
        }

        Assert.Equal(songs, SongsOf(Event("daily")));
        Assert.Equal(EventRewardStatus.RECEIVED, Rewards(live)["free"].Single(reward => reward.taskId == null).rewardStatus);
        for (int day = 0; day < 5; day++)
        {
            server.Now += TimeSpan.FromDays(1);
            Assert.Empty(SongsOf(Event("daily")).Intersect(songs));
        }
    }

    [Fact]
    public void ASeasonFillsItsTiersInTurnAndThePassOpensTheSecondTrack()
    {
        var live = Event("season");
        int tier = live.taskGroups![0].tasks![0].taskTarget;
        var post = Post(live, 0, tier + 7);
        post.eventPostProgresses[0].taskID = null;
        player.Play(Beginners, score: tier + 7);
        player.Do(post);
        Assert.Equal([tier, 7], Progress(live));

        var reward = Rewards(live)["VIP"][0];
        var claim = new ClaimPendingRewardsRequest([reward.eventRewardId]);
        player.IsRefused(claim);
        server.Give(player, Goods.Gems, 1000);
        player.Do(Order(Info.passDataList!.Single().productId));

        Assert.True(Info.passDataList!.Single().isPassOwned);
        player.Earns(reward.rewardAmount, claim);
        server.Now = DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(live.eventEndTime!));
        Assert.False(Info.passDataList!.Single(pass => pass.eventId != live.eventId).isPassOwned);
    }

    [Fact]
    public void TheWeeksBoardPaysAfterItsEndAndStaysListedUntilThatWasSeen()
    {
        var live = Event("weekly");
        var (song, rival) = (SongsOf(live)[0], server.Player("Rival"));
        foreach (var (who, score) in new[] { (player, 300), (rival, 500), (player, 100) })
        {
            who.Play(song, score);
            who.Do(Post(live, 0, score));
        }
        var collect = new CollectEventLeaderBoardReward { EventId = live.eventId };
        player.IsRefused(collect);

        server.Now += TimeSpan.FromDays(15);
        var board = player.Get<EventLeaderboardResponse>(new EventLeaderboardRequest { eventId = live.eventId });

        Assert.Equal([("Rival", 1, 500L), ("Tester", 2, 400L)], board.users!.Select(row => (row.userName, row.rank, row.score)));
        Assert.Equal(400, board.songAccumulatedValues!["SCORE"][song.Id]);
        Assert.Equal(EventStatus.INACTIVE, Info.liveEventsData!.Single(each => each.eventId == live.eventId).eventStatus);
        player.Do(new UserEventsInfoRequest { eventId = live.eventId, eventEndScreenSeen = true });
        Assert.DoesNotContain(Info.liveEventsData!, each => each.eventId == live.eventId);
        player.Earns(live.leaderboardRewards![1].rewardCount, collect);
        player.Earns(0, collect);
        server.Player().IsRefused(collect);
    }

    [Fact]
    public void ARunThatBeganInTimeCountsAfterMidnightAndWhatWasNotFetchedIsPaidWithTheFarewell()
    {
        var live = Event("sprint");
        var (target, reward) = (live.taskGroups![0].tasks![0].taskTarget, Rewards(live)["free"][0]);
        player.Do(new JoinEventRequest { eventId = live.eventId });
        for (int landed = Beginners.Rows; landed < target; landed += Beginners.Rows) Run();
        player.Do(new UpdateScoreRequest { songId = Beginners.Id });

        server.Now = DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(live.eventEndTime!)).AddMinutes(1);
        Run();

        Assert.Equal([target], Progress(live));
        var farewell = new UserEventsInfoRequest { eventId = live.eventId, eventEndScreenSeen = true };
        player.Earns(reward.rewardAmount, farewell, reward.rewardType!);
        player.Earns(0, farewell, reward.rewardType!);

        void Run()
        {
            var result = Result(Beginners);
            result.perfectPlusCount = Beginners.Rows;
            player.Do(result);
            player.Do(Post(live, 0, Beginners.Rows));
        }
    }

    [Fact]
    public void ATournamentIsEnteredPlayedAndPaidInStarsTheDayAfter()
    {
        var rule = TestServer.Economy.Tournament;
        Assert.False(Details().HasResponseSucceeded);
        server.Give(player, Goods.Stars, rule.Stars);
        var details = Details();
        int id = details.tournamentId;
        player.IsRefused(new TournamentBeginRequest { tournamentId = id + 1 });
        player.Do(new TournamentBeginRequest { tournamentId = id });
        Play(0, 400);
        Play(0, 100);
        var claim = new ClaimTournamentRewardRequest { tournamentId = id };
        player.IsRefused(claim);
        player.Do(new UpdateScoreRequest { songId = details.songList![1].songId });

        server.Now += TimeSpan.FromDays(1);

        Play(1, 50);
        Play(1, 9999);
        var board = player.Get<TournamentPlayerLeaderboardResponse>(new TournamentPlayerLeaderboardRequest { tournamentId = id });
        Assert.Equal((1, 450), board.leaderboardInfo!.Select(row => (row.leaderboardRank, row.points)).Single());
        Assert.True(Details().isClaimRewardPending);
        player.Earns(rule.Prizes[0], claim, Goods.Stars);
        player.Earns(0, claim, Goods.Stars);
        Assert.True(Details().HasResponseSucceeded);

        TournmentStartResponse Details() => player.Ask<TournmentStartResponse>(new TournamentStartRequest());

        void Play(int song, int score)
        {
            var result = Result(TestServer.Economy.FindSong(details.songList![song].songId)!, score);
            result.tournamentId = id;
            player.Do(result);
        }
    }

    static List<Song> SongsOf(LiveEventData live) =>
        [.. live.taskGroups![0].tasks!.SelectMany(task => task.optionalIds!.Split(','))
            .Select(id => TestServer.Economy.FindSong(id)!)];

    static PostProgressRequest Post(LiveEventData live, int index, int count)
    {
        var task = live.taskGroups![0].tasks![index];
        var item = new EventPostProgress { eventID = live.eventId, taskID = task.taskId };
        item.progress = new() { [task.element!] = $"{count}" };
        return new() { eventPostProgresses = [item] };
    }

    LiveEventData Event(string key) =>
        Info.liveEventsData!.Single(live => live.eventId!.StartsWith(key) && live.eventStatus == EventStatus.ACTIVE);

    IEnumerable<int> Progress(LiveEventData live) => player.Get<EventProgressResponse>(new EventProgressRequest())
        .eventProgressList
        .Where(each => each.eventId == live.eventId).SelectMany(each => each.taskGroupsList[0].taskList)
        .Select(task => task.progress);

    Dictionary<string, List<EventRewardsPojo>> Rewards(LiveEventData live) =>
        player.Get<UserEventRewardsResponse>(new UserEventRewardsRequest([live.eventId!])).userEventRewardsMap![live.eventId!];
}
