using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// The running events as discs over the lobby's side cards, left and right in turns: how far the player has come in each, and
/// whether a reward waits there. The season has a place of its own, below those on the right.
/// </summary>
public sealed class EventActiveLobbyPanel : Component
{
    const float FirstTop = 166, Step = 222, Side = 19, Inset = 20;

    /// <summary>What they take at each side.</summary>
    public const float Width = EventLobbyPrefab.Size + 2 * Side;

    /// <summary>Discs that a side has room for above the play button; more of them scroll.</summary>
    const int MostInView = 3;

    /// <summary>As wide as the middle card leaves room for.</summary>
    const float CollectWidth = 204;

    /// <summary>Below a disc's upper edge, in place of its count.</summary>
    const float CollectTop = 108;

    /// <summary>While the player moves the cards below the discs.</summary>
    const float FadedAlpha = 0.2f;

    const float FadeSeconds = 0.15f;

    /// <summary>Raised by whoever loads events or collects their rewards: what is stored is to be shown anew.</summary>
    public static Action? OnRefresh;

    Node leftContent = null!, rightContent = null!;
    CustomScrollSnap cards = null!;
    bool isFaded;

    /// <param name="head">What scrolls with the carousel.</param>
    /// <param name="cards">The carousel.</param>
    public static Node AddTo(Node head, CustomScrollSnap cards)
    {
        var node = head.AddChild("Events").Stretch();
        node.Add<CanvasGroup>();
        node.Add(new EventActiveLobbyPanel
        {
            cards = cards,
            leftContent = AddColumn(node, "Left", Anchor.TopLeft),
            rightContent = AddColumn(node, "Right", Anchor.TopRight),
        });
        return node;
    }

    public void Refresh()
    {
        // While the events are loaded anew, the discs are still those of before.
        if (!ServiceBinder.IsInitialized) return;

        var rewards = UserStates.Read<UserEventRewardsState>().userEventRewardsResponse;
        var events = UserStates.Read<LiveEventsState>().GetAllLiveEventsDataResponse();
        Initialized(events, rewards, UserStates.Read<EventProgressState>().eventProgressResponse);
    }

    public void Initialized(
        GetAllLiveEventsDataResponse events, UserEventRewardsResponse? rewards, EventProgressResponse? progress)
    {
        Constants.DestroyAllChildren(leftContent);
        Constants.DestroyAllChildren(rightContent);
        var running = ServiceRegistry.Get<LiveEventService>()?.activeLiveEventsRunning;

        // Until the server introduces events, a newcomer has enough to look at.
        if (running is null || !running.Values.Any(live => live.eventData.isIntroDialogRequired)) return;
        if (running.Values.Any(live => !live.eventData.isSeen)) Constants.NewEventNotifier = 1;
        MainMenuUIScreen.RankToggle();

        string? achievements = UserStates.Read<LiveEventsState>().FindAchievements()?.eventId;
        int slot = 0;
        LiveEventData? season = null;
        foreach (var live in events.liveEventsData ?? [])
        {
            if (live.eventStatus != EventStatus.ACTIVE || live.eventId == achievements
                || running.GetValueOrDefault(live.eventId ?? "") is not { } played) continue;
            if (played.eventData.Traits.HasTiers)
            {
                season = live;
                continue;
            }

            var won = rewards?.userEventRewardsMap?.GetValueOrDefault(live.eventId!);
            if (won is null && !played.eventData.Traits.IsRace) continue;
            var disc = InstantiateEventInLobby(live, played, won, slot++);
            if (won is null) continue;

            var (done, total) = BaseEventHudItem.CountOf(played, BaseEventHud.GetProgressingTask(played));
            float share = (float)done / Math.Max(1, total);
            disc.Init(total == 0 ? null : total < 1000 ? $"{done}/{total}" : $"{(int)(100 * share)}%", share);
            disc.Init(EventRewards.DueOf(won).Count > 0, 0);
        }
        Fit(leftContent, (slot + 1) / 2);
        if (season is not null)
        {
            // Always on the right.
            slot |= 1;
            var won = rewards?.userEventRewardsMap?.GetValueOrDefault(season.eventId!);
            ShowSeason(season, running[season.eventId!], won, ProgressOf(season, progress), slot++);
        }
        Fit(rightContent, slot / 2);
    }

    protected override void OnStart()
    {
        OnRefresh += Refresh;
        Refresh();
    }

    protected override void OnStep()
    {
        if (cards.DragBegun == isFaded) return;
        isFaded = cards.DragBegun;
        var group = Node.Get<CanvasGroup>()!;
        Tween.KillAll(group);
        group.FadeTo(isFaded ? FadedAlpha : 1, FadeSeconds);
    }

    protected override void OnDestroyed() => OnRefresh -= Refresh;

    static Node AddColumn(Node parent, string name, Anchor anchor)
    {
        var window = parent.AddChild(name).Place(anchor, 0, -FirstTop, EventLobbyPrefab.Size + 2 * Side, MostInView * Step);
        var content = window.AddChild("Discs").Band(Anchor.Top, 0, 0);
        window.Add<PointerArea>();
        window.Add<Mask>();
        window.Add(new ScrollView { Content = content });
        Fit(content, 0);
        return content;
    }

    /// <summary>A side on which all discs have room leaves the drags to the cards below it.</summary>
    static void Fit(Node column, int discs)
    {
        column.Rect.Height = discs * Step;
        var window = column.Parent!;
        window.Get<PointerArea>()!.Enabled = window.Get<Mask>()!.Enabled = window.Get<ScrollView>()!.Enabled = discs > MostInView;
    }

    static List<TaskProgress> ProgressOf(LiveEventData live, EventProgressResponse? progress)
    {
        var record = progress?.eventProgressList.Find(each => each.eventId == live.eventId);
        return [.. (record?.taskGroupsList ?? []).SelectMany(group => group.taskList)];
    }

    static int TargetOf(LiveEventData live, TaskProgress progress) =>
        live.taskGroups?.SelectMany(group => group.tasks ?? []).FirstOrDefault(task => task.taskId == progress.taskId)?.taskTarget
        ?? int.MaxValue;

    /// <summary>The tier that the player is on, how much of it is done, and the time that is left.</summary>
    void ShowSeason(
        LiveEventData live, BaseEvent played, Dictionary<string, List<EventRewardsPojo>>? won, List<TaskProgress> tasks, int slot)
    {
        var disc = InstantiateEventInLobby(live, played, won, slot);
        int tier = tasks.FindIndex(task => task.progress < TargetOf(live, task));
        if (tier < 0) tier = Math.Max(0, tasks.Count - 1);
        disc.Init(null, tasks.Count == 0 ? 0 : Math.Min(1, (float)tasks[tier].progress / TargetOf(live, tasks[tier])));
        disc.Init(EventRewards.DueOf(won).Count > 0, tier + 1);
        disc.CountTo(played.eventData.eventDownTime);
    }

    EventLobbyPrefab InstantiateEventInLobby(
        LiveEventData live, BaseEvent played, Dictionary<string, List<EventRewardsPojo>>? won, int slot)
    {
        bool isLeft = slot % 2 == 0;
        var column = isLeft ? leftContent : rightContent;
        return Template.Build(() =>
        {
            float top = slot / 2 * Step + Inset;
            var disc = EventLobbyPrefab.AddTo(column, live).Place(Anchor.Top, 0, -top);
            disc.openeventbtn.Reacts(-1, () => OnButtonClicked(played, new() { userEventRewardsMap = won }));
            if (EventRewards.DueOf(won) is { Count: > 0 } due)
            {
                var collect = column.PrimaryButton("Collect", "ID_DAILYREWARD_COLLECT", textSize: 34)
                    .Place(isLeft ? Anchor.TopLeft : Anchor.TopRight, isLeft ? 8 : -8, -top - CollectTop, CollectWidth, 80);
                collect.Reacts(-1, () => EventRewards.Collect(collect, due, () => { }));
            }
            return disc;
        });
    }

    static void OnButtonClicked(BaseEvent played, EventRewardsResponse rewards)
    {
        Utils.EventAsync(new LobbyeventButtonPressedEvent(true));
        EventUIManager.Instance.OrNull()?.OpenDialog<EventProgressDialog>(played.eventData, played, rewards);
    }
}
