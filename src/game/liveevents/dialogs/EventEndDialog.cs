using System.Collections;
using Lyr.LiveEvents;
using Quillon;

/// <summary>Tells how a race ended: the player's rank, and what it wins.</summary>
public sealed partial class EventEndDialog : BaseEventDialog
{
    /// <summary>Seconds in which the rank is awaited, however quickly it comes.</summary>
    const float Suspense = 2;

    /// <summary>Seconds after which nobody has to wait for the answer to "Collect" any more.</summary>
    const float CollectPatience = 4;

    /// <summary>A prize of this kind is shown so many times more, since it is handed over outside the game.</summary>
    const string RepeatedPrize = "VELMORAREWARDS";

    const int maxNumberOfEventDialogVisits = 2;

    LeaderBoardReward? reward;
    bool isRankKnown, isAskedFor, isCollected;

    string VisitsKey => $"{baseLiveEventData!.eventId}_eventDialoguVisitedCount";

    public override void SetEndEventDialog(LiveEventData liveEventObject)
    {
        base.SetEndEventDialog(liveEventObject);
        Template.Build(() => Build(liveEventObject));
    }

    public override void OnOpenDialog(Action? complete)
    {
        base.OnOpenDialog(complete);
        Run(SetutUpReward());
    }

    public override void OnCloseDialog()
    {
        if (!IsActive()) return;
        SetEventEndScreenSeenStatus();
        base.OnCloseDialog();
    }

    /// <summary>Only a prize that is still to be collected keeps the player here.</summary>
    public override void OnBackKeyPressed()
    {
        if (reward is null || isAskedFor) OnCloseDialog();
    }

    IEnumerator SetutUpReward()
    {
        yield return Wait.Seconds(Suspense);
        var board = EventLeaderBoardServerDataManager.Instance.GetEventLeaderBoardServerData(baseLiveEventData!.eventId);
        if (board is { playerLeaderBoard: null })
        {
            // The first request may have been lost.
            if (board.IsEventLeaderBoardDataUpdated) board.SendRequestToServer();
            yield return Wait.Until(() => board.playerLeaderBoard is not null || board.IsEventLeaderBoardDataUpdated);
        }
        isRankKnown = board?.playerLeaderBoard is not null || !baseLiveEventData.hasLeaderBoard;
        int rank = board?.GetPlayerEventLeaderBoardRank() ?? -1;
        reward = isRankKnown ? board?.GetRewardForLeaderBoardRank(rank) : null;
        Show(rank);
    }

    void OnOkClick()
    {
        if (reward is null || isAskedFor)
        {
            OnCloseDialog();
            return;
        }
        if (!NetworkUtils.IsConnected)
        {
            // The player can go on, and the prize comes again.
            Constants.ShowNotAvailable(OnCloseDialog);
            return;
        }
        isAskedFor = true;
        okBtn.Wait();
        After(CollectPatience, () =>
        {
            if (isAskedFor && !isCollected) Offer("ID_EVENTS_CLOSE");
        });
        var request = new CollectEventLeaderBoardReward { EventId = baseLiveEventData!.eventId };
        this.CallApi<CollectEventLeaderBoardRewardResponse>(request, answer =>
        {
            if (answer.SucceededOnline)
            {
                OnCollected(isGiven: answer.attributes?.Exists(each => each.key == Attributes.TakenBefore) != true);
                return;
            }
            isAskedFor = false;
            Offer("ID_DAILYREWARD_COLLECT");
            if (!IsActive()) return;
            if (answer is null or { IsOffline: true }) Constants.ShowNetworkError(null);
            else Constants.ShowNetworkError(OnCloseDialog, answer);
        });
    }

    /// <param name="isGiven">Otherwise it had been taken before, perhaps on another machine.</param>
    void OnCollected(bool isGiven)
    {
        isCollected = true;
        if (IsActive()) ShowThanks(isGiven);
        else SetEventEndScreenSeenStatus();
        UserProfileState.Fetch();
    }

    /// <summary>Without the rank the player has seen nothing yet, and a prize still waits: the dialog comes again.</summary>
    void SetEventEndScreenSeenStatus()
    {
        if (!isRankKnown || reward is not null && reward.rewardType != RepeatedPrize && !isCollected) return;
        int visits = Prefs.GetInt(VisitsKey, 0);
        if (reward?.rewardType == RepeatedPrize && visits < maxNumberOfEventDialogVisits)
        {
            Prefs.SetInt(VisitsKey, visits + 1);
            return;
        }
        string id = baseLiveEventData!.eventId!;
        baseLiveEventData.endScreenSeen = true;
        UserStates.Change<LiveEventsState>(state => state.UpdateEventSeenBasedOnEventId(id));
        Constants.CallApi<UserEventsInfoResponse>(new UserEventsInfoRequest { eventId = id, eventEndScreenSeen = true },
            _ => ServiceBinder.ForceRefreshEventAction?.Invoke());
    }
}
