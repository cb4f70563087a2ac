using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// An event with tasks in any order: what finishing all of them gives, and then each task with its own reward. Once all is
/// collected the next tasks take their place.
/// </summary>
public sealed class LiveEventProgressDialog : Component, IEventProgressDialog
{
    /// <summary>What the button takes of the page.</summary>
    static float Foot => Page.IsWide ? 205 : 270;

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
    /// In a landscape window the tasks are cards, which fill the page side by side: the fewer, the larger. They end above the button,
    /// or at the page's foot once there is nothing left to play for.
    /// </summary>
    void Arrange()
    {
        const float LeastWidth = 640, MostLarger = 1.6f, Margin = 60;
        if (Page.IsWide) play.Place(Anchor.Bottom, 0, 40, 720, 180);
        else play.Place(Anchor.Bottom, 0, 76, 640, 168);
        float foot = Page.IsWide && !play.Node.Active ? Margin : Foot;
        page.Stretch(bottom: foot);
        float width = Tiles.WidthOf(1 + rows.Count, Page.Window.Width - 2 * Places.Margin);
        float larger = Math.Clamp(width / LeastWidth, 1, MostLarger), height = (Node.Rect.Height - foot) / larger - EventPage.Top;
        Enlarged.Fold(page, Math.Max(LeastWidth, width / larger));
        taskGroupCell.Node.Prefer(height: Page.IsWide ? height : TaskGroupCell.Height);
        foreach (var row in rows) row.Node.Prefer(height: Page.IsWide ? height : LiveEventProgressBar.Height);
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
