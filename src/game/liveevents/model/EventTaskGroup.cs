using Quillon;

namespace Lyr.LiveEvents;

/// <summary>The tasks that the player can work on now.</summary>
public sealed class EventTaskGroup
{
    public readonly string taskGroupID;
    public readonly TaskGroupData taskgrpData;
    public readonly BaseEvent taskGroupEvent;
    public readonly TaskType tasksExecutionTypes;
    public readonly List<BaseTask> taskGroupSubTasks = [];
    public readonly List<RewardAmountMap> taskGroupRewards;

    /// <summary>In a series, the place of the task that counts.</summary>
    public int taskSeriesIndex;

    public EventTaskGroup(TaskGroupData data, BaseEvent owner)
    {
        (taskGroupID, taskgrpData, taskGroupEvent, tasksExecutionTypes) = (data.taskGroupID, data, owner, data.taskExecutionType);
        taskGroupRewards = RewardAmountMap.From(data.taskGroupRewards);
        foreach (var definition in data.tasks)
        {
            var task = LiveEventsData.availableTasksInGame[definition.task]();
            task.SetTaskData(definition, owner, this);
            taskGroupSubTasks.Add(task);
        }
    }

    bool IsDone => taskGroupSubTasks.TrueForAll(task => task.IsTaskCompleted());

    /// <summary>Lets all tasks count, or in a series the first that is not done.</summary>
    public void SetSubTasksExecutionMode()
    {
        if (tasksExecutionTypes == TaskType.PARALLEL)
        {
            foreach (var task in taskGroupSubTasks) task.OnTaskInitialize();
            return;
        }
        taskSeriesIndex = taskGroupSubTasks.Count(task => task.IsTaskCompleted());
        taskGroupSubTasks.ElementAtOrDefault(taskSeriesIndex)?.OnTaskInitialize();
    }

    public void ActivateNextTask()
    {
        if (taskSeriesIndex < taskGroupSubTasks.Count - 1) taskGroupSubTasks[++taskSeriesIndex].OnTaskInitialize();
    }

    /// <summary>Once all is done and collected, the event moves on. Not all kinds wait for the collecting.</summary>
    public void RewardTaskGroupOnCompletion()
    {
        var live = taskGroupEvent.eventData;
        if (IsDone && (!live.Traits.WaitsForCollecting || IsCollected(live.eventID, taskGroupID))) ProceedToNextTaskGroup();
    }

    /// <summary>Whether the player has all that a group gives. Nobody knows before the event's rewards have come.</summary>
    public static bool IsCollected(string eventId, string groupId) =>
        UserStates.Read<UserEventRewardsState>().userEventRewardsMap?.GetValueOrDefault(eventId) is { } tracks
        && tracks.Values.SelectMany(track => track)
            .All(reward => reward.taskGroupId != groupId || reward.rewardStatus == EventRewardStatus.CLAIMED);

    void ProceedToNextTaskGroup()
    {
        taskGroupEvent.CreateNextTaskGroup();
        foreach (var reward in taskGroupRewards) reward.Grant();
    }
}
