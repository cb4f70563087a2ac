using Lyr.LiveEvents;

/// <summary>One mission of a day.</summary>
public sealed class TaskData
{
    public enum Status
    {
        /// <summary>Reserved: no mission has anything to collect.</summary>
        Collect,

        InProgress,

        /// <summary>Done.</summary>
        Collected,
    }

    /// <summary>The day's name and the mission's number: "D1-T2".</summary>
    public string taskID = "";

    /// <summary>An id of the text table.</summary>
    public string taskDetails = "";

    /// <summary>What of a run counts.</summary>
    public Accumulators counts;

    public int maxProgress;
    public int progress;
    public Status status = Status.InProgress;
}

/// <summary>A day with its missions.</summary>
public sealed class DMReward
{
    public string rewardID = "";
    public List<TaskData> taskData = [];
}
