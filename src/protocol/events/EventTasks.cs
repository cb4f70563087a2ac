namespace Lyr.LiveEvents;

/// <summary>A group of tasks and what finishing it gives.</summary>
public sealed class TaskGroupData_QL
{
    public string? taskGroupID;
    public TaskExecutionType taskExecutionType;
    public List<TaskData_QL>? tasks;
    public Dictionary<string, Reward_QL>? taskGroupRewards;
}

/// <summary>Whether a group's tasks count all at once or one after the other.</summary>
public enum TaskExecutionType
{
    PARALLEL,
    SERIES,
}

/// <summary>A task: a play statistic and the count that it must reach.</summary>
public sealed class TaskData_QL
{
    public string? taskId;
    public string? taskDescription;
    public string? taskIconUrl;
    public int order;
    public string? taskType;

    /// <summary>The name of the statistic.</summary>
    public string? element;

    public string? elementKey;
    public int taskTarget;
    public string? customData;

    /// <summary>Song ids with commas between them.</summary>
    public string? optionalIds;

    public string? freeSongIds;
    public bool rewardTask;
    public QuotedRewards? rewardsMap;
}

/// <summary>A task's rewards on the free track and on that of the season pass.</summary>
public sealed class QuotedRewards
{
    public List<Reward_QL>? free;
    public List<Reward_QL>? VIP;
}

/// <summary>A reward and the progress at which it is due.</summary>
public sealed class Reward_QL
{
    public string? rewardType;
    public int progressToReward;
    public int rewardAmount;
}
