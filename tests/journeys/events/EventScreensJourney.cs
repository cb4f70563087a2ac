/*
 * Walks through the daily, seasonal, weekly and task events by their own screens, from the first
 * song to the payment, and checks the balances on the server. Open, Back, PlayDaily and
 * FinishRound do the common steps: reach the lobby, tap an event's disc, play, and come back.
 * Lost, late and refused answers are made by OnTheLine, which wraps the sending of a request, and
 * by the Relay, which edits an answer. Since the client shows some things before the server has
 * confirmed them, the tests mostly wait for the screen first and compare balances after.
 */
using Lyr;
using Lyr.LiveEvents;
using Lyr.Net.Transactions;
using Newtonsoft.Json.Linq;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using Quillon.Server;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Events;

/// <summary>A day, a season and a week from the introduction to the prize, over the screens that a player has.</summary>
public sealed class EventScreensJourney
{
    /// <summary>
    /// Has to match what the server takes for the pass, since the balance after the purchase is
    /// checked against it.
    /// </summary>
    const int PassPrice = 150;

    static LiveEventService Service => ServiceRegistry.Get<LiveEventService>()!;

    [Fact]
    public void A_day_is_climbed_song_by_song_and_each_reward_is_paid_once() => Isolated.Run(() => Journey.Play(game =>
    {
        PlayDaily(game, section: 1, song: 1);

        // What the run has won waits at the event's disc.
        game.ReachMenu();
        game.Find(Gift());
        game.Wait(0.5);
        game.Picture("event-won");
        PauseJourney.AssertFitsInEveryLanguage(game, "Events");
        Open<DailyEvent>(game, "event-daily");
        game.Tap("Info");
        game.Wait(0.5);
        game.Picture("event-daily-help");
        game.Tap("EventHelp/Ok");

        // The server pays, and its answer is lost on the way.
        long gems = game.BalanceOnTheServer();
        bool isLost = false;
        // Sends first and throws afterwards, so the server has paid while the game sees a broken
        // connection. Only the first claim is lost; later requests go through.
        game.OnTheLine = async (request, send) =>
        {
            bool isClaim = request.Is(GamePacketType.ClaimEventRewards);
            await send();
            if (isLost || !isClaim) return;
            isLost = true;
            throw new HttpRequestException("The answer is lost.");
        };
        game.Tap("Section1/Collect");
        game.Until(() => isLost);
        game.Until(() => game.Shows("Section1/Collected"));
        // Exactly one payment of 30, although the client could not know that its first claim had
        // arrived.
        Assert.Equal(gems + 30, game.BalanceOnTheServer());
        Back(game);

        PlayDaily(game, section: 2, song: 1);
        // The third section has two songs, which makes four for the whole day.
        for (int song = 1; song <= 2; song++) PlayDaily(game, section: 3, song);
        Open<DailyEvent>(game, "event-daily-done");

        // Whoever has collected one singly goes on so.
        Assert.False(game.Find("Grand_Price_Banner/Action").Get<Button>()!.Interactable);
        game.Tap("Section2/Collect");
        game.Tap("Section3/Collect");
        game.Until(() => game.TextOf("Grand_Price_Banner/Action") == "Claimed");
        game.Wait(2);
        game.Picture("event-daily-taken");
        Assert.Equal(3, game.Find("DailyEvent_Content(Clone)").AllInChildren<DailySection>().Count(
            section => section.Reward!.rewardStatus == EventRewardStatus.CLAIMED));
        // At least and not exactly, because three more rounds have been played since the balance
        // was read. The sections give 30, 35 and 40, together 105.
        Assert.True(game.BalanceOnTheServer() >= gems + 30 + 35 + 40);
        Back(game);
        Assert.False(game.Shows(Gift()));
    }));

    [Fact]
    public void What_was_taken_on_another_machine_is_not_celebrated_here() => Isolated.Run(() => Journey.Play(game =>
    {
        PlayDaily(game, section: 1, song: 1);
        Open<DailyEvent>(game);
        // Rewards that are won but not yet collected, from all tracks of the day.
        var due = UserStates.Read<UserEventRewardsState>().userEventRewardsMap![IdOf<DailyEvent>()].Values
            .SelectMany(track => track).Where(reward => reward.rewardStatus == EventRewardStatus.RECEIVED);
        // Goes to the server past the client's own state, as another machine would. This client
        // still believes that the reward is open and offers the button.
        game.AskLive<ClaimPendingRewardsResponse>(new ClaimPendingRewardsRequest([.. due.Select(reward => reward.eventRewardId)]));
        game.Tap("Section1/Collect");
        game.Until(() => game.Shows("Section1/Collected"));
        game.Wait(2);
        Assert.False(game.Shows("Claim"));
        // Nothing is added a second time, yet the client must end up with the balance that
        // includes the claim from elsewhere.
        Assert.Equal(game.BalanceOnTheServer(), UserStates.Read<UserProfileState>().Diamonds);
    }));

    [Fact]
    public void A_run_from_an_event_tells_how_that_stands_and_leads_back_there() => Isolated.Run(() => Journey.Play(game =>
    {
        Open<DailyEvent>(game);
        string today = IdOf<DailyEvent>();
        // The total is read from the event, so the texts below hold for a day with any number of
        // songs.
        int songs = Service.activeLiveEventsRunning[today].CountTasks().Total;
        game.Tap("Section1/Song1/Play");
        // Left after the first gem and so not finished, which is why the results still count 0
        // songs.
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        game.ReadResults();
        game.Wait(1);
        game.Picture("results-event");
        Assert.Equal(("Finish songs", $"0/{songs}"), (game.TextOf("News/Event/Title"), game.TextOf("News/Event/Detail")));
        PauseJourney.AssertFitsInEveryLanguage(game, "News");

        // Another try is still one for the event.
        game.LeaveBy("Retrybutton");
        FinishRound(game);
        game.Wait(1);
        game.Picture("results-event-counted");
        // One song completes the first section, so the line names both the count and the 30 gems
        // that now wait, and the dot marks them.
        Assert.Equal(("Today’s Songs", $"1/{songs}  <sprite=0> +30", true),
            (game.TextOf("News/Event/Title"), game.TextOf("News/Event/Detail"), game.Shows("News/Event/Dot")));
        PauseJourney.AssertFitsInEveryLanguage(game, "News");

        game.Tap("News/Event");
        // Leaving the results for the dialog passes through the lobby, so this wait gets a limit
        // of its own.
        game.Until(() => game.Shows($"DailyEvent_{today}"), 20);
        game.Wait(1);
        game.Picture("results-event-again");
        Assert.Equal(("Finish songs", "Claim"),
            (game.TextOf("Grand_Price_Banner/Detail"), game.TextOf("Grand_Price_Banner/Action")));
    }));

    [Fact]
    public void What_was_collected_in_the_dialog_is_not_promised_again_in_the_lobby() => Isolated.Run(() => Journey.Play(game =>
    {
        PlayDaily(game, section: 1, song: 1);
        game.ReachMenu();
        game.Find(Gift());
        Open<DailyEvent>(game, "event-daily");

        // The answer comes when the player has gone on to another event.
        var answer = new TaskCompletionSource();
        // Held before it is sent, so the server hears of the claim only when the test lets it go.
        // By then the dialog that asked is closed and another event is open.
        game.OnTheLine = async (request, send) =>
        {
            if (request.Is(GamePacketType.ClaimEventRewards)) await answer.Task;
            await send();
        };
        game.Tap("Section1/Collect");
        Back(game);
        game.Tap($"Event{IdOf<SeasonalEvent>()}");
        game.Wait(1);
        answer.SetResult();
        // The celebration has to come over the other event's dialog. Only then does Back close the
        // season and show the lobby's disc.
        game.Claim();
        Back(game);
        game.Wait(0.5);
        Assert.False(game.Shows(Gift()));
    }));

    [Fact]
    public void The_last_reward_of_a_group_opens_the_next_tasks_at_once() => Isolated.Run(() =>
    {
        // A copy of the content whose rules can be changed. The server is started on it through
        // content.Served, so the file has to be written before the journey begins.
        using var content = new SpoiltContent();
        string file = Path.Combine(content.Folder, "economy/events.jsonc");
        var rules = JObject.Parse(File.ReadAllText(file));
        // Changes the groups of each occasion, so the test does not depend on which one is
        // running. Ten tiles are reached in one run, while a million points keep the second group
        // open.
        foreach (var occasion in rules["events"]!.Single(rule => $"{rule["key"]}" == "challenge")["occasions"]!)
            occasion["groups"] = JArray.Parse("""
                [
                  { "gives": { "DIAMONDS": 3 }, "tasks": [{ "counts": "TILES", "target": 10, "gives": { "COINS": 5 } }] },
                  { "gives": { "DIAMONDS": 4 }, "tasks": [{ "counts": "SCORE", "target": 1000000, "gives": { "COINS": 6 } }] }
                ]
                """);
        File.WriteAllText(file, $"{rules}");

        Journey.Play(game =>
        {
            game.ReachEvents();
            game.PlayToTheEnd(game.StartSong("101"));
            game.ReadResults();
            game.Wait(1);
            game.Picture("results-event-won");
            Assert.True(game.Shows("News/Event/Dot"));
            game.PressBack();
            Open<LiveEvent>(game);
            game.Tap("Task/Collect");
            game.Until(() => !game.Shows("Task/Collect"));

            // What all tasks give together belongs to the group too, also for who comes back later.
            Back(game);
            // The task's own reward is taken and the group's is still due. After the reload it has
            // to be on offer again, or the next group could not be reached.
            game.Reload();
            Open<LiveEvent>(game);
            game.Tap("AllTasks/Reward/Collect");
            // The run that completed the first group adds nothing to the second, which starts from
            // zero.
            game.Until(() => game.TextOf("Task/Progress") == "0/1000000");
            game.Picture("event-next-tasks");
            Assert.Equal("0/ 1", game.TextOf("AllTasks/Progress"));

            // In a wide window the cards reach down to the page's foot, whatever its shape was before.
            foreach (int[] window in (int[][])[[1024, 768], [1920, 1080], new JourneyOptions().Window])
            {
                Headless.Resize(window[0], window[1]);
                game.Wait(0.3);
                // The space between the card's lower edge and that of the page. It has to be
                // positive in each window, and below 200 where the page is wide.
                float free = game.Find("Task").ScreenBox().Bottom - game.Find("LiveEvent_Content(Clone)").ScreenBox().Bottom;
                Assert.True(free > 0 && (free < 200 || !Page.IsWide), $"{free}");
            }

            string live = IdOf<LiveEvent>();
            Back(game);
            game.PlayToMenu("101");
            game.ReachEvents();
            var progress = Tour.OnTheServer().Events[live].Progress;
            // Key 1 is the second group's task. The server has to have moved on to that group as
            // well, or the run would count for nothing here.
            Assert.True(progress[1] > 0);
            Assert.Equal(progress[1], Service.activeLiveEventsRunning[live].currentTaskGroup!.taskGroupSubTasks[0].TaskProgress);
        }, content.Served);
    });

    [Fact]
    public void A_season_brings_one_reward_a_tier_and_two_with_the_pass() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.ReachEvents();
        // Just enough for the pass, so a purchase is possible without playing for gems.
        SongCards.EditOnTheServer(player => player.Balances[Goods.Gems] = PassPrice);
        // The tiers are fetched again in each pass, because returning to the lobby can load the
        // events anew and leave older task objects behind.
        while (Tiers()[0].TaskProgress < Tiers()[0].TaskTarget)
        {
            game.PlayToMenu("101");
            game.ReachEvents();
        }
        // It opens at the tiers that the player has come to.
        foreach (var tier in Tiers()[1..7]) tier.TaskProgress = tier.TaskTarget;
        Open<SeasonalEvent>(game, "event-season-far");
        var view = game.Find("SeasonalEvent_Content(Clone)/List").ScreenBox();
        Assert.True(view.Contains(game.Find("Tier7/Number").ScreenBox().Center));
        Assert.False(view.Contains(game.Find("Tier1/Number").ScreenBox().Center));
        Back(game);
        // Put back before anything is claimed, as the server knows of the first tier only.
        foreach (var tier in Tiers()[1..7]) tier.TaskProgress = 0;
        Open<SeasonalEvent>(game, "event-season");

        // The player hears of a refusal, and can try again.
        long coins = game.BalanceOnTheServer(Goods.Coins), gems = game.BalanceOnTheServer();
        bool isRefused = true;
        // The server has already paid when its answer passes here. The edit turns the answer into
        // a failure and also undoes the payment and the mark of the claim, so both sides agree
        // that nothing was given.
        relay.Edit = (type, answer) =>
        {
            if (!isRefused || type != GamePacketType.ClaimEventRewards) return;
            answer["status"] = (int)ResponseStatus.Failed;
            SongCards.EditOnTheServer(player =>
            {
                player.Balances[Goods.Coins] = coins;
                foreach (var live in player.Events.Values) live.Claimed.Clear();
            });
        };
        game.Tap("Tier1/Free/Collect");
        game.Wait(2);
        game.Picture("event-season-refused");
        Back(game);
        // Opened before the second tap, which now gets the real answer.
        isRefused = false;
        game.Tap("Tier1/Free/Collect");
        game.Until(() => game.Shows("Tier1/Free/Tick"));
        Assert.Equal(coins + 100, game.BalanceOnTheServer(Goods.Coins));

        // The rewards that the pass brings are asked for until they come.
        bool isLate = true;
        // Fails the first answer about rewards and lets the later ones pass, so the pass's rewards
        // come only if the client asks again.
        relay.Edit = (type, answer) =>
        {
            if (!isLate || type != GamePacketType.UserEventRewards) return;
            isLate = false;
            answer["status"] = (int)ResponseStatus.Failed;
        };
        // Lowers the client's balance only. The server could still sell the pass, so the refusal
        // has to come from the client before anything is bought.
        UserStates.Change<UserProfileState>(profile => profile.Diamonds -= PassPrice);
        game.Drag(new Vector2(900, 500), new Vector2(100, 1000));
        game.Wait(1);
        game.Tap("Pass/Action");
        game.Tap("SeasonPass/Buy");
        game.UntilSeen("Not enough gems");
        game.Wait(0.5);
        game.Picture("event-season-short");
        // The offer is hidden while the page for lack of gems is open, and has to come back when
        // that is closed.
        Assert.Equal(0, game.Find("SeasonPass").Get<CanvasGroup>()!.Alpha);
        game.Tap("CloseBtn");
        UserStates.Change<UserProfileState>(profile => profile.Diamonds += PassPrice);
        game.Wait(0.5);
        game.Picture("event-season-pass");
        Assert.Equal(1, game.Find("SeasonPass").Get<CanvasGroup>()!.Alpha);
        game.Tap("SeasonPass/Buy");
        game.Tap("SeasonPass/GoOn");

        // However far the player has scrolled, what the pass has opened comes into view.
        game.Tap("Tier1/Pass/Collect");
        game.Wait(2);
        game.Picture("event-season-owned");
        // The pass costs 150 and its reward for the first tier is 20 gems, so the balance is 130
        // below the earlier reading.
        Assert.Equal(gems - PassPrice + 20, game.BalanceOnTheServer());

        // Searches the running events on each call, so the result belongs to the service's current
        // state.
        static List<BaseTask> Tiers() => Service.activeLiveEventsRunning.Values.Single(live => live is SeasonalEvent)
            .currentTaskGroup!.taskGroupSubTasks;
    }));

    [Fact]
    public void A_week_gives_a_song_counts_what_is_played_and_ends_with_a_prize()
    {
        using var folder = new TempFolder();
        var end = DateTime.UnixEpoch.AddDays(4 + 7 * 3200);
        // Both halves share the folder and let events introduce themselves. The first starts three
        // hours before the week's end and the second five hours after it.
        JourneyOptions At(DateTime now) => new()
        {
            MeetsEvents = true,
            Folder = folder.Path,
            Server = server => server with { Clock = new StoppedClock { Now = now } },
        };

        Isolated.Run(() => Journey.Play(game =>
        {
            game.MeetEvents("event-intro");

            // The race is over in three hours, which is too late to introduce it.
            Assert.DoesNotContain(Service.activeLiveEventsRunning.Values, live => live is WeeklyEvent { IsNews: true });
            Open<WeeklyEvent>(game, "event-weekly-song");
            game.Tap("SongUnlocked/Ok");
            game.Until(() => game.Shows("EventHelp"));
            game.Wait(1);
            game.Picture("event-weekly-help");
            game.Tap("EventHelp/Ok");
            game.Wait(1);
            // Opening the race has given a song. Client and server have to count the same number
            // of owned songs at once, without a reload.
            Assert.Equal(Tour.OnTheServer().Songs.Values.Count(song => song.Owned), SongSelectionUIScreen.GetOwnedSongsOptimized(
                UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse())!.Count);
            game.Tap("WeeklyEvent_Content(Clone)/Action");
            FinishRound(game);
            game.Wait(1);
            game.Picture("results-race");
            Assert.StartsWith("Rank", game.TextOf("News/Event/Detail"));
            game.PressBack();
            // Enough to buy the song that the race has on sale, which the next steps do.
            game.HaveGems(180);
            Open<WeeklyEvent>(game, "event-weekly");

            // The third song is bought, which leads to the lobby.
            game.Tap(OnSale()!.playbutton!.Node);
            game.Wait(1);
            game.Picture("event-weekly-offer");
            game.Tap("SongStorePopup/GEMS");
            game.Tap("Sold/Continue");
            game.Until(() => !game.Shows("EventProgressDialog"));
            Open<WeeklyEvent>(game, "event-weekly-bought");
            Assert.Null(OnSale());
            Assert.Equal(3, game.Find("WeeklyEvent_Content(Clone)").AllInChildren<UniversalSongcard>().Count);
            game.Tap("LeaderBoard");
            game.Wait(1);
            game.Picture("event-weekly-board");
            Back(game);

            // What was heard here does not go on in the lobby.
            var song = game.Find("WeeklyEvent_Content(Clone)").AllInChildren<SongPreview>()[^1];
            song.Play();
            // The preview must really be playing before the dialog is closed, or the check that it
            // stops would prove nothing.
            game.Until(() => song.State == PlayState.playing);
            Back(game);
            game.Until(() => !HUDScreenUI.instance!.ispreviewsong);

            // On a slow line the race can be opened while the events are loaded anew, and the standing comes later.
            var board = new TaskCompletionSource();
            // Holds back the board alone. The events themselves load, so the race can be opened
            // while its standing is still missing.
            game.OnTheLine = async (request, send) =>
            {
                if (request.Is(GamePacketType.EventLeaderboard, end.AddHours(-3))) await board.Task;
                await send();
            };
            // Read before the refresh, since the running events may be gone for a moment while
            // they load.
            string race = IdOf<WeeklyEvent>();
            ServiceBinder.RefreshEventAction!();
            game.Wait(1);
            EventActiveLobbyPanel.OnRefresh!();
            game.Tap($"Event{race}");
            game.Wait(1);
            game.Tap("Info");
            game.Wait(1);
            Assert.True(game.Shows("EventHelp/HowTo"));
            game.Tap("EventHelp/Ok");
            game.Wait(1);
            // No rank may be shown while the board is on its way. It has to appear in the open
            // dialog once the answer is released.
            Assert.False(game.Shows("Standing/Rank"));
            board.SetResult();
            game.Until(() => game.Shows("Standing/Rank"));

            // Null when no card is for sale, which is also how the test tells that the purchase
            // went through.
            UniversalSongcard? OnSale() => game.Find("WeeklyEvent_Content(Clone)").AllInChildren<UniversalSongcard>()
                .Find(card => card.currentcardtype == UniversalSongcard.Cardtype.eventStoreSongCard);
        }, At(end.AddHours(-3))));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachEvents();
            game.Until(() => EventUIManager.Instance!.isDialogOpened);
            game.Wait(1);
            game.Picture("event-end-waiting");
            game.Until(() => game.Shows("EventEndDialog(Clone)/Prize"));
            game.Wait(1);
            game.Picture("event-end");
            var told = EventUIManager.Instance!.ActiveDialogs.OfType<EventEndDialog>().Single().baseLiveEventData!;
            var board = EventLeaderBoardServerDataManager.Instance.GetEventLeaderBoardServerData(told.eventId)!;
            long gems = game.BalanceOnTheServer();
            int prize = board.GetRewardForLeaderBoardRank(board.GetPlayerEventLeaderBoardRank())!.rewardCount;
            // The prize is not collected yet, and the dialog stays in spite of Back: its button is
            // tapped below.
            Back(game);

            // Without a connection nobody is held up, and the prize comes again.
            game.CutConnection();
            // The tap has to wait until the client has noticed the cut, so that it is handled as a
            // tap without a connection.
            game.Until(() => !NetworkUtils.IsConnected);
            game.Tap("EventEndDialog(Clone)/Ok");
            game.Wait(1);
            Back(game);
            game.Until(() => !EventUIManager.Instance!.isDialogOpened);
            game.RestoreConnection();
            game.Until(() => NetworkUtils.IsConnected);
            game.Reload();
            game.Until(() => game.Shows("EventEndDialog(Clone)/Prize"));
            game.Wait(1);

            // Nor does a slow answer hold up anybody.
            var answer = new TaskCompletionSource();
            // Held before sending, so the prize is neither paid nor confirmed while the button
            // already offers to close.
            game.OnTheLine = async (request, send) =>
            {
                if (request.Is(GamePacketType.CollectEventLeaderBoardReward, end.AddHours(5))) await answer.Task;
                await send();
            };
            game.Tap("EventEndDialog(Clone)/Ok");
            game.Until(() => game.TextOf("EventEndDialog(Clone)/Ok") == "Close");
            answer.SetResult();
            game.Until(() => game.Shows("EventEndDialog(Clone)/Tick"));
            game.Wait(1);
            game.Picture("event-end-thanks");
            // One prize in all, although it was asked for once without a connection and once on a
            // slow line.
            Assert.Equal(gems + prize, game.BalanceOnTheServer());

            // That he has seen it, the server hears when the line is back.
            game.CutConnection();
            game.Until(() => !NetworkUtils.IsConnected);
            // Closing reports the end as seen. The line is down at this moment, so the report has
            // to be stored, and it reaches the server by the replay after the connection is back.
            Back(game);
            game.RestoreConnection();
            game.UntilReplayed();
            game.Until(() => EventUIManager.Instance!.ActiveDialogs.OfType<EventIntroDialog>().Any(dialog => dialog.IsActive()));
            Assert.True(Tour.OnTheServer().Events[told.eventId!].EndSeen);

            // What begins leads to the hub, with its own dialog open.
            var intro = EventUIManager.Instance!.ActiveDialogs.OfType<EventIntroDialog>().Single();
            // Kept before the button is pressed, because the introduction gives way to the hub and
            // the event's dialog.
            string begun = intro.baseEventData!.eventData.eventID;
            game.Wait(1);
            game.Picture("event-begins");
            game.Tap("EventIntroDialog(Clone)/Continue");
            game.Until(() => game.Shows("EventProgressDialog"));
            Assert.Equal(begun, game.Find("EventProgressDialog").Get<EventProgressDialog>()!.baseEventData!.eventData.eventID);
            Back(game);
            Assert.NotNull(Scenes.Find<EventHubUIScreen>());
        }, At(end.AddHours(5))));
    }

    [Fact]
    public void Off_line_the_results_make_up_no_standing_in_a_race()
    {
        var monday = DateTime.UnixEpoch.AddDays(4 + 7 * 3200);
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachEvents();
            Open<WeeklyEvent>(game, "event-weekly-start");
            game.Tap("SongUnlocked/Ok");
            game.Tap("EventHelp/Ok");
            game.Tap("WeeklyEvent_Content(Clone)/Action");
            // The run is reached on line and only then is the line cut, so the score cannot get an
            // answer with a rank.
            game.ReachScene(SceneType.Game);
            game.GoOffline();
            FinishRound(game);
            // An empty text is expected: the client may not work out a place from its own score.
            Assert.Equal("", game.TextOf("News/Event/Detail"));
        }, new() { Server = server => server with { Clock = new StoppedClock { Now = monday } } }));
    }

    /// <summary>The mark on today's disc that something waits to be collected.</summary>
    static string Gift() => $"Event{IdOf<DailyEvent>()}/Gift";

    /// <summary>
    /// Takes the last match and not a single one, so it also works for a type of which more than
    /// one event is running.
    /// </summary>
    static string IdOf<T>() => Service.activeLiveEventsRunning.Values.Last(live => live is T).eventData.eventID;

    static void Open<T>(Journey game, string? picture = null)
    {
        game.ReachEvents();
        // An event may have introduced itself over the lobby and would cover the disc that is
        // tapped next.
        if (EventUIManager.Instance!.isDialogOpened) Back(game);
        game.Tap($"Event{IdOf<T>()}");
        game.Wait(2);
        if (picture is not null) game.Picture(picture);
    }

    static void Back(Journey game)
    {
        game.PressBack();
        // Gives the dialog time to close, so that the next tap or check does not meet it on its
        // way out.
        game.Wait(0.5);
    }

    /// <summary>
    /// Sections and songs count from one, as the nodes of the dialog are named, unlike the index
    /// that PlayNextSong takes.
    /// </summary>
    static void PlayDaily(Journey game, int section, int song)
    {
        Open<DailyEvent>(game);
        game.Tap($"Section{section}/Song{song}/Play");
        PlayRound(game);
    }

    /// <summary>Plays what has been started, and returns to the lobby.</summary>
    static void PlayRound(Journey game)
    {
        FinishRound(game);
        game.PressBack();
    }

    /// <summary>Plays to the results. A song that is known goes on until one leaves.</summary>
    static void FinishRound(Journey game)
    {
        var player = game.StartRun();
        // A new song ends as completed. A known one starts a second round instead, so the wait
        // also ends there, and the run is then quit by hand.
        game.PlayUntil(player, () => Playing.Run.gameMode == GameModes.Completed || Playing.Clock.roundNo > 1);
        // The finger is lifted before the run is quit or its results are read, so that no press is
        // carried into the next screen.
        player.Release();
        if (Playing.Run.gameMode != GameModes.Completed) game.Quit(player);
        game.ReadResults();
    }
}
