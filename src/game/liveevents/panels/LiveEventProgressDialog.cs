using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// An event with tasks in any order: what finishing all of them gives, and then each task with its own reward. Once all is
/// collected the next tasks take their place.
/// </summary>
public sealed class LiveEventProgressDialog : Component, IEventProgressDialog
{
    const float Foot = 270;

    string eventId = "", groupId = "";
    EventProgressDialogData skin = null!;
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
        var page = Node.PageList();
        page.Stretch(bottom: Foot);
        play = Node.PrimaryButton("Play", "ID_PLAY", "play").Place(Anchor.Bottom, 0, 76, 640, 168);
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
        InitializeTodayReward();
        page.Node.Arranged(() => Arrange(page));
        return Node;
    }

    /// <summary>In a landscape window the tasks are cards, which fill the page side by side: the fewer, the larger.</summary>
    void Arrange(ScrollView page)
    {
        const float LeastWidth = 640, MostLarger = 1.6f, Room = 1280;
        float width = Tiles.WidthOf(1 + rows.Count, Page.Window.Width - 2 * Places.Margin);
        float larger = Math.Clamp(width / LeastWidth, 1, MostLarger), height = Room / larger - EventPage.Top;
        Enlarged.Fold(page, Math.Max(LeastWidth, width / larger));
        taskGroupCell.Node.Prefer(height: Page.IsWide ? height : TaskGroupCell.Height);
        foreach (var row in rows) row.Node.Prefer(height: Page.IsWide ? height : LiveEventProgressBar.Height);
    }

    void OnCollected()
    {
        if (EventRewards.Running(eventId)?.currentTaskGroup is not { } group || group.taskGroupID == groupId)
        {
            InitializeTodayReward();
            return;
        }
        Node.DestroyChildren();
        Template.Build(() => Build(group));
    }

    void InitializeTodayReward()
    {
        var ofAll = EventRewards.Of(eventId).GetValueOrDefault(Constants.freeRewardTag)
            ?.Find(reward => reward.taskId is null && reward.taskGroupId == groupId);
        taskGroupCell.Initilze(rows.Count(row => row.IsDone), rows.Count, ofAll, OnCollected);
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
