using Lyr.LiveEvents;
using Quillon;

// What the run counts towards the live events.
public sealed partial class ResultUIScreen
{
    /// <summary>Those of the run. When its answer comes, the next run may have begun, and with it other events.</summary>
    LiveEventService? events;

    /// <summary>Has missions and live events take the run into account, and tells the server what it counts for events.</summary>
    void CallPostProgressRequest(int newStars)
    {
        if (isTutorial || IsImported) return;
        var statistics = Statistics(newStars);
        DailyMissions.Count(statistics);
        if (events is null) return;

        var progress = events.TaskUpdate(statistics, songDetail.songId);
        if (progress.eventPostProgresses.Count > 0)
        {
            foreach (string? joined in progress.eventPostProgresses.Select(task => task.eventID).Distinct())
                if (joined is not null) Constants.JoinEventFirstTime(joined);
            Constants.CallApi(progress);
        }
        events.UpdateProgressLocally(progress);
    }

    /// <summary>By statistic. The report's names of the landings are one class lower than the run's.</summary>
    Dictionary<Accumulators, int> Statistics(int newStars)
    {
        var report = updateScoreRequest;
        Dictionary<Accumulators, int> counts = new(currentGameScoreData.tilePressedStats)
        {
            [Accumulators.STARS] = newStars,
            [Accumulators.COINS] = report.collectables.GetValueOrDefault("Coins"),
            [Accumulators.SCORE] = report.scoreEarned,
            [Accumulators.MAX_SCORE] = report.scoreEarned,
            [Accumulators.PERFECT_TILES] = report.perfectPlusCount,
            [Accumulators.GOOD_TILES] = report.perfectCount,
            [Accumulators.AVG_TILES] = report.greatCount,
            [Accumulators.DIAMONDS_EARNED] = earnedGemsInCurrentSong,
        };
        return counts.Where(count => count.Value > 0).ToDictionary();
    }
}
