using Lyr.LiveEvents;

/// <summary>
/// A running event in the hub, in its own colours: what is to be done next, or where the player stands and what the best places
/// win.
/// </summary>
public sealed class EventCell : BaseEventHudItem
{
    /// <summary>In a landscape window the events stand side by side, each as a poster.</summary>
    public const float PosterWidth = 640;

    const float PosterHeight = 1060;

    const float PlainHeight = 280, PrizesHeight = 350, Side = 56;
    const int MostPrizes = 3;

    Image taskElementIcon = null!;
    RewardPin pin = null!;
    Node rewardHolder = null!, rewardIndication = null!;
    UITextLocalize rank = null!;

    public static EventCell AddTo(Node list, BaseEvent live)
    {
        bool hasPrizes = live.eventData is { hasLeaderBoard: true, leaderBoardRewards: [_, ..] };
        var ground = list.Panel($"Event{live.eventData.eventID}", 80).Sized(-1, hasPrizes ? PrizesHeight : PlainHeight);
        var node = ground.Node;
        var background = node.AddChild("ButtonBG").Stretch().Add(new RawImage { Radius = 80, Fit = PictureFit.Cover }).Hidden();
        float iconSize = hasPrizes ? 200 : 156;
        var icon = node.AddChild("EventIcon").Place(Anchor.BottomRight, -50, hasPrizes ? 42 : 32, iconSize, iconSize)
            .Add(new RawImage { Color = Color.White.WithAlpha(0.5f), Fit = PictureFit.Inside });
        var time = node.Pill("TimerContainer", "clock", Color.White, "", 66).Place(Anchor.TopRight, -38, -36);
        var done = node.Pill("CompletedTag", "check-circle", Palette.Mint, "ID_EVENTS_DONE", 66).Place(Anchor.TopRight, -38, -36);
        var progress = node.Row("ProgressContainer", 40, Anchor.Left).Band(Anchor.Bottom, 44, 56, Side).Node;
        var taskIcon = progress.Icon("TaskIcon", "music-note", 48);
        var bar = progress.Bar("ProgressBar").Sized(330, 26);
        bar.Fill.Fill = null;
        var text = progress.Text("ProgressVal", "", TextStyle.Number);
        var gift = progress.Box("Gift", Palette.Pink, Picture.Round).Sized(54, 54);
        gift.Node.Icon("Icon", "gift", 30);
        var cell = node.Add(new EventCell
        {
            ground = ground,
            hudButton = node.Pressable(),
            titleText = node.Words("Title", "", TextStyle.Heading.Left).Stretch(Side, 36, 350, hasPrizes ? 240 : 170),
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
            rank = node.Words("Rank", "", TextStyle.Name.Left).Stretch(Side, 116, 350, 176),
            rewardHolder = node.Row("Prizes", 18, Anchor.Left).Band(Anchor.Bottom, 44, 72, Side).Node,
        });
        node.Arranged(() => cell.Arrange(hasPrizes));
        return cell;
    }

    void Arrange(bool hasPrizes)
    {
        const float PosterIcon = 430;
        float iconSize = hasPrizes ? 200 : 156;
        bool isPoster = Page.IsWide;
        Node.Prefer(height: isPoster ? PosterHeight : hasPrizes ? PrizesHeight : PlainHeight);
        foreach (var pill in new[] { timerContainer, completedTag })
        {
            var pinned = pill!.Get<Pill>()!;
            if (isPoster) pinned.Place(Anchor.TopLeft, Side, -150);
            else pinned.Place(Anchor.TopRight, -38, -36);
        }
        if (isPoster)
        {
            eventIcon!.Place(Anchor.Centre, 0, -10, PosterIcon, PosterIcon);
            titleText!.Band(Anchor.Top, -48, 84, Side);
            rank.Band(Anchor.Bottom, 140, 60, Side);
            return;
        }
        eventIcon!.Place(Anchor.BottomRight, -50, hasPrizes ? 42 : 32, iconSize, iconSize);
        titleText!.Stretch(Side, 36, 350, hasPrizes ? 240 : 170);
        rank.Stretch(Side, 116, 350, 176);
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
