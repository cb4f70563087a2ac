using Lyr;
using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

// What the run counts towards the live events.
public sealed partial class ResultUIScreen
{
    /// <summary>Those of the run. When its answer comes, the next run may have begun, and with it other events.</summary>
    LiveEventService? events;

    /// <summary>The event from which the run was started; empty for most runs.</summary>
    string? eventId;

    /// <summary>An event in which the run has won something, wherever it was started.</summary>
    BaseEvent? wonEvent;

    BaseEvent? RunEvent => events?.activeLiveEventsRunning.GetValueOrDefault(eventId ?? "");

    /// <summary>The run was for an event that wants finished songs, and this one was left before its end.</summary>
    bool IsLeftUnfinished => RunEvent is { } live && !updateScoreRequest.isSongCompletelyPlayed
        && BaseEventHud.GetProgressingTask(live)?.taskData.element == nameof(Accumulators.COMPLETELY_PLAYED);

    static bool IsTournament => Quillon.SaveManager.instance is { isVenueModePlayed: true };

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

    /// <summary>
    /// Tells how the event or the tournament stands from which the run was started, or else one in which it has won something, and
    /// what waits there to be collected. The plate leads there.
    /// </summary>
    void ShowEvent()
    {
        if (Quillon.SaveManager.instance is { isVenueModePlayed: true } venue)
        {
            ShowTournament(venue.tounamentid);
            return;
        }
        if ((RunEvent ?? wonEvent) is not { } live) return;
        var task = BaseEventHud.GetProgressingTask(live);

        // A task of one step says little by itself, such as a song to be finished.
        var (done, total) = task is { TaskTarget: > 1 } ? (task.TaskProgress, task.TaskTarget) : live.CountTasks();
        if (task is not null) eventTab.Icon.Sprite = Icon.Named(TaskIcons.Of(task.taskData.element));

        // Whoever has left a song that had to be finished hears what was missing.
        string? title = IsLeftUnfinished ? task!.taskData.elementKey : live.eventData.eventTitleKey;
        var due = JourneyState.GiftsOf(EventRewards.DueOf(EventRewards.Of(live.eventData.eventID))
            .SelectMany(reward => reward.rewardData ?? []));
        eventTab.Dot.ShowDot(due.Count > 0);
        eventTab.Show(title ?? live.eventData.eventTitle ?? "",
            string.Join("  ", [$"{Constants.FormatNumbers(done)}/{Constants.FormatNumbers(total)}", .. due.Select(NameOf)]));
        if (live.eventData.Traits.IsRace) eventTab.Detail.ShowRank(live.eventData.eventID);
        Tell(eventTab);
    }

    void ShowTournament(int id)
    {
        eventTab.Icon.Sprite = Icon.Named("flag-checkered");
        eventTab.Show("ID_GOALS_TOURNAMENT", "");
        Tell(eventTab);
        OverallLeaderBoard.Fetch(id, isOver: false, places =>
        {
            if (this == null || places is null) return;
            int rank = OverallLeaderBoard.OwnPlace(places)?.leaderboardRank ?? 0;
            eventTab.Detail.Show(rank > 0 ? "ID_EVENTSHELP_REAWARDTXT1" : "ID_VENUE_NOPLACE", rank);
        });
    }

    void OpenEvent()
    {
        if (IsTournament)
        {
            LoadMainMenuScene(MainMenuScreenType.VenueScreen, EventScreen.ResultsContinue);
            return;
        }
        Utils.EventAsync(new SetForceOpenEvent((RunEvent ?? wonEvent)?.eventData.eventID));
        LoadMainMenuScene(MainMenuScreenType.HubPanel, EventScreen.ResultsContinue);
    }

    void SendeventprogressToServer(PostProgressRequest progress)
    {
        if (progress.eventPostProgresses.Count == 0) return;
        progress.attributes = updateScoreRequest.attributes!.FindAll(each => each.key == Attributes.Run);
        foreach (string? joined in progress.eventPostProgresses.Select(task => task.eventID).Distinct())
            if (joined is not null) Constants.JoinEventFirstTime(joined);

        // The run may have won a reward, or places in a race.
        var board = EventLeaderBoardServerDataManager.Instance.GetEventLeaderBoardServerData(eventId);
        var wonBefore = WonRewards().Select(reward => reward.eventRewardId).ToList();
        Constants.CallApi(progress, _ =>
        {
            board?.SendRequestToServer(_ => ShowAgain());
            ServiceBinder.LoadEventsRewards(events!.activeLiveEventsRunning.Keys, ShowAgain);
        });

        void ShowAgain()
        {
            if (this == null) return;

            // Once there are buttons to press, nothing moves any more.
            var won = WonRewards().ExceptBy(wonBefore, reward => reward.eventRewardId).FirstOrDefault();
            if (won is not null && !exitButtonParent.Node.Active)
                wonEvent = events!.activeLiveEventsRunning.GetValueOrDefault(won.eventId!);
            ShowEvent();
            ShowSurprise();
        }
    }

    /// <summary>What waits to be collected in the events. The achievements have a place of their own.</summary>
    static IEnumerable<EventRewardsPojo> WonRewards()
    {
        string? achievements = UserStates.Read<LiveEventsState>().FindAchievements()?.eventId;
        return (UserStates.Read<UserEventRewardsState>().userEventRewardsMap ?? [])
            .Where(live => live.Key != achievements).SelectMany(live => EventRewards.DueOf(live.Value));
    }

    /// <summary>What the report bears out, and what only the run itself has counted.</summary>
    Dictionary<Accumulators, int> CountRun() =>
        Statistics.Of(updateScoreRequest, newStars, earnedGemsInCurrentSong)
            .UnionBy(currentGameScoreData.tilePressedStats, count => count.Key).Where(count => count.Value > 0).ToDictionary();
}
