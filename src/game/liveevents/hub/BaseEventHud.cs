using Quillon;

namespace Lyr.LiveEvents;

/// <summary>A cell for each running event, or the picture of what comes next when nothing runs.</summary>
public abstract class BaseEventHud : Component
{
    const float CellSeconds = 0.25f, CellDelay = 0.05f;

    public Node content = null!;

    /// <summary>Shown while nothing runs.</summary>
    public Node commingSoon = null!;

    /// <summary>Stands there until the server's picture of what comes has been fetched.</summary>
    public Image commingSoondefault = null!;

    public RawImage commingSoonImg = null!;

    public UITextLocalize UnlocksAtLvl = null!;

    /// <summary>Shown while the events are being loaded for the first time.</summary>
    public Node loading = null!;

    readonly Dictionary<string, EventCell> eventsPool = [];

    protected static OrderedDictionary<string, BaseEvent> Running =>
        ServiceRegistry.Get<LiveEventService>()?.activeLiveEventsRunning ?? [];

    /// <summary>The cells stand for what runs now. During a load they are still those of the load before.</summary>
    protected static bool eventsFetched => ServiceBinder.IsInitialized;

    /// <summary>Brings the cells up to date, and makes those that are missing.</summary>
    public virtual void InitializeEvents()
    {
        if (eventsFetched) ShowCells();
        Arrange();
        bool isLoading = !eventsFetched && UserStates.Read<LiveEventsState>().liveEventsData is { Count: > 0 };
        loading.Active = isLoading && eventsPool.Count == 0;
        commingSoon.Active = !isLoading && eventsPool.Count == 0;
        if (commingSoon.Active) ShowComingSoon();
    }

    /// <summary>Takes an event that has ended off the list.</summary>
    public void RemoveEvent(string id)
    {
        if (!eventsPool.Remove(id, out var cell)) return;
        cell.OrNull()?.Node.Destroy();
        Arrange();
    }

    /// <summary>One below the other, or in a landscape window side by side, as posters that share the page.</summary>
    public void Arrange()
    {
        const float Narrowest = 560, Widest = 1200, Gap = 32, Below = 60;
        const float PageHeight = Screen.Height - EventHubUIScreen.ListTop + PageFrame.TopBar - EventHubUIScreen.Above - Below;
        var column = content.Get<ColumnLayout>()!;
        float side = Places.Margin;
        column.LeastColumn = 0;
        if (Page.IsWide && eventsPool.Count > 0)
        {
            int most = (int)((Page.Room + Gap) / (Narrowest + Gap)), lines = (eventsPool.Count + most - 1) / most;
            int inLine = (eventsPool.Count + lines - 1) / lines;
            float width = Math.Min(Widest, (Page.Room + Gap) / inLine - Gap);
            var poster = new Vector2(width, (PageHeight + Gap) / Math.Min(lines, 2) - Gap);
            side = (Page.Area.Width - inLine * (width + Gap) + Gap) / 2;
            column.LeastColumn = width;
            foreach (var (place, cell) in eventsPool.Values.Index()) cell.ShowAsPoster(poster, place);
        }
        else foreach (var cell in eventsPool.Values) cell.ShowAsRow();
        column.Padding = new Insets(side, EventHubUIScreen.Above, side, Below);
    }

    /// <summary>The first task of the event that has something left to do.</summary>
    public static BaseTask? GetProgressingTask(BaseEvent live) =>
        live.currentTaskGroup?.taskGroupSubTasks.Find(task => task.TaskProgress < task.TaskTarget);

    /// <param name="id">Without the number of a turn, as in a link that works on any day, it means the one that runs now.</param>
    protected EventCell? CellOf(string id) =>
        eventsPool.GetValueOrDefault(id) ?? eventsPool.FirstOrDefault(running => running.Key.StartsWith($"{id}-")).Value;

    protected override void OnEnabled()
    {
        InitializeEvents();
        Present();
        EventActiveLobbyPanel.OnRefresh += InitializeEvents;
        if (eventsFetched && Running.Count > 0) ServiceBinder.LoadEventsRewards(Running.Keys, () => { });
        else if (commingSoon.Active) ServiceBinder.ForceRefreshEventAction?.Invoke();
    }

    protected override void OnDisabled() => EventActiveLobbyPanel.OnRefresh -= InitializeEvents;

    void ShowCells()
    {
        string? achievements = UserStates.Read<LiveEventsState>().FindAchievements()?.eventId;
        var shown = Running.Keys.Where(id => id != achievements).ToList();
        foreach (string gone in eventsPool.Keys.Except(shown).ToList()) RemoveEvent(gone);

        var rewards = UserStates.Read<UserEventRewardsState>().userEventRewardsMap;
        foreach (string id in shown)
        {
            var live = Running[id];
            if (!eventsPool.TryGetValue(id, out var cell))
                eventsPool.Add(id, cell = Template.Build(() => EventCell.AddTo(content, live)));
            cell.Node.MoveToFront();
            var won = rewards?.GetValueOrDefault(id) ?? [];
            cell.InitializeCell(live, GetProgressingTask(live), new() { userEventRewardsMap = won });
        }
    }

    /// <summary>Lets the cells come up one after the other.</summary>
    void Present()
    {
        foreach (var (place, cell) in eventsPool.Values.OrderBy(cell => cell.Node.SiblingIndex).Index())
        {
            Tween.KillAll(cell.Node);
            cell.Node.LocalScale = new Vector3(0.9f);
            cell.Node.ScaleTo(1, CellSeconds).Eased(Ease.OutBack).Delayed(place * CellDelay);
        }
    }

    void ShowComingSoon()
    {
        // Only the stored answer has the picture's address, and not the events that are made of it.
        ImageHelper.SetImage(UserStates.Read<LiveEventsState>().eventsInfo?.attributes?.FirstOrDefault()?.value, commingSoonImg,
            () => (commingSoonImg.Node.Active, commingSoondefault.Enabled) = (true, false));
        if (Constants.eventUnlocksAt == -1) UnlocksAtLvl.Show("ID_COMINGSOON");
        else UnlocksAtLvl.Show("ID_SONG_UNLOCKSATLEVEL", Constants.eventUnlocksAt);
    }
}
