namespace Quillon;

/// <summary>What a run leaves in the record of its song.</summary>
public static class SongRecord
{
    /// <summary>A worse run takes nothing away, and practice leaves nothing.</summary>
    public static (int Stars, int Best) After(UpdateScoreRequest run, int stars, int best) =>
        IsPractice(run) ? (stars, best) : (Math.Max(stars, run.starsEarned), Math.Max(best, run.scoreEarned));

    public static void Keep(this SongDetails song, UpdateScoreRequest run) =>
        (song.starsEarned, song.bestScore) = After(run, song.starsEarned, song.bestScore);

    /// <summary>
    /// The last tile carries a star, except in a player's very first run. A tournament's run may keep its stars to itself.
    /// </summary>
    static bool IsPractice(UpdateScoreRequest run) =>
        run is { isSongCompletelyPlayed: true, starsEarned: 0, tournamentId: 0 };
}
