namespace Quillon;

/// <summary>What a run pays, besides the stars that are new to its song.</summary>
public readonly record struct RunPay(int Gems, int Coins)
{
    /// <param name="run">Its report. One that does not complete the run pays only what was picked up since the last.</param>
    /// <param name="song">How the song is scored and paid.</param>
    public static RunPay Of(UpdateScoreRequest run, GamePlaySongResponse song)
    {
        int gems = run.collectables.GetValueOrDefault("GEMS"), coins = run.collectables.GetValueOrDefault("Coins");
        if (run.isCompleted) coins += CoinsOfStage(run.completedStages, song) + run.starsEarned * song.coinsPerStar;
        return new(gems, coins);
    }

    /// <summary>Only the last stage pays. Endless rounds may pass more stages than there are in the table.</summary>
    static int CoinsOfStage(int passed, GamePlaySongResponse song) =>
        (song.stageCoinsConfig ?? []).Where(stage => stage.Key <= passed).OrderBy(stage => stage.Key).LastOrDefault().Value;
}
