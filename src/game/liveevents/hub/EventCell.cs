using Lyr.LiveEvents;

/// <summary>
/// A running event in the hub, in its own colours: what is to be done next, or where the player stands and what the best places
/// win.
/// </summary>
public sealed class EventCell : BaseEventHudItem
{
    const float PlainHeight = 280, PrizesHeight = 350, Side = 56;
    const int MostPrizes = 3;

    Image taskElementIcon = null!;
    RewardPin pin = null!;
    Node rewardHolder = null!, rewardIndication = null!;
    UITextLocalize rank = null!;
    bool hasPrizes;

    public static EventCell AddTo(Node list, BaseEvent live)
    {
        var ground = list.Panel($"Event{live.eventData.eventID}", 80);
        var node = ground.Node;
        var background = node.AddChild("ButtonBG").Stretch().Add(new RawImage { Radius = 80, Fit = PictureFit.Cover }).Hidden();
        var icon = node.AddChild("EventIcon").Add(new RawImage { Color = Color.White.WithAlpha(0.5f), Fit = PictureFit.Inside });
        var time = node.Pill("TimerContainer", "clock", Color.White, "", 66);
        var done = node.Pill("CompletedTag", "check-circle", Palette.Mint, "ID_EVENTS_DONE", 66);
        var progress = node.Row("ProgressContainer", 40, Anchor.Left).Band(Anchor.Bottom, 44, 56, Side).Node;
        var taskIcon = progress.Icon("TaskIcon", "music-note", 48);
        var bar = progress.Bar("ProgressBar");
        bar.Fill.Fill = null;
        var text = progress.Text("ProgressVal", "", TextStyle.Number);
        var gift = progress.Box("Gift", Palette.Pink, Picture.Round).Sized(54, 54);
        gift.Node.Icon("Icon", "gift", 30);
        return node.Add(new EventCell
        {
            hasPrizes = live.eventData is { hasLeaderBoard: true, leaderBoardRewards: [_, ..] },
            ground = ground,
            hudButton = node.Pressable(),
            titleText = node.Words("Title", "", TextStyle.Heading.Left),
            timerContainer = time.Node,
            timerText = time.Label,
            completedTag = done.Hidden().Node,
            eventIcon = icon,
            backgroundImage = background,
            progressContainer = progress,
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
        float iconSize = hasPrizes ? 200 : 156;
        Node.Prefer(height: hasPrizes ? PrizesHeight : PlainHeight);
        eventIcon!.Place(Anchor.BottomRight, -50, hasPrizes ? 42 : 32, iconSize, iconSize);
        titleText.Stretch(Side, 36, 350, hasPrizes ? 240 : 170);
        rank.Stretch(Side, 116, 350, 176);
        progressFill!.Sized(330, 26);
        PlacePills(Anchor.TopRight, -38, -36);
    }

    public void ShowAsPoster(Vector2 size)
    {
        float iconSize = Math.Min(0.7f * size.X, 0.4f * size.Y);
        Node.Prefer(height: size.Y);
        eventIcon!.Place(Anchor.Centre, 0, 0, iconSize, iconSize);
        titleText.Band(Anchor.Top, -48, 84, Side);
        rank.Band(Anchor.Bottom, 140, 60, Side);
        progressFill!.Sized(0.3f * size.X, 26);
        PlacePills(Anchor.TopLeft, Side, -150);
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
        bool isNew = baseEvent is null;
        Setup(shown, task, rewards);
        task ??= shown.currentTaskGroup?.taskGroupSubTasks.LastOrDefault();
        taskElementIcon.Sprite = Icon.Named(TaskIcons.Of(task?.taskData.element));
        pin.Node.Active = task is { taskRewards.Count: > 0 };
        if (pin.Node.Active) pin.SetData(task!.taskRewards[^1], task);
        rewardIndication.Active = EventRewards.DueOf(rewards.userEventRewardsMap).Count > 0;
        if (!shown.eventData.hasLeaderBoard) return;
        rank.ShowRank(shown.eventData.eventID);
        if (isNew) ShowPrizes(shown.eventData.leaderBoardRewards ?? []);
    }

    void ShowPrizes(List<LeaderBoardReward> bands)
    {
        foreach (var band in bands.Take(MostPrizes))
        {
            var (icon, color, amount) = EventPage.Look(band.rewardData);
            rewardHolder.Pill($"Prize{band.minPosition}", icon, color, $"×{amount}");
        }
    }
}
