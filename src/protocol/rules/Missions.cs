using static Lyr.LiveEvents.Accumulators;

namespace Quillon;

/// <summary>The daily missions: what of a run counts, and how much of it is to be reached.</summary>
public static class Missions
{
    /// <summary>From Monday on. A mission is known by its place, so a new one goes to the end of its day.</summary>
    public static readonly (Lyr.LiveEvents.Accumulators Counts, int Target)[][] Week =
    [
        [(COMPLETELY_PLAYED, 1), (PERFECT_TILES, 60), (DIAMONDS_EARNED, 2)],
        [(SCORE, 15_000), (COMPLETELY_PLAYED, 3), (GOOD_TILES, 150)],
        [(PERFECT_TILES, 250), (DIAMONDS_EARNED, 6), (COMPLETELY_PLAYED, 4)],
        [(COMPLETELY_PLAYED, 6), (GOOD_TILES, 600), (SCORE, 60_000)],
        [(DIAMONDS_EARNED, 12), (PERFECT_TILES, 600), (COMPLETELY_PLAYED, 8)],
        [(SCORE, 120_000), (COMPLETELY_PLAYED, 10), (PERFECT_TILES, 900)],
        [(COMPLETELY_PLAYED, 12), (DIAMONDS_EARNED, 20), (SCORE, 200_000)],
    ];
}
