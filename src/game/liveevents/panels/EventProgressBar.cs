using Lyr.LiveEvents;
using Quillon;

/// <summary>A task of an event: how far it has come, and the rewards that it gives.</summary>
public abstract class EventProgressBar : Component
{
    public Bar progressBar = null!;

    /// <summary>"3/10".</summary>
    public Label taskProgress = null!;

    protected BaseTask Task { get; private set; } = null!;

    /// <param name="baseTask">The task.</param>
    /// <param name="rewards">The player's rewards in the event, by track.</param>
    /// <param name="passData">The event's season pass, if it has one.</param>
    public virtual void Initialize(BaseTask baseTask, Dictionary<string, List<EventRewardsPojo>> rewards, PassData? passData)
    {
        Task = baseTask;
        taskProgress.Text = $"{baseTask.TaskProgress}/{baseTask.TaskTarget}";
        progressBar.Value = Share;
    }

    /// <summary>How much of the task is done, as a share of 1.</summary>
    protected float Share => Task.TaskTarget > 0 ? (float)Task.TaskProgress / Task.TaskTarget : 0;
}
