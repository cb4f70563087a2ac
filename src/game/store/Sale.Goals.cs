using Lyr.LiveEvents;

namespace Quillon;

// Songs and balls count towards the day's tasks and an achievement.
public sealed partial class Sale
{
    const string DayEvent = "Daily Challenges";

    /// <summary>Counts a purchase towards the goals, and fetches how the live events stand now.</summary>
    public static void CountForGoals()
    {
        UserStates.Change<AchievementsUserState>(goals => goals.Count(Constants.AchievementsConstants.PlaySong));
        Constants.CallApi<EventProgressResponse>(new EventProgressRequest(), answer =>
        {
            if (answer is not { HasResponseSucceeded: true, eventProgressList: [_, ..] progress }) return;
            UserStates.Change<EventProgressState>(state => state.OnUpdateEventProgress(answer));
            UserStates.Change<LiveEventsState>(events =>
            {
                string? day = events.liveEventsData?.Find(each => each.eventName == DayEvent)?.eventId;
                if (day is not null && progress.Find(each => each.eventId == day) is { } tasks)
                    events.liveEventsState = tasks.taskGroupsList.ConvertAll(group => StateOf(day, group));
            });
        });
    }

    static LiveEventDataState StateOf(string eventId, TaskGroupProgress group) => new()
    {
        eventID = eventId,
        currentTaskGroupData = new()
        {
            tasksData = group.taskList.ConvertAll(
                task => new TaskDataState { taskID = task.taskId, taskProgress = task.progress }),
        },
        eventRewardedProgress = group.taskList is [var first, ..] ? first.progress : 0,
    };
}
