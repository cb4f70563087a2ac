using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>A mission's row. One that is done is ticked off by its button.</summary>
public sealed class TaskItem : Component
{
    GoalRow row = null!;
    TaskData taskData = null!;
    bool isOpen;

    /// <param name="parent">The list.</param>
    /// <param name="task">The mission.</param>
    /// <param name="isOpen">Its day has come.</param>
    public static TaskItem AddTo(Node parent, TaskData task, bool isOpen)
    {
        var row = GoalRow.AddTo(parent, task.taskID, Candy.Violet, "ID_DONE").Sized(-1, GoalRow.Height);
        var item = row.Node.Add(new TaskItem { row = row, taskData = task, isOpen = isOpen });
        row.Title.Node.Parent!.Icon("Counts", TaskIcons.Of($"{task.counts}"), 46, Palette.Gold).Node.MoveToBack();
        row.Collect.Reacts(-1, item.OnCollectButtonClick);
        row.Show(task.taskDetails, task.progress, task.maxProgress);
        item.SetStatus(task.status);
        return item;
    }

    public void SetStatus(TaskData.Status status)
    {
        taskData.status = status;
        row.Show(status switch
        {
            TaskData.Status.Collect => GoalRow.State.Ready,
            TaskData.Status.Collected => GoalRow.State.Done,
            _ => isOpen ? GoalRow.State.Open : GoalRow.State.Locked,
        });
    }

    void OnCollectButtonClick()
    {
        if (taskData.status != TaskData.Status.Collect) return;
        UserStates.Change<DailyMissionUserState>(state => state.taskStatus![taskData.taskID] = TaskData.Status.Collected);
        SetStatus(TaskData.Status.Collected);
        Utils.EventAsync(new OnRewardCollectEvent());
    }
}
