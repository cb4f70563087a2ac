using System.Collections;
using Lyr.GameEvents;
using Lyr.Net;
using Quillon;

namespace Lyr.LiveEvents;

/// <summary>
/// Loads the live events whenever the lobby is ready. What is stored shows first, and the server's word replaces it when that
/// is another. Each load makes the running events anew.
/// </summary>
public sealed class ServiceBinder : Component
{
    /// <summary>Seconds after an event has begun or ended, so that the server has surely noticed it too.</summary>
    const float ChangePause = 1;

    const float ReconnectPause = 3;

    /// <summary>Seconds that the events wait for rewards and boards. They can run without.</summary>
    const double Patience = 5;

    /// <summary>The events are loaded and run.</summary>
    public static bool IsInitialized;

    /// <summary>Loads them anew, from what is stored if there is anything.</summary>
    public static Action? RefreshEventAction;

    /// <summary>Loads them anew once the server has described them.</summary>
    public static Action? ForceRefreshEventAction;

    /// <summary>Shown while events run.</summary>
    Node eventPanel = null!;

    /// <summary>The latest word on the events, and what the running ones are made of.</summary>
    GetAllLiveEventsDataResponse getAllLiveEventsDataResponse = new();

    Routine? loading;

    /// <summary>The load has gone on to rewards and progress.</summary>
    bool isTakenIn;

    /// <summary>When the next event begins or ends, in Unix milliseconds.</summary>
    long nextChange = long.MaxValue;

    /// <summary>Seconds until the server is asked again about an event that should be over.</summary>
    float serverLag = ChangePause;

    internal static void Build()
    {
        var root = new Node("LiveEvents");
        root.Add(new ServiceBinder { eventPanel = root.AddChild("EventPanel").Add<LiveEventManager>().Hidden().Node });
    }

    public void RefreshEvents()
    {
        CancelCalls(ForceRefresh);
        eventPanel.Active = IsInitialized = isTakenIn = false;
        nextChange = long.MaxValue;
        ServiceRegistry.Clear();
        ServiceRegistry.Bind(new UserState());
        ServiceRegistry.Bind(new LiveEventService());
        loading?.Stop();
        loading = Run(Load());
    }

    public void ForceRefresh() => Constants.CallApi<GetAllLiveEventsDataResponse>(new EventsInfoRequest(), answer =>
    {
        if (answer.SucceededOnline) Keep(answer);
        if (Node != null) RefreshEvents();
    });

    /// <summary>
    /// Has a run that begins now count for the events that have taken the place of others since the lobby was left. What began
    /// before counts for those that ran then: whoever reports it keeps hold of their service.
    /// </summary>
    public static void TurnToNewEvents()
    {
        if (!LiveEventsData.HasOutlivedEvent) return;
        Constants.CallApi<GetAllLiveEventsDataResponse>(new EventsInfoRequest(), answer =>
        {
            if (!answer.SucceededOnline) return;
            Keep(answer);
            ServiceRegistry.UnBind<LiveEventService>();
            ServiceRegistry.Bind(new LiveEventService());
        });
    }

    /// <summary>Starts the events that can run now.</summary>
    public void InitializeEvents(GetAllLiveEventsDataResponse events, EventProgressResponse progress)
    {
        if (events.liveEventsData is not { Count: > 0 } || ServiceRegistry.Get<LiveEventService>() is not { } service) return;
        service.Start(events.liveEventsData, progress);
        nextChange = service.NextChange;

        // The server's clock is a little behind, and it has still to notice that an event is over.
        bool isBehind = NetworkUtils.IsConnected && LiveEventsData.HasOutlivedEvent;
        serverLag = isBehind ? 2 * serverLag : ChangePause;
        if (isBehind) After(serverLag, ForceRefresh);
        eventPanel.Active = IsInitialized = true;
        EventActiveLobbyPanel.OnRefresh?.Invoke();
    }

    protected override void OnStart()
    {
        Utils.EM.AddListener<SceneHandlerCompleteEvent>(StartLoadingEventsInfo);
        Utils.EM.AddListener<SyncCompletedEvent>(OnSyncCompleted);
        (RefreshEventAction, ForceRefreshEventAction) = (RefreshEvents, ForceRefresh);
        NetworkUtils.NetworkConnectionStatus += BackToOnline;
    }

    protected override void OnStep()
    {
        if (NetworkUtils.Getglobaltime.ToTimeStamp() < nextChange) return;
        nextChange = long.MaxValue;
        After(ChangePause, ForceRefresh);
    }

    protected override void OnDestroyed()
    {
        Utils.EM.RemoveListener<SceneHandlerCompleteEvent>(StartLoadingEventsInfo);
        Utils.EM.RemoveListener<SyncCompletedEvent>(OnSyncCompleted);
        NetworkUtils.NetworkConnectionStatus -= BackToOnline;
        if (RefreshEventAction == RefreshEvents) RefreshEventAction = ForceRefreshEventAction = null;
    }

    /// <summary>A higher level brings other songs, and with them other events.</summary>
    static bool CheckForLevelUpdate() =>
        UserStates.Read<SongsCollectionState>().CheckForLevelUpgrade(UserStates.Read<UserProfileState>().userVenue);

    IEnumerator Load()
    {
        yield return Wait.EndOfFrame;
        getAllLiveEventsDataResponse = UserStates.Read<LiveEventsState>().GetAllLiveEventsDataResponse();
        bool waits = getAllLiveEventsDataResponse.liveEventsData is not { Count: > 0 } || CheckForLevelUpdate();
        Constants.CallApi<GetAllLiveEventsDataResponse>(new EventsInfoRequest(), answer =>
        {
            waits = false;
            if (answer.SucceededOnline) OnEventReceived(answer);
        });
        yield return Wait.Until(() => !waits);

        // The rewards come before the progress, since they say whether a group of tasks is over.
        isTakenIn = true;
        EventTaskManager.Instance.UpdateLiveEventResponse(getAllLiveEventsDataResponse);
        var boards = EventLeaderBoardServerDataManager.Instance;
        boards.InitializeEventLeaderBoardDataManager();
        bool hasRewards = false;
        var ids = (getAllLiveEventsDataResponse.liveEventsData ?? []).Select(live => live.eventId).OfType<string>();
        LoadEventsRewards(ids, () => hasRewards = true);
        double end = Time.Real + Patience;
        yield return Wait.Until(() => hasRewards && boards.IsAllEventLeaderBoardDataUpdated || Time.Real > end);

        var thisLoad = loading;
        Constants.CallApi<EventProgressResponse>(new EventProgressRequest(), answer =>
        {
            if (loading == thisLoad && Node != null) OnEventProgressReceived(answer);
        });
    }

    internal static void LoadEventsRewards(IEnumerable<string> ids, Action then)
    {
        Constants.CallApi<UserEventRewardsResponse>(new UserEventRewardsRequest([.. ids]), answer =>
        {
            if (answer.SucceededOnline) UserStates.Change<UserEventRewardsState>(state => state.OnUpdateUserEventRewards(answer));
            else Log.Print("Reward fetching failed!", LogFilter.GameEvent);
            then();
        });
    }

    void OnEventProgressReceived(EventProgressResponse? answer)
    {
        if (answer.SucceededOnline)
        {
            UserStates.Change<EventProgressState>(state => state.OnUpdateEventProgress(answer));
            UserStates.Read<LiveEventsState>().OnUpdateAchievements(answer);
        }
        InitializeEvents(getAllLiveEventsDataResponse, UserStates.Read<EventProgressState>().eventProgressResponse ?? new());
    }

    void OnEventReceived(GetAllLiveEventsDataResponse answer)
    {
        bool isNews = isTakenIn && !Signs(answer).SetEquals(Signs(getAllLiveEventsDataResponse));
        Keep(answer);
        getAllLiveEventsDataResponse = answer;
        if (isNews && Node != null) RefreshEvents();

        static HashSet<(string?, EventStatus, bool)> Signs(GetAllLiveEventsDataResponse events) =>
            [.. (events.liveEventsData ?? []).Select(live => (live.eventId, live.eventStatus, live.isIntroDialogRequired))];
    }

    /// <summary>
    /// Stores the answer and fetches its pictures, so that they are on the device when they are needed.
    /// </summary>
    static void Keep(GetAllLiveEventsDataResponse answer)
    {
        foreach (string? picture in (answer.liveEventsData ?? []).Select(live => live.eventBanner)
            .Append(answer.attributes?.FirstOrDefault()?.value))
            APIManager.instance.OrNull()?.FetchForLater(picture);
        UserStates.Change<LiveEventsState>(state => state.OnUpdateLiveEvents(answer));
    }

    void StartLoadingEventsInfo(SceneHandlerCompleteEvent message) => RefreshEvents();

    /// <summary>What was played offline has been counted.</summary>
    void OnSyncCompleted(SyncCompletedEvent message) => ReloadSoon();

    void BackToOnline() => ReloadSoon();

    void ReloadSoon()
    {
        CancelCalls(ReloadWhenOnline);
        After(ReconnectPause, ReloadWhenOnline);
    }

    /// <summary>While the offline queue is being sent, its end will call this again.</summary>
    void ReloadWhenOnline()
    {
        if (!NetworkUtils.IsConnected || SyncingPanel.isSyncing) return;
        RefreshEvents();
    }
}
