namespace Lyr.LiveEvents;

/// <summary>A task of the group that the player has reached.</summary>
public abstract class BaseTask
{
    public EventTaskData taskData = null!;
    public BaseEvent taskEvent = null!;
    public EventTaskGroup taskGroup = null!;

    /// <summary>What it gives on the way.</summary>
    public List<ProgressRewards> taskRewards = [];

    public int TaskProgress { get; set => field = Math.Abs(value); }

    public int TaskTarget => taskData.taskTarget;

    public void SetTaskData(EventTaskData data, BaseEvent owner, EventTaskGroup group)
    {
        (taskData, taskEvent, taskGroup) = (data, owner, group);
        if (!data.rewardTask) return;
        taskRewards = data.rewards.ConvertAll(
            each => new ProgressRewards(each.ProgressToReward, RewardAmountMap.From(each.rewards)));
    }

    public string GetEventId() => taskEvent.eventData.eventID;

    /// <summary>Begins to count.</summary>
    public virtual void OnTaskInitialize() { }

    public virtual bool IsTaskCompleted() => false;

    /// <summary>Takes the count to which a run has brought it.</summary>
    public virtual void OnTaskUpdate(int progress)
    {
        if (IsTaskCompleted()) return;
        TaskProgress = progress;
        BaseEvent.UpdateEventState();
        if (IsTaskCompleted()) OnTaskSuccess();
    }

    protected virtual void OnTaskSuccess()
    {
        taskEvent.OnEventProgress();
        taskGroup.RewardTaskGroupOnCompletion();
        if (taskGroup.tasksExecutionTypes == TaskType.SERIES) taskGroup.ActivateNextTask();
        BaseEvent.UpdateEventState();
    }
}

/// <summary>Counts a statistic of play. In a series it ignores what comes before its turn.</summary>
public sealed class CollectionTask : BaseTask
{
    bool taskInitialized;

    public override void OnTaskInitialize() => taskInitialized = true;

    public override bool IsTaskCompleted() => TaskProgress >= TaskTarget;

    public override void OnTaskUpdate(int progress)
    {
        if (taskInitialized) base.OnTaskUpdate(progress);
    }
}
