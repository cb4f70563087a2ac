using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// The running events as discs at both sides of the lobby, left and right in turns: how far the player has come in each, and
/// whether a reward waits there. The season has a place of its own, below those on the right.
/// </summary>
public sealed class EventActiveLobbyPanel : Component
{
    /// <summary>What a disc takes with its texts.</summary>
    public const float Width = 176, Height = 222;

    /// <summary>From a disc's place to its upper edge, and between two in a line.</summary>
    const float Inset = 20, Gap = 34;

    /// <summary>While the player moves the cards, over which the discs may lie.</summary>
    const float FadedAlpha = 0.2f;

    const float FadeSeconds = 0.15f;

    /// <summary>Raised by whoever loads events or collects their rewards: what is stored is to be shown anew.</summary>
    public static Action? OnRefresh;

    GridLayout left = null!, right = null!;
    CustomScrollSnap cards = null!;
    int linesInView;
    bool isFaded;

    /// <param name="controls">What stands below the carousel.</param>
    /// <param name="cards">The carousel.</param>
    public static EventActiveLobbyPanel AddTo(Node controls, CustomScrollSnap cards)
    {
        var node = controls.AddChild("Events").Stretch();
        node.Add<CanvasGroup>();
        return node.Add(new EventActiveLobbyPanel { cards = cards, left = AddSide(node, "Left"), right = AddSide(node, "Right") });
    }

    /// <param name="inwards">How far the discs stand from the edges of the controls.</param>
    /// <param name="top">How far they stand below the upper edge.</param>
    /// <param name="lines">How many lines are in view; more of them scroll.</param>
    /// <param name="inLine">How many discs of a side stand in a line.</param>
    /// <param name="pitch">From one line to the next.</param>
    public void Arrange(float inwards, float top, int lines, int inLine = 1, float pitch = Height)
    {
        linesInView = lines;
        foreach (var side in (GridLayout[])[left, right])
        {
            (side.Columns, side.CellSize, side.Spacing) = (inLine, new(Width, Height), new(Gap, pitch - Height));
            var (corner, way) = EdgeOf(side);
            side.Node.Parent!.Place(corner, way * inwards, -top, inLine * (Width + Gap) - Gap, HeightOf(side, lines));
            Fit(side);
        }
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
        Constants.DestroyAllChildren(left.Node);
        Constants.DestroyAllChildren(right.Node);
        var running = ServiceRegistry.Get<LiveEventService>()?.activeLiveEventsRunning;
        if (running is null) return;
        if (running.Values.Any(live => !live.eventData.isSeen)) Constants.NewEventNotifier = 1;
        MainMenuUIScreen.RankToggle();

        string? achievements = UserStates.Read<LiveEventsState>().FindAchievements()?.eventId;
        bool isLeft = true;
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
            var disc = InstantiateEventInLobby(live, played, won, isLeft ? left : right);
            isLeft = !isLeft;
            if (won is null) continue;

            // The reward for all tasks together is none of theirs.
            int total = played.CountTasks().Total, reached = played is DailyEvent ? ProgressOf(live, progress).Count
                : won.Values.SelectMany(track => track)
                    .Count(reward => reward is { taskId: not null, rewardStatus: not EventRewardStatus.INPROGRESS });
            disc.Init(total == 0 ? null : $"{reached}/{total}", (float)reached / Math.Max(1, total));
            disc.Init(EventRewards.DueOf(won).Count > 0, 0);
        }
        if (season is not null)
        {
            var won = rewards?.userEventRewardsMap?.GetValueOrDefault(season.eventId!);
            ShowSeason(season, running[season.eventId!], won, ProgressOf(season, progress));
        }
        Fit(left);
        Fit(right);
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

    static GridLayout AddSide(Node parent, string name)
    {
        var window = parent.AddChild(name);
        var content = window.AddChild("Discs").Band(Anchor.Top, 0, 0);
        window.Add<PointerArea>();
        window.Add<Mask>();
        window.Add(new ScrollView { Content = content });
        return content.Add<GridLayout>();
    }

    /// <summary>The corner to which a side keeps, and 1 or −1 for the way from there to the middle.</summary>
    (Anchor, int) EdgeOf(GridLayout side) => side == left ? (Anchor.TopLeft, 1) : (Anchor.TopRight, -1);

    static float HeightOf(GridLayout side, int lines) => lines * (Height + side.Spacing.Y) - side.Spacing.Y;

    /// <summary>A side on which all discs have room leaves the drags to the cards below it.</summary>
    void Fit(GridLayout side)
    {
        int lines = (side.Node.ChildCount + side.Columns - 1) / side.Columns;
        side.Node.Rect.Height = HeightOf(side, lines);
        var window = side.Node.Parent!;
        window.Get<PointerArea>()!.Enabled = window.Get<Mask>()!.Enabled = window.Get<ScrollView>()!.Enabled = lines > linesInView;
    }

    static List<TaskProgress> ProgressOf(LiveEventData live, EventProgressResponse? progress)
    {
        var record = progress?.eventProgressList.Find(each => each.eventId == live.eventId);
        return [.. (record?.taskGroupsList ?? []).SelectMany(group => group.taskList)];
    }

    static int TargetOf(LiveEventData live, TaskProgress progress) =>
        live.taskGroups?.SelectMany(group => group.tasks ?? []).FirstOrDefault(task => task.taskId == progress.taskId)?.taskTarget
        ?? int.MaxValue;

    /// <summary>The last tier that the player has begun, how much of it is done, and the time that is left.</summary>
    void ShowSeason(
        LiveEventData live, BaseEvent played, Dictionary<string, List<EventRewardsPojo>>? won, List<TaskProgress> tasks)
    {
        var disc = InstantiateEventInLobby(live, played, won, right);
        disc.Init(null, tasks is [.., var last] ? Math.Min(1, (float)last.progress / TargetOf(live, last)) : 0);
        disc.Init(EventRewards.DueOf(won).Count > 0, Math.Max(1, tasks.Count));
        disc.ShowTimeLeft(played.eventData);
    }

    EventLobbyPrefab InstantiateEventInLobby(
        LiveEventData live, BaseEvent played, Dictionary<string, List<EventRewardsPojo>>? won, GridLayout side) =>
        Template.Build(() =>
        {
            var disc = EventLobbyPrefab.AddTo(side.Node.AddChild("Place"), live).Place(Anchor.Top, 0, -Inset);
            disc.openeventbtn.Reacts(-1, () => OnButtonClicked(played, new() { userEventRewardsMap = won }));
            return disc;
        });

    static void OnButtonClicked(BaseEvent played, EventRewardsResponse rewards)
    {
        Utils.EventAsync(new LobbyeventButtonPressedEvent(true));
        EventUIManager.Instance.OrNull()?.OpenDialog<EventProgressDialog>(played.eventData, played, rewards);
    }
}
