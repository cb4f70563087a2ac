using Lyr.LiveEvents;

namespace Quillon.Server;

/// <summary>
/// Books the reports of a run: the opening one, one at each loss of focus, and the result. The server cannot see the run,
/// so it cuts every claim down to what the song allows; refusing outright would cost an honest player the run.
/// </summary>
static class Runs
{
    const int UsesRemembered = 64;

    // An imported song is known only by its name. No track has more rows than this.
    const int ImportedRows = 1500;

    /// <summary>Null for a song imported from the device.</summary>
    public static Song? SongOf(Call call, string? id) =>
        id?.StartsWith(OwnSongs.ImportedMark, StringComparison.Ordinal) == true ? null : call.Song(id);

    [Applies(Packet.UpdateScore)]
    public static UpdateScoreResponse Report(Call call, UpdateScoreRequest report)
    {
        var song = SongOf(call, report.songId);
        var player = call.Player;
        int[] counts =
        [
            report.scoreEarned, report.starsEarned, report.perfectPlusCount, report.perfectCount, report.greatCount,
            report.missedTilesCount, report.longestStreak, .. report.collectables?.Values.ToArray() ?? [],
        ];
        Refusal.Unless(counts.All(count => count >= 0), "A count cannot be negative.");

        // A song that another account imported on this device can be played, but earns nothing.
        if (song == null && !player.ImportedSongs.ContainsKey(report.songId!)) return ScoringSetUp.ForReport(call, report.songId);

        if (!report.isCompleted && call.Attribute("GAMEPLAY_MINIMIZED") == null)
        {
            player.Run.Collected.Clear();
            player.Run.Began = call.Done;
            return ScoringSetUp.ForReport(call, report.songId);
        }

        int level = player.Level;
        int rounds = Rounds(call, report, song);
        var earned = Collect(call, report, song, rounds, out var goods);
        UsePowerups(call, report.powerUpsUsed);
        if (report.isCompleted) Finish(call, report, song, rounds, goods);
        call.Grant(goods);
        Cases.Fill(call, report.rewardId, goods.GetValueOrDefault(Goods.Coins));

        var answer = ScoringSetUp.ForReport(call, report.songId);
        answer.earnedRewards = earned;
        answer.earnedCoins = goods.GetValueOrDefault(Goods.Coins);
        answer.journeyReward = player.Level > level;
        if (answer.journeyReward)
        {
            var rewards = call.Economy.Journey[level..player.Level].SelectMany(reached => call.Describe(reached.Gives));
            answer.journeyRewardData = new JourneyRewardData { isAutoClaimReward = true, rewardData = [.. rewards] };
        }
        return answer;
    }

    /// <summary>Medals follow from the scores alone, so this only confirms one.</summary>
    [Answers(Packet.UpgradeSongMedal)]
    public static void ConfirmMedal(Call call, UpgradeSongMedalRequest request)
    {
        var song = call.Song(request.songId);
        Refusal.Unless(
            call.Economy.Scoring.Medals[song.Difficulty].TryGetValue(request.achievedMedal ?? "", out int needed)
            && call.ProgressOn(song).Total >= needed, "This medal has not been earned.");
    }

    // The report of a run that was left by the back button does not tell its rounds, but its landings do.
    static int Rounds(Call call, UpdateScoreRequest report, Song? song)
    {
        double rows = (double)report.perfectPlusCount + report.perfectCount + report.greatCount;
        int told = int.TryParse(call.Attribute("numberOfRounds"), out int rounds) ? rounds : 1;
        double landed = Math.Ceiling(rows / (song?.Rows ?? ImportedRows));
        return (int)Math.Clamp(Math.Max(told, landed), 1, call.Economy.Scoring.MostRounds);
    }

    // The game counts from 0 again after each report, so the limit holds for the reports of a run together.
    static Dictionary<string, int> Collect(Call call, UpdateScoreRequest report, Song? song, int rounds, out Goods goods)
    {
        var (paid, earned) = (call.Player.Run.Collected, new Dictionary<string, int>());
        goods = [];
        foreach (var (name, rule) in call.Economy.Scoring.Collectables)
        {
            int perRound = song != null ? rule.PerRound : name == Price.Gems ? call.Economy.ImportedGems : 0;
            int left = Math.Max(0, perRound * rounds - paid.GetValueOrDefault(name));
            goods[rule.Balance] = earned[name] = Math.Min(report.collectables?.GetValueOrDefault(name) ?? 0, left);
            paid[name] = paid.GetValueOrDefault(name) + earned[name];
        }
        return earned;
    }

    static void UsePowerups(Call call, string? uses)
    {
        var booked = call.Player.Run.PowerupUses;
        foreach (string use in (uses ?? "").Split(',').Take(UsesRemembered))
        {
            if (use.Split(':') is not [var id, var time] || !long.TryParse(time, out _) || booked.Contains(use)) continue;

            string key = Goods.Key(Goods.Powerup, id);
            if (call.Player.Balance(key) == 0) continue;

            call.Take(key, 1);
            booked.Add(use);
        }
        booked.RemoveRange(0, Math.Max(0, booked.Count - UsesRemembered));
    }

    static void Finish(Call call, UpdateScoreRequest report, Song? song, int rounds, Goods goods)
    {
        var (player, rules) = (call.Player, call.Economy.Scoring);
        double maxScore = (song?.MaxScore ?? call.Economy.ImportedMaxScore) * (1.0 + call.Economy.RoundMultiplier * (rounds - 1));
        int score = (int)Math.Min(report.scoreEarned, maxScore);
        int stars = Math.Min(report.starsEarned, rules.StarsPerSong);
        var progress = player.Song(report.songId!);
        int newStars = Math.Max(0, stars - progress.Stars);

        progress.Plays++;
        progress.CompletePlays += report.isSongCompletelyPlayed ? 1 : 0;
        progress.Stars += newStars;
        progress.Best = Math.Max(progress.Best, score);
        progress.Total += score;

        var (perfect, great) = CountLandings(player.Landings, report, (song?.Rows ?? ImportedRows) * rounds);
        int gems = player.Run.Collected.GetValueOrDefault(Price.Gems);
        player.Run = new RunState
        {
            PowerupUses = player.Run.PowerupUses,
            Finished = player.Run.Finished + 1,
            LastBegan = player.Run.Began ?? call.Done,
        };
        if (song == null) return;

        goods[Goods.Stars] = newStars;
        goods[Goods.Coins] = goods.GetValueOrDefault(Goods.Coins) + stars * rules.CoinsPerStar
            + rules.StageCoins.ElementAtOrDefault(Math.Clamp(report.completedStages, 0, rules.StageCoins.Length) - 1);
        player.Run.LastSong = song.Id;
        player.Run.LastStatistics = new()
        {
            [Accumulators.SCORE] = score,
            [Accumulators.MAX_SCORE] = score,
            [Accumulators.STARS] = newStars,
            [Accumulators.PERFECT_TILES] = perfect,
            [Accumulators.GOOD_TILES] = great,
            [Accumulators.TILES] = perfect + great,
            [Accumulators.DIAMONDS_EARNED] = gems,
            [Accumulators.COMPLETELY_PLAYED] = report.isSongCompletelyPlayed ? 1 : 0,
        };

        call.Database.BestBoard(song.Id).Set(player.Id, progress.Best);
        call.Database.MasteryBoard(song.Id).Set(player.Id, progress.Total);
        call.Database.TotalBoard().Set(player.Id, call.Economy.Songs.Sum(each => call.ProgressOn(each).Total));
        Tournaments.Score(call, report.tournamentId, song, score);
    }

    static (int Perfect, int Great) CountLandings(Landings landings, UpdateScoreRequest report, int rows)
    {
        int perfect = Math.Min(report.perfectPlusCount, rows);
        int great = Math.Min(report.perfectCount, rows - perfect);
        int good = Math.Min(report.greatCount, rows - perfect - great);
        int missed = Math.Min(report.missedTilesCount, rows);
        landings.Perfect += perfect;
        landings.Great += great;
        landings.Good += good;
        landings.Missed += missed;
        landings.LongestStreak = Math.Max(landings.LongestStreak, Math.Min(report.longestStreak, perfect + great + good));
        return (perfect, great);
    }
}
