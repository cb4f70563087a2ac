/*
 * Gathers the scoring rules of the economy, the song's limits and the player's total into the
 * answer a game gets before a run. Show builds it, and ForReport turns the same set-up into the
 * answer to a score report. Runs also works out the pay from what Show returns, so a figure
 * changed here changes both what the game is told and what the player earns.
 */
namespace Quillon.Server;

/// <summary>How a run is to be judged, as the game is told before it.</summary>
static class ScoringSetUp
{
    [Answers(Packet.GamePlaySong)]
    public static GamePlaySongResponse Show(Call call, GamePlaySongRequest request)
    {
        // Null for an imported song, which then gets a highest score of 0 and no star scores.
        var song = Runs.SongOf(call, request.songId);
        var rules = call.Economy.Scoring;
        // The game wants them to be there, and reads only the perfect ones.
        string ranges = Commas(rules.Stages.Select(_ => 100));
        // A 0 goes before the coins so that stages count from 1: stages worth 5 and 8 coins become
        // 0: 0, 1: 5, 2: 8. The last streak multiplier is told as the highest, so that table must
        // not be empty and must end with its largest.
        return new GamePlaySongResponse
        {
            songId = request.songId,
            accumulatedScore = call.ProgressOn(request.songId!).Total.Capped(),
            maxScore = song?.MaxScore ?? 0,
            scoreForStars = Commas(song?.StarScores ?? []),
            points = Commas(rules.Points),
            pointsShield = Commas(rules.PointsWithShield),
            scoreFactor = Commas(rules.ScoreFactors),
            streakMultiplier = Commas(rules.StreakMultipliers),
            maxMultiplier = rules.StreakMultipliers[^1],
            stageMultipliers = Commas(rules.Stages.Select(stage => stage.Multiplier)),
            stageWiseModes = [.. rules.Stages.Select(_ => (int)TrackMode.ExpertPay)],
            stageCoinsConfig = rules.Stages.Select(stage => stage.Coins).Prepend(0).Index().ToDictionary(),
            coinsPerStar = rules.CoinsPerStar,
            perfectRanges = Commas(rules.Stages.Select(stage => stage.PerfectRange)),
            greatRanges = ranges,
            goodRanges = ranges,
            farRanges = ranges,
            songCollectables =
            [
                // A track is a single stage.
                .. rules.Collectables.Where(kind => kind.Value > 0).Select(kind => new SongCollectablesPojo
                {
                    songId = request.songId, colletableName = kind.Key, countAtStage1 = kind.Value,
                    stageMultiplier = "1",
                }),
            ],
        };
    }

    /// <summary>The same as the answer to a score report, with the player's power-ups.</summary>
    public static UpdateScoreResponse ForReport(Call call, string? songId)
    {
        // Total and power-up balances are read at this moment, so a report must be booked before
        // this is called.
        var setUp = Show(call, new GamePlaySongRequest(songId));
        var answer = setUp.ToReportAnswer();
        answer.accumulatedScore = setUp.accumulatedScore;
        (answer.firstMissDiamonds, answer.secondMissDiamonds, answer.subsequentMissDiamonds) =
            Settings.Globals(call).ContinuePrices();
        answer.powerups = call.Economy.Store.Powerups.Where(powerup => call.Player.Balance(powerup.Key) > 0).ToDictionary(
            powerup => powerup.Id,
            powerup => new PowerUpInfo { count = call.Player.Balance(powerup.Key).Capped(), availableAt = PowerUpInfo.Now });
        return answer;
    }

    static string Commas<T>(IEnumerable<T> values) => string.Join(',', values);
}
