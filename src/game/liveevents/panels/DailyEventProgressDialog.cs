using Lyr.LiveEvents;
using Quillon;

/// <summary>
/// The songs of a day in sections, the last on top, so that one climbs; in a landscape window they stand side by side. Each section
/// has a reward, and once all are done they can be collected together.
/// </summary>
public sealed class DailyEventProgressDialog : Component, IEventProgressDialog
{
    const float Gap = 24;

    readonly Dictionary<string, SongDetails> eventSongsDic = [];

    BaseEvent baseEventData = null!;
    EventStage stage = null!;
    OfferStrip grandPrizeBanner = null!;
    List<DailySection> sections = [];

    public void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList)
    {
        this.baseEventData = baseEventData;
        stage = new(Node, Gap);
        grandPrizeBanner = stage.List.Content!.OfferStrip(
            "Grand_Price_Banner", "check-circle", "ID_EVENTS_GRANDPRIZE", "ID_EVENTS_GRANDPRIZETEXT",
            "ID_REWARDS_CLAIM", Candy.Gold).Sized(-1, 182);
        grandPrizeBanner.Action.Reacts(-1, CollectRewards);
        grandPrizeBanner.ShowContents(EventRewards.Of(baseEventData.eventData.eventID).Values.SelectMany(track => track));
        InitializeTasks();
        Node.Arranged(Arrange);
    }

    public bool CanGoBack() => true;

    public void OnBackPressed() { }

    /// <summary>Opens with the section that the player is on in view, and as much above it as there is room for.</summary>
    protected override void OnEnabled() => After(0.05f, () =>
    {
        var view = stage.List;
        float room = view.Content!.Rect.Height - view.Node.Rect.Height;
        if (room <= 0 || sections.Find(section => section.IsCurrent) is not { } current) return;
        float bottom = -current.Node.Rect.AnchoredPosition.Y + current.Node.Rect.Height / 2;
        view.VerticalPosition = 1 - Math.Clamp((bottom + Gap - view.Node.Rect.Height) / room, 0, 1);
    });

    /// <summary>The songs are nearly always among those that the game knows; the others are asked for.</summary>
    void InitializeTasks()
    {
        var songs = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        List<string> missing = [];
        var tasks = baseEventData.eventData.taskGroups.SelectMany(group => group.tasks);
        foreach (string id in tasks.Select(task => task.optionalIDs).Distinct())
        {
            if (songs.songs is not null && SongSelectionUIScreen.GetSongByID(songs, id) is { } song) eventSongsDic[id] = song;
            else if (id != "") missing.Add(id);
        }
        InitializeDailyEventCells();
        if (missing.Count > 0) LoadSongs(missing);
    }

    void LoadSongs(List<string> missing) => this.CallApi<SongsDetailResponse>(new SongsDetailRequest(missing), answer =>
    {
        if (!answer.Succeeded) return;
        foreach (var song in answer.songDetailsList ?? []) eventSongsDic.TryAdd(song.songId!, song);
        InitializeDailyEventCells();
    });

    void InitializeDailyEventCells()
    {
        foreach (var section in sections) section.Node.DestroyNow();
        var groups = baseEventData.eventData.taskGroups;
        var rewards = EventRewards.Of(baseEventData.eventData.eventID).Values.SelectMany(track => track).ToList();
        sections = Template.Build(() =>
        {
            List<DailySection> made = [];
            for (int place = groups.Count - 1; place >= 0; place--)
            {
                var reward = rewards.Find(each => each.taskGroupId == groups[place].taskGroupID);
                made.Add(DailySection.AddTo(stage.List.Content!, baseEventData, place, eventSongsDic, reward, ShowGrandPrize));
            }
            return made;
        });
        Arrange();
        ShowGrandPrize();
    }

    /// <summary>
    /// In a landscape window the sections stand side by side and are read from the left, with covers of one size. What can be
    /// collected once all are done comes below them.
    /// </summary>
    void Arrange()
    {
        var parts = (Page.IsWide ? sections.AsEnumerable().Reverse() : sections).Select(section => section.Node);
        var room = stage.Arrange(parts, new(2400, 1220), grandPrizeBanner.Node);

        // Beside the prizes a tick would say that they are won.
        grandPrizeBanner.Icon.Sprite = Icon.Named(Page.IsWide ? "gift" : "check-circle");

        // Where the window is nearly as high as wide, two lines leave room for larger ones.
        int lines = CoverIn(room, 2) > CoverIn(room, 1) ? 2 : 1;
        foreach (var section in sections) section.Arrange(CoverIn(room, lines), lines);
    }

    float CoverIn(Vector2 room, int lines)
    {
        float free = room.X - sections.Count * (DailySection.Sides + Gap);
        float fitting = free / sections.Sum(section => section.CoversAcross(lines));

        // Below a single cover the reward may need more than that, which the others have to give.
        var wide = sections.FindAll(section => section.CoversAcross(lines) * fitting > DailySection.Least);
        float left = free - (sections.Count - wide.Count) * DailySection.Least;
        if (wide.Count > 0) fitting = left / wide.Sum(section => section.CoversAcross(lines));
        return Math.Min(fitting, DailySection.CoverIn(room.Y, lines));
    }

    /// <summary>
    /// Ready once all sections are done, if none was collected singly. Until then it says what is to be done.
    /// </summary>
    void ShowGrandPrize()
    {
        var rewards = sections.Select(section => section.Reward).OfType<EventRewardsPojo>().ToList();
        bool isTaken = rewards.Count > 0 && rewards.TrueForAll(reward => reward.rewardStatus == EventRewardStatus.CLAIMED);
        bool isDone = rewards.Count > 0 && rewards.TrueForAll(reward => reward.rewardStatus != EventRewardStatus.INPROGRESS);
        string? task = baseEventData.currentTaskGroup?.taskGroupSubTasks.FirstOrDefault()?.taskData.elementKey;
        grandPrizeBanner.Detail.Show(isDone ? "ID_EVENTS_GRANDPRIZETEXT" : task ?? "");
        grandPrizeBanner.Action.Interactable = isDone && !rewards.Exists(reward => reward.rewardStatus == EventRewardStatus.CLAIMED);
        grandPrizeBanner.Action.Show(isTaken ? "ID_REWARDS_CLAIMED" : "ID_REWARDS_CLAIM");
    }

    void CollectRewards()
    {
        var due = sections.Select(section => section.Reward).OfType<EventRewardsPojo>()
            .Where(reward => reward.rewardStatus == EventRewardStatus.RECEIVED).ToList();
        if (due.Count == 0) return;
        EventRewards.Collect(grandPrizeBanner.Action, due, () =>
        {
            foreach (var section in sections) section.ShowReward();
            ShowGrandPrize();
        });
    }
}
