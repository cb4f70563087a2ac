namespace Lyr.LiveEvents;

/// <summary>Asks for the player's progress in some events, or in all when the list is null.</summary>
public sealed class EventProgressRequest : BaseRequest<EventProgressRequest>
{
    public List<string>? eventIds;

    public EventProgressRequest() => packetType = (int)GamePacketType.UserEventProgress;
}

/// <summary>Reports what a run counted towards the events.</summary>
public sealed class PostProgressRequest : BaseRequest<PostProgressRequest>
{
    public List<EventPostProgress> eventPostProgresses = [];

    public PostProgressRequest() => packetType = (int)GamePacketType.UpdateEventProgress;
}

/// <summary>What a run counted towards one task.</summary>
public sealed class EventPostProgress
{
    public string? eventID;
    public string? taskGroupID;

    /// <summary>Null in a season, whose tiers fill one after the other.</summary>
    public string? taskID;

    /// <summary>The song that was played.</summary>
    public string? optionalIds;

    /// <summary>The run's own count by the statistic's name; the server adds it up.</summary>
    public Dictionary<string, string>? progress;
}

/// <summary>The answer to <see cref="PostProgressRequest"/>.</summary>
public sealed class EventProgressResponse : BaseResponse<EventProgressResponse>
{
    public List<EventProgressPojo> eventProgressList = [];
}

/// <summary>The player's progress in an event.</summary>
public sealed class EventProgressPojo
{
    public string? eventId;
    public List<TaskGroupProgress> taskGroupsList = [];
}

/// <summary>The player's progress in a group of tasks.</summary>
public sealed class TaskGroupProgress
{
    public string? taskGroupId;
    public List<TaskProgress> taskList = [];
}

/// <summary>The server's count towards a task's target.</summary>
public sealed class TaskProgress
{
    public string? taskId;
    public int progress;
}
