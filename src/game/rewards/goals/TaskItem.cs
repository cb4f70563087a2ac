using Lyr.LiveEvents;
using Quillon;

/// <summary>A mission's row.</summary>
public static class TaskItem
{
    /// <param name="parent">The list.</param>
    /// <param name="task">The mission.</param>
    /// <param name="isOpen">It is one of today's.</param>
    public static void AddTo(Node parent, TaskData task, bool isOpen)
    {
        string element = $"{task.counts}";
        var row = GoalRow.AddTo(parent, task.taskID, cardHeight: DailyMissionUIScreen.CardHeight);
        row.Title.Node.Parent!.Icon("Counts", TaskIcons.Of(element), 46, Palette.Gold).OnlyUpright().Node.MoveToBack();
        row.Show(element, task.taskDetails, task.progress, task.maxProgress);
        row.Show(task.status == TaskData.Status.Collected ? GoalRow.State.Done : isOpen ? GoalRow.State.Open : GoalRow.State.Locked);
    }
}
