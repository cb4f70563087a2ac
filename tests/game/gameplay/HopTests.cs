/*
 * Samples the height curve that Hop.Plan makes for a jump between two tiles, and finds its bounces
 * as local minima among the samples.
 */
namespace Quillon.Tests;

public class HopTests
{
    static readonly PlayerConfiguration Ball = new() { heightOffset = 0.08f };

    /// <summary>
    /// Beats count back from the landing, so with 5.5 of them the first bounce comes half a beat
    /// after the start.
    /// </summary>
    [Theory]
    [InlineData(3, 6)]
    [InlineData(2.75f, 5.5f)]
    [InlineData(2, 8)]
    public void A_long_hop_bounces_on_the_beats_before_its_landing(float seconds, float beats)
    {
        var hop = Hop.Plan(seconds, beats, ceiling: 0.35f, Ball);
        float[] heights = [.. Enumerable.Range(0, 601).Select(i => hop.HeightAt(i / 600f))];
        Assert.Equal((0.08f, 0.08f), (heights[0], heights[600]));
        // The ends are left out because the ball rests at 0.08 there; bounces in between stay at
        // 0.1 or higher.
        Assert.All(heights[20..580], height => Assert.InRange(height, 0.1f, 0.3501f));

        // Eight beats in two seconds are too fast: the ball takes every second one.
        float pace = seconds / beats < 0.3f ? 2 : 1;
        int[] turns = [.. Enumerable.Range(1, 599).Where(i => heights[i] < heights[i - 1] && heights[i] <= heights[i + 1])];
        Assert.NotEmpty(turns);
        // For 8 beats at pace 2 the turns fall near samples 150, 300 and 450.
        Assert.All(turns, turn => Assert.Equal(0, Math.IEEERemainder(beats * (1 - turn / 600f) / pace, 1), 0.02));
    }

    [Fact]
    public void A_usual_hop_rises_and_comes_down_once()
    {
        var hop = Hop.Plan(0.9f, 2, ceiling: 0.35f, Ball);
        float[] heights = [.. Enumerable.Range(0, 101).Select(i => hop.HeightAt(i / 100f))];
        int top = Array.IndexOf(heights, heights.Max());
        Assert.Equal(heights[..(top + 1)].Order(), heights[..(top + 1)]);
        Assert.Equal(heights[top..].OrderDescending(), heights[top..]);
    }
}
