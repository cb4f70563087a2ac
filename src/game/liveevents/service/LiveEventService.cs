using Quillon;

namespace Lyr.LiveEvents;

/// <summary>
/// Knows which events run, and which have ended without the player having seen it. The lobby makes a new one at each load of
/// the events, and a run adds to what it finds here.
/// </summary>
public sealed partial class LiveEventService : BaseService
{
    public readonly OrderedDictionary<string, BaseEvent> activeLiveEventsRunning = [];

    /// <summary>Those that do not run now, perhaps only because their time has not come.</summary>
    public readonly OrderedDictionary<string, EventData> inEligibleEvents = [];

    /// <summary>As the server described them.</summary>
    public readonly OrderedDictionary<string, LiveEventData> liveEventDataDictionary = [];

    /// <summary>Those whose end the player has still to hear of.</summary>
    public readonly Queue<BaseEvent> endScreenQueue = [];

    bool isStarted;

    /// <summary>When the next event begins or ends, in Unix milliseconds.</summary>
    public long NextChange => inEligibleEvents.Values.Select(each => each.MomentOf<StartDateRequirement>())
        .Concat(activeLiveEventsRunning.Values.Select(running => running.eventData.MomentOf<EndDateRequirement>()))
        .Where(moment => moment > NetworkUtils.Getglobaltime.ToTimeStamp()).DefaultIfEmpty(long.MaxValue).Min();

    /// <summary>Makes the events anew and starts those that can run now.</summary>
    public void Start(List<LiveEventData> events, EventProgressResponse progress)
    {
        EventBuilder.Build(events);
        InitializeActiveRunningLiveEvents(progress, events);
        RefreshEvents();
        isStarted = true;
    }

    /// <summary>Takes up every event that can run now where the player left it.</summary>
    void InitializeActiveRunningLiveEvents(EventProgressResponse progress, List<LiveEventData> events)
    {
        foreach (var described in events)
        {
            if (!liveEventDataDictionary.TryAdd(described.eventId ?? "", described)) continue;
            if (LiveEventsData.Data.GetValueOrDefault(described.eventId ?? "") is not { IsOn: true } definition) continue;
            if (!ValidateRequirementsOfAnEvent(definition)) continue;

            var make = LiveEventsData.availableEventsInGame.GetValueOrDefault(definition.eventType);
            var running = make?.Invoke(definition) ?? new BaseEvent(definition);
            var record = progress.eventProgressList.Find(each => each.eventId == described.eventId);
            running.OnEventResume(new LiveEventDataState
            {
                eventID = described.eventId,
                currentTaskGroupIndex = GetCurrentTaskGroupIdx(definition, record),
                currentTaskGroupData = new TaskGroupDataState
                {
                    tasksData =
                    [
                        .. (record?.taskGroupsList ?? []).SelectMany(group => group.taskList)
                            .Select(task => new TaskDataState { taskID = task.taskId, taskProgress = task.progress }),
                    ],
                },
            });
            activeLiveEventsRunning.Add(definition.eventID, running);
        }
    }

    /// <summary>Sorts out what has ended and what has still to begin.</summary>
    void RefreshEvents()
    {
        ScheduleEndEventIfPossible();
        InitializeEligibleEvents();
    }

    void ScheduleEndEventIfPossible()
    {
        foreach (var (id, described) in liveEventDataDictionary)
        {
            if (described is not { eventStatus: EventStatus.INACTIVE, endScreenSeen: false }) continue;
            endScreenQueue.Enqueue(new BaseEvent(new EventData { eventID = id }));
            EventHud.Instance.OrNull()?.RemoveEvent(id);
        }
    }

    void InitializeEligibleEvents()
    {
        inEligibleEvents.Clear();
        foreach (var (id, definition) in LiveEventsData.Data)
        {
            if (activeLiveEventsRunning.TryGetValue(id, out var running)) EventTimeManager.Instance.AddEventTimer(running);
            else inEligibleEvents.Add(id, definition);
        }
    }

    static bool ValidateRequirementsOfAnEvent(EventData definition) => Array.TrueForAll(definition.filterRequirements, each =>
        LiveEventsData.availableReqInGame[each.requirement].ValidateRequirement(each.value));

    /// <summary>
    /// The first group that has something left to do or to collect, else the last. A target counts as reached only when the
    /// server's count equals it.
    /// </summary>
    static int GetCurrentTaskGroupIdx(EventData definition, EventProgressPojo? record)
    {
        int current = definition.taskGroups.FindIndex(group =>
        {
            var counted = record?.taskGroupsList.Find(each => each.taskGroupId == group.taskGroupID)?.taskList;
            return counted is null || HasPendingTaskGroupRewards(group, definition.eventID)
                || group.tasks.Exists(task => counted.Find(each => each.taskId == task.taskId)?.progress != task.taskTarget);
        });
        return current >= 0 ? current : Math.Max(0, definition.taskGroups.Count - 1);
    }

    /// <summary>Whether the group has rewards that were not collected. A series does not wait for them.</summary>
    static bool HasPendingTaskGroupRewards(TaskGroupData group, string eventId) =>
        UserStates.Read<UserEventRewardsState>().userEventRewardsResponse is null
        || group.taskExecutionType != TaskType.SERIES && !EventTaskGroup.IsCollected(eventId, group.taskGroupID);
}
