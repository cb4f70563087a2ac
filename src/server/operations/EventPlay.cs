/*
 * Records what a player does in events and pays what he earns there. A finished run enters through
 * the public Count, which checks each reported task, and the private Count then writes progress,
 * song totals and the race's board. Claim, TakeLeftovers and CollectPrize pay from that state, and
 * each marks what it has paid in the same state, so that repeats bring nothing. Reading goes
 * through StateOf, writing through Join.
 */
using Lyr.LiveEvents;

namespace Quillon.Server;

/// <summary>Taking part in events: progress, rewards and boards.</summary>
static class EventPlay
{
    /// <summary>Only tasks that have been begun are listed, in their order: games count the entries.</summary>
    [Answers(Packet.UserEventProgress)]
    public static EventProgressResponse Show(Call call, EventProgressRequest request) => new()
    {
        eventProgressList =
        [
            .. from live in EventListings.Listed(call, request.eventIds)
               let groups = ProgressByGroup(live, live.StateOf(call.Player))
               where groups.Count > 0
               select new EventProgressPojo { eventId = live.Id, taskGroupsList = groups },
        ],
    };

    /// <summary>The player has opened the event, or a run has counted for it. To look at the list of events brings no song.</summary>
    [Applies(Packet.JoinEvent)]
    public static void Join(Call call, JoinEventRequest request)
    {
        var live = LiveEvent.Find(call, request.eventId);
        // Opening the event marks it as seen even when it is over or has no song to give.
        live.Join(call.Player).Seen = true;
        // The gift is for events still running, and owning the song stops a second grant when the
        // event is opened again.
        if (call.Now < live.End && live.GiftFor(call) is { } gift && !call.Player.Owns(gift.Id)) call.Grant(Goods.Of(gift.Key));
    }

    [Applies(Packet.UserNewPill)]
    public static void MarkSeen(Call call, UserNewPillRequest request)
    {
        // Ids that belong to no running event are passed over, and a missing list marks nothing.
        foreach (var live in call.Events.Where(live => request.ids?.Contains(live.Id) == true))
            live.Join(call.Player).Seen = true;
    }

    [Applies(Packet.UserEventInfo)]
    public static void MarkEndSeen(Call call, UserEventsInfoRequest request)
    {
        var live = LiveEvent.Find(call, request.eventId);
        // Before the event's end, or without the flag, the request succeeds and changes nothing.
        if (call.Now >= live.End && request.eventEndScreenSeen) live.Join(call.Player).EndSeen = true;
    }

    /// <summary>
    /// The game says which tasks a run counts for. Each counts a run once, and no more than it achieved. What counts is when
    /// the run began, however late it ended or was told.
    /// </summary>
    [Applies(Packet.UpdateEventProgress)]
    public static EventProgressResponse Count(Call call, PostProgressRequest request)
    {
        // Without a finished run there is nothing to count, and the answer just shows the present
        // progress. The empty request means no filter by id.
        if (Runs.Finished(call) is not { } run) return Show(call, new());

        var open = LiveEvent.At(call, run.Began).ToList();
        foreach (var item in request.eventPostProgresses ?? [])
        {
            // Passes over a null item and an event that was not open when the run began, and still
            // counts the others.
            if (open.Find(live => live.Id == item?.eventID) is not { } live) continue;

            // A season's items name no task: its tiers are one long task.
            int task = live.Traits.HasTiers
                ? 0
                : Enumerable.Range(0, live.Tasks.Count).FirstOrDefault(index => live.TaskId(index) == item.taskID, -1);
            // Task 0 is a real task, so -1 stands for an id that was not found. A missing entry or
            // one that is no number is skipped as well.
            if (task >= 0 && int.TryParse(item.progress?.GetValueOrDefault($"{live.Tasks[task].Counts}"), out int claimed))
                Count(call, run, live, task, claimed);
        }
        return Show(call, new());
    }

    /// <summary>A reward that was claimed before is passed over, so that a repeat succeeds and pays nothing.</summary>
    [Applies(Packet.ClaimEventRewards)]
    public static ClaimPendingRewardsResponse Claim(Call call, ClaimPendingRewardsRequest request)
    {
        var player = call.Player;
        // Claims name only the prize, so prizes of all known events share one dictionary; two with
        // the same id would make it throw.
        var prizes = LiveEvent.Known(call).SelectMany(live => live.Prizes, (live, prize) => (live, prize))
            .ToDictionary(each => each.prize.Id);
        List<int> takenBefore = [];
        foreach (int id in request.eventRewardIds ?? [])
        {
            bool known = prizes.TryGetValue(id, out var found);
            // Known has to be tested first, as found holds no event when the lookup fails.
            Refusal.Unless(known && found.live.StatusOf(found.prize, player) != EventRewardStatus.INPROGRESS,
                "This reward has not been earned.");
            // Add returns false for an id that is already there, which also covers an id that
            // stands twice in one request.
            if (found.live.Join(player).Claimed.Add(id)) call.Grant(found.prize.Gives);
            else takenBefore.Add(id);
        }
        return new()
        {
            updatedEconomy = call.Economy.BalanceKeys.ToDictionary(key => key, key => player.Balance(key).Capped()),
            attributes = [new(Attributes.TakenBefore, string.Join(',', takenBefore))],
        };
    }

    /// <summary>
    /// What the player earned in events that are over and never took, together. Games show running events only, so it
    /// counts as taken from now on, for the caller to hand over.
    /// </summary>
    public static Goods TakeLeftovers(Call call)
    {
        Goods left = [];
        // The list is fixed before the loop, which removes states of the player's events as it
        // goes.
        foreach (var live in LiveEvent.Ended(call).ToList())
        {
            foreach (var prize in live.Prizes.Where(prize => live.StatusOf(prize, call.Player) == EventRewardStatus.RECEIVED))
            {
                // Marked before the goods are handed back, so a second call does not find the
                // prize again. Amounts of one key are summed: 50 and 30 give a single entry of 80.
                live.Join(call.Player).Claimed.Add(prize.Id);
                foreach (var (key, amount) in prize.Gives) left[key] = left.GetValueOrDefault(key) + amount;
            }
            // Comes after the prizes, because their status is read from the state that is removed
            // here.
            if (live.IsForgotten(call)) call.Player.Events.Remove(live.Id);
        }
        return left;
    }

    [Answers(Packet.EventLeaderboard)]
    public static EventLeaderboardResponse Board(Call call, EventLeaderboardRequest request)
    {
        var live = FindRace(call, request.eventId);
        return new()
        {
            eventId = live.Id,
            users = Leaderboards.Rows(call, Standings.Of(call, live).Top()),
            songAccumulatedValues = new() { [$"{live.Tasks[0].Counts}"] = live.StateOf(call.Player).SongTotals },
            attributes = [new(Attributes.EventPlaces, $"{call.Economy.Players.BoardPlaces}")],
        };
    }

    [Applies(Packet.CollectEventLeaderBoardReward)]
    public static CollectEventLeaderBoardRewardResponse CollectPrize(Call call, CollectEventLeaderBoardReward request)
    {
        var live = FindRace(call, request.EventId);
        int rank = Standings.Of(call, live).Own().Rank;
        // Rank 5 finds a band from 4 to 10. The band stays null if the rule has no places or none
        // includes the rank, and the refusal below then ends the call.
        var band = live.Rule.Places?.FirstOrDefault(each => rank >= each.From && rank <= each.To);
        Refusal.Unless(call.Now >= live.End && band != null, "There is no prize to collect.");

        var state = live.Join(call.Player);
        // A repeat succeeds without paying and names the event as taken before, as Claim does with
        // its ids.
        if (state.PrizeTaken) return new() { attributes = [new(Attributes.TakenBefore, live.Id)] };
        call.Grant(band.Gives);
        state.PrizeTaken = true;
        return new();
    }

    /// <summary>
    /// The order matters: the run is marked as counted only after the amount and song have passed,
    /// so a claim that is turned away does not use up the run's one count for the task.
    /// </summary>
    static void Count(Call call, PlayedRun run, LiveEvent live, int task, int claimed)
    {
        var tasks = live.Tasks;
        var counts = tasks[task].Counts;
        // The run's own statistics are the limit: a claim of 12 with 9 achieved counts 9, and with
        // no such statistic 0.
        int amount = Math.Min(claimed, run.Statistics.GetValueOrDefault(counts));
        // A task without songs takes any run; one with songs wants the run's song among them.
        if (amount <= 0 || live.SongsOf(task) is { Count: > 0 } songs && songs.All(song => song.Id != run.Song)) return;
        if (!run.CountedFor.Add($"{live.Id}/{task}")) return;

        var state = live.Join(call.Player);
        if (live.HasBoard)
        {
            // Totals are kept per song, old and new combined by the rule of what is counted. The
            // board gets the sum over all songs, set and not added, so it follows from the state.
            state.SongTotals[run.Song] = counts.Join(state.SongTotals.GetValueOrDefault(run.Song), amount);
            call.Database.EventBoard(live.Id).Set(call.Player.Id, state.SongTotals.Values.Sum());
        }

        // With tiers the amount is spread over all tasks, otherwise it goes to the reported one.
        List<int> filled = live.Traits.HasTiers ? [.. Enumerable.Range(0, tasks.Count)] : [task];
        int[] progress = counts.Fill(
            filled.ConvertAll(each => (state.Progress.GetValueOrDefault(each), tasks[each].Target)), amount);
        // Fill's results stand in the order of the tasks given to it, hence the Zip. Zeros are not
        // stored, because an entry means that the task has been begun: ProgressByGroup goes by the
        // key, not the value.
        foreach (var (each, reached) in filled.Zip(progress))
            if (reached > 0) state.Progress[each] = reached;
    }

    /// <summary>
    /// Both requests about a race's board come through here, so neither has to deal with an event
    /// that has none.
    /// </summary>
    static LiveEvent FindRace(Call call, string? id)
    {
        var live = LiveEvent.Find(call, id);
        Refusal.Unless(live.HasBoard, "This event has no leaderboard.");
        return live;
    }

    /// <summary>
    /// Tasks are looked up by their number in the whole event: a group of two whose first is 3
    /// looks for 3 and 4. Groups with none begun are left out.
    /// </summary>
    static List<TaskGroupProgress> ProgressByGroup(LiveEvent live, EventState state) =>
    [
        .. from entry in live.Groups.Index()
           let first = live.FirstTaskOf(entry.Index)
           let begun = Enumerable.Range(first, entry.Item.Tasks.Length).Where(state.Progress.ContainsKey).ToList()
           where begun.Count > 0
           select new TaskGroupProgress
           {
               taskGroupId = live.GroupId(entry.Index),
               taskList = begun.ConvertAll(
                   task => new TaskProgress { taskId = live.TaskId(task), progress = state.Progress[task] }),
           },
    ];
}
