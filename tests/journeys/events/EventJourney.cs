/*
 * Plays songs against the real server and checks that live events count them alike on both sides.
 * Several tests run the game twice over one folder with a later clock, so that the second start
 * has to send what the first could not. Others move a stopped server clock over midnight, or
 * damage the answers through a Relay. The usual path is to reach the events, play, return, wait
 * until stored requests are replayed, and then compare the client's state with the server's. The
 * extension methods of EventPlaying do the walking and are used by the other event journeys too.
 */
using Lyr;
using Lyr.LiveEvents;
using Newtonsoft.Json.Linq;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Events;

/// <summary>The live events over the real server: loaded in the lobby, counted by runs, and the same on both sides.</summary>
public sealed class EventJourney
{
    static LiveEventService Service => ServiceRegistry.Get<LiveEventService>()!;

    static BaseEvent Today => Running<DailyEvent>();

    static BaseEvent Race => Running<WeeklyEvent>();

    static BaseEvent Season => Running<SeasonalEvent>();

    /// <summary>
    /// Throws unless exactly one event of the type is running, so Today, Race and Season also
    /// assert that. Where an event may be missing for a moment, the tests ask with Any instead.
    /// </summary>
    static BaseEvent Running<T>() => Service.activeLiveEventsRunning.Values.Single(live => live is T);

    /// <summary>
    /// Null as long as the client holds no board for the race.
    /// </summary>
    static EventLeaderBoardServerData? Standing() =>
        EventLeaderBoardServerDataManager.Instance.GetEventLeaderBoardServerData(Race.eventData.eventID);

    /// <summary>
    /// Both halves of a test pass the same folder, which carries what was stored from one start to
    /// the next. The server's time stands still at the given moment.
    /// </summary>
    static JourneyOptions At(DateTime now, string folder) =>
        new() { Folder = folder, Server = server => server with { Clock = new StoppedClock { Now = now } } };

    /// <summary>
    /// Asks the server afresh and sets the answer against what the client has stored. It holds only
    /// when nothing waits to be sent, so after an offline run UntilReplayed has to come first.
    /// </summary>
    static void AssertServerAndClientAgree(Journey game) => Assert.Equal(
        Write(game.AskLive<EventProgressResponse>(new EventProgressRequest()).eventProgressList),
        Write(UserStates.Read<EventProgressState>().eventProgressList));

    /// <summary>
    /// Sorted by event, since the two sides may list them differently, and written as text, so that
    /// the contents are compared and not the objects.
    /// </summary>
    static string Write(List<EventProgressPojo> progress) => Json.Write(progress.OrderBy(each => each.eventId));

    [Fact]
    public void A_day_is_played_section_by_section_through_a_cut_line_and_a_restart()
    {
        using var folder = new TempFolder();

        // Without a line only songs can be played that the lobby has fetched, such as the third of this day.
        var day = new DateTime(2026, 12, 27, 12, 0, 0, DateTimeKind.Utc);
        // Two sections are played on line and the third is begun without a line. That section has
        // two songs, so progress of 1 and 0 means that the client has counted the first by itself.
        Isolated.Run(() => Journey.Play(game =>
        {
            foreach (int section in (int[])[0, 1]) game.PlayNextSong(section);
            game.ReachEvents();
            game.GoOffline();
            game.PlayNextSong(section: 2);
            game.ReachEvents();
            Assert.Equal([1, 0], Today.currentTaskGroup!.taskGroupSubTasks.Select(task => task.TaskProgress));
        }, At(day, folder.Path)));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachEvents();
            // The run played without a line reaches the server only now. The events are awaited
            // again afterwards, so that both sides are compared after the replay.
            game.UntilReplayed();
            game.ReachEvents();
            AssertServerAndClientAgree(game);
            Assert.Equal([1, 0], Today.currentTaskGroup!.taskGroupSubTasks.Select(task => task.TaskProgress));
            // The first song of the section is done, so this picks the second and completes the
            // day.
            game.PlayNextSong(section: 2);
            game.ReachEvents();
            Assert.Equal(100, Today.eventProgress);

            // Claimed together, and then each twice more.
            var rewards = UserStates.Read<UserEventRewardsState>().userEventRewardsMap![Today.eventData.eventID]["free"];
            Assert.All(rewards, reward => Assert.Equal(EventRewardStatus.RECEIVED, reward.rewardStatus));
            // Read before the claim, so that the difference at the end covers the claim in the
            // dialog and the repeated ones together.
            int gems = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
            game.Tap($"Event{Today.eventData.eventID}");
            game.Tap("Grand_Price_Banner/Action");
            game.Until(() => game.TextOf("Grand_Price_Banner/Action") == "Claimed");
            // Names each reward twice more, straight to the server and past the client's own
            // state. The balance below may still have grown by one payment for each.
            foreach (var reward in rewards.Concat(rewards))
                game.AskLive<ClaimPendingRewardsResponse>(new ClaimPendingRewardsRequest([reward.eventRewardId]));
            // Rewards of other kinds do not change the gem balance and are left out of the sum.
            int earned = rewards.Where(reward => reward.rewardType == "DIAMONDS").Sum(reward => reward.rewardAmount);
            Assert.Equal(gems + earned, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);
        }, At(day, folder.Path)));
    }

    [Fact]
    public void A_week_and_a_season_that_end_at_once_while_the_player_is_away_count_what_was_played_in_time()
    {
        using var folder = new TempFolder();

        // The first Monday of a new season.
        var end = DateTime.UnixEpoch.AddDays(4 + 28 * 800);
        // Starts two hours before the end. One run is counted by the server at once, the second
        // only by the client, because the line is cut before it.
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachEvents();
            // The task lists its songs in one text, separated by commas. The second of them is
            // played.
            string song = Race.eventData.taskGroups[0].tasks[0].optionalIDs.Split(',')[1];
            game.PlayToMenu(song);
            game.ReachEvents();
            Assert.True(Standing()!.GetPlayerEventLeaderBoardRank() > 0);
            game.GoOffline();
            game.PlayToMenu(song);
            game.ReachEvents();
            Assert.True(Season.currentTaskGroup!.taskGroupSubTasks[0].TaskProgress > 0);
        }, At(end.AddHours(-2), folder.Path)));

        // Starts eleven hours later on the same folder, so the stored run arrives after its week
        // and season are over.
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachEvents();
            game.UntilReplayed();

            // Not by way of the menu's news, which would put away what is awaited below.
            game.Wait(1);
            game.UntilIdle();
            AssertServerAndClientAgree(game);
            // The late run must not slip into the new season, which has to begin with nothing.
            Assert.Equal((0, 0), (Season.currentTaskGroup!.taskGroupSubTasks[0].TaskProgress, Season.eventProgress));

            var ended = Service.liveEventDataDictionary.Values.Single(live => live.eventStatus == EventStatus.INACTIVE);
            game.UntilSeen("Event ended!");
            // The end is on the screen, so it must have left the queue of those still to be told.
            Assert.Empty(Service.endScreenQueue);
            var board = EventLeaderBoardServerDataManager.Instance.GetEventLeaderBoardServerData(ended.eventId)!;
            var prize = board.GetRewardForLeaderBoardRank(board.GetPlayerEventLeaderBoardRank())!;
            int gems = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
            game.AskLive<CollectEventLeaderBoardRewardResponse>(new CollectEventLeaderBoardReward { EventId = ended.eventId });
            // The same request again. The balance below has to grow by one prize only.
            game.AskLive<CollectEventLeaderBoardRewardResponse>(new CollectEventLeaderBoardReward { EventId = ended.eventId });
            Assert.Equal(gems + prize.rewardCount, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);

            var player = Tour.OnTheServer();
            Assert.Equal(2, player.Run.Finished);
            // The end lies 4 + 28 * 800 days after the epoch, where season 800 begins, so 799 is
            // the one that has ended. Its points equal the totals of the songs, so it has the run
            // that was sent late as well.
            Assert.Equal(player.Songs.Values.Sum(song => song.Total), player.Events["season-799"].Progress.Values.Sum());
        }, At(end.AddHours(9), folder.Path)));
    }

    [Fact]
    public void A_run_counts_also_when_the_game_is_closed_before_a_slow_server_has_answered()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachEvents();
            var player = game.PlayUntilGems(game.StartSong("101"), 1);
            // The hold is set before the run is quit, so the score goes out but no answer to it
            // comes back before this game closes.
            game.HoldAnswers(request => request.Is(GamePacketType.UpdateScore));
            game.Quit(player);
            game.ReadResults();
        }, new() { Folder = folder.Path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachEvents();
            // The second start finds the unanswered request in the folder and sends it again.
            game.UntilReplayed();
            var player = Tour.OnTheServer();
            // The season has to hold the same points as the song, so a run that was sent twice
            // counts no more for the one than for the other.
            Assert.Equal(player.Songs["101"].Total, player.Events[Season.eventData.eventID].Progress.Values.Sum());
        }, new() { Folder = folder.Path }));
    }

    [Fact]
    public void Damaged_events_harm_no_others_and_ends_are_told_one_after_the_other_before_anything_begins() => Isolated.Run(() =>
        Relay.Play((game, relay) =>
        {
            string[] over = ["first", "second"];
            // Runs for each answer and reads over anew, so emptying that array later takes the
            // ended races out of the next load.
            relay.Edit = (type, answer) =>
            {
                // Events introduce themselves to those who have won a star.
                if (answer["userBalance"] is JObject balance) balance[Constants.starString] = 1;
                if (type == GamePacketType.UserEventProgress)
                    answer["eventProgressList"] = new JArray(new JObject { ["eventId"] = "achievements", ["taskGroupsList"] = null });
                if (type != GamePacketType.EventsInfo || answer["liveEventsData"] is not JArray events) return;
                Damage(events, "challenge")["eventEndTime"] = "soon";
                Damage(events, "season")["eventType"] = "System.IO.File";
                foreach (string ended in over)
                {
                    // A deep copy, so that the real race goes on unchanged. The copies get ids of
                    // their own for event, dialogs and widget, as otherwise the two ends could not
                    // be told apart.
                    var race = Damage(events, "weekly").DeepClone();
                    (race["eventId"], race["eventStatus"]) = (ended, (int)EventStatus.INACTIVE);
                    foreach (string look in (string[])["introDialogData", "endDialogData", "dialogsProgeressData"])
                        race[look]!["dialogId"] = $"{ended}-{look}";
                    race["eventWidgetData"]!["widgetId"] = ended;
                    events.Add(race);
                }
                // Done after the copies are taken, so only the running race asks to be introduced.
                var begins = Damage(events, "weekly");
                (begins["isIntroDialogRequired"], begins["isEventSeen"]) = (true, false);
                // The spoilt entries go in last. Damage reads the eventId of the entries it
                // passes, and would throw on the null if that stood in front already.
                events.Insert(0, JValue.CreateNull());
                events.Insert(0, new JObject { ["eventId"] = "unreadable", ["taskGroups"] = "none" });
            };
            game.AllowErrors("is left out");
            Constants.ToolTipData = "2222222222";
            game.ReachEvents();
            // The season with a foreign type name is not among them, while the day and the race
            // beside it still run.
            Assert.Equal([nameof(LiveEvent), nameof(DailyEvent), nameof(WeeklyEvent)],
                Service.activeLiveEventsRunning.Values.Select(live => live.GetType().Name));
            Assert.Equal(2, game.SeenErrors.Count(error => error.Contains("is left out")));

            var manager = EventUIManager.Instance!;
            foreach (string ended in over)
            {
                // The ends have to come in the order of the list, one dialog at a time. The second
                // can open only when the first has been closed here.
                game.Until(() => manager.ActiveDialogs.Exists(dialog => dialog.IsActive()));
                game.Wait(1);
                var told = Assert.Single(manager.ActiveDialogs, dialog => dialog.IsActive());
                Assert.Equal(ended, told.baseEventData!.eventData.eventID);
                told.OnCloseDialog();
            }

            // That is enough for one visit.
            game.Wait(2);
            // The race still waits to be introduced, but does not follow on the two ends.
            Assert.False(manager.isDialogOpened);
            // Emptied before the reload, which asks the server again. The ended races are then
            // gone, and the introduction has its turn.
            over = [];
            game.Reload();
            // Fetched again, as the one from before the reload may no longer be the current one.
            manager = EventUIManager.Instance!;
            game.Until(() => manager.ActiveDialogs.OfType<EventIntroDialog>().Any(dialog => dialog.IsActive()));
            game.Wait(1);
            game.Picture("event-race-begins");

            // Whoever goes elsewhere meanwhile, as by a link, does not take it along.
            Utils.EventAsync(new Lyr.GameEvents.UIScreenEvent((int)MainMenuScreenType.JourneyScreen));
            // Checked without any wait: the dialog has to be closed by the time the event has been
            // handled.
            Assert.False(manager.isDialogOpened);

            static JToken Damage(JArray events, string key) => events.First(live => ((string)live["eventId"]!).StartsWith(key));
        }));

    [Fact]
    public void At_midnight_the_lobby_turns_to_the_new_day_although_the_server_is_late() => Isolated.Run(() =>
    {
        var midnight = new DateTime(2031, 5, 6, 0, 0, 0, DateTimeKind.Utc);
        var clock = new StoppedClock { Now = midnight.AddSeconds(-20) };
        Journey.Play(game =>
        {
            game.ReachEvents();
            string yesterday = Today.eventData.eventID;
            // The client is now four seconds into the new day while the server still stands 20
            // seconds before it and can only speak of the old one.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > midnight.AddSeconds(4));
            clock.Now = midnight.AddSeconds(1);
            // Asks with Any, because Today would throw while no daily event is running.
            game.Until(() => Service.activeLiveEventsRunning.Values.Any(live => live is DailyEvent));
            Assert.NotEqual(yesterday, Today.eventData.eventID);
        }, new() { Server = server => server with { Clock = clock } });
    });

    [Fact]
    public void Runs_from_results_to_results_count_for_the_events_of_their_day() => Isolated.Run(() =>
    {
        // All events begin anew on this Monday.
        const int Day = 4 + 84 * 267;
        // 84 days are twelve weeks and also three seasons of 28 days, so day, week and season all
        // turn at this midnight.
        var midnight = DateTime.UnixEpoch.AddDays(Day);
        var clock = new StoppedClock { Now = midnight.AddSeconds(-60) };
        Journey.Play(game =>
        {
            game.ReachEvents();
            game.PlayToTheEnd(game.StartSong("101"));
            game.ReadResults();
            // Waits on the results page until the client's day has turned, and then moves the
            // server past midnight too. The retry therefore begins on the new day without a visit
            // to the lobby.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > midnight.AddSeconds(2));
            clock.Now = midnight.AddSeconds(60);
            game.LeaveBy("Retrybutton");
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            game.ReadResults();
            game.PressBack();
            game.ReachEvents();
            AssertServerAndClientAgree(game);

            var player = Tour.OnTheServer();
            // Day is 22432, and divided by 28 that gives 801. The first run belongs to season 800
            // and the second to 801.
            int[] points = [.. ((int[])[Day / 28 - 1, Day / 28]).Select(turn => player.Events[$"season-{turn}"].Progress.Values.Sum())];
            Assert.All(points, count => Assert.True(count > 0));
            // Together the two seasons hold what the song has earned, so no points are lost or
            // counted in both.
            Assert.Equal(player.Songs["101"].Total, points.Sum());
        }, new() { Server = server => server with { Clock = clock } });
    });
}

/// <summary>
/// Steps through the lobby that the event journeys share. ReachEvents is the base of the others: it
/// has to come before anything that reads LiveEventService.
/// </summary>
static class EventPlaying
{
    public static void ReachEvents(this Journey game)
    {
        game.SettleInMenu();
        // The menu can be ready before the events are, so settling there is not enough.
        game.Until(() => ServiceBinder.IsInitialized);
    }

    /// <summary>Has one event introduce itself.</summary>
    public static void MeetEvents(this Journey game, string picture)
    {
        game.ReachEvents();
        // Waits for a dialog that opens by itself, so it suits only a game in which an event still
        // has something to introduce.
        game.Until(() => EventUIManager.Instance!.isDialogOpened);
        game.Wait(1);
        game.Picture(picture);
        game.PressBack();
        game.Wait(0.5);
    }

    /// <summary>Plays the song that today's event wants next, and returns to the lobby.</summary>
    public static void PlayNextSong(this Journey game, int section)
    {
        game.ReachEvents();
        var today = ServiceRegistry.Get<LiveEventService>()!.activeLiveEventsRunning.Values.Single(live => live is DailyEvent);
        // Sections count from zero here. The check stops the test at once if an earlier run was
        // not counted, instead of playing the wrong song.
        Assert.Equal(section, today.currentTaskGroupIndex);
        var next = today.currentTaskGroup!.taskGroupSubTasks.First(task => !task.IsTaskCompleted());
        // A task of the day names a single song, so its text can be used as the song's id without
        // splitting.
        game.PlayToMenu(next.taskData.optionalIDs);
    }

    /// <summary>
    /// Returns as soon as the menu is reached. Whoever reads progress afterwards has to call
    /// ReachEvents first.
    /// </summary>
    public static void PlayToMenu(this Journey game, string song)
    {
        game.PlayToTheEnd(game.StartSong(song));
        game.ReadResults();
        game.PressBack();
        game.ReachMenu();
    }
}
