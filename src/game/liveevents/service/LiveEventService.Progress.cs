using Quillon;

namespace Lyr.LiveEvents;

// What a run counts towards the events.
public sealed partial class LiveEventService
{
    /// <summary>That of the run which is being counted. By now another may have begun.</summary>
    string? song;

    /// <summary>
    /// Adds the statistics of a run to the tasks that are open now, and lists for the server what was counted. It joins the
    /// counts by itself, so each entry holds the run's own.
    /// </summary>
    public PostProgressRequest TaskUpdate(Dictionary<Accumulators, int>? statistics, string? songId)
    {
        song = songId;

        // The player was faster than the loading of the events.
        if (!isStarted && UserStates.Read<LiveEventsState>().liveEventsData is { Count: > 0 } stored)
            Start(stored, UserStates.Read<EventProgressState>().eventProgressResponse ?? new());

        var post = new PostProgressRequest();
        foreach (var (statistic, count) in statistics ?? [])
        {
            if (count < 1) continue;
            foreach (var running in activeLiveEventsRunning.Values)
            {
                if (running.currentTaskGroup is not { } group) continue;
                if (running.eventData.Traits.HasTiers) CountTiers(group, statistic, count, post);
                else foreach (var task in OpenTasks(group, $"{statistic}")) CountTask(task, statistic, count, post);
            }
        }
        return post;
    }

    /// <summary>The tasks of a group for which the run counts.</summary>
    List<BaseTask> OpenTasks(EventTaskGroup group, string statistic)
    {
        bool isSeries = group.tasksExecutionTypes == TaskType.SERIES;
        return group.taskGroupSubTasks.FindAll(task => task.taskData.element == statistic
            && (task.taskData.optionalIDs == "" || isSeries && task.taskData.optionalIDs.Split(',').Contains(song)
                && (task.TaskTarget == 0 || IsItsTurn(group))));
    }

    /// <summary>In a series, a song counts once the one before it has.</summary>
    bool IsItsTurn(EventTaskGroup group)
    {
        int place = group.taskGroupSubTasks.FindIndex(task => task.taskData.optionalIDs == song);
        return place == 0 || place > 0 && HasBegun(group.taskGroupSubTasks[place - 1]);
    }

    /// <summary>
    /// A task after one that is not full yet is counted only in the stored progress until the events are loaded again.
    /// </summary>
    static bool HasBegun(BaseTask task) => task.TaskProgress >= 1
        || UserStates.Read<EventProgressState>().eventProgressList?.Find(live => live.eventId == task.GetEventId()) is { } stored
            && stored.taskGroupsList.SelectMany(group => group.taskList)
                .Any(each => each.taskId == task.taskData.taskId && each.progress >= 1);

    void CountTask(BaseTask task, Accumulators statistic, int count, PostProgressRequest post)
    {
        bool isOver = task.TaskProgress >= task.TaskTarget && !task.taskEvent.eventData.Traits.IsRace;
        string id = task.taskData.taskId;
        if (isOver || EventTaskManager.Instance.IsTaskCompleted(id)) return;
        if (post.eventPostProgresses.Exists(item => item.taskID == id)) return;

        Report(task.taskGroup, id, statistic, count, post);
        task.OnTaskUpdate(statistic.Join(task.TaskProgress, count, task.TaskTarget));
        EventTaskManager.Instance.UpdateTask(task.taskGroup.taskGroupID, id, count);
    }

    /// <summary>The tiers of a season fill one after the other, as if they were one long task.</summary>
    void CountTiers(EventTaskGroup group, Accumulators statistic, int count, PostProgressRequest post)
    {
        var tiers = group.taskGroupSubTasks.FindAll(tier => tier.taskData.element == $"{statistic}");
        if (tiers.TrueForAll(tier => tier.TaskProgress >= tier.TaskTarget)) return;
        if (post.eventPostProgresses.Exists(item => item.taskGroupID == group.taskGroupID)) return;

        Report(group, null, statistic, count, post);
        int[] filled = statistic.Fill(tiers.ConvertAll(tier => (tier.TaskProgress, tier.TaskTarget)), count);
        foreach (var (tier, progress) in tiers.Zip(filled)) tier.OnTaskUpdate(progress);
    }

    void Report(EventTaskGroup group, string? task, Accumulators statistic, int count, PostProgressRequest post) =>
        post.eventPostProgresses.Add(new EventPostProgress
        {
            eventID = group.taskGroupEvent.eventData.eventID,
            taskGroupID = group.taskGroupID,
            taskID = task,
            optionalIds = song,
            progress = new() { [$"{statistic}"] = $"{count}" },
        });
}
