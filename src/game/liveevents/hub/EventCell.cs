/*
 * Builds one event's entry in the hub's list and lays it out in one of two forms. AddTo makes the
 * nodes once, InitializeCell fills them from the event and its rewards, and ShowAsRow or
 * ShowAsPoster sets sizes, places and visibility. The same nodes serve both forms, so whatever one
 * form changes the other has to set back. The event has to come before the form: PlacePills reads
 * baseEvent, which AddTo leaves unset.
 */
using Lyr.LiveEvents;

/// <summary>
/// A running event in the hub, in its own colours: what is to be done next, or where the player stands and what the best places
/// win.
/// </summary>
public sealed class EventCell : BaseEventHudItem
{
    const float PlainHeight = 280, PrizesHeight = 350, Side = 56, Radius = 80;

    /// <summary>What stands below an event's name on its poster.</summary>
    const float PosterFoot = 236;

    Vista vista = null!;
    Image taskElementIcon = null!;
    /// <summary>
    /// Holds the task's icon, the count and the gift; the bar stands in it only while the cell is a
    /// row.
    /// </summary>
    Node countLine = null!;
    /// <summary>
    /// Built on the bar, so it goes along when the bar changes its parent.
    /// </summary>
    RewardPin pin = null!;
    Node rewardHolder = null!, rewardIndication = null!;
    UITextLocalize rank = null!;
    bool hasPrizes;

    public static EventCell AddTo(Node list, BaseEvent live)
    {
        var ground = list.Panel($"Event{live.eventData.eventID}", Radius);
        var node = ground.Node;
        var vista = node.AddChild("Vista").Stretch().Add(new Vista { Radius = Radius });
        var background = node.AddChild("ButtonBG").Stretch().Add(new RawImage { Radius = Radius, Fit = PictureFit.Cover }).Hidden();
        var icon = node.AddChild("EventIcon").Add(new RawImage { Fit = PictureFit.Inside });
        icon.Node.Add(new Shadow { Offset = new Vector2(0, -18) });
        var time = node.Pill("TimerContainer", "clock", Color.White, "", 66);
        var done = node.Pill("CompletedTag", "check-circle", Palette.Mint, "ID_EVENTS_DONE", 66);
        var progress = node.AddChild("ProgressContainer");
        var count = progress.Row("Count", 40, Anchor.Left).Node;
        var taskIcon = count.Icon("TaskIcon", "music-note", 48);
        var bar = count.Bar("ProgressBar");
        bar.Fill.Fill = null;
        var text = count.Text("ProgressVal", "", TextStyle.Number);
        var gift = count.Box("Gift", Palette.Pink, Picture.Round).Sized(54, 54);
        gift.Node.Icon("Icon", "gift", 30);
        // hasPrizes asks for a leaderboard with at least one reward band. It is settled once,
        // here, and later picks the taller row.
        return node.Add(new EventCell
        {
            hasPrizes = live.eventData is { hasLeaderBoard: true, leaderBoardRewards: [_, ..] },
            ground = ground,
            vista = vista,
            hudButton = node.Pressable(),
            titleText = node.Words("Title", "", TextStyle.Heading.Left),
            timerContainer = time.Node,
            timerText = time.Label,
            completedTag = done.Hidden().Node,
            eventIcon = icon,
            backgroundImage = background,
            progressContainer = progress,
            countLine = count,
            taskElementIcon = taskIcon,
            progressFill = bar,
            progressText = text,
            pin = RewardPin.AddTo(bar),
            rewardIndication = gift.Node,
            rank = node.Words("Rank", "", TextStyle.Name.Left),
            rewardHolder = node.Row("Prizes", 18, Anchor.Left).Band(Anchor.Bottom, 44, 72, Side).Node,
        });
    }

    public void ShowAsRow()
    {
        // The title gets the same height either way: 350 − 36 − 240 and 280 − 36 − 170 both leave
        // 74.
        float iconSize = hasPrizes ? 200 : 156;
        Node.Prefer(height: hasPrizes ? PrizesHeight : PlainHeight);
        vista.Node.Active = eventIcon!.Node.Get<Shadow>()!.Enabled = false;
        ground!.Color = Color.White;
        eventIcon.Place(Anchor.BottomRight, -50, hasPrizes ? 42 : 32, iconSize, iconSize).Color = Color.White.WithAlpha(0.5f);
        titleText.Stretch(Side, 36, 350, hasPrizes ? 240 : 170);
        rank.Stretch(Side, 116, 350, 176);
        progressContainer!.Band(Anchor.Bottom, 44, 56, Side);
        countLine.Stretch();
        // A poster moves the bar out of the count's row, so it is fetched back; index 1 puts it
        // between the task's icon and the number again.
        progressFill!.Node.SetParent(countLine);
        progressFill.Sized(330, 26).Node.SiblingIndex = 1;
        SetPrint(TextStyle.Heading.Size, TextStyle.Number.Size, 1, 1);
        PlacePills(Anchor.TopRight, -38, -36);
    }

    /// <summary>The event's sign stands over the hills like the sun, and all words below them.</summary>
    public void ShowAsPoster(Vector2 size, int place)
    {
        // The foot is 366: the title ends at 236 + 110 = 346, and 20 stay free above it. The sign
        // takes the smaller of two limits, so it fits narrow and low posters alike: at 900 × 1200
        // these are 612 and 417, and 417 wins.
        float foot = PosterFoot + 130, sign = Math.Min(0.68f * size.X, 0.5f * (size.Y - foot));
        Node.Prefer(height: size.Y);
        vista.Node.Active = eventIcon!.Node.Get<Shadow>()!.Enabled = true;

        // Only its shadow is seen.
        ground!.Color = Color.Clear;
        (vista.Words, vista.Part) = (foot, 3 * place);
        // Half the sign's size is added back so that its centre, not its upper edge, lies at the
        // vista's Sun, taken as a share of the height above the foot.
        eventIcon.Place(Anchor.Top, 0, sign / 2 - vista.Sun * (size.Y - foot), sign, sign).Color = Color.White;
        titleText.Band(Anchor.Bottom, PosterFoot, 110, Side);
        rank.Band(Anchor.Bottom, 148, 64, Side);
        progressContainer!.Band(Anchor.Bottom, 56, 156, Side);
        countLine.Band(Anchor.Top, 0, 64);
        // Here the bar gets a line of its own. Of the container's 156 the count takes the upper 64
        // and the bar 40, standing 16 above the lower edge, which leaves 36 between them.
        progressFill!.Node.SetParent(progressContainer);
        progressFill.Band(Anchor.Bottom, 16, 40);
        SetPrint(72, 48, 1.4f, 1.25f);
        PlacePills(Anchor.TopLeft, 44, -44);
    }

    /// <summary>
    /// Title and count change their font size, while the pin and the pills are scaled whole, so
    /// that their icons and grounds grow with the text.
    /// </summary>
    void SetPrint(float title, float count, float signs, float pills)
    {
        titleText.Node.Get<Label>()!.FontSize = title;
        progressText!.FontSize = count;
        pin.Node.LocalScale = new Vector3(signs);
        timerContainer!.LocalScale = completedTag!.LocalScale = new Vector3(pills);
    }

    /// <summary>The time left, unless the event says where that stands, and the sign that all is done.</summary>
    void PlacePills(Anchor anchor, float x, float y)
    {
        if (string.IsNullOrEmpty(baseEvent.eventData.timerPosition)) timerContainer!.Get<Pill>()!.Place(anchor, x, y);
        completedTag!.Get<Pill>()!.Place(anchor, x, y);
    }

    /// <summary>Shows the event; later calls bring its newest state.</summary>
    public void InitializeCell(BaseEvent shown, BaseTask? task, EventRewardsResponse rewards)
    {
        // Has to be read before Setup, after which the cell has its event. Prize pills are only
        // ever added, so a later call that took the cell for new would show them twice.
        bool isNew = baseEvent is null;
        Setup(shown, task, rewards);
        if (EventDialogsData.Instance.eventWidgetsTable.GetValueOrDefault(shown.eventData.eventWidgetID ?? "") is { } look)
        {
            (vista.High, vista.Low) = (look.ColorAt(0), look.ColorAt(1));
            eventIcon!.Node.Get<Shadow>()!.Color = Color.Lerp(look.ColorAt(1), Palette.Night, 0.3f).WithAlpha(0.55f);
        }
        // Setup has already had the task as it was passed. Without one, the last of the current
        // group stands in; it stays null when the event has no group, and then the pin is hidden.
        task ??= shown.currentTaskGroup?.taskGroupSubTasks.LastOrDefault();
        taskElementIcon.Sprite = Icon.Named(TaskIcons.Of(task?.taskData.element));
        pin.Node.Active = task is { taskRewards.Count: > 0 };
        // Only the last reward on the way is pinned. Taking it from the end relies on the check
        // above, which leaves the pin active only when there is one.
        if (pin.Node.Active) pin.SetData(task!.taskRewards[^1], task);
        rewardIndication.Active = EventRewards.DueOf(rewards.userEventRewardsMap).Count > 0;
        if (!shown.eventData.hasLeaderBoard) return;
        rank.ShowRank(shown.eventData.eventID);
        if (isNew) ShowPrizes(shown.eventData.leaderBoardRewards ?? []);
    }

    /// <summary>
    /// Keeps the order of the bands and cuts them to MostPrizes, so the best places must come first
    /// in the list to be the ones shown.
    /// </summary>
    void ShowPrizes(List<LeaderBoardReward> bands)
    {
        foreach (var band in bands.Take(EventPage.MostPrizes))
            rewardHolder.Pill($"Prize{band.minPosition}", "gift", Color.White, $"×{EventPage.Look(band.rewardData).Amount}")
                .Icon!.ShowPicture(band.rewardData);
    }
}
