using System.Collections;
using Lyr.LiveEvents;
using Quillon;

/// <summary>
/// A season: its tiers run down the page, each with a reward for all and one for owners of the season pass. It opens at the tier
/// that the player has come to.
/// </summary>
public sealed class SeasonalEventProgressDialog : Component, IEventProgressDialog
{
    const float HeadsHeight = 76, SlideSeconds = 1, Foot = 90;

    /// <summary>Seconds until the rewards of a pass are asked for once more.</summary>
    const float AskAgain = 3;

    /// <summary>Tiers that are done and stay in view.</summary>
    const int TiersBehind = 2;

    string eventId = "";
    BaseEvent season = null!;
    ScrollView view = null!;
    List<SeasonalEventProgressBar> taskObjectSpawned = [];
    SeasonPassOffer? offer;
    bool hasSlid;

    public void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList)
    {
        season = baseEventData;
        eventId = baseEventData.eventData.eventID;
        var widget = EventDialogsData.Instance.WidgetOf(baseEventData.eventData.eventWidgetID);
        var tasks = baseEventData.currentTaskGroup?.taskGroupSubTasks ?? [];
        view = Node.PageList(spacing: 0);
        var list = view.Content!;
        AddHeads(list, tasks.FirstOrDefault()?.taskData.elementKey ?? "");

        // Behind all tiers, or each would cover the count of the one above it.
        var track = list.AddChild("Track").Place(Anchor.Top, 0, -(EventPage.Overlap + 30 + HeadsHeight), 22, 0).IgnoreLayout();
        track.MoveToBack();
        var barColor = Color.TryParse(eventDialogData.taskProgressColor, out var color)
            ? Color.Lerp(color, Color.White, 0.25f) : Palette.Gold;
        foreach (var (place, task) in tasks.Index())
        {
            var tier = SeasonalEventProgressBar.AddTo(list, track, place, barColor, widget);
            tier.Initialize(task, EventRewards.Of(eventId), null);
            taskObjectSpawned.Add(tier);
        }

        if (passDataList.Find(each => each.eventId == eventId) is not { isPassOwned: false } pass) return;
        offer = SeasonPassOffer.AddTo(Node, pass, RefreshUpdatedRewards);
        list.Get<ColumnLayout>()!.Padding.Bottom = SeasonPassOffer.Height;
    }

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
        view.Content!.Get<ColumnLayout>()!.Padding.Bottom = Foot;
    }

    static void AddHeads(Node list, string counted)
    {
        var heads = list.AddChild("Heads").Prefer(height: HeadsHeight);
        var style = TextStyle.Name.Sized(38);
        heads.Words("Free", "ID_FREE", style).Place(Anchor.TopLeft, SeasonalEventProgressBar.Side, 0, 320, 52);
        heads.Words("Counted", counted, style.Sized(34).In(Palette.SoftText)).Place(Anchor.Top, 0, 0, 300, 52);
        var pass = heads.Row("Pass", 14).Place(Anchor.TopRight, -SeasonalEventProgressBar.Side, 0, 320, 52).Node;
        pass.Icon("Crown", "crown", 42, Palette.Gold);
        pass.Words("Text", "ID_PRODUCTTYPE_PASS", style);
    }

    /// <summary>The bar fills down to where the player is, and the page follows it.</summary>
    IEnumerator UpdateTasksLayout()
    {
        float filled = taskObjectSpawned.Sum(tier => tier.Reached);
        int started = taskObjectSpawned.Count(tier => tier.Reached > 0);
        float way = Math.Max(0, started - TiersBehind) * SeasonalEventProgressBar.Height;
        for (float time = 0; time < SlideSeconds; time += Time.Delta)
        {
            Show(Ease.InOutSine.At(time / SlideSeconds));
            yield return null;
        }
        Show(1);

        void Show(float share)
        {
            foreach (var (place, tier) in taskObjectSpawned.Index()) tier.Fill(share * filled - place);
            float room = view.Content!.Rect.Height - view.Node.Rect.Height;
            if (!view.IsDragging && way > 0 && room > 0) view.VerticalPosition = 1 - Math.Min(1, share * way / room);
        }
    }

    /// <summary>With the pass, the second rewards of all tiers that are done can be collected.</summary>
    void RefreshUpdatedRewards() => Constants.CallApi<UserEventRewardsResponse>(new UserEventRewardsRequest([eventId]), answer =>
    {
        if (answer is not { HasResponseSucceeded: true, IsOffline: false })
        {
            if (Node != null) After(AskAgain, RefreshUpdatedRewards);
            return;
        }
        if (answer.userEventRewardsMap?.GetValueOrDefault(eventId) is not { } rewards) return;
        UserStates.Change<UserEventRewardsState>(state => state.OnUpdateuserEventRewardsByEventId(eventId, rewards));
        EventActiveLobbyPanel.OnRefresh?.Invoke();
        if (Node == null) return;
        foreach (var tier in taskObjectSpawned) tier.Show(rewards);
        view.Content!.Get<ColumnLayout>()!.Padding.Bottom = Foot;
    });
}
