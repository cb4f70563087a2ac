namespace Quillon.Server;

/// <summary>
/// Books the reports of a run: the opening one, one at each loss of focus, and the result. The server cannot see the run,
/// so it cuts every claim down to what the song allows; refusing outright would cost an honest player the run.
/// </summary>
static class Runs
{
    const int UsesRemembered = 64;

    // Whatever tells of a run comes before long, but a second machine may play meanwhile.
    const int RunsRemembered = 20;

    // An imported song is known only by its name. No track has more rows than this.
    const int ImportedRows = 1500;

    /// <summary>Null for a song imported from the device.</summary>
    public static Song? SongOf(Call call, string? id) => SongIds.IsOwn(id) ? null : call.Song(id);

    [Applies(Packet.UpdateScore)]
    public static UpdateScoreResponse Report(Call call, UpdateScoreRequest report)
    {
        var song = SongOf(call, report.songId);
        var player = call.Player;
        report.collectables ??= [];
        int[] counts =
        [
            report.scoreEarned, report.starsEarned, report.perfectPlusCount, report.perfectCount, report.greatCount,
            report.missedTilesCount, report.longestStreak, .. report.collectables.Values,
        ];
        Refusal.Unless(counts.All(count => count >= 0), "A count cannot be negative.");

        // A song that another account imported on this device can be played, but earns nothing.
        if (song == null && !player.ImportedSongs.ContainsKey(report.songId!)) return ScoringSetUp.ForReport(call, report.songId);

        if (!report.isCompleted && call.Attribute(Attributes.Minimized) == null)
        {
            Begin(call);
            return ScoringSetUp.ForReport(call, report.songId);
        }

        int level = player.Level;
        int rounds = Rounds(call, report, song);
        CutDown(call, report, song, rounds);
        int newStars = report.isCompleted ? Finish(call, report, song) : 0;
        var pay = RunPay.Of(report, ScoringSetUp.Show(call, new(report.songId)), call.Economy.Powerups);
        call.Grant(new() { [Goods.Gems] = pay.Gems, [Goods.Coins] = pay.Coins, [Goods.Stars] = newStars });
        foreach (var powerup in pay.Used) call.Take(Goods.Key(Goods.Powerup, powerup.id), 1);
        Cases.Fill(call, report.rewardId, pay.Coins);

        var answer = ScoringSetUp.ForReport(call, report.songId);
        answer.earnedRewards = report.collectables;
        answer.earnedCoins = pay.Coins;
        answer.journeyReward = player.Level > level;
        if (answer.journeyReward)
        {
            var rewards = call.Economy.Journey[level..player.Level].SelectMany(reached => call.Describe(reached.Gives));
            answer.journeyRewardData = new JourneyRewardData { isAutoClaimReward = true, rewardData = [.. rewards] };
        }
        return answer;
    }

    /// <summary>The run whose result has come, and of which the request tells more.</summary>
    public static PlayedRun? Finished(Call call) =>
        call.Player.Run.Latest.FindLast(run => run.Id == IdOf(call) && run.IsFinished);

    /// <summary>Medals follow from the scores alone, so this only confirms one.</summary>
    [Answers(Packet.UpgradeSongMedal)]
    public static void ConfirmMedal(Call call, UpgradeSongMedalRequest request)
    {
        var song = call.Song(request.songId);
        var medals = call.Economy.Scoring.Medals[song.Difficulty];
        var earned = medals.Keys.Take(Ladder.Reached(medals.Values, call.ProgressOn(song).Total));
        Refusal.Unless(earned.Contains(request.achievedMedal), "This medal has not been earned.");
    }

    // The report of a run that was left by the back button does not tell its rounds, but its landings do.
    static int Rounds(Call call, UpdateScoreRequest report, Song? song)
    {
        double rows = (double)report.perfectPlusCount + report.perfectCount + report.greatCount;
        int told = int.TryParse(call.Attribute(Attributes.Rounds), out int rounds) ? rounds : 1;
        double landed = Math.Ceiling(rows / (song?.Rows ?? ImportedRows));
        return (int)Math.Clamp(Math.Max(told, landed), 1, call.Economy.Scoring.MostRounds);
    }

    static void CutDown(Call call, UpdateScoreRequest report, Song? song, int rounds)
    {
        int maximum = song?.MaxScore ?? call.Economy.ImportedMaxScore;
        double furtherRounds = (rounds - 1.0) * RunLimits.ScoreOfFurtherRound(maximum, call.Economy.RoundMultiplier);
        report.scoreEarned = (int)Math.Min(report.scoreEarned, maximum + furtherRounds);
        report.starsEarned = Math.Min(report.starsEarned, RunLimits.Stars);

        int rows = (song?.Rows ?? ImportedRows) * rounds;
        report.perfectPlusCount = Math.Min(report.perfectPlusCount, rows);
        report.perfectCount = Math.Min(report.perfectCount, rows - report.perfectPlusCount);
        report.greatCount = Math.Min(report.greatCount, rows - report.perfectPlusCount - report.perfectCount);
        report.missedTilesCount = Math.Min(report.missedTilesCount, rows);
        report.longestStreak =
            Math.Min(report.longestStreak, report.perfectPlusCount + report.perfectCount + report.greatCount);

        // Gems lie only in the first round. Each report tells of those since the last one.
        var told = report.collectables;
        report.collectables = [];
        foreach (var (name, onTrack) in call.Economy.Scoring.Collectables)
        {
            int most = song != null ? onTrack : name == SongCollectablesPojo.Gems ? call.Economy.ImportedGems : 0;
            report.collectables[name] = Math.Min(told.GetValueOrDefault(name), most);
        }
        report.powerUpsUsed = string.Join(',', NewUses(call, report.powerUpsUsed));
    }

    /// <summary>Those that no earlier report has told of, as far as the player has what was used.</summary>
    static List<string> NewUses(Call call, string? told)
    {
        var (booked, uses) = (call.Player.Run.PowerupUses, new List<string>());
        foreach (string use in (told ?? "").Split(',').Take(UsesRemembered))
        {
            if (use.Split(':') is not [var id, var time] || !long.TryParse(time, out _) || booked.Contains(use)) continue;

            int before = uses.Count(each => each.StartsWith($"{id}:"));
            if (call.Player.Balance(Goods.Key(Goods.Powerup, id)) <= before) continue;

            uses.Add(use);
            booked.Add(use);
        }
        booked.RemoveRange(0, Math.Max(0, booked.Count - UsesRemembered));
        return uses;
    }

    /// <summary>Returns the stars that are new to the song.</summary>
    static int Finish(Call call, UpdateScoreRequest report, Song? song)
    {
        var (player, landings) = (call.Player, call.Player.Landings);
        var progress = player.Song(report.songId!);
        int before = progress.Stars;
        (progress.Stars, progress.Best) = SongRecord.After(report, progress.Stars, progress.Best);
        int newStars = progress.Stars - before;

        progress.Plays++;
        progress.CompletePlays += report.isSongCompletelyPlayed ? 1 : 0;
        progress.Total += report.scoreEarned;

        landings.Perfect += report.perfectPlusCount;
        landings.Great += report.perfectCount;
        landings.Good += report.greatCount;
        landings.Missed += report.missedTilesCount;
        landings.LongestStreak = Math.Max(landings.LongestStreak, report.longestStreak);

        player.Run.Finished++;
        var run = player.Run.Latest.FindLast(each => each.Id == IdOf(call) && !each.IsFinished) ?? Begin(call);
        if (song == null) return 0;

        // Earlier reports may have told of some of its gems, and may still come.
        run.Song = song.Id;
        run.Statistics = Statistics.Of(report, newStars, call.Economy.Scoring.Collectables[SongCollectablesPojo.Gems]);

        call.Database.BestBoard(song.Id).Set(player.Id, progress.Best);
        call.Database.MasteryBoard(song.Id).Set(player.Id, progress.Total);
        call.Database.TotalBoard().Set(player.Id, call.Economy.Songs.Sum(each => call.ProgressOn(each).Total));
        Tournaments.Score(call, run, report.tournamentId, report.scoreEarned);
        return newStars;
    }

    static PlayedRun Begin(Call call)
    {
        var latest = call.Player.Run.Latest;
        latest.Add(new PlayedRun { Id = IdOf(call), Began = call.Done });
        latest.RemoveRange(0, Math.Max(0, latest.Count - RunsRemembered));
        return latest[^1];
    }

    static int IdOf(Call call) => int.TryParse(call.Attribute(Attributes.Run), out int id) ? id : 0;
}
