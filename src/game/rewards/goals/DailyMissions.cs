using Lyr.LiveEvents;

namespace Quillon;

/// <summary>
/// Small goals for each day of the week, which only that day's runs reach. Days and weeks are the server's. They pay nothing, so
/// what is done ticks itself off.
/// </summary>
public static class DailyMissions
{
    /// <summary>From 0 for Monday.</summary>
    public static int Today => DaysSinceMonday(out _);

    public static DateTime NextDay => NetworkUtils.Getglobaltime.ToUniversalTime().Date.AddDays(1);

    /// <summary>How many of this week's are done.</summary>
    public static int Done => Read().Sum(day => day.taskData.Count(task => task.status == TaskData.Status.Collected));

    /// <summary>The days of this week, and how far the player is.</summary>
    public static List<DMReward> Read()
    {
        DaysSinceMonday(out int week);
        var state = UserStates.Read<DailyMissionUserState>();
        state.Begin(week);
        return [.. Missions.Week.Select((tasks, day) => new DMReward
        {
            rewardID = $"D{day + 1}",
            taskData = [.. tasks.Select((task, i) => Describe(state, $"D{day + 1}-T{i + 1}", task.Counts, task.Target))],
        })];
    }

    /// <summary>Adds what a run brought.</summary>
    public static void Count(IReadOnlyDictionary<Accumulators, int> statistics)
    {
        var counted = Read()[Today].taskData.Where(task => statistics.ContainsKey(task.counts)).ToList();
        UserStates.Change<DailyMissionUserState>(state =>
        {
            foreach (var task in counted)
            {
                int progress = task.counts.Join(task.progress, statistics[task.counts], task.maxProgress);
                state.taskProgress![task.taskID] = progress;
                if (progress >= task.maxProgress) state.taskStatus![task.taskID] = TaskData.Status.Collected;
            }
        });
    }

    /// <summary>What was done stays done when another edition of the game asks for more, and is done when that asks for less.</summary>
    static TaskData Describe(DailyMissionUserState state, string id, Accumulators counts, int target)
    {
        int progress = state.taskProgress!.GetValueOrDefault(id);
        bool isDone = progress >= target || state.taskStatus!.GetValueOrDefault(id) == TaskData.Status.Collected;
        return new()
        {
            taskID = id,
            taskDetails = $"ID_TASK_{counts}",
            counts = counts,
            maxProgress = target,
            progress = isDone ? target : progress,
            status = isDone ? TaskData.Status.Collected : TaskData.Status.InProgress,
        };
    }

    static int DaysSinceMonday(out int week)
    {
        int day = (NetworkUtils.Getglobaltime.ToUniversalTime() - DateTime.UnixEpoch).Days - Weeks.FirstMonday;
        week = day / 7;
        return day % 7;
    }
}
