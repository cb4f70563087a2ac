namespace Quillon;

/// <summary>What a run leaves in the record of its song.</summary>
public static class SongRecord
{
    /// <summary>A worse run takes nothing away.</summary>
    public static (int Stars, int Best) After(UpdateScoreRequest run, int stars, int best) =>
        (Math.Max(stars, run.starsEarned), Math.Max(best, run.scoreEarned));

    public static void Keep(this SongDetails song, UpdateScoreRequest run) =>
        (song.starsEarned, song.bestScore) = After(run, song.starsEarned, song.bestScore);
}
