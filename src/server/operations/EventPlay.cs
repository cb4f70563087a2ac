using Lyr.LiveEvents;

namespace Quillon.Server;

/// <summary>Taking part in events: progress, rewards and boards.</summary>
static class EventPlay
{
    [Answers(Packet.UserEventProgress)]
    public static EventProgressResponse Show(Call call, EventProgressRequest request) => new()
    {
        eventProgressList =
        [
            .. from live in EventListings.Listed(call, request.eventIds)
               let started = live.StateOf(call.Player).Progress.OrderBy(task => task.Key)
                   .Select(task => new TaskProgress { taskId = live.TaskId(task.Key), progress = task.Value }).ToList()
               where started.Count > 0
               select new EventProgressPojo
               {
                   eventId = live.Id, taskGroupsList = [new() { taskGroupId = live.GroupId, taskList = started }],
               },
        ],
    };

    [Applies(Packet.JoinEvent)]
    public static void Join(Call call, JoinEventRequest request)
    {
        LiveEvent.Find(call, request.eventId).Join(call.Player);

        // A good moment to forget the turns that are long over.
        var known = LiveEvent.Known(call).Select(live => live.Id);
        foreach (string id in call.Player.Events.Keys.Except(known).ToList()) call.Player.Events.Remove(id);
    }

    [Applies(Packet.UserNewPill)]
    public static void MarkSeen(Call call, UserNewPillRequest request)
    {
        foreach (var live in LiveEvent.Known(call).Where(live => request.ids?.Contains(live.Id) == true).ToList())
            call.Player.Events.GetOrAdd(live.Id).Seen = true;
    }

    [Applies(Packet.UserEventInfo)]
    public static void MarkEndSeen(Call call, UserEventsInfoRequest request)
    {
        var live = LiveEvent.Find(call, request.eventId);
        if (call.Now < live.End || !request.eventEndScreenSeen) return;

        var state = live.Join(call.Player);
        state.EndSeen = true;
        // Games show the rewards of running events only, so those still waiting here could not be fetched any more.
        foreach (var prize in live.Prizes)
        {
            if (live.StatusOf(prize, call.Player) == EventRewardStatus.RECEIVED && state.Claimed.Add(prize.Id))
                call.Grant(prize.Gives);
        }
    }

    /// <summary>
    /// The game says which tasks its last run counts for. Each counts a run once, and no more than it achieved.
    /// </summary>
    [Applies(Packet.UpdateEventProgress)]
    public static EventProgressResponse Count(Call call, PostProgressRequest request)
    {
        var open = LiveEvent.Known(call).Where(live => call.Player.Run.LastBegan < live.End).ToList();
        foreach (var item in request.eventPostProgresses ?? [])
        {
            if (open.Find(live => live.Id == item?.eventID) is not { } live) continue;

            // A season's items name no task: its tiers are one long task.
            int task = live.Rule.Type == EventKind.SeasonalEvent
                ? 0
                : Enumerable.Range(0, live.Rule.Tasks.Length).FirstOrDefault(index => live.TaskId(index) == item.taskID, -1);
            if (task >= 0 && int.TryParse(item.progress?.GetValueOrDefault($"{live.Rule.Tasks[task].Counts}"), out int claimed))
                Count(call, live, task, claimed);
        }
        return Show(call, new());
    }

    /// <summary>A reward that was claimed before is passed over, so that a repeat succeeds and pays nothing.</summary>
    [Applies(Packet.ClaimEventRewards)]
    public static ClaimPendingRewardsResponse Claim(Call call, ClaimPendingRewardsRequest request)
    {
        var player = call.Player;
        var prizes = LiveEvent.Known(call).SelectMany(live => live.Prizes, (live, prize) => (live, prize))
            .ToDictionary(each => each.prize.Id);
        foreach (int id in request.eventRewardIds ?? [])
        {
            bool known = prizes.TryGetValue(id, out var found);
            Refusal.Unless(known && found.live.StatusOf(found.prize, player) != EventRewardStatus.INPROGRESS,
                "This reward has not been earned.");
            if (found.live.Join(player).Claimed.Add(id)) call.Grant(found.prize.Gives);
        }
        return new() { updatedEconomy = call.Economy.BalanceKeys.ToDictionary(key => key, key => player.Balance(key).Capped()) };
    }

    [Answers(Packet.EventLeaderboard)]
    public static EventLeaderboardResponse Board(Call call, EventLeaderboardRequest request)
    {
        var live = LiveEvent.Find(call, request.eventId);
        int places = call.Economy.Players.BoardPlaces;
        return new()
        {
            eventId = live.Id,
            users = Leaderboards.Rows(call, call.Database.EventBoard(live.Id).Top(places, call.Card)),
            songAccumulatedValues = new() { [$"{live.Rule.Tasks[0].Counts}"] = live.StateOf(call.Player).SongTotals },
            attributes = [new("EventLeaderBoardLimit", $"{places}")],
        };
    }

    [Applies(Packet.CollectEventLeaderBoardReward)]
    public static void CollectPrize(Call call, CollectEventLeaderBoardReward request)
    {
        var live = LiveEvent.Find(call, request.EventId);
        int rank = call.Database.EventBoard(live.Id).PlaceOf(call.Card).Rank;
        var band = live.Rule.Places?.FirstOrDefault(each => rank >= each.From && (rank <= each.To || each.To < 0));
        Refusal.Unless(call.Now >= live.End && band != null, "There is no prize to collect.");

        var state = live.Join(call.Player);
        if (!state.PrizeTaken) call.Grant(band.Gives);
        state.PrizeTaken = true;
    }

    /// <summary>The songs on which a task counts; none means any.</summary>
    public static List<Song> SongsOf(LiveEvent live, int task) =>
        live.Rule.Type == EventKind.DailyEvent ? [live.Songs[task % live.Songs.Count]] : live.Songs;

    static void Count(Call call, LiveEvent live, int task, int claimed)
    {
        var (run, rule) = (call.Player.Run, live.Rule.Tasks[task]);
        int amount = Math.Min(claimed, run.LastStatistics.GetValueOrDefault(rule.Counts));
        if (amount <= 0 || live.StateOf(call.Player).CountedRun.GetValueOrDefault(task) == run.Finished) return;
        if (SongsOf(live, task) is { Count: > 0 } songs && songs.All(song => song.Id != run.LastSong)) return;

        var state = live.Join(call.Player);
        state.CountedRun[task] = run.Finished;
        if (live.Rule.Places != null)
        {
            state.SongTotals[run.LastSong] = Combine(state.SongTotals.GetValueOrDefault(run.LastSong), amount);
            call.Database.EventBoard(live.Id).Set(call.Player.Id, state.SongTotals.Values.Sum());
        }

        // Games move on only when progress equals the target, so it never goes above. A season's rest flows into the next tier.
        int last = live.Rule.Type == EventKind.SeasonalEvent ? live.Rule.Tasks.Length - 1 : task;
        for (; task <= last && amount > 0; task++)
        {
            int before = state.Progress.GetValueOrDefault(task);
            state.Progress[task] = Math.Min(Combine(before, amount).Capped(), live.Rule.Tasks[task].Target);
            amount -= state.Progress[task] - before;
        }

        long Combine(long before, int more) => rule.Counts == Statistic.MAX_SCORE ? Math.Max(before, more) : before + more;
    }
}
