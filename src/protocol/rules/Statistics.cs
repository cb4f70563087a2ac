using Lyr.LiveEvents;
using static Lyr.LiveEvents.Accumulators;

namespace Quillon;

/// <summary>What a run counts, and how that joins what earlier runs have counted.</summary>
public static class Statistics
{
    /// <summary>What a run's report bears out. The server counts nothing else.</summary>
    /// <param name="newStars">Those that the song did not have before.</param>
    /// <param name="gems">Those of the whole run, which may have been reported in several parts.</param>
    public static Dictionary<Accumulators, int> Of(UpdateScoreRequest run, int newStars, int gems) => new()
    {
        [SCORE] = run.scoreEarned,
        [MAX_SCORE] = run.scoreEarned,
        [STARS] = newStars,
        [DIAMONDS_EARNED] = gems,
        [PERFECT_TILES] = run.perfectPlusCount,

        // Whoever hits the middle has also landed close to it.
        [GOOD_TILES] = run.perfectPlusCount + run.perfectCount,
        [TILES] = run.perfectPlusCount + run.perfectCount + run.greatCount,
        [COMPLETELY_PLAYED] = run.isSongCompletelyPlayed ? 1 : 0,
    };

    /// <summary>Of some statistics the best run stands; all others add up.</summary>
    public static long Join(this Accumulators statistic, long before, long run) => statistic switch
    {
        MAX_SCORE => Math.Max(before, run),
        SCORE or STARS or DIAMONDS_EARNED or DIAMONDS_SPEND or SONGS or COINS or COMPLETELY_PLAYED or CONTINUE_MODAL
            or TILES or PERFECT_TILES or GOOD_TILES or AVG_TILES or MISSED_TILES or LONG_TILES or PERFECT_LONG_TILES
            or DOUBLE_TILES or PERFECT_DOUBLE_TILES or SWIPE_TILES or PERFECT_SWIPE_TILES
            or BRONZE_SHIELD or SILVER_SHIELD or GOLD_SHIELD or PLATINUM_SHIELD
            or BRONZE_SCORE or SILVER_SCORE or GOLD_SCORE or PLATINUM_SCORE
            or BRONZE_MEDAL or SILVER_MEDAL or GOLD_MEDAL or PLATINUM_MEDAL => before + run,
    };

    /// <summary>Where a task stands after a run; never above its target.</summary>
    public static int Join(this Accumulators statistic, int before, int run, int target) =>
        statistic.Fill([(before, target)], run)[0];

    /// <summary>The same for the tiers of a season, which fill one after the other: together they are one long task.</summary>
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
