using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>An event with tasks in any order: what finishing all of them gives, and then each task with its own reward.</summary>
public sealed class LiveEventProgressDialog : Component, IEventProgressDialog
{
    const float Foot = 270;

    string eventId = "";
    Button play = null!;
    TaskGroupCell taskGroupCell = null!;
    List<LiveEventProgressBar> rows = [];

    public void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList)
    {
        eventId = baseEventData.eventData.eventID;
        if (baseEventData.currentTaskGroup is not { } group) return;

        var page = Node.PageList();
        page.Stretch(bottom: Foot);
        play = Node.PrimaryButton("Play", "ID_PLAY", "play").Place(Anchor.Bottom, 0, 76, 640, 168);
        play.Reacts(-1, Play);
        var list = page.Content!;
        taskGroupCell = TaskGroupCell.AddTo(list);
        foreach (var task in group.taskGroupSubTasks)
        {
            var row = LiveEventProgressBar.AddTo(list, Show);
            row.Initialize(task, EventRewards.Of(eventId), null);
            if (Color.TryParse(eventDialogData.taskProgressColor, out var color)) row.SetColor(color);
            rows.Add(row);
        }
        Show();
    }

    public bool CanGoBack() => true;

    public void OnBackPressed() { }

    /// <summary>Brings the summary up to date, after a reward was collected too.</summary>
    void Show()
    {
        var free = EventRewards.Of(eventId).GetValueOrDefault(Constants.freeRewardTag) ?? [];
        taskGroupCell.Initilze(rows.Count(row => row.IsDone), rows.Count, free.Find(reward => reward.taskId is null), Show);
        play.Node.Active = rows.Exists(row => !row.IsDone);
        taskGroupCell.ShowTaken(free.Count(reward => reward.rewardStatus == EventRewardStatus.CLAIMED), free.Count);
    }

    /// <summary>Every song counts for the tasks, so it is the one that the lobby has in front.</summary>
    void Play() => Utils.EventAsync(new GetCurrentSongEvent(song =>
    {
        if (song is not null) DailySection.Play(song, eventId);
    }));
}
