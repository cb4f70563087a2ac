/*
 * Checks how the result of a run is spread over the tiers of a task.
 */
using Lyr.LiveEvents;

namespace Quillon.Tests;

public class StatisticsTests
{
    /// <summary>Three tiers of 100, 200 and 300, which together are one long task.</summary>
    [Theory]
    [InlineData(Accumulators.SCORE, 150, 100, 100, 150, 0)]
    [InlineData(Accumulators.SCORE, 0, 650, 100, 200, 300)]
    [InlineData(Accumulators.MAX_SCORE, 150, 100, 100, 50, 0)]
    [InlineData(Accumulators.MAX_SCORE, 150, 310, 100, 200, 10)]
    public void Runs_add_up_except_where_the_best_one_stands(Accumulators statistic, int before, int run, params int[] after)
    {
        int[] targets = [100, 200, 300];
        // SCORE lays out the start for both statistics: 150 becomes 100, 50, 0. A best run of 100
        // then changes nothing, while 310 gives 100, 200, 10. Of a sum of 650, the last 50 are
        // dropped.
        int[] start = Accumulators.SCORE.Fill([.. targets.Select(target => (0, target))], before);
        Assert.Equal(after, statistic.Fill([.. start.Zip(targets)], run));
    }
}
