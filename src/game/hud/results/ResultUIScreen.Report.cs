using System.Collections;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;

// The run's one final report, and what its answer changes on this device.
public sealed partial class ResultUIScreen
{
    /// <summary>What the developer option for coins reports.</summary>
    const int cheatModeCoins = 2500;

    UpdateScoreRequest updateScoreRequest = null!;
    UpdateScoreResponse? updateScoreResponse;

    /// <summary>The report has been answered, in whatever way.</summary>
    bool hasUpdateScoreRequest;

    /// <summary>The balances from before the run. An answer with a newer profile brings another map.</summary>
    Dictionary<string, long>? balancesBefore;

    /// <summary>Those that the run adds to the player's. The stars of own songs stay with the song.</summary>
    int newStars;

    bool IsImported => OwnSongs.IsOwn(songDetail.songId);

    void SendUpdateScoreRequest()
    {
        var result = currentGameScoreData;
        if (Constants.alwaysFullStars) result.completedStages = gm.trackPlayer.noOfStages;
        if (Constants.alwaysMaxCoins) result.collectables[SongCollectablesPojo.Coins] = cheatModeCoins;

        var report = updateScoreRequest = result.ToReport(songDetail);
        report.isCompleted = true;
        report.isSongCompletelyPlayed |= Constants.isSongplayedCompletly;
        report.powerUpsUsed = gm.inputHandler.PowerupUsedTimeStamps;
        report.attributes!.Add(new("isEndlessMode", $"{result.isEndlessMode}"));
        if (result.isEndlessMode) report.attributes.Add(new(Attributes.Rounds, $"{result.roundCount}"));
        if (SaveManager.instance is { isVenueModePlayed: true } venue)
        {
            report.tournamentId = venue.tounamentid;
            if (!venue.isTournamentGamePlayStars) report.starsEarned = 0;
        }

        if (result.isAllStagesCompleted && !songDetail.tutorialSong) updateLocalUserSongProgress();
        KeepResult();

        events = ServiceRegistry.Get<LiveEventService>();
        (balancesBefore, boxesBefore) = (UserStates.Read<UserProfileState>().userBalance, WaitingBoxes);
        Constants.CallApi<UpdateScoreResponse>(report, answer =>
        {
            if (IsUnpaid(answer)) earnedGemsInCurrentSong = 0;
            if (answer.Succeeded) ScoreUpdateCallback(answer);
            (updateScoreResponse, hasUpdateScoreRequest) = (answer, true);
            if (!answer.SucceededOnline) return;

            // A new level brings gifts that only the server knows of, and the next run may cost some of them.
            UserProfileState.Fetch();
            if (this != null && !isLeaving) AskWhoWasOvertaken();
            else Utils.EventAsync(new SyncCompletedEvent());
        });
    }

    /// <summary>The player's own song that another account has imported on this device can be played, but brings nothing.</summary>
    bool IsUnpaid(UpdateScoreResponse? answer) =>
        IsImported && answer is { HasResponseSucceeded: true, isOffline: false, earnedRewards: not { Count: > 0 } };

    /// <summary>Before the answer, which may come when the next run of the song has begun.</summary>
    void KeepResult()
    {
        Constants.LastPlayedSongscore = updateScoreRequest.scoreEarned;
        songDetail.Keep(updateScoreRequest);
        if (IsImported) UpdateCustomSongCollection();
        else newStars = songDetail.starsEarned - previousWonStars;
        KeepProgress();
    }

    void KeepProgress() =>
        UserStates.Change<SongsCollectionState>(songs => songs.UpdateSongProgressInLocal(songDetail, createprogress: false));

    void updateLocalUserSongProgress()
    {
        UserStates.Change<SongsCollectionState>(
            songs => songs.GetSongProgessWithSongID(songDetail.songId)?.completelyPlayedCount += 1);
        songDetail.totalTimePlayed++;
        Constants.endlessTrackMode = true;
    }

    /// <summary>
    /// Books the run in the stored states, which is all that the menu has while there is no connection. The answer may come
    /// when the screen has gone, so nothing here asks the scene.
    /// </summary>
    void ScoreUpdateCallback(UpdateScoreResponse answer)
    {
        songDetail.accumulatedScore = answer.accumulatedScore;
        TakeMedal();
        CallPostProgressRequest();

        KeepProgress();
        GameManager.UpdateCurrentSongState(songDetail);
        Credit(answer);
        if (!isTutorial) UpdateOfflineData();
    }

    void Credit(UpdateScoreResponse answer)
    {
        UserStates.Change<UserProfileState>(profile =>
        {
            // A profile that the server has sent since then knows of the run already.
            if (profile.userBalance != balancesBefore) return;
            profile.Diamonds += earnedGemsInCurrentSong;
            profile.Coins += answer.earnedCoins;
            profile.Stars += newStars;
        });
        newBoxes = WaitingBoxes - boxesBefore;
    }

    IEnumerator FollowUpTheAnswer()
    {
        yield return Wait.Until(() => hasUpdateScoreRequest);
        NetworkUtils.StopCheck = false;
        if (isLeaving) yield break;
        if (updateScoreResponse is not { HasResponseSucceeded: true } answer)
        {
            Constants.ShowError(new("ID_POP_SOMETHINGWENTWRONG", "ID_POP_SCORENOTSAVED", null), InfoIconType.APIFailed);
            yield break;
        }

        ShowCoins(answer.earnedCoins);
        if (IsUnpaid(answer)) CollectablePanel.Node.Active = false;
        ShowMedal();
        ShowEvent();
        ShowJourney(answer.journeyRewardData);
        ShowSurprise();
        HandOver(answer.journeyRewardData);
        APIManager.instance.SendSongCollectionRequest();
        Constants.CallApi(new UserSessionRequest(isTutorial ? EventScreen.TutorialGamePlay_RESULT : EventScreen.GamePlay_RESULT));

        yield return Wait.Until(() => rewards.Alpha > 0);
        if (!hasNewMedal) yield break;
        medal.Celebrate();
        Utils.EventAsync(new UnlockItemEvent());
    }
}
