namespace Lyr.LiveEvents;

/// <summary>Where the player stands in an event.</summary>
public sealed class LiveEventDataState
{
    public string? eventID;
    public int currentTaskGroupIndex;
    public TaskGroupDataState? currentTaskGroupData;
    public float eventRewardedProgress;
}

/// <summary>Where the player stands in a group of tasks.</summary>
public sealed class TaskGroupDataState
{
    public List<TaskDataState>? tasksData;
    public bool taskGroupRewarded;
}

/// <summary>Where the player stands in a task, and up to where it has paid.</summary>
public sealed class TaskDataState
{
    public string? taskID;
    public int taskProgress;
    public float rewardedProgress;
}

/// <summary>The server's twin of <see cref="LiveEventDataState"/>.</summary>
public sealed class LiveEventDataState_QL
{
    public string? eventID;
    public int currentTaskGroupIndex;
    public TaskGroupDataState? currentTaskGroupData;
    public float eventRewardedProgress;
}

/// <summary>The server's twin of <see cref="TaskGroupDataState"/>.</summary>
public sealed class TaskGroupDataState_QL
{
    public List<TaskDataState>? tasksData;
    public bool taskGroupRewarded;
}

/// <summary>The server's twin of <see cref="TaskDataState"/>.</summary>
public sealed class TaskDataState_QL
{
    public string? taskID;
    public float taskProgress;
    public float rewardedProgress;
}
