using Lyr.LiveEvents;
using Quillon;

// What the run counts towards the live events.
public sealed partial class ResultUIScreen
{
    /// <summary>Those of the run. When its answer comes, the next run may have begun, and with it other events.</summary>
    LiveEventService? events;

    /// <summary>Has missions and live events take the run into account, and tells the server what it counts for events.</summary>
    void CallPostProgressRequest()
    {
        if (isTutorial || IsImported) return;
        var statistics = CountRun();
        DailyMissions.Count(statistics);
        if (events is null) return;

        var progress = events.TaskUpdate(statistics, songDetail.songId);
        SendeventprogressToServer(progress);
        events.UpdateProgressLocally(progress);
    }

    static void SendeventprogressToServer(PostProgressRequest progress)
    {
        if (progress.eventPostProgresses.Count == 0) return;
        foreach (string? joined in progress.eventPostProgresses.Select(task => task.eventID).Distinct())
            if (joined is not null) Constants.JoinEventFirstTime(joined);
        Constants.CallApi(progress);
    }

    /// <summary>What the report bears out, and what only the run itself has counted.</summary>
    Dictionary<Accumulators, int> CountRun() =>
        Statistics.Of(updateScoreRequest, NewStars, earnedGemsInCurrentSong)
            .UnionBy(currentGameScoreData.tilePressedStats, count => count.Key).Where(count => count.Value > 0).ToDictionary();
}
