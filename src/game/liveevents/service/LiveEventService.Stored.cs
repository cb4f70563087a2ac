using Quillon;

namespace Lyr.LiveEvents;

// The stored copy of the server's progress. Without a connection it is all that the events have.
public sealed partial class LiveEventService
{
    /// <summary>Does what the server will do with the report, so that the progress shows at once.</summary>
    public void UpdateProgressLocally(PostProgressRequest post)
    {
        var running = UserStates.Read<LiveEventsState>().liveEventsData?.FindAll(live => live.eventStatus == EventStatus.ACTIVE);
        if (running is null || post.eventPostProgresses.Count == 0) return;

        // Whoever plays for an event knows it.
        UserStates.Change<LiveEventsState>(_ => running.ForEach(live =>
            live.isIntroDialogRequired &= !post.eventPostProgresses.Exists(item => item.eventID == live.eventId)));
        UserStates.Change<EventProgressState>(state =>
        {
            var progress = state.eventProgressResponse ?? new EventProgressResponse();
            foreach (var item in post.eventPostProgresses)
                if (running.Find(live => live.eventId == item.eventID) is { } live) Add(live, item, progress);
            state.OnUpdateEventProgress(progress);
        });
    }

    /// <summary>An entry that names no task fills those of its group one after the other, as the tiers of a season.</summary>
    static void Add(LiveEventData live, EventPostProgress item, EventProgressResponse progress)
    {
        if (live.taskGroups?.Find(each => each.taskGroupID == item.taskGroupID) is not { } group) return;
        foreach (var (name, count) in item.progress ?? [])
        {
            if (Named.Find<Accumulators>(name) is not { } statistic || !int.TryParse(count, out int run)) continue;

            var tasks = (group.tasks ?? []).FindAll(
                task => item.taskID is null ? task.element == name : task.taskId == item.taskID);
            int[] filled = statistic.Fill(tasks.ConvertAll(task => (ProgressOf(task), task.taskTarget)), run);
            foreach (var (task, reached) in tasks.Zip(filled))
                if (reached > 0) Find(live.eventId, group, task, progress).progress = reached;
        }

        int ProgressOf(TaskData_QL task) => progress.eventProgressList.Find(each => each.eventId == live.eventId)?.taskGroupsList
            .SelectMany(each => each.taskList).FirstOrDefault(each => each.taskId == task.taskId)?.progress ?? 0;
    }

    /// <summary>The task's entry, which is made when it has just been begun. Entries stand in the order of the tasks.</summary>
    static TaskProgress Find(string? id, TaskGroupData_QL group, TaskData_QL task, EventProgressResponse progress)
    {
        if (progress.eventProgressList.Find(each => each.eventId == id) is not { } live)
            progress.eventProgressList.Add(live = new() { eventId = id });
        if (live.taskGroupsList.Find(each => each.taskGroupId == group.taskGroupID) is not { } groupProgress)
            live.taskGroupsList.Add(groupProgress = new() { taskGroupId = group.taskGroupID });

        var entries = groupProgress.taskList;
        if (entries.Find(each => each.taskId == task.taskId) is { } known) return known;
        var begun = new TaskProgress { taskId = task.taskId };
        var before = group.tasks!.TakeWhile(each => each != task);
        entries.Insert(entries.Count(entry => before.Any(each => each.taskId == entry.taskId)), begun);
        return begun;
    }
}
