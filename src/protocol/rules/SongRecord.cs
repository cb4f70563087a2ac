namespace Quillon;

/// <summary>What a run leaves in the record of its song.</summary>
public static class SongRecord
{
    /// <summary>A worse run takes nothing away.</summary>
    public static void Keep(this SongDetails song, UpdateScoreRequest run)
    {
        song.starsEarned = Math.Max(song.starsEarned, run.starsEarned);
        song.bestScore = Math.Max(song.bestScore, run.scoreEarned);
    }
}
