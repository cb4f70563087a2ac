using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

// What happens to a request that got no answer, or could not even be sent.
public sealed partial class AppNetController
{
    const string RetryKey = "Conerrr";

    int connectionRetryMaxCount = 3;
    float retryTimeGap = 1;

    /// <summary>"Connection lost" is shown, or about to be. What has had its tries waits for the player to close it.</summary>
    bool isLossTold;

    /// <summary>From the first sight of the menu on, requests are queued when there is no connection.</summary>
    public static void UpdateOfflineReadyCheck() => NetworkUtils.OfflineReady = true;

    void RemoveActiveRequest(RequestDetails details)
    {
        APIManager.instance?.EnableLoadingRequestUI(false);
        activeRequests.Remove(details);
    }

    /// <summary>Sends the request again after a pause, unless it has had its tries.</summary>
    bool RetryCheck(RequestDetails details)
    {
        if (!activeRequests.Contains(details) || details.retryCount >= connectionRetryMaxCount) return false;

        APIManager.instance?.EnableLoadingRequestUI(true);
        details.retryCount++;

        // During the pause an earlier send may still run out of time, which is no news any more.
        details.sends++;
        Utils.EventAsync(new InvokeActionEvent(() => CallAPi(details), retryTimeGap, RetryKey));
        return true;
    }

    /// <param name="isPatient">The player has not waited long yet, so the request is first sent again in silence.</param>
    void FailedPopup(RequestDetails details, bool isPatient)
    {
        if (isPatient && RetryCheck(details)) return;
        if (CanDoWithout(details.Type))
        {
            RemoveActiveRequest(details);
            details.callback?.Invoke(null);
            return;
        }

        APIManager.instance?.EnableLoadingRequestUI(false);
        if (++NodeIncrementcount < Constants.NumberOfNodes - 1) config.baseUrl = NodeAt(NodeIncrementcount);
        isLossTold = true;
        Constants.ServerConnectionFailed(Recover);
    }

    /// <summary>
    /// Whether the asker is told that there is no answer, and not the player. In a run the popup would cover the song, and
    /// closing it would leave the run. In the menu a song's card says itself that it has failed, and whoever offers a video says
    /// that there is none.
    /// </summary>
    static bool CanDoWithout(GamePacketType type)
    {
        bool isInRun = Scenes.ActiveName == nameof(SceneType.Game);
        return type switch
        {
            GamePacketType.UpdateScore => false,
            GamePacketType.VelmoraSongUrl or GamePacketType.GamePlaySong => !isInRun,
            GamePacketType.ValidateWatchAd => true,
            _ => isInRun,
        };
    }

    /// <summary>The player has closed the popup.</summary>
    void Recover()
    {
        if (Scenes.ActiveName == nameof(SceneType.Game))
        {
            if (activeRequests.Exists(request => request.Type is GamePacketType.VelmoraSongUrl or GamePacketType.GamePlaySong))
                FallBackToAnOwnedSong();
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
        }
        if (TutorialManager.IsInstatiated) TutorialManager.Instance.ForceEndTutorial();
        TryAllAgain();
    }

    void TryAllAgain()
    {
        isLossTold = false;
        foreach (var details in activeRequests)
        {
            details.retryCount = 0;
            RetryCheck(details);
        }
        APIManager.Onreconnect?.Invoke();
    }

    static void FallBackToAnOwnedSong()
    {
        var tabs = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse()?.songs;
        if (tabs?.GetValueOrDefault(Constants.MySongs) is [{ songItem: [var song, ..] }, ..])
            Utils.EventAsync(new SetCurrentSongEvent(song));
    }

    /// <summary>
    /// Before the game can be played offline, a request without a connection waits behind the no-internet panel.
    /// </summary>
    void FailedPopupOffline()
    {
        APIManager.instance?.EnableLoadingRequestUI(false);
        Constants.ShowNoInternet("", "", ResendOnceBack, autoCallBack: false);
    }

    void ResendOnceBack()
    {
        Utils.EventAsync(new UIEvent(-1, "close"));

        // The monitor looks only every few seconds, and the player has just said that it is worth a try.
        Run(NetworkUtils.Instance.ForceCheckInternet(() => Utils.EventAsync(new InvokeActionEvent(ResendAll, retryTimeGap))));
    }

    void ResendAll()
    {
        RequestDetails[] waiting = [.. activeRequests];
        foreach (var details in waiting)
        {
            details.retryCount = 0;
            CallAPi(details);
        }
        Log.Print($"{waiting.Length} requests were sent again");
        APIManager.Onreconnect?.Invoke();
    }

    /// <summary>
    /// Charges the time spent offline to the budget, which is full again with every request made online. When it is used up, no
    /// new run may begin; what has been played is queued all the same.
    /// </summary>
    public static bool CheckIfOfflineTimeOut()
    {
        if (!NetworkUtils.AllowForceCheck) return false;

        var lastCheck = Constants.TimeLastChecked;
        var now = Constants.TimeLastChecked = Time.UtcNow;
        if (NetworkUtils.IsConnected)
        {
            Constants.OfflineTimeSpanUsed = Constants.OfflineTimeLimit;
            return false;
        }

        // Nothing is charged for the time before this start, while still online, or for a clock that was set back.
        var from = lastCheck > NetworkUtils.OfflineSince ? lastCheck : NetworkUtils.OfflineSince;
        double spent = lastCheck == default ? 0 : Math.Max(0, (now - from).TotalSeconds);
        return (Constants.OfflineTimeSpanUsed = (float)Math.Max(0, Constants.OfflineTimeSpanUsed - spent)) == 0;
    }
}
