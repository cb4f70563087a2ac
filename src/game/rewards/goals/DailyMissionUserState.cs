using Quillon;

/// <summary>How far the player is with this week's missions, by their ids.</summary>
public sealed class DailyMissionUserState : UserBaseState
{
    public Dictionary<string, TaskData.Status>? taskStatus = [];
    public Dictionary<string, int>? taskProgress = [];

    /// <summary>The week that both belong to, counted from 1970.</summary>
    public int week;

    /// <summary>Forgets the missions of an earlier week.</summary>
    public void Begin(int newWeek)
    {
        taskStatus ??= [];
        taskProgress ??= [];
        if (week == newWeek) return;
        week = newWeek;
        taskStatus.Clear();
        taskProgress.Clear();
    }
}

[KnownOnlyHere]
public sealed class DailyMissionUserStateHandler : BaseStateHandler<DailyMissionUserState>;
