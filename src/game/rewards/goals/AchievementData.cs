using Lyr.LiveEvents;
using Quillon;

/// <summary>A goal that the player has all the time for, and what reaching it brings.</summary>
public sealed class AchievementData
{
    public enum Status
    {
        /// <summary>Reached; the reward waits.</summary>
        Unlocked,

        UnlockedAndNotCollected,

        /// <summary>Not reached yet.</summary>
        Locked,

        Collected,
    }

    public string ID = "";

    /// <summary>An id of the text table.</summary>
    public string displayName = "";

    /// <summary>The name of the statistic.</summary>
    public string? element;

    public int maxProgress;
    public int progress;
    public List<Reward_QL>? reward;

    /// <summary>What a claim names.</summary>
    public EventRewardsPojo? rewardPojo;

    public Status status;

    /// <summary>All of them in their order, as the events were stored last. None while there is no such event.</summary>
    public static List<AchievementData> ReadAll()
    {
        if (UserStates.Read<LiveEventsState>().FindAchievements() is not { eventId: { } id } live) return [];

        var progress = UserStates.Read<EventProgressState>().eventProgressList.Find(each => each.eventId == id)
            ?.taskGroupsList?.FirstOrDefault()?.taskList ?? [];
        var rewards = UserStates.Read<UserEventRewardsState>().userEventRewardsMap?.GetValueOrDefault(id)
            ?.GetValueOrDefault(Constants.freeRewardTag);
        return [.. (live.taskGroups?.FirstOrDefault()?.tasks ?? []).OrderBy(task => task.order).Select(task => Of(
            task, progress.Find(each => each.taskId == task.taskId)?.progress ?? 0, rewards?.Find(each => each.taskId == task.taskId)))];
    }

    // The server looks at its rewards only when the menu loads, and a goal can have been reached since.
    static AchievementData Of(TaskData_QL task, int progress, EventRewardsPojo? reward) => new()
    {
        ID = task.taskId ?? "",
        displayName = task.elementKey ?? "",
        element = task.element,
        maxProgress = task.taskTarget,
        progress = progress,
        reward = task.rewardsMap?.free,
        rewardPojo = reward,
        status = reward?.rewardStatus == EventRewardStatus.CLAIMED ? Status.Collected
            : reward?.rewardStatus == EventRewardStatus.RECEIVED || progress >= task.taskTarget ? Status.Unlocked
            : Status.Locked,
    };
}
