using Lyr.LiveEvents;

namespace Quillon;

/// <summary>What a run counts, and how that joins what earlier runs have counted.</summary>
public static class Statistics
{
    /// <summary>
    /// What a run's report bears out: only this can be counted by the server. "Close to the middle" is also whoever hits it.
    /// </summary>
    /// <param name="newStars">Those that the song did not have before.</param>
    /// <param name="gems">Those of the whole run, which may have been reported in several parts.</param>
    public static Dictionary<Accumulators, int> Of(UpdateScoreRequest run, int newStars, int gems) => new()
    {
        [Accumulators.SCORE] = run.scoreEarned,
        [Accumulators.MAX_SCORE] = run.scoreEarned,
        [Accumulators.STARS] = newStars,
        [Accumulators.DIAMONDS_EARNED] = gems,
        [Accumulators.COINS] = run.collectables.GetValueOrDefault("Coins"),
        [Accumulators.PERFECT_TILES] = run.perfectPlusCount,
        [Accumulators.GOOD_TILES] = run.perfectPlusCount + run.perfectCount,
        [Accumulators.AVG_TILES] = run.greatCount,
        [Accumulators.TILES] = run.perfectPlusCount + run.perfectCount + run.greatCount,
        [Accumulators.COMPLETELY_PLAYED] = run.isSongCompletelyPlayed ? 1 : 0,
    };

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
