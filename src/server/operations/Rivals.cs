using Lyr.LiveEvents;

namespace Quillon.Server;

/// <summary>
/// The residents in an event with a board, and in a tournament. They play its songs as people do: some often, some once, mostly in
/// the evening, each as well as he can. All of it follows from its turn, so their scores only ever grow.
/// </summary>
static class Rivals
{
    /// <summary>Of the keenest, as a rule, in a whole race: whoever plays its songs every day can catch up with them.</summary>
    const int MostRuns = 12;

    /// <summary>The share of them that plays in a day's tournament.</summary>
    const double TournamentShare = 0.1;

    /// <summary>Those who have played so far.</summary>
    public static IEnumerable<(Card Player, long Score)> In(Call call, LiveEvent live) =>
        from person in Residents.All(call).Index()
        let nature = Nature.Of(person.Index)
        let turn = new Random(live.Turn * 1000 + person.Index)
        let score = ScoreOf(call, live, turn, nature.Skill, nature.Zeal)
        where score > 0
        select (person.Item, score);

    /// <summary>Those who have played in a tournament so far, and their best score on each of its songs. Every day others come.</summary>
    public static List<(Card Player, long[] Scores)> In(Call call, int tournament, List<Song> songs) =>
    [
        .. from person in Residents.All(call).Index()
           let day = new Random(tournament * 1000 + person.Index)
           where day.NextDouble() < TournamentShare
           let skill = Nature.Of(person.Index).Skill
           let scores = songs.Select(song => BestOf(call, tournament, song, day, skill)).ToArray()
           where scores.Sum() > 0
           select (person.Item, scores),
    ];

    static long BestOf(Call call, int tournament, Song song, Random day, double skill)
    {
        double time = HourOfPlay(day), rounds = RoundsOf(day, skill);
        return Call.StartOf(tournament).AddDays(time) > call.Now ? 0 : (long)(call.Economy.FlawlessScore(song) * rounds);
    }

    /// <summary>As a part of the day; mostly in the evening.</summary>
    static double HourOfPlay(Random turn) => Math.Clamp(0.65 + 0.3 * (turn.NextDouble() - turn.NextDouble()), 0, 0.999);

    /// <summary>What a run brings, counted in flawless rounds.</summary>
    static double RoundsOf(Random turn, double skill) => Nature.RoundsOf(0.35 + 0.55 * skill + 0.3 * (turn.NextDouble() - 0.6));

    static long ScoreOf(Call call, LiveEvent live, Random turn, double skill, double zeal)
    {
        var songs = live.SongsOf(0);
        var counts = live.Tasks[0].Counts;
        long[] totals = new long[songs.Count];
        for (int runs = (int)(MostRuns * Math.Pow(zeal, 2) * (0.5 + turn.NextDouble())); runs >= 0; runs--)
        {
            int song = turn.Next(songs.Count);
            double days = turn.Next(live.Days) + HourOfPlay(turn);
            double rounds = RoundsOf(turn, skill);
            if (live.Start.AddDays(days) > call.Now) continue;

            int most = counts == Accumulators.PERFECT_TILES ? songs[song].Rows : call.Economy.FlawlessScore(songs[song]);
            totals[song] = counts.Join(totals[song], (long)(most * rounds));
        }
        return totals.Sum();
    }
}
