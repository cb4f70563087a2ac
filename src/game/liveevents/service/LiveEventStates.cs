using System.Runtime.Serialization;
using Lyr.LiveEvents;
using Quillon;

/// <summary>The live events as the server last described them.</summary>
public sealed class LiveEventsState : UserBaseState
{
    public List<LiveEventData>? liveEventsData = [];
    public List<LiveEventDataState>? liveEventsState = [];
    public List<PassData>? passDataList = [];
    public GetAllLiveEventsDataResponse? eventsInfo;

    /// <summary>An event that the server lists twice is taken as it stands first.</summary>
    public void OnUpdateLiveEvents(GetAllLiveEventsDataResponse answer)
    {
        answer.liveEventsData = answer.liveEventsData?.DistinctBy(live => live.eventId).ToList();
        eventsInfo = answer;
        (liveEventsData, liveEventsState, passDataList) = (answer.liveEventsData, answer.liveEventsState, answer.passDataList);
    }

    /// <summary>The stored events in the form of an answer.</summary>
    public GetAllLiveEventsDataResponse GetAllLiveEventsDataResponse() =>
        new() { liveEventsData = liveEventsData, liveEventsState = liveEventsState, passDataList = passDataList };

    /// <summary>The event that has a screen of its own, as the player's achievements.</summary>
    public LiveEventData? FindAchievements() => liveEventsData?.Find(live => live.eventName == LiveEventData.Achievements);

    /// <summary>Keeps the progress in the achievements in the form in which their screen reads it.</summary>
    public void OnUpdateAchievements(EventProgressResponse answer)
    {
        string? id = FindAchievements()?.eventId;
        if (id is null || answer.eventProgressList.Find(each => each.eventId == id) is not { } progress) return;
        liveEventsState = progress.taskGroupsList.ConvertAll(group => new LiveEventDataState
        {
            eventID = id,
            eventRewardedProgress = group.taskList.FirstOrDefault()?.progress ?? 0,
            currentTaskGroupData = new TaskGroupDataState
            {
                tasksData = group.taskList.ConvertAll(
                    task => new TaskDataState { taskID = task.taskId, taskProgress = task.progress }),
            },
        });
    }

    /// <summary>The player has seen how the event ended.</summary>
    public void UpdateEventSeenBasedOnEventId(string? eventId) =>
        liveEventsData?.Find(live => live.eventId == eventId)?.endScreenSeen = true;
}

public sealed class LiveEventsStateHandler : BaseStateHandler<LiveEventsState>;

/// <summary>The player's progress in the live events.</summary>
public sealed class EventProgressState : UserBaseState
{
    public List<EventProgressPojo> eventProgressList = [];
    public EventProgressResponse? eventProgressResponse;

    /// <summary>Lists that the server leaves out count as empty.</summary>
    public void OnUpdateEventProgress(EventProgressResponse answer)
    {
        answer.eventProgressList ??= [];
        foreach (var live in answer.eventProgressList)
            foreach (var group in live.taskGroupsList ??= []) group.taskList ??= [];
        (eventProgressResponse, eventProgressList) = (answer, answer.eventProgressList);
    }
}

public sealed class EventProgressStateHandler : BaseStateHandler<EventProgressState>;

/// <summary>The player's rewards, by event and group.</summary>
public sealed class UserEventRewardsState : UserBaseState
{
    public UserEventRewardsResponse? userEventRewardsResponse;
    public Dictionary<string, Dictionary<string, List<EventRewardsPojo>>>? userEventRewardsMap = [];

    public void OnUpdateUserEventRewards(UserEventRewardsResponse answer) =>
        (userEventRewardsResponse, userEventRewardsMap) = (answer, answer.userEventRewardsMap);

    /// <summary>Both names stand for the same rewards, of which the file holds two copies.</summary>
    [OnDeserialized]
    void Share(StreamingContext context) =>
        userEventRewardsMap = userEventRewardsResponse?.userEventRewardsMap ?? userEventRewardsMap;

    // Only events that the server has listed here have rewards, so the changes below pass over others.

    public void OnUpdateuserEventRewardsByEventId(string eventId, Dictionary<string, List<EventRewardsPojo>> rewards)
    {
        if (userEventRewardsMap?.ContainsKey(eventId) == true) userEventRewardsMap[eventId] = rewards;
    }

    /// <summary>Takes over how far the player is with one reward.</summary>
    public void OnUpdateuserEventRewardsByEventId(string eventId, string rewardGroup, EventRewardsPojo reward) =>
        userEventRewardsMap?.GetValueOrDefault(eventId)?.GetValueOrDefault(rewardGroup)
            ?.Find(each => each.eventRewardId == reward.eventRewardId)?.rewardStatus = reward.rewardStatus;

    public void OnUpdateRewardByEventId(string eventId, string rewardGroup, List<EventRewardsPojo> rewards) =>
        userEventRewardsMap?.GetValueOrDefault(eventId)?[rewardGroup] = rewards;
}

public sealed class UserEventRewardsStateHandler : BaseStateHandler<UserEventRewardsState>;

/// <summary>The rewards that each event offers.</summary>
public sealed class EventRewardsState : UserBaseState
{
    public Dictionary<string, List<EventRewardsPojo>>? userEventRewardsMap = [];

    public void OnUpdateEventRewards(EventRewardsResponse answer) => userEventRewardsMap = answer.userEventRewardsMap;
}

public sealed class EventRewardsStateHandler : BaseStateHandler<EventRewardsState>;
