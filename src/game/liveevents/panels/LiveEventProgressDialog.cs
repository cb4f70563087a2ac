/*
 * Fills the event's page with the tasks of its current group and a cell for finishing them all.
 * Initialize hands the group to Build, which makes the rows and then has InitializeTodayReward
 * fill the cell from their state. Every collected reward, from a row or from the cell, comes back
 * to OnCollected, which refreshes the cell or builds the page again for a new group. Arrange lays
 * the same nodes out for either kind of window.
 */
using Lyr.LiveEvents;
using Quillon;

/// <summary>
/// An event with tasks in any order: what finishing all of them gives, and then each task with its own reward. Once all is
/// collected the next tasks take their place.
/// </summary>
public sealed class LiveEventProgressDialog : Component, IEventProgressDialog
{
    /// <summary>
    /// The group that is on the page, by which OnCollected can tell that another has begun.
    /// </summary>
    string eventId = "", groupId = "";
    EventProgressDialogData skin = null!;
    ScrollView page = null!;
    TaskGroupCell taskGroupCell = null!;
    List<LiveEventProgressBar> rows = [];

    public void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList)
    {
        (eventId, skin) = (baseEventData.eventData.eventID, eventDialogData);
        // Without a current group the page stays empty.
        if (baseEventData.currentTaskGroup is { } group) Build(group);
    }

    public bool CanGoBack() => true;

    public void OnBackPressed() { }

    Node Build(EventTaskGroup group)
    {
        groupId = group.taskGroupID;
        page = Node.PageList();
        var list = page.Content!;
        taskGroupCell = TaskGroupCell.AddTo(list);
        rows = group.taskGroupSubTasks.ConvertAll(task =>
        {
            var row = LiveEventProgressBar.AddTo(list, OnCollected);
            row.Initialize(task, EventRewards.Of(eventId), null);
            if (Color.TryParse(skin.taskProgressColor, out var color)) row.SetColor(color);
            return row;
        });
        // The cell's scene gets part 0, and those of the tasks 3, 6, 9 and so on.
        foreach (var (place, scene) in rows.Select(row => row.scene).Prepend(taskGroupCell.scene).Index())
            scene.Part = 3 * place;
        // Only now, as it counts the finished rows.
        InitializeTodayReward();
        // Tied to the page and not to Node, which outlives it when OnCollected builds another.
        page.Node.Arranged(Arrange);
        return Node;
    }

    /// <summary>
    /// In a landscape window the tasks are cards, which fill the page side by side: the fewer, the larger. The last is that of the
    /// reward for all.
    /// </summary>
    void Arrange()
    {
        const float LeastWidth = 640, MostLarger = 1.6f, Margin = Places.Margin;
        if (!Page.IsWide)
        {
            taskGroupCell.Node.Prefer(height: TaskGroupCell.Height).MoveToBack();
            foreach (var row in rows) row.Node.Prefer(height: LiveEventProgressBar.Height);
            return;
        }
        var column = page.Content!.Get<ColumnLayout>()!;
        float line = Page.Window.Width - 2 * Margin;
        int count = 1 + rows.Count;
        // The divisor is the width of all cards at their least, with the gaps between them. With 3
        // tasks and a spacing of 20 that is 4 * 660 - 20 = 2620, so a line of 3144 gives 1.2. A
        // narrower line than 2620 stays at 1.
        float larger = Math.Clamp(line / (count * (LeastWidth + column.Spacing) - column.Spacing), 1, MostLarger);
        column.Padding = column.Padding with { Top = EventPage.Top / larger, Bottom = Margin };
        // Divided because the cards are shown larger by that factor: 900 at 1.5 becomes 600.
        float height = (page.Node.Rect.Height - Margin - EventPage.Top) / larger;
        Enlarged.Fold(page, Math.Max(LeastWidth, Tiles.WidthOf(count, line / larger, column.Spacing)));
        taskGroupCell.Node.MoveToFront();
        foreach (var card in page.Content.Children) card.Prefer(height: height);
    }

    void OnCollected()
    {
        // The event is looked up anew, since a load replaces the object, and it has already been
        // told of the collection. If it is gone or has no group, the old tasks stay.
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
        var free = EventRewards.Of(eventId).GetValueOrDefault(Constants.freeRewardTag) ?? [];
        // A reward of this group that names no task is the one for all; there may be none.
        var ofAll = free.Find(reward => reward.taskId is null && reward.taskGroupId == groupId);
        taskGroupCell.Initilze(rows.Count(row => row.IsDone), rows.Count, ofAll, OnCollected);
        // Counts all free rewards of the event, not just this group's.
        taskGroupCell.ShowTaken(free.Count(reward => reward.rewardStatus == EventRewardStatus.CLAIMED), free.Count);
    }
}
