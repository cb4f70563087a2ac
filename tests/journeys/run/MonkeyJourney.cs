namespace Quillon.Journeys;

public class MonkeyJourney
{
    /// <summary>Two seeds, or the range that MONKEY_SEEDS names for a longer hunt: "100-140".</summary>
    public static TheoryData<int> Seeds =>
        Environment.GetEnvironmentVariable("MONKEY_SEEDS")?.Split('-').Select(int.Parse).ToArray() is [int first, int last]
            ? [.. Enumerable.Range(first, last - first + 1)]
            : [1, 2];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Whatever_is_done_to_a_run_it_stays_fair_in_step_and_alive(int seed) =>
        Console.WriteLine(Isolated.Run(() => Journey.Play(game => new Monkey(game, seed).Play(seconds: 180))));
}
