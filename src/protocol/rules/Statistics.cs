using Lyr.LiveEvents;

namespace Quillon;

/// <summary>How the statistic of a run joins those of earlier runs.</summary>
public static class Statistics
{
    static readonly HashSet<Accumulators> Best =
    [
        .. Enum.GetValues<Accumulators>().Where(
            each => typeof(Accumulators).GetField($"{each}")!.IsDefined(typeof(BestRunAttribute), inherit: false)),
    ];

    public static long Join(this Accumulators statistic, long before, long run) =>
        Best.Contains(statistic) ? Math.Max(before, run) : before + run;

    /// <summary>Where a task stands after a run; never above its target.</summary>
    public static int Join(this Accumulators statistic, int before, int run, int target) =>
        statistic.Fill([(before, target)], run)[0];

    /// <summary>The same for tasks that fill one after the other, as the tiers of a season do: together they are one long task.</summary>
    public static int[] Fill(this Accumulators statistic, IReadOnlyList<(int Before, int Target)> tasks, int run)
    {
        long left = statistic.Join(tasks.Sum(task => (long)task.Before), run);
        return [.. tasks.Select(Take)];

        int Take((int Before, int Target) task)
        {
            int taken = (int)Math.Min(left, task.Target);
            left -= taken;
            return taken;
        }
    }
}
