/*
 * Plays live events and tournaments through requests, as a game would, and checks progress,
 * rewards, boards and the calendar. Most tests fetch an event with Event, report a run with an
 * UpdateScoreRequest, send its progress with Post, and read back what was counted through
 * Progress, Rewards or a leaderboard. The run has to be reported before its progress, because
 * progress without a run counts for nothing. Time passes only where a test moves server.Now, and
 * an event already fetched does not change with it, so tests ask again to see a new state.
 */
using Lyr.LiveEvents;
using Newtonsoft.Json.Linq;

namespace Quillon.Server.Tests;

public sealed class EventTests : IDisposable
{
    /// <summary>
    /// The boards of the race and of the tournament are expected to hold other players beside the
    /// one under test, hence the residents.
    /// </summary>
    readonly TestServer server = new(options => options with { HasResidents = true });
    readonly GameLine player;

    public EventTests() => player = server.Player();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Each read sends a new request, so the answer belongs to the current server.Now.
    /// </summary>
    GetAllLiveEventsDataResponse Info => player.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest());

    [Fact]
    public void A_task_counts_each_run_once_and_no_more_than_it_achieved()
    {
        var (live, task) = (Event("achievements"), 2);
        // No run has been reported yet, so even a large number must leave no progress behind.
        player.Do(Post(live, task, 999));
        Assert.Empty(Progress(live));

        var run = Result(Beginners);
        // The run achieved 30. The first post asks for 999 and is cut to 30, and the second, for
        // the same run, adds nothing: the result is 30 and not 60.
        run.perfectPlusCount = 30;
        player.Do(run);
        player.Do(Post(live, task, 999));
        player.Do(Post(live, task, 30));

        Assert.Equal([30], Progress(live));
    }

    [Fact]
    public void Each_of_two_runs_at_the_same_time_counts_whatever_is_told_first()
    {
        var (race, achievements) = (Event("weekly"), Event("achievements"));
        var songs = SongsOf(race);
        // The index is taken within the first group, while Post counts through all groups; the two
        // agree because this group comes first. An element that is not found gives -1, and Post
        // would then throw.
        int gems = achievements.taskGroups![0].tasks!.FindIndex(task => task.element == nameof(Accumulators.DIAMONDS_EARNED));
        // Both songs are announced one minute before the end. After the two minutes added below,
        // the race has been over for one minute when the results arrive.
        server.Now = End(race).AddMinutes(-1);
        Tell(1, new UpdateScoreRequest { songId = songs[0].Id });
        Tell(2, new UpdateScoreRequest { songId = songs[1].Id });
        server.Now += TimeSpan.FromMinutes(2);

        Tell(1, Result(songs[0], score: 300, gems: 1));
        Tell(2, Result(songs[1], score: 50));
        // All progress is told twice, and the repetition must add nothing: the race ends at 300 +
        // 50 = 350.
        foreach (int _ in Enumerable.Range(0, 2))
        {
            Tell(1, Post(race, 0, 300));
            Tell(1, Post(achievements, gems, 3));
            Tell(2, Post(race, 0, 50));
        }

        Assert.Equal(350, player.Get<EventLeaderboardResponse>(new EventLeaderboardRequest { eventId = race.eventId })
            .users!.Single(row => row.userId == player.UserId).score);
        Assert.Equal([3], Progress(achievements));

        void Tell<T>(int run, BaseRequest<T> report)
        {
            // The number in the attribute tells the server which of the two overlapping runs a
            // report belongs to.
            report.attributes = [new(Attributes.Run, $"{run}")];
            player.Do(report);
        }
    }

    [Fact]
    public void A_reward_is_claimed_once_its_task_is_done_and_pays_once()
    {
        var live = Event("achievements");
        var reward = Rewards(live)["free"][0];
        var claim = new ClaimPendingRewardsRequest([reward.eventRewardId]);
        player.IsRefused(claim);

        // Two finished runs each post 1, yet the progress read afterwards stays at 1 and the
        // reward is only claimed once.
        for (int run = 0; run < 2; run++)
        {
            var result = Result(Beginners);
            result.isSongCompletelyPlayed = true;
            player.Do(result);
            player.Do(Post(live, 0, 1));
        }

        Assert.Equal([1], Progress(live));
        Assert.Equal(EventRewardStatus.RECEIVED, Rewards(live)["free"][0].rewardStatus);
        // The second reward has not been reached, so the whole claim is refused. It must not pay
        // the first one on the way, as the next line still expects the full amount.
        player.IsRefused(new ClaimPendingRewardsRequest([reward.eventRewardId, Rewards(live)["free"][1].eventRewardId]));
        player.Earns(reward.rewardAmount, claim);
        player.Earns(0, claim);
        Assert.Equal(EventRewardStatus.CLAIMED, Rewards(live)["free"][0].rewardStatus);
    }

    [Fact]
    public void The_daily_songs_are_the_players_own_stay_all_day_and_open_section_after_section()
    {
        server.Now += TimeSpan.FromDays(3);
        server.Give(player, Goods.Gems, 1000);
        var live = Event("daily");
        // The song is bought after the day's list was fetched. The list must stay as it was, with
        // beginner songs only, and the new song may turn up on a later day.
        player.Do(Order(ForSale.ProductId));

        Assert.Equal(SongsOf(live), SongsOf(Event("daily")));
        Assert.All(SongsOf(live), song => Assert.True(song.Beginner));
        Assert.Distinct(SongsOf(live));
        Assert.Equal(TestServer.Economy.BeginnerSongs.Count(), SongsOf(live).Count);

        // A song for which no task has been reached does not matter to the server: whatever is played of the list counts.
        foreach (int task in Enumerable.Range(0, SongsOf(live).Count).Reverse()) Finish(live, task);
        Assert.All(Rewards(live)["free"], reward => Assert.Equal(EventRewardStatus.RECEIVED, reward.rewardStatus));

        server.Now += TimeSpan.FromDays(1);
        // The query moves the clock on by a day for each list it fetches, so the bought song has
        // up to 20 further days in which to appear.
        Assert.Contains(ForSale, Enumerable.Range(0, 20).SelectMany(_ =>
        {
            server.Now += TimeSpan.FromDays(1);
            return SongsOf(Event("daily"));
        }));
    }

    [Fact]
    public void Each_day_has_other_songs_as_far_as_the_player_has_any_and_begins_with_another()
    {
        int owned = TestServer.Economy.BeginnerSongs.Count();
        var before = SongsOf(Event("daily"));
        foreach (var bought in TestServer.Economy.Songs.Where(song => !song.Beginner))
        {
            int day = Call.DayOf(server.Now);
            // The song is stored as owned since today, and the clock then goes on by a day, so the
            // next list can already draw on it.
            server.Edit(player, state => (state.Song(bought.Id).Owned, state.Song(bought.Id).OwnedDay) = (true, day));
            server.Now += TimeSpan.FromDays(1);
            var songs = SongsOf(Event("daily"));

            // Counts the songs owned that were not in yesterday's list. With 6 owned and 5 listed
            // yesterday, exactly 1 must be new; with 12 owned and 5 listed there are 7 others, and
            // 5 must be new.
            int others = ++owned - before.Count;
            Assert.Equal(Math.Min(5, others), songs.Except(before).Count());
            Assert.NotEqual(before[0], songs[0]);
            before = songs;
        }
    }

    [Fact]
    public void Another_edition_of_the_game_changes_no_event_that_runs()
    {
        using var folder = new TempFolder();
        // The test rewrites rule files, so it works on a copy of the content in a folder of its
        // own.
        string content = OwnContent.CopyTo(folder.File("content"));
        using var own = new TestServer(options => options with { ContentFolder = content });
        var line = own.Player();
        string before = Running();
        Edit("economy/events.jsonc", rules =>
        {
            // A copy of the last occasion is put in front, which moves all the others by one
            // place. A running event that was looked up again by position would now be a different
            // one.
            foreach (var occasions in rules["events"]!.Select(rule => (JArray)rule["occasions"]!))
                occasions.Insert(0, occasions.Last!.DeepClone());
        });
        // Reversing the catalogue does the same to any choice of songs that depends on their
        // order.
        Edit("songs/catalogue.json", catalogue => catalogue["songs"] = new JArray(catalogue["songs"]!.Reverse()));

        own.Restart();

        // The comparison covers the name key and the task groups, songs included, but not the
        // other fields of an event.
        Assert.Equal(before, Running());

        string Running() => Json.Write(line.Get<GetAllLiveEventsDataResponse>(new EventsInfoRequest()).liveEventsData!
            .Select(live => new { live.eventNameKey, live.taskGroups }));

        void Edit(string name, Action<JObject> change)
        {
            string file = Path.Combine(content, name);
            // The parser skips comments, so the rewritten copy no longer has those of the .jsonc
            // file.
            var rules = JObject.Parse(File.ReadAllText(file));
            change(rules);
            File.WriteAllText(file, $"{rules}");
        }
    }

    [Fact]
    public void A_season_fills_its_tiers_in_turn_and_the_pass_opens_the_second_track()
    {
        var live = Event("season");
        int tier = live.taskGroups![0].tasks![0].taskTarget;
        // One post covers two tiers and names no task. With a first tier of 100 it would be 107,
        // of which 100 fill the first tier and 7 go to the second.
        var post = Post(live, 0, tier + 7);
        post.eventPostProgresses[0].taskID = null;
        // The run must score as much as the post claims, since progress is limited to what was
        // achieved.
        player.Play(Beginners, score: tier + 7);
        player.Do(post);
        Assert.Equal([tier, 7], Progress(live));

        var reward = Rewards(live)["VIP"][0];
        var claim = new ClaimPendingRewardsRequest([reward.eventRewardId]);
        // The tier is reached, but the reward lies on the VIP track and is refused until the pass
        // is owned.
        player.IsRefused(claim);
        server.Give(player, Goods.Gems, 1000);
        player.Do(Order(Info.passDataList!.Single().productId));

        Assert.True(Info.passDataList!.Single().isPassOwned);
        player.Earns(reward.rewardAmount, claim);
        // An event no longer runs at the moment of its end, so this is already the next season,
        // whose pass has to be bought anew.
        server.Now = DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(live.eventEndTime!));
        Assert.False(Info.passDataList!.Single(pass => pass.eventId != live.eventId).isPassOwned);
    }

    [Fact]
    public void The_weeks_race_gives_a_song_away_and_pays_by_place_after_its_end()
    {
        var live = Event("weekly");
        var task = live.taskGroups![0].tasks![0];
        var gift = TestServer.Economy.FindSong(task.freeSongIds)!;

        // Nobody gets it unawares, only by opening the event.
        player.Do(new UserNewPillRequest([live.eventId!], ""));
        Assert.False(Owns(gift));
        player.Do(new JoinEventRequest { eventId = live.eventId });
        Assert.True(Owns(gift));
        // The song on offer must stay the same once the player owns it, and not be exchanged for
        // another.
        Assert.Equal(gift.Id, Event("weekly").taskGroups![0].tasks![0].freeSongIds);

        server.Now = End(live).AddHours(-1);
        var rivals = Board();
        Assert.True(rivals.Count > 20);
        // The player has reported no run so far; the board must end with a row of score 0, which
        // has the rank 0 instead of a place.
        Assert.Equal((0, 0L), (rivals[^1].rank, rivals[^1].score));
        for (int run = 0; run < 12; run++)
        {
            var result = Result(gift, gift.MaxScore);
            (result.perfectPlusCount, result.isSongCompletelyPlayed) = (gift.Rows, true);
            player.Do(result);
            player.Do(Post(live, 0, gift.MaxScore));
        }
        var own = Board().Single(row => row.userId == player.UserId);
        var collect = new CollectEventLeaderBoardReward { EventId = live.eventId };
        // The prize depends on the final place, so it cannot be collected while the race still
        // runs.
        player.IsRefused(collect);

        server.Now += TimeSpan.FromDays(40);
        var ended = Info.liveEventsData!.Single(each => each.eventStatus == EventStatus.INACTIVE);
        Assert.Equal((live.eventId, true), (ended.eventId, ended.isEndDialogRequired));
        int rank = Board().Single(row => row.userId == player.UserId).rank;
        // The others may still gain in the last hour. The player can lose up to five places by
        // that, but cannot win any.
        Assert.InRange(rank, own.rank, own.rank + 5);
        // Both ends of a band belong to it: places 4 and 10 would both fall into a band from 4 to
        // 10.
        var prize = ended.leaderboardRewards!.First(band => rank >= band.minPosition && rank <= band.maxPosition);
        player.Earns(prize.rewardCount, collect);
        player.Earns(0, collect);
        // Once the end screen is reported as seen, the ended event must vanish from the list.
        player.Do(new UserEventsInfoRequest { eventId = live.eventId, eventEndScreenSeen = true });
        Assert.DoesNotContain(Info.liveEventsData!, each => each.eventStatus == EventStatus.INACTIVE);
        // A player who took no part in the race has nothing to collect.
        server.Player().IsRefused(collect);

        bool Owns(Song song)
        {
            bool owns = false;
            // Edit serves only to look at the stored player here; the answer leaves the lambda
            // through the captured variable.
            server.Edit(player, stored => owns = stored.Owns(song.Id));
            return owns;
        }

        List<UserLeaderboard> Board() =>
            player.Get<EventLeaderboardResponse>(new EventLeaderboardRequest { eventId = live.eventId }).users!;
    }

    [Fact]
    public void The_others_scores_grow_all_week_long_and_never_shrink()
    {
        var live = Event("weekly");
        Dictionary<string, long> before = [];
        int changes = 0;
        // The board is read every six hours, the end itself excluded. A race of seven days gives
        // 28 readings.
        for (server.Now = DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(live.eventStartTime!)); server.Now < End(live);
            server.Now += TimeSpan.FromHours(6))
        {
            var board = player.Get<EventLeaderboardResponse>(new EventLeaderboardRequest { eventId = live.eventId }).users!;
            var scores = board.ToDictionary(row => row.userId!, row => row.score);
            // Only those present in both readings are compared, so somebody who joins or drops off
            // the board does not disturb the check.
            Assert.All(before.Where(old => scores.ContainsKey(old.Key)), old => Assert.True(scores[old.Key] >= old.Value));
            // Each row is compared with its successor, which proves that the board is sorted from
            // the highest score down; equal scores are allowed.
            Assert.True(board.Zip(board.Skip(1)).All(rows => rows.First.score >= rows.Second.score));
            changes += scores.Sum(row => row.Value) > before.Sum(row => row.Value) ? 1 : 0;
            before = scores;
        }
        // With 28 readings, the total must have grown in more than half of them. The first reading
        // is compared with an empty board and counts as growth if anybody has a score.
        Assert.True(changes > 14);
    }

    [Fact]
    public void What_was_played_in_time_counts_however_late_it_is_told_and_what_was_never_taken_comes_as_a_message()
    {
        var live = Event("challenge");
        var (task, reward) = (live.taskGroups![0].tasks![0], Rewards(live)["free"][0]);
        // The runs carry a time two hours before the end, while the server's clock already stands
        // nine days after it.
        var playedAt = End(live).AddHours(-2);
        server.Now = End(live).AddDays(9);
        for (int run = 0; run < 20; run++)
        {
            Tell(new UpdateScoreRequest { songId = Beginners.Id });
            Tell(Best(Beginners));
            Tell(Post(live, 0, task.taskTarget));
        }

        var message = Message()!;
        Assert.True(message.notificationId > 0);
        // Taking the message pays the reward that was never claimed. Taking it again pays nothing,
        // and neither does claiming the reward directly afterwards, so the two ways cannot add up.
        player.Earns(reward.rewardAmount, Take(message), KeyOf(reward));
        player.Earns(0, Take(message), KeyOf(reward));
        Assert.Null(Message());
        player.Earns(0, new ClaimPendingRewardsRequest([reward.eventRewardId]), KeyOf(reward));

        // What waits in a game's queue keeps the time at which it was done.
        void Tell(IBaseRequestDefination report)
        {
            // The time is set after Address and before the report is turned into JSON, so the
            // server reads playedAt and not its own present time.
            player.Address(report).TimeStamp = playedAt.UtcDateTime;
            Assert.Equal(0, (int)Json.Read<EmptyResponse>(player.Send(Json.Write(report))).status);
        }

        GameNotificationData? Message() => player.Get<GameNotificationResponse>(new GameNotificationRequest())
            .gameNotificationDatas!.Find(each => each.titleKey == "ID_EVENTS_LEFTOVERS");

        static ClaimNotificationRewardRequest Take(GameNotificationData message) =>
            new() { notificationId = message.notificationId, buttonId = 1 };
    }

    [Fact]
    public void A_year_of_events_never_stands_still_repeats_no_id_and_can_all_be_finished()
    {
        var economy = TestServer.Economy;
        Dictionary<string, LiveEvent> byId = [];
        var start = new DateTimeOffset(2031, 1, 1, 0, 0, 0, TimeSpan.Zero);
        // Goes through all 8760 hours of the year without a server, asking the plan directly.
        for (var hour = start; hour < start.AddYears(1); hour = hour.AddHours(1))
        {
            var running = LiveEvent.Planned(economy, hour).ToList();
            // Every panel must have at least one running event in every hour; a gap of a single
            // hour fails here.
            Assert.Equal(Enum.GetValues<EventPanel>(), running.Select(live => live.Traits.Panel).Distinct().Order());
            foreach (var live in running)
            {
                Assert.True(live.Start <= hour && hour < live.End);
                // An id met for the first time is compared with itself and passes. From then on
                // the same id must stand for an equal event in every hour.
                Assert.Equal(live, byId.GetValueOrDefault(live.Id, live));
                byId[live.Id] = live;
            }
        }
        // Prizes are claimed by their id alone, so no two events of the year may share one.
        Assert.Distinct(byId.Values.SelectMany(live => live.Prizes).Select(prize => prize.Id));

        // A good player: eight songs a day, played to the end, with four of five hops right and half of the gems.
        var song = economy.Songs.OrderBy(each => each.MaxScore).ElementAt(economy.Songs.Length / 2);
        const int SongsADay = 8;
        // The multiplication comes before the division, and whole numbers round down: 103 rows
        // would give 82 and 20.
        var run = Result(song, economy.FlawlessScore(song) * 4 / 5);
        (run.perfectPlusCount, run.perfectCount, run.isSongCompletelyPlayed) = (song.Rows * 4 / 5, song.Rows / 5, true);
        var aSong = Statistics.Of(run, newStars: 0, gems: economy.Scoring.Collectables["GEMS"] / 2);
        foreach (var live in byId.Values.Where(live => live.Rule.Days > 0))
        {
            // Sections and tiers are filled one after another, so their efforts add up; other
            // tasks advance side by side, and the longest decides. Targets of 100 and 200 at 50 a
            // song take 6 songs in turn, or 0.75 days, but only 4 side by side, or 0.5 days. A
            // count of zero per song gives infinity and fails the check.
            double days = live.Traits.Panel switch
            {
                EventPanel.Sections => (double)live.Tasks.Sum(task => task.Target) / SongsADay,
                EventPanel.Tiers => live.Tasks.Sum(task => (double)task.Target / aSong[task.Counts]) / SongsADay,
                _ => live.Tasks.Max(task => (double)task.Target / aSong[task.Counts]) / SongsADay,
            };
            Assert.True(days <= live.Days, $"{live.Id} takes {days:0.0} days.");
        }
    }

    [Fact]
    public void A_tournament_is_entered_played_and_pays_its_first_places_the_day_after()
    {
        var rule = TestServer.Economy.Tournament;
        // Without enough stars there is no tournament to be had, which is why the stars are given
        // only after this check.
        Assert.False(Details().HasResponseSucceeded);
        server.Give(player, Goods.Stars, rule.Stars);
        var details = Details();
        int id = details.tournamentId;
        player.IsRefused(new TournamentBeginRequest { tournamentId = id + 1 });
        player.Do(new TournamentBeginRequest { tournamentId = id });
        int most = TestServer.Economy.FindSong(details.songList![0].songId)!.MaxScore;
        Play(0, most);
        // A second, weaker result on the same song neither replaces the first nor adds to it: the
        // points below hold only the better one.
        Play(0, 100);
        var claim = new ClaimTournamentRewardRequest { tournamentId = id };
        player.IsRefused(claim);
        // The second song is announced on the tournament's own day, without a score. Of the two
        // results that follow a day later only the first counts, so the total is the best score
        // plus 50.
        player.Do(new UpdateScoreRequest { songId = details.songList![1].songId });

        server.Now += TimeSpan.FromDays(1);

        Play(1, 50);
        Play(1, 9999);
        var board = player.Get<TournamentPlayerLeaderboardResponse>(new TournamentPlayerLeaderboardRequest { tournamentId = id });
        Assert.True(board.leaderboardInfo!.Count > 5);
        var own = board.leaderboardInfo.Single(row => row.userId == player.UserId);
        // Ranks begin at 1 and the prizes at index 0. The player must end on a place with a prize,
        // or the index would be out of range.
        Assert.Equal((most + 50, rule.Prizes[own.leaderboardRank - 1]), (own.points, own.stars));
        // The first places get the prizes in their order, and the place right after them gets no
        // stars.
        Assert.Equal([.. rule.Prizes, 0], board.leaderboardInfo.Take(rule.Prizes.Length + 1).Select(row => row.stars));
        Assert.True(Details().isClaimRewardPending);
        player.Earns(own.stars, claim, Goods.Stars);
        player.Earns(0, claim, Goods.Stars);
        // Once the prize is claimed, the next tournament can be asked for.
        Assert.True(Details().HasResponseSucceeded);

        TournmentStartResponse Details() => player.Ask<TournmentStartResponse>(new TournamentStartRequest());

        void Play(int song, int score)
        {
            var result = Result(TestServer.Economy.FindSong(details.songList![song].songId)!, score);
            result.tournamentId = id;
            player.Do(result);
        }
    }

    [Fact]
    public void A_tournament_is_won_the_more_often_the_further_one_gets_and_never_for_sure()
    {
        const int Days = 12;
        // Each number is a multiple of the flawless score, from half of it to more than twice as
        // much.
        int[] stars = [.. new[] { 0.5, 1, 1.6, 2.2 }.Select(StarsFor)];
        // Sorting must change nothing: whoever gets further wins at least as many stars.
        Assert.Equal(stars.Order(), stars);
        // The weakest player wins something in 12 days, but at most one star a day on average.
        Assert.InRange(stars[0], 1, Days);
        // The strongest gets at least 24 stars, yet at least one fewer than 12 first prizes would
        // bring, so not every day can be won outright.
        Assert.InRange(stars[^1], 2 * Days, Days * TestServer.Economy.Tournament.Prizes[0] - 1);

        // The same days for everybody.
        int StarsFor(double rounds)
        {
            using var own = new TestServer(options => options with { HasResidents = true });
            int won = 0;
            for (int day = 0; day < Days; day++)
            {
                // A new player enters each day, so nothing is carried over from the day before.
                var player = own.Player();
                own.Give(player, Goods.Stars, TestServer.Economy.Tournament.Stars);
                var details = player.Get<TournmentStartResponse>(new TournamentStartRequest());
                player.Do(new TournamentBeginRequest { tournamentId = details.tournamentId });
                foreach (var song in details.songList!.Select(each => TestServer.Economy.FindSong(each.songId)!))
                {
                    var result = Result(song, (int)(TestServer.Economy.FlawlessScore(song) * rounds));
                    result.tournamentId = details.tournamentId;
                    player.Do(result);
                }
                // The prize can only be claimed when the day of the tournament is over.
                own.Now += TimeSpan.FromDays(1);
                won += player.Get<ClaimTournamentRewardResponse>(
                    new ClaimTournamentRewardRequest { tournamentId = details.tournamentId }).stars;
            }
            return won;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_has_won_nothing_goes_on_to_the_next_tournament(int score)
    {
        server.Give(player, Goods.Stars, TestServer.Economy.Tournament.Stars);
        var details = player.Get<TournmentStartResponse>(new TournamentStartRequest());
        player.Do(new TournamentBeginRequest { tournamentId = details.tournamentId });
        var result = Result(TestServer.Economy.FindSong(details.songList![0].songId)!, score);
        result.tournamentId = details.tournamentId;
        player.Do(result);

        server.Now += TimeSpan.FromDays(1);

        var next = player.Get<TournmentStartResponse>(new TournamentStartRequest());
        // Without a prize there is nothing to claim first, so the next tournament is offered at
        // once, and its id is one higher after one day.
        Assert.Equal((false, details.tournamentId + 1), (next.isClaimRewardPending, next.tournamentId));
    }

    /// <summary>
    /// Lists the songs in the order of groups and tasks. A task may name several songs, separated
    /// by commas.
    /// </summary>
    static List<Song> SongsOf(LiveEventData live) =>
        [.. live.taskGroups!.SelectMany(group => group.tasks!).SelectMany(task => task.optionalIds!.Split(','))
            .Select(id => TestServer.Economy.FindSong(id)!)];

    static DateTimeOffset End(LiveEventData live) => DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(live.eventEndTime!));

    /// <summary>
    /// The product type of the first item serves as the key of the balance that Earns watches.
    /// </summary>
    static string KeyOf(EventRewardsPojo reward) => reward.rewardData![0].rewardProductInfo!.productType!;

    /// <summary>All that a round of the song can bring.</summary>
    static UpdateScoreRequest Best(Song song)
    {
        var run = Result(song, song.MaxScore, gems: TestServer.Economy.Scoring.Collectables["GEMS"]);
        (run.perfectPlusCount, run.isSongCompletelyPlayed) = (song.Rows, true);
        return run;
    }

    /// <summary>
    /// The same index picks the song and the task, which is right only for events where each task
    /// names exactly one song, such as the daily ones.
    /// </summary>
    void Finish(LiveEventData live, int task)
    {
        player.Do(Best(SongsOf(live)[task]));
        player.Do(Post(live, task, 1));
    }

    /// <summary>
    /// The index runs through the tasks of all groups. The count is sent as text under the task's
    /// element name, and it is only a claim: the server compares it with the run reported before.
    /// </summary>
    static PostProgressRequest Post(LiveEventData live, int index, int count)
    {
        var task = live.taskGroups!.SelectMany(group => group.tasks!).ElementAt(index);
        var item = new EventPostProgress { eventID = live.eventId, taskID = task.taskId };
        item.progress = new() { [task.element!] = $"{count}" };
        return new() { eventPostProgresses = [item] };
    }

    /// <summary>
    /// Single makes the test fail unless exactly one active event has an id that begins with the
    /// key.
    /// </summary>
    LiveEventData Event(string key) =>
        Info.liveEventsData!.Single(live => live.eventId!.StartsWith(key) && live.eventStatus == EventStatus.ACTIVE);

    /// <summary>
    /// Reads the first group of each entry. An event without progress gives an empty sequence and
    /// not a row of zeros.
    /// </summary>
    IEnumerable<int> Progress(LiveEventData live) => player.Get<EventProgressResponse>(new EventProgressRequest())
        .eventProgressList
        .Where(each => each.eventId == live.eventId).SelectMany(each => each.taskGroupsList[0].taskList)
        .Select(task => task.progress);

    /// <summary>
    /// The result is keyed by track, "free" or "VIP", and fetched anew on each call, so it shows
    /// the present status of the rewards.
    /// </summary>
    Dictionary<string, List<EventRewardsPojo>> Rewards(LiveEventData live) =>
        player.Get<UserEventRewardsResponse>(new UserEventRewardsRequest([live.eventId!])).userEventRewardsMap![live.eventId!];
}
