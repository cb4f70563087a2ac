using Lyr.LiveEvents;
using Quillon;

/// <summary>The live events as the server last described them.</summary>
public sealed class LiveEventsState : UserBaseState
{
    public List<LiveEventData>? liveEventsData = [];
    public List<LiveEventDataState>? liveEventsState = [];
    public List<PassData>? passDataList = [];
    public GetAllLiveEventsDataResponse? eventsInfo;

    public void OnUpdateLiveEvents(GetAllLiveEventsDataResponse answer)
    {
        eventsInfo = answer;
        (liveEventsData, liveEventsState, passDataList) = (answer.liveEventsData, answer.liveEventsState, answer.passDataList);
    }

    /// <summary>The stored events in the form of an answer.</summary>
    public GetAllLiveEventsDataResponse GetAllLiveEventsDataResponse() =>
        new() { liveEventsData = liveEventsData, liveEventsState = liveEventsState, passDataList = passDataList };
}

public sealed class LiveEventsStateHandler : BaseStateHandler<LiveEventsState>;

/// <summary>The player's progress in the live events.</summary>
public sealed class EventProgressState : UserBaseState
{
    public List<EventProgressPojo> eventProgressList = [];
    public EventProgressResponse? eventProgressResponse;

    public void OnUpdateEventProgress(EventProgressResponse answer) =>
        (eventProgressResponse, eventProgressList) = (answer, answer.eventProgressList);
}

public sealed class EventProgressStateHandler : BaseStateHandler<EventProgressState>;

/// <summary>The player's rewards, by event and group.</summary>
public sealed class UserEventRewardsState : UserBaseState
{
    public UserEventRewardsResponse? userEventRewardsResponse;
    public Dictionary<string, Dictionary<string, List<EventRewardsPojo>>>? userEventRewardsMap = [];

    public void OnUpdateUserEventRewards(UserEventRewardsResponse answer) =>
        (userEventRewardsResponse, userEventRewardsMap) = (answer, answer.userEventRewardsMap);
}

public sealed class UserEventRewardsStateHandler : BaseStateHandler<UserEventRewardsState>;

/// <summary>The rewards that each event offers.</summary>
public sealed class EventRewardsState : UserBaseState
{
    public Dictionary<string, List<EventRewardsPojo>>? userEventRewardsMap = [];

    public void OnUpdateEventRewards(EventRewardsResponse answer) => userEventRewardsMap = answer.userEventRewardsMap;
}

public sealed class EventRewardsStateHandler : BaseStateHandler<EventRewardsState>;
