using System.Collections;
using Lyr.LiveEvents;
using Quillon;

// The run's one final report, and what its answer changes on this device.
public sealed partial class ResultUIScreen
{
    /// <summary>What the developer option for coins reports.</summary>
    const int cheatModeCoins = 2500;

    UpdateScoreRequest updateScoreRequest = null!;
    UpdateScoreResponse? updateScoreResponse;

    /// <summary>The report has been answered, in whatever way.</summary>
    bool hasUpdateScoreRequest;

    void SendUpdateScoreRequest()
    {
        var result = currentGameScoreData;
        if (Constants.alwaysFullStars) result.completedStages = 5;
        if (Constants.alwaysMaxCoins) result.collectables["Coins"] = cheatModeCoins;

        var report = updateScoreRequest = result.ToReport(songDetail);
        report.isCompleted = true;
        report.isSongCompletelyPlayed |= Constants.isSongplayedCompletly;
        report.powerUpsUsed = gm.inputHandler.PowerupUsedTimeStamps;
        report.attributes = [new("isEndlessMode", $"{result.isEndlessMode}")];
        if (result.isEndlessMode) report.attributes.Add(new("numberOfRounds", $"{result.roundCount}"));
        if (SaveManager.instance is { isVenueModePlayed: true } venue)
        {
            report.tournamentId = venue.tounamentid;
            if (!venue.isTournamentGamePlayStars) report.starsEarned = 0;
        }

        if (report.isSongCompletelyPlayed) result.IncrementTileStats(Accumulators.COMPLETELY_PLAYED);
        if (result.isAllStagesCompleted && !songDetail.tutorialSong) updateLocalUserSongProgress();

        var before = UserStates.Read<UserProfileState>();
        var balances = (before.Diamonds, before.Coins, before.Stars);
        Constants.CallApi<UpdateScoreResponse>(report, answer =>
        {
            (updateScoreResponse, hasUpdateScoreRequest) = (answer, true);
            if (answer is { HasResponseSucceeded: true }) ScoreUpdateCallback(answer, balances);
        });
    }

    void updateLocalUserSongProgress()
    {
        UserStates.Change<SongsCollectionState>(
            songs => songs.GetSongProgessWithSongID(songDetail.songId)?.completelyPlayedCount += 1);
        songDetail.totalTimePlayed++;
        Constants.endlessTrackMode = true;
    }

    /// <summary>
    /// Books the run in the stored states, which is all that the menu has while there is no connection. The answer may come
    /// when the screen has gone and a newer profile is stored, so the balances are written as totals, never added to.
    /// </summary>
    void ScoreUpdateCallback(UpdateScoreResponse answer, (int Gems, long Coins, int Stars) before)
    {
        songDetail.starsEarned = Math.Max(songDetail.starsEarned, updateScoreRequest.starsEarned);
        songDetail.bestScore = Math.Max(songDetail.bestScore, updateScoreRequest.scoreEarned);
        songDetail.accumulatedScore = answer.accumulatedScore;
        UserStates.Change<SongsCollectionState>(songs => songs.UpdateSongProgressInLocal(songDetail, createprogress: false));
        Quillon.GameManager.UpdateCurrentSongState(songDetail);

        UserStates.Change<UserProfileState>(profile =>
        {
            profile.Diamonds = before.Gems + earnedGemsInCurrentSong;
            profile.Coins = before.Coins + answer.earnedCoins;
            profile.Stars = before.Stars + songDetail.starsEarned - previousWonStars;
        });
    }

    /// <summary>Ends with the screen: a profile request of ours must not take the place of the next scene's.</summary>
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

        // A new level brings gifts that only the server knows of.
        Constants.CallApi<UserDetails>(new UserProfileRequest(), details =>
        {
            if (details is { HasResponseSucceeded: true })
                UserStates.Change<UserProfileState>(profile => profile.OnUserProfileResponse(details));
        });
        Constants.CallApi(new UserSessionRequest(EventScreen.GamePlay_RESULT));
    }
}
