using Lyr.LiveEvents;

/// <summary>A task as a panel last showed it.</summary>
public sealed class TaskCell(string group, string task, int progress, int target)
{
    public readonly string taskGrpID = group, taskID = task;
    public readonly int target = target;
    public int progress = progress;
    public bool IsCompleted = progress >= target;
}

/// <summary>Remembers which tasks the panels have shown as done, so that no run counts for them any more.</summary>
public sealed class EventTaskManager
{
    GetAllLiveEventsDataResponse? liveEventresponse;
    List<TaskCell> tasksList = [];

    public static EventTaskManager Instance { get; } = new();

    /// <summary>Begins anew with another answer of the server.</summary>
    public void UpdateLiveEventResponse(GetAllLiveEventsDataResponse answer) => (liveEventresponse, tasksList) = (answer, []);

    public void AddTask(string group, string task, int progress, int target)
    {
        if (Find(group, task) is not { } known)
        {
            tasksList.Add(new TaskCell(group, task, progress, target));
            return;
        }
        known.progress = progress;
        known.IsCompleted |= progress >= known.target;
    }

    public void UpdateTask(string group, string task, int progress) => Find(group, task)?.progress = progress;

    public bool IsTaskCompleted(string task) => tasksList.Find(each => each.taskID == task) is { IsCompleted: true };

    public List<TaskCell> GetTaskList() => tasksList;

    /// <summary>The task's target; -1 when there is no such task.</summary>
    public int GetTaskConfigByTaskID(string id) => (liveEventresponse?.liveEventsData ?? [])
        .SelectMany(live => live.taskGroups ?? []).SelectMany(group => group.tasks ?? [])
        .FirstOrDefault(task => task.taskId == id)?.taskTarget ?? -1;

    TaskCell? Find(string group, string task) => tasksList.Find(each => each.taskID == task && each.taskGrpID == group);
}
