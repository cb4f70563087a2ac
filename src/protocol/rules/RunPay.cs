namespace Quillon;

/// <summary>What a run pays, besides the stars that are new to its song.</summary>
/// <param name="Used">The power-ups that it has used up, one as often as it was used.</param>
public readonly record struct RunPay(int Gems, int Coins, List<Powerup> Used)
{
    /// <param name="run">Its report. One that does not complete the run pays only what was picked up since the last.</param>
    /// <param name="song">How the song is scored and paid.</param>
    /// <param name="powerups">
    /// Those that there are. A report names each use as "id:time,", and only once: if the focus was lost since, the last report
    /// of the run does not tell of it again.
    /// </param>
    public static RunPay Of(UpdateScoreRequest run, GamePlaySongResponse song, List<Powerup> powerups)
    {
        var used = (run.powerUpsUsed ?? "").Split(',').Select(use => powerups.Find(each => use.StartsWith($"{each.id}:")))
            .OfType<Powerup>().ToList();
        int gems = run.collectables.GetValueOrDefault(SongCollectablesPojo.Gems);
        int coins = run.collectables.GetValueOrDefault(SongCollectablesPojo.Coins);

        // A song of the player's own pays what is picked up, and nothing else.
        if (run.isCompleted && !SongIds.IsOwn(run.songId))
            coins += CoinsOfStage(run.completedStages, song) + run.starsEarned * song.coinsPerStar;
        return new(gems, coins, used);
    }

    /// <summary>Only the last stage pays. Endless rounds may pass more stages than there are in the table.</summary>
    static int CoinsOfStage(int passed, GamePlaySongResponse song) =>
        (song.stageCoinsConfig ?? []).Where(stage => stage.Key <= passed).OrderBy(stage => stage.Key).LastOrDefault().Value;
}
