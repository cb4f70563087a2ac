using System.Collections;
using Lyr.LiveEvents;
using Quillon;

/// <summary>
/// A season: its tiers run down the page, or across a landscape one, each with a reward for all and one for owners of the season
/// pass. It opens at the tier that the player has come to.
/// </summary>
public sealed class SeasonalEventProgressDialog : Component, IEventProgressDialog
{
    const float HeadsHeight = 76, HeadsWidth = 340, SlideSeconds = 1, Foot = 90;

    /// <summary>Seconds until the rewards of a pass are asked for once more.</summary>
    const float AskAgain = 3;

    /// <summary>Tiers that are done and stay in view.</summary>
    const int TiersBehind = 2;

    string eventId = "";
    BaseEvent season = null!;
    ScrollView view = null!;
    Node heads = null!, ladder = null!;
    UITextLocalize free = null!, counted = null!;
    Node pass = null!;
    List<SeasonalEventProgressBar> taskObjectSpawned = [];
    SeasonPassOffer? offer;
    bool hasSlid;

    /// <summary>From one tier to the next in a landscape window.</summary>
    float tierWidth = SeasonalEventProgressBar.LeastWidth;

    public void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList)
    {
        season = baseEventData;
        eventId = baseEventData.eventData.eventID;
        var widget = EventDialogsData.Instance.WidgetOf(baseEventData.eventData.eventWidgetID);
        var tasks = baseEventData.currentTaskGroup?.taskGroupSubTasks ?? [];
        var window = Node.AddChild("List").Stretch();
        window.AsListWindow();
        view = window.Add(new ScrollView { Content = window.AddChild("Content") });
        Veil.AddTo(window, view);
        AddHeads(tasks.FirstOrDefault()?.taskData.elementKey ?? "");
        ladder = view.Content!.AddChild("Ladder");
        var track = ladder.AddChild("Track").Stretch();
        var barColor = Color.TryParse(eventDialogData.taskProgressColor, out var color)
            ? Color.Lerp(color, Color.White, 0.25f) : Palette.Gold;
        foreach (var (place, task) in tasks.Index())
        {
            var tier = SeasonalEventProgressBar.AddTo(ladder, track, place, barColor, widget);
            tier.Initialize(task, EventRewards.Of(eventId), null);
            taskObjectSpawned.Add(tier);
        }

        if (passDataList.Find(each => each.eventId == eventId) is { isPassOwned: false } onSale)
            offer = SeasonPassOffer.AddTo(Node, onSale, RefreshUpdatedRewards);
        Node.Arranged(Arrange);
    }

    /// <summary>How many tiers have left the view at the ladder's start.</summary>
    float Passed
    {
        get => view.Horizontal ? -view.Content!.Rect.AnchoredPosition.X / TierWay : view.Content!.Rect.AnchoredPosition.Y / TierWay;
        set
        {
            var (content, window) = (view.Content!.Rect, view.Node.Rect);
            float length = view.Horizontal ? content.Width * content.Node.LocalScale.X : content.Height;
            float way = Math.Clamp(value * TierWay, 0, Math.Max(0, length - (view.Horizontal ? window.Width : window.Height)));
            content.AnchoredPosition = view.Horizontal ? new(-way, content.AnchoredPosition.Y) : new(0, way);
        }
    }

    /// <summary>What scrolling by a tier moves the ladder.</summary>
    float TierWay => view.Horizontal
        ? tierWidth * view.Content!.LocalScale.X : SeasonalEventProgressBar.Height;

    public bool CanGoBack() => true;

    public void OnBackPressed() { }

    protected override void OnEnabled()
    {
        if (!hasSlid) Run(UpdateTasksLayout());
        hasSlid = true;
    }

    protected override void OnStep()
    {
        if (offer is null || season.CalculateTimeLeftForEvent() >= 0) return;
        offer.Withdraw();
        offer = null;
        Arrange();
    }

    void AddHeads(string unit)
    {
        heads = view.Content!.AddChild("Heads");
        var style = TextStyle.Name.Sized(38);
        free = heads.Words("Free", "ID_FREE", style);
        counted = heads.Words("Counted", unit, style.Sized(34).In(Palette.SoftText));
        pass = heads.Row("Pass", 14).Node;
        pass.Icon("Crown", "crown", 42, Palette.Gold);
        pass.Words("Text", "ID_PRODUCTTYPE_PASS", style);
    }

    /// <summary>Lays the ladder out down the page or across it, and leaves the player at the tier where he was.</summary>
    void Arrange()
    {
        const float Side = SeasonalEventProgressBar.Side, Line = 52, HeadWidth = 320, Label = HeadsWidth - 2 * Places.Margin;
        const float Rewards = SeasonalEventProgressBar.SidewaysHeight, Middle = SeasonalEventProgressBar.SidewaysMiddle;
        float passed = Passed, top = EventPage.Top, below = offer is null ? Foot : SeasonPassOffer.Height;
        bool isSideways = Page.IsWide;
        (view.Horizontal, view.Vertical) = (isSideways, !isSideways);
        var content = view.Content!;
        float scale = isSideways ? (Node.Rect.Height - top - SeasonPassOffer.Height) / Rewards : 1;
        content.LocalScale = new Vector3(scale);
        if (isSideways)
        {
            // After the last whole tier the edge of one more tells that there are others, but nothing that would be cut.
            const float Edge = 0.22f;
            float room = Node.Rect.Width / scale - HeadsWidth;
            tierWidth = room / (MathF.Floor(room / SeasonalEventProgressBar.LeastWidth - Edge) + Edge);
            float length = taskObjectSpawned.Count * tierWidth;
            float air = top + (SeasonPassOffer.Height - below) / 2;
            content.Place(Anchor.TopLeft, 0, -air, HeadsWidth + length + Places.Margin, Rewards);
            heads.Place(Anchor.TopLeft, 0, 0, HeadsWidth, Rewards);
            free.Place(Anchor.Top, 0, -100, Label, Line);
            counted.Place(Anchor.Top, 0, Line / 2 - Middle, Label, Line);
            pass.Place(Anchor.Bottom, 0, 100, Label, Line);
            ladder.Place(Anchor.TopLeft, HeadsWidth, 0, length, Rewards);
        }
        else
        {
            float length = taskObjectSpawned.Count * SeasonalEventProgressBar.Height;
            content.Band(Anchor.Top, 0, top + HeadsHeight + length + below);
            heads.Band(Anchor.Top, -top, HeadsHeight, Places.Margin);
            free.Place(Anchor.TopLeft, Side, 0, HeadWidth, Line);
            counted.Place(Anchor.Top, 0, 0, 300, Line);
            pass.Place(Anchor.TopRight, -Side, 0, HeadWidth, Line);
            ladder.Band(Anchor.Top, -top - HeadsHeight, length, Places.Margin);
        }
        foreach (var tier in taskObjectSpawned) tier.Arrange(isSideways, tierWidth);
        Passed = passed;
    }

    /// <summary>The bar fills down to where the player is, and the page goes there.</summary>
    IEnumerator UpdateTasksLayout()
    {
        float shown = taskObjectSpawned.Sum(tier => tier.progressBar.Value), filled = taskObjectSpawned.Sum(tier => tier.Reached);
        float start = Passed;
        int passed = Math.Max(0, taskObjectSpawned.Count(tier => tier.Reached > 0) - TiersBehind);
        for (float time = 0; time < SlideSeconds; time += Time.Delta)
        {
            Show(Ease.InOutSine.At(time / SlideSeconds));
            yield return null;
        }
        Show(1);

        void Show(float share)
        {
            foreach (var (place, tier) in taskObjectSpawned.Index()) tier.Fill(float.Lerp(shown, filled, share) - place);
            if (!view.IsDragging && passed != start) Passed = float.Lerp(start, passed, share);
        }
    }

    /// <summary>With the pass, the second rewards of all tiers that are done can be collected.</summary>
    void RefreshUpdatedRewards() => Constants.CallApi<UserEventRewardsResponse>(new UserEventRewardsRequest([eventId]), answer =>
    {
        if (!answer.SucceededOnline)
        {
            if (Node != null) After(AskAgain, RefreshUpdatedRewards);
            return;
        }
        if (answer.userEventRewardsMap?.GetValueOrDefault(eventId) is not { } rewards) return;
        UserStates.Change<UserEventRewardsState>(state => state.OnUpdateuserEventRewardsByEventId(eventId, rewards));
        EventActiveLobbyPanel.OnRefresh?.Invoke();
        if (Node == null) return;
        foreach (var tier in taskObjectSpawned) tier.Show(rewards);
        offer = null;
        Arrange();
        Run(UpdateTasksLayout());
    });
}
