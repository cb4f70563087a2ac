using Quillon;

namespace Lyr.LiveEvents;

/// <summary>
/// An event that runs, with the group of tasks that the player has reached in it. All of them are made anew whenever the
/// events are loaded, so nobody keeps one for longer than a visit to the lobby.
/// </summary>
public partial class BaseEvent(EventData eventData)
{
    public readonly EventData eventData = eventData;

    /// <summary>Hears of each change of <see cref="eventProgress"/>.</summary>
    public Action<float>? OnEventProgressUpdate;

    /// <summary>In per cent.</summary>
    public float eventProgress;

    /// <summary>Null when the event has no tasks.</summary>
    public EventTaskGroup? currentTaskGroup;

    /// <summary>Where the group stands in the event; -1 before the first one.</summary>
    public int currentTaskGroupIndex = -1;

    /// <summary>Whether a run of the song would count for the task that is open now. Those of a race never close.</summary>
    public bool Wants(string? song) =>
        currentTaskGroup?.taskGroupSubTasks.Find(task => eventData.Traits.IsRace || task.TaskProgress < task.TaskTarget)
            is { taskData.optionalIDs: var songs } && (songs == "" || songs.Split(',').Contains(song));

    /// <summary>Takes up the event where the player left it.</summary>
    public void OnEventResume(LiveEventDataState state)
    {
        currentTaskGroupIndex = state.currentTaskGroupIndex;
        if (eventData.taskGroups.ElementAtOrDefault(currentTaskGroupIndex) is not { } group) return;

        currentTaskGroup = new EventTaskGroup(group, this);
        foreach (var task in currentTaskGroup.taskGroupSubTasks)
        {
            var stored = state.currentTaskGroupData?.tasksData?.Find(each => each.taskID == task.taskData.taskId);
            task.TaskProgress = stored?.taskProgress ?? 0;
        }
        currentTaskGroup.SetSubTasksExecutionMode();
        eventProgress = CalculateCurrentEventProgress();
        Log.Print($"Event: {eventData.eventID} progress is: {eventProgress}", LogFilter.GameEvent);
    }

    /// <summary>Moves on to the next group, if there is one and the event has not ended.</summary>
    public void CreateNextTaskGroup()
    {
        if (currentTaskGroupIndex >= eventData.taskGroups.Count - 1 || CalculateTimeLeftForEvent() < 0) return;
        currentTaskGroup = new EventTaskGroup(eventData.taskGroups[++currentTaskGroupIndex], this);
        currentTaskGroup.SetSubTasksExecutionMode();
    }

    /// <summary>That may have been the last thing for which the next group waited.</summary>
    public void OnRewardsCollected()
    {
        currentTaskGroup?.RewardTaskGroupOnCompletion();
        UpdateEventState();
    }

    /// <summary>In whole seconds; below zero once the event has ended, and when it has no end.</summary>
    public long CalculateTimeLeftForEvent() => eventData.MomentOf<EndDateRequirement>() is >= 0 and long end
        ? (end - NetworkUtils.Getglobaltime.ToTimeStamp()) / 1000
        : -1;

    /// <summary>Works the progress out anew and tells of it.</summary>
    public void OnEventProgress()
    {
        eventProgress = CalculateCurrentEventProgress();
        Log.Print($"Event: {eventData.eventID} progress is {eventProgress}", LogFilter.GameEvent);
        OnEventProgressUpdate?.Invoke(eventProgress);
    }

    /// <summary>The share of the tasks that are done.</summary>
    public float CalculateCurrentEventProgress()
    {
        var (done, total) = CountTasks();
        return total == 0 ? 0 : 100f * done / total;
    }

    /// <summary>The tasks of all groups. Those without a target are never done, and count for nothing.</summary>
    public (int Done, int Total) CountTasks()
    {
        int total = eventData.taskGroups.Sum(group => group.tasks.Count(task => task.taskTarget > 0));
        int done = eventData.taskGroups.Take(currentTaskGroupIndex).Sum(group => group.tasks.Count(task => task.taskTarget > 0))
            + (currentTaskGroup?.taskGroupSubTasks.Count(task => task.TaskTarget > 0 && task.IsTaskCompleted()) ?? 0);
        return (done, total);
    }

    /// <summary>Keeps where the player stands in all running events.</summary>
    public static void UpdateEventState()
    {
        if (ServiceRegistry.Get<LiveEventService>() is not { } service) return;
        if (ServiceRegistry.Get<UserState>() is not { } store) return;
        store.liveEventData = new EventDataState
        {
            liveEventsData = [.. service.activeLiveEventsRunning.Select(running => Describe(running.Key, running.Value))],
        };

        static LiveEventDataState Describe(string id, BaseEvent running) => new()
        {
            eventID = id,
            currentTaskGroupIndex = running.currentTaskGroupIndex,
            currentTaskGroupData = new TaskGroupDataState
            {
                tasksData =
                [
                    .. (running.currentTaskGroup?.taskGroupSubTasks ?? []).Select(task =>
                        new TaskDataState { taskID = task.taskData.taskId, taskProgress = task.TaskProgress }),
                ],
            },
        };
    }
}
