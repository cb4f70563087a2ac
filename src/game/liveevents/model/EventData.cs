using Quillon;

namespace Lyr.LiveEvents;

/// <summary>An event as the game plays it: what the server described, checked and put in order.</summary>
public sealed class EventData
{
    public string eventID = "";

    /// <summary>The name of its kind, such as "WeeklyEvent".</summary>
    public string eventType = "";

    public string? eventTitle;
    public string? eventTitleKey;
    public string? eventBanner;
    public string? rewardsBanner;

    /// <summary>Where the countdown sits on the event's card, as "x,y" in fractions.</summary>
    public string? timerPosition;

    /// <summary>How it is played: a picture's address and a sentence, or the sentence's id in the text table.</summary>
    public Dictionary<string, string>? eventPlayInfo, eventPlayInfoKey;

    public bool isEnabled;

    /// <summary>The player has met its intro dialog.</summary>
    public bool isSeen;

    public bool endScreenSeen;
    public bool isRepeatable;
    public long repeatCount;
    public long eventLength;

    /// <summary>When it ends, in UTC.</summary>
    public DateTime eventDownTime;

    public FilterRequirements[] filterRequirements = [];
    public List<TaskGroupData> taskGroups = [];

    // Its looks, in the tables of EventDialogsData
    public string? eventIntroDialogID;
    public string? eventProgressDialogID;
    public string? eventEndDialogID;
    public string? eventWidgetID;

    public List<LeaderBoardReward>? leaderBoardRewards;
    public bool isIntroDialogRequired;
    public bool hasLeaderBoard;
    public EventStatus eventStatus;
    public bool isEndDialogRequired;

    /// <summary>Its dialogs open without a connection too.</summary>
    public bool isOfflineAvailable;

    /// <summary>The server has it run, if it is the time for it.</summary>
    public bool IsOn => isEnabled && eventStatus == EventStatus.ACTIVE;

    /// <summary>What its kind is like.</summary>
    public EventTraits Traits => Named.Find<EventKind>(eventType).GetValueOrDefault().Traits();

    /// <summary>The value of a date requirement, in Unix milliseconds; -1 without one.</summary>
    public long MomentOf<T>() where T : IRequirement =>
        Array.Find(filterRequirements, each => each.requirement == typeof(T).Name) is { } found
        && long.TryParse(found.value, out long moment) ? moment : -1;
}

/// <summary>Tasks that are played together, and what finishing them gives.</summary>
public sealed class TaskGroupData
{
    public string taskGroupID = "";
    public TaskType taskExecutionType;
    public List<EventTaskData> tasks = [];
    public List<RewardData> taskGroupRewards = [];
}

/// <summary>Whether a group's tasks count all at once or one after the other.</summary>
public enum TaskType
{
    PARALLEL,
    SERIES,
}

/// <summary>A task: a statistic of play and the count that it must reach.</summary>
public sealed class EventTaskData
{
    public string taskId = "";

    /// <summary>The name of its class.</summary>
    public string task = "";

    /// <summary>The name of one of the <see cref="Accumulators"/>.</summary>
    public string element = "";

    public string? elementKey;
    public string? taskTitle;
    public int taskTarget;

    /// <summary>The songs on which it counts, with commas between their ids. Empty: any song.</summary>
    public string optionalIDs = "";

    public string freeSongIds = "";
    public bool rewardTask;
    public List<ProgressRewardsData> rewards = [];
}

/// <summary>A reward by the name of its class.</summary>
public sealed record RewardData(string RewardID, string RewardAmount);

/// <summary>What a task gives when it has come so far.</summary>
public sealed record ProgressRewardsData(int ProgressToReward, List<RewardData> rewards);
