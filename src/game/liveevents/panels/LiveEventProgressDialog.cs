using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// An event with tasks in any order: what finishing all of them gives, and then each task with its own reward. Once all is
/// collected the next tasks take their place.
/// </summary>
public sealed class LiveEventProgressDialog : Component, IEventProgressDialog
{
    /// <summary>What the button takes of a portrait page.</summary>
    const float Foot = 270;

    string eventId = "", groupId = "";
    EventProgressDialogData skin = null!;
    ScrollView page = null!;
    Button play = null!;
    TaskGroupCell taskGroupCell = null!;
    List<LiveEventProgressBar> rows = [];

    public void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList)
    {
        (eventId, skin) = (baseEventData.eventData.eventID, eventDialogData);
        if (baseEventData.currentTaskGroup is { } group) Build(group);
    }

    public bool CanGoBack() => true;

    public void OnBackPressed() { }

    Node Build(EventTaskGroup group)
    {
        groupId = group.taskGroupID;
        page = Node.PageList();
        play = Node.PrimaryButton("Play", "ID_PLAY", "play");
        play.Reacts(-1, Play);
        var list = page.Content!;
        taskGroupCell = TaskGroupCell.AddTo(list);
        rows = group.taskGroupSubTasks.ConvertAll(task =>
        {
            var row = LiveEventProgressBar.AddTo(list, OnCollected);
            row.Initialize(task, EventRewards.Of(eventId), null);
            if (Color.TryParse(skin.taskProgressColor, out var color)) row.SetColor(color);
            return row;
        });
        foreach (var (place, scene) in rows.Select(row => row.scene).Prepend(taskGroupCell.scene).Index())
            scene.Part = 3 * place;
        InitializeTodayReward();
        page.Node.Arranged(Arrange);
        return Node;
    }

    /// <summary>
    /// In a landscape window the tasks are cards, which fill the page side by side: the fewer, the larger. The last is that of the
    /// reward for all. Below them stands the button, until there is nothing left to play for.
    /// </summary>
    void Arrange()
    {
        const float LeastWidth = 640, MostLarger = 1.6f, ButtonHeight = 180, Margin = Places.Margin;
        var content = play.Node.Get<ButtonBody>()!.Rim.Node.At("Content")!;
        if (!Page.IsWide)
        {
            play.Place(Anchor.Bottom, 0, 76, 640, 168);
            content.Magnified(1);
            page.Stretch(bottom: Foot);
            taskGroupCell.Node.Prefer(height: TaskGroupCell.Height).MoveToBack();
            foreach (var row in rows) row.Node.Prefer(height: LiveEventProgressBar.Height);
            return;
        }
        var column = page.Content!.Get<ColumnLayout>()!;
        float line = Page.Window.Width - 2 * Margin;
        int count = 1 + rows.Count;
        float larger = Math.Clamp(line / (count * (LeastWidth + column.Spacing) - column.Spacing), 1, MostLarger);
        column.Padding = column.Padding with { Top = EventPage.Top / larger, Bottom = Margin };
        play.Place(Anchor.BottomLeft, Margin, Margin, line, ButtonHeight);
        content.Magnified(1.5f);
        page.Stretch(bottom: play.Node.Active ? ButtonHeight + larger * column.Spacing : 0);
        float height = (page.Node.Rect.Height - Margin - EventPage.Top) / larger;
        Enlarged.Fold(page, Math.Max(LeastWidth, Tiles.WidthOf(count, line / larger, column.Spacing)));
        taskGroupCell.Node.MoveToFront();
        foreach (var card in page.Content.Children) card.Prefer(height: height);
    }

    void OnCollected()
    {
        if (EventRewards.Running(eventId)?.currentTaskGroup is not { } group || group.taskGroupID == groupId)
        {
            InitializeTodayReward();
            Arrange();
            return;
        }
        Node.DestroyChildren();
        Template.Build(() => Build(group));
    }

    void InitializeTodayReward()
    {
        var free = EventRewards.Of(eventId).GetValueOrDefault(Constants.freeRewardTag) ?? [];
        var ofAll = free.Find(reward => reward.taskId is null && reward.taskGroupId == groupId);
        taskGroupCell.Initilze(rows.Count(row => row.IsDone), rows.Count, ofAll, OnCollected);
        taskGroupCell.ShowTaken(free.Count(reward => reward.rewardStatus == EventRewardStatus.CLAIMED), free.Count);
        play.Node.Active = rows.Exists(row => !row.IsDone);
    }

    /// <summary>
    /// Every song of the catalogue counts for the tasks, so it is the one that the lobby has in front. The player's own music does
    /// not: then it is what he has played before that.
    /// </summary>
    void Play() => Utils.EventAsync(new GetCurrentSongEvent(song =>
    {
        if (OwnSongs.IsOwn(song?.songId))
        {
            var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
            song = UserStates.Read<CurrentSongState>().item ?? SongSelectionUIScreen.GetOwnedSongsOptimized(catalogue)?.FirstOrDefault();
        }
        if (song is not null) DailySection.Play(song, eventId);
    }));
}
