/*
 * Checks which task group of a live event is current, how a finished run is counted for the
 * different kinds of event, and that rewards and leaderboard places are read correctly. Most tests
 * describe tasks with Group and hand them to Run, which stores event, progress and reward in the
 * user states and starts a new service on them. Sent then plays a run and returns what would be
 * posted, while Counts and Stored show the progress in the running event and in the saved state.
 * Run must therefore come before these three.
 */
using Lyr.LiveEvents;
using static Lyr.LiveEvents.Accumulators;

namespace Quillon.Tests;

/// <summary>Which group of tasks the player is in, and what a run counts there.</summary>
public sealed class LiveEventTests
{
    const string Perfect = nameof(PERFECT_TILES);

    /// <summary>
    /// Looked up at each use, because Run binds a new service and a kept reference would point to
    /// the old one.
    /// </summary>
    static LiveEventService Service => ServiceRegistry.Get<LiveEventService>()!;

    /// <summary>
    /// Single makes a test fail unless exactly one event is running.
    /// </summary>
    static BaseEvent Event => Service.activeLiveEventsRunning.Values.Single();

    [Fact]
    public void An_event_resumes_at_the_first_group_that_is_not_done_or_not_collected() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Progress in three groups of one task each with the target 3; then what became of the first group's reward.
        (TaskExecutionType Type, int[] Progress, EventRewardStatus Reward, int Expected)[] cases =
        [
            (TaskExecutionType.PARALLEL, [], EventRewardStatus.INPROGRESS, 0),
            (TaskExecutionType.PARALLEL, [2], EventRewardStatus.INPROGRESS, 0),
            (TaskExecutionType.PARALLEL, [3], EventRewardStatus.RECEIVED, 0),
            (TaskExecutionType.PARALLEL, [3], EventRewardStatus.CLAIMED, 1),
            (TaskExecutionType.PARALLEL, [3, 3, 3], EventRewardStatus.CLAIMED, 2),
            (TaskExecutionType.SERIES, [3], EventRewardStatus.RECEIVED, 1),
            (TaskExecutionType.SERIES, [3, 2], EventRewardStatus.RECEIVED, 1),
            (TaskExecutionType.SERIES, [2, 3], EventRewardStatus.RECEIVED, 0),
        ];
        // A parallel group is left only when it is full and its reward is CLAIMED; RECEIVED is not
        // enough. A series moves on as soon as the group is full, whatever the reward, and [2, 3]
        // stays at 0 because the first gap counts. With all three full the index rests on the last
        // group, 2, and does not run past the end.
        foreach (var (type, progress, reward, expected) in cases)
        {
            var groups = Enumerable.Range(0, 3).Select(_ => Group(type, (Perfect, 3, ""))).ToArray();
            Run(nameof(LiveEvent), reward, progress, groups);
            Assert.True(expected == Event.currentTaskGroupIndex, $"{type}, {string.Join(',', progress)}, {reward}");
        }
    }, new UserStateController()));

    [Theory]
    [InlineData(1, 1, 900)]
    [InlineData(2, 5, 300)]
    [InlineData(6, 20, null)]
    public void A_band_of_places_shows_the_last_who_is_in_it(int first, int last, int? score)
    {
        var board = new EventLeaderBoardServerData(new())
        {
            allUsers =
            [
                new() { rank = 1, score = 900 }, new() { rank = 2, score = 500 }, new() { rank = 3, score = 300 },
                new() { rank = 3, score = 300 }, new() { rank = 21, score = 100 }, new() { rank = 0 },
            ],
        };
        // Places 2 to 5 hold the scores 500, 300 and 300, so the band shows 300. Nobody is in 6 to
        // 20, as 21 lies outside, and the missing entry becomes a null score.
        Assert.Equal(score, (int?)board.GetEventLeaderboardDataOfRank(first, last)?.score);
    }

    [Fact]
    public void Each_kind_counts_a_run_in_its_own_way() => Isolated.Run(() => BareGame.Play(() =>
    {
        Dictionary<Accumulators, int> run = new() { [STARS] = 0, [SCORE] = 700, [PERFECT_TILES] = 5 };

        // Two tasks for one statistic get the whole count each, and one that is full gets none.
        Run(nameof(LiveEvent), default, [0, 0, 9],
            Group(TaskExecutionType.PARALLEL, (Perfect, 9, ""), (Perfect, 4, ""), ("SCORE", 9, "")));
        // The third task already has 9 of 9 and is left out. The second is sent the whole 5
        // although its target is 4; the cut to 4 shows only in the counts below.
        Assert.Equal(["task0 5", "task1 5"], Sent(run));
        Assert.Equal([5, 4, 9], Counts());
        // The second task is now full at 4 of 4, so only the first, at 5 of 9, still gets the run.
        Assert.Equal(["task0 5"], Sent(run));

        // Songs count in a series only, and one after the other.
        Run(nameof(DailyEvent), default, [], Group(TaskExecutionType.SERIES, (Perfect, 5, "101"), (Perfect, 5, "102")));
        // The run is on song 102, the default of Sent, but the series waits for 101 first.
        Assert.Empty(Sent(run));
        // Progress of 1 out of 5 on song 101 is enough to open the next task.
        Run(nameof(DailyEvent), default, [1], Group(TaskExecutionType.SERIES, (Perfect, 5, "101"), (Perfect, 5, "102")));
        Assert.Equal(["task1 5"], Sent(run));
        // The song matches here, yet a parallel task that names songs gets nothing.
        Run(nameof(LiveEvent), default, [], Group(TaskExecutionType.PARALLEL, (Perfect, 5, "102")));
        Assert.Empty(Sent(run));

        // They need not be full for that, nor has the lobby to be visited in between.
        Run(nameof(DailyEvent), default, [],
            Group(TaskExecutionType.SERIES, (Perfect, 9, "101"), (Perfect, 9, "102"), (Perfect, 9, "103")));
        // The songs must be played in this order, as a run opens the next task by the progress it
        // leaves behind. SelectMany calls Sent for one song after the other while the assertion
        // reads the results.
        Assert.Equal(["task0 5", "task1 5", "task2 5"], ((string[])["101", "102", "103"]).SelectMany(song => Sent(run, song)));
        Assert.Equal([5, 5, 5], Stored());

        // The race has no target, and never ends to count.
        Run(nameof(WeeklyEvent), default, [], Group(TaskExecutionType.SERIES, ("SCORE", 0, "101,102,103")));
        Assert.Equal(["task0 700"], Sent(run));
        Assert.Equal(["task0 700"], Sent(run));

        // The tiers of a season share the count.
        Run(nameof(SeasonalEvent), default, [100],
            Group(TaskExecutionType.PARALLEL, ("SCORE", 300, ""), ("SCORE", 400, ""), ("SCORE", 500, "")));
        // The task ID is empty, because the count belongs to the tiers together and not to one
        // task.
        Assert.Equal([" 700"], Sent(run));
        // The stored 100 and the new 700 make 800, which fills the tiers in order: 300, then 400,
        // and 100 remain for the third.
        Assert.Equal([300, 400, 100], Counts());
        Assert.Equal([300, 400, 100], Stored());
    }, new UserStateController()));

    [Fact]
    public void A_run_counts_although_the_events_have_not_been_loaded_again() => Isolated.Run(() => BareGame.Play(() =>
    {
        Run(nameof(LiveEvent), default, [2], Group(TaskExecutionType.PARALLEL, (Perfect, 9, "")));
        // The new service is bound without the Start call that Run makes, so it has to find event
        // and progress by itself. The stored 2 and the new 5 then give 7.
        ServiceRegistry.Clear();
        ServiceRegistry.Bind(new LiveEventService());
        Assert.Equal(["task0 5"], Sent(new() { [PERFECT_TILES] = 5 }));
        Assert.Equal([7], Stored());
    }, new UserStateController()));

    [Fact]
    public void An_event_that_is_listed_twice_is_one_event() => Isolated.Run(() => BareGame.Play(() =>
    {
        Run(nameof(DailyEvent), default, [], Group(TaskExecutionType.SERIES, (Perfect, 5, "101"), (Perfect, 5, "102")));
        UserStates.Change<LiveEventsState>(state => state.OnUpdateLiveEvents(
            new() { liveEventsData = [.. state.liveEventsData!, .. state.liveEventsData!] }));
        // Neither a second entry nor a doubled list of songs may come out of the repeated event.
        Assert.Equal(["101", "102"], EventSongs.Read().Single().Value);
    }, new UserStateController()));

    [Fact]
    public void What_was_collected_after_a_restart_is_collected_everywhere() => Isolated.Run(() => BareGame.Play(() =>
    {
        Run(nameof(LiveEvent), EventRewardStatus.RECEIVED, [3], Group(TaskExecutionType.PARALLEL, (Perfect, 3, "")));
        // Writing to JSON and reading back yields separate objects, as a restart does. A claim
        // made on this copy must still reach the map from which DueOf reads.
        var state = Json.Read<UserEventRewardsState>(Json.Write(UserStates.Read<UserEventRewardsState>()));
        state.OnUpdateuserEventRewardsByEventId("event", "free", new() { rewardStatus = EventRewardStatus.CLAIMED });
        Assert.Empty(EventRewards.DueOf(state.userEventRewardsResponse!.userEventRewardsMap!["event"]));
    }, new UserStateController()));

    static TaskGroupData_QL Group(TaskExecutionType type, params (string Element, int Target, string Songs)[] tasks) => new()
    {
        taskExecutionType = type,
        tasks =
        [
            .. tasks.Select(task =>
                new TaskData_QL { element = task.Element, taskTarget = task.Target, optionalIds = task.Songs }),
        ],
    };

    /// <summary>Has one event run, with so much progress in its tasks.</summary>
    static void Run(string kind, EventRewardStatus reward, int[] progress, params TaskGroupData_QL[] groups)
    {
        // Counts tasks across the groups, so progress[1] belongs to the second task of the event,
        // whichever group that is in.
        int tasks = 0;
        var stored = new EventProgressPojo { eventId = "event" };
        foreach (var (number, group) in groups.Index())
        {
            group.taskGroupID = $"group{number}";
            var counted = new TaskGroupProgress { taskGroupId = group.taskGroupID };
            foreach (var task in group.tasks!)
            {
                task.taskId = $"task{tasks}";
                // A task beyond the end of the array gets no record at all, which differs from a
                // record of 0. A group without records is not stored either.
                if (tasks < progress.Length) counted.taskList.Add(new() { taskId = task.taskId, progress = progress[tasks] });
                tasks++;
            }
            if (counted.taskList.Count > 0) stored.taskGroupsList.Add(counted);
        }
        long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        var live = new LiveEventData
        {
            eventId = "event",
            eventType = kind,
            isEnabled = true,
            taskGroups = [.. groups],
            eventStartTime = $"{now - 100_000}",
            eventEndTime = $"{now + 100_000}",
            introDialogData = new() { dialogId = "1" },
            endDialogData = new() { dialogId = "1" },
            dialogsProgeressData = new() { dialogId = "1" },
            eventWidgetData = new() { widgetId = "1" },
        };
        // The reward belongs to the first task of the first group; later groups have none.
        EventRewardsPojo first = new() { taskGroupId = "group0", taskId = "task0", rewardStatus = reward };
        UserStates.Change<UserEventRewardsState>(state => state.OnUpdateUserEventRewards(
            new() { userEventRewardsMap = new() { ["event"] = new() { ["free"] = [first] } } }));
        UserStates.Change<LiveEventsState>(state => state.OnUpdateLiveEvents(new() { liveEventsData = [live] }));
        UserStates.Change<EventProgressState>(state => state.OnUpdateEventProgress(new() { eventProgressList = [stored] }));
        // The states are written first, since the new service is started from them. Clearing drops
        // the old service together with the event of an earlier Run in the same test.
        ServiceRegistry.Clear();
        ServiceRegistry.Bind(new LiveEventService());
        EventTaskManager.Instance.UpdateLiveEventResponse(new());
        Service.Start([live], UserStates.Read<EventProgressState>().eventProgressResponse!);
    }

    /// <summary>What the run tells the server: the task and the count.</summary>
    static IEnumerable<string> Sent(Dictionary<Accumulators, int> run, string song = "102")
    {
        // The post is made before the progress is applied, so it reflects the state before this
        // run, and the next call sees the result. Single demands one statistic per task.
        var post = Service.TaskUpdate(run, song);
        Service.UpdateProgressLocally(post);
        return post.eventPostProgresses.Select(item => $"{item.taskID} {item.progress!.Values.Single()}");
    }

    static IEnumerable<int> Counts() => Event.currentTaskGroup!.taskGroupSubTasks.Select(task => task.TaskProgress);

    static IEnumerable<int> Stored() => UserStates.Read<EventProgressState>().eventProgressList.Single().taskGroupsList
        .SelectMany(group => group.taskList).Select(task => task.progress);
}
