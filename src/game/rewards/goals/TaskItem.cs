using Lyr.LiveEvents;
using Quillon;

/// <summary>A mission's row.</summary>
public static class TaskItem
{
    /// <param name="parent">The list.</param>
    /// <param name="task">The mission.</param>
    /// <param name="isOpen">Its day has come.</param>
    public static void AddTo(Node parent, TaskData task, bool isOpen)
    {
        var row = GoalRow.AddTo(parent, task.taskID);
        string icon = TaskIcons.Of($"{task.counts}");
        var small = row.Title.Node.Parent!.Icon("Counts", icon, 46, Palette.Gold).Node;
        small.MoveToBack();
        row.Reward.Icon("Sign", icon, 130, Palette.Gold);
        row.Node.Arranged(() => small.Active = !Page.IsWide);
        row.Show(task.taskDetails, task.progress, task.maxProgress);
        row.Show(task.status == TaskData.Status.Collected ? GoalRow.State.Done : isOpen ? GoalRow.State.Open : GoalRow.State.Locked);
    }
}
