namespace Quillon.Server;

/// <summary>
/// The residents in an event with a board. They play the event's songs as people do: some often, some once, mostly in the
/// evening, each as well as he can. All of it follows from the event's turn, so their scores only ever grow.
/// </summary>
static class Rivals
{
    const int MostRuns = 30;

    /// <summary>Those who have played so far.</summary>
    public static IEnumerable<(Card Player, long Score)> In(Call call, LiveEvent live) =>
        from person in Residents.All(call).Index()
        let nature = Nature.Of(person.Index)
        let turn = new Random(live.Turn * 1000 + person.Index)
        let score = ScoreOf(call, live, turn, nature.Skill, nature.Zeal)
        where score > 0
        select (person.Item, score);

    static long ScoreOf(Call call, LiveEvent live, Random turn, double skill, double zeal)
    {
        var songs = live.SongsOf(call, 0);
        var counts = live.Tasks[0].Counts;
        long[] totals = new long[songs.Count];
        for (int runs = (int)(MostRuns * Math.Pow(zeal, 2) * (0.5 + turn.NextDouble())); runs >= 0; runs--)
        {
            int song = turn.Next(songs.Count);
            double days = turn.Next(live.Rule.Days) + Math.Clamp(0.65 + 0.3 * (turn.NextDouble() - turn.NextDouble()), 0, 0.999);
            double quality = Math.Clamp(0.35 + 0.55 * skill + 0.3 * (turn.NextDouble() - 0.6), 0.1, 0.97);
            if (live.Start.AddDays(days) > call.Now) continue;

            int most = counts == Statistic.PERFECT_TILES ? songs[song].Rows : call.Economy.FlawlessScore(songs[song]);
            totals[song] = EventPlay.Combine(counts, totals[song], (int)(most * quality));
        }
        return totals.Sum();
    }
}
