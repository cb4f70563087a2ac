using System.Collections;
using Lyr.GameEvents;
using Lyr.Net.Interceptor;
using Quillon;

namespace Lyr.Net;

// Sending the queue when the connection returns, one request at a time, behind the syncing panel.
public abstract partial class EngineNetController<T>
{
    const float StepPause = 0.1f;
    const float PauseAfterFailure = 5;

    /// <summary>After so many faults of the server over one request, the others no longer wait for it.</summary>
    const int MostFaults = 3;

    /// <summary>After so many seconds of silence the player gets the screen back. The answer may still come.</summary>
    const float LongestCover = 15;

    const string CoverKey = "SyncCover";

    /// <summary>A step is on its way, or the clock is being set before the first.</summary>
    bool processingSyncRequest;

    /// <summary>What the server did at last is not known here, and neither are the balances.</summary>
    bool hasLostAnswer;

    /// <summary>The last try has failed although there is a line. The screen is not covered for the next ones.</summary>
    bool triesQuietly;

    /// <summary>Where a queued request goes now: its node may have gone silent since, or have moved.</summary>
    protected abstract string AddressForReplay(RequestInfo request);

    /// <summary>True while it is too early to send anything.</summary>
    protected abstract bool IsStartingUp { get; }

    void NetworkConnectionStatus() => Utils.EventAsync(new InvokeActionEvent(CheckConnection, StepPause));

    void CheckConnection()
    {
        if (processingSyncRequest) return;
        if (!NetworkUtils.IsConnected || NetworkUtils.StopCheck)
        {
            triesQuietly = false;
            SyncingPanel.instance?.HidePopUp();
            return;
        }

        processingSyncRequest = true;
        if (!NetworkUtils.isTimeFromOffline)
        {
            Run(CheckToDisplayPopUp());
            return;
        }

        // The key of a request depends on the day, so the clock comes first.
        NetworkUtils.IsGlobalTimeFetched = false;
        NetworkUtils.OnGlobalTimeFetched += OnGlobalTimeFetch;
        Run(NetworkUtils.GetGlobalTime());
    }

    void OnGlobalTimeFetch()
    {
        NetworkUtils.OnGlobalTimeFetched -= OnGlobalTimeFetch;
        EndStep(succeeded: !NetworkUtils.isTimeFromOffline);
    }

    IEnumerator CheckToDisplayPopUp()
    {
        while (NetworkUtils.dontShowSyncAtSplashScreen || IsStartingUp) yield return null;

        // No node answered meanwhile, so the check must begin again with the clock.
        if (NetworkUtils.isTimeFromOffline)
        {
            EndStep(succeeded: false);
            yield break;
        }
        if (requestInterceptor?.Front is not { } request)
        {
            processingSyncRequest = false;
            SyncingPanel.instance?.HidePopUp();
            if (hasLostAnswer) Utils.EventAsync(new SyncCompletedEvent());
            hasLostAnswer = false;
            yield break;
        }

        if (!triesQuietly) SyncingPanel.instance?.ShowPopUp();
        SyncingPanel.instance?.ShowProgress(GetSavedRequestCount());
        Utils.EventAsync(new InvokeActionEvent(() => SyncingPanel.instance?.HidePopUp(), LongestCover, CoverKey));
        Replay(request);
    }

    void Replay(RequestInfo request)
    {
        // Only this member is touched, so that the server gets all that a live send would have carried.
        var members = Json.Tree(request.data) ?? [];
        members["isOffline"] = true;
        string data = Json.Write(members);
        NetLog.Print($"Offline Request fired: {request.transactionID} : ", data);

        void OnAnswer(string id, string? body, string? error) => OnReplayed(request, data, body, error);
        var line = GetWebRequest();
        if (!request.isPost) line.Get(request.url, request.transactionID, OnAnswer, null);
        else line.Post(AddressForReplay(request), request.transactionID, apiEncryptionSystem.Encrypt(data), OnAnswer, null);
    }

    /// <summary>
    /// Until the request is settled it keeps its place, and its number keeps the server from counting it twice.
    /// </summary>
    void OnReplayed(RequestInfo request, string data, string? body, string? error)
    {
        string answer = body ?? "";
        if (string.IsNullOrEmpty(error) && request.isPost && !apiEncryptionSystem.Decrypt(ref answer))
        {
            // After a long sleep of the machine the clock can be days behind, and with it the key.
            error = DECRYPTIONFAILED;
            Run(NetworkUtils.FetchGlobalTime());
        }
        bool isAnswered = string.IsNullOrEmpty(error) && IsSettledBy(answer, data);
        if (isAnswered)
        {
            NetLog.Print($"Offline Response: {request.transactionID} : ", answer);
            requestInterceptor?.Remove(request);
            SaveResponse(request.transactionID, answer, request.isPost ? "" : request.url, data);
            if (RequestInterceptor.NumberOf(data) is { } number && openCalls.Remove(number, out var open))
                open.Complete(answer, "");
        }
        else
        {
            Log.Print($"{request.transactionID} stays queued: {error}", LogFilter.Network);
            string? trouble = TroubleIn(answer);
            if (trouble == KnownRefusals.Fault && ++request.faults == MostFaults) requestInterceptor?.SetAside(request);
            SavingNotices.TellOfServer(trouble);
            if (HasLostPlayer(answer, data)) SavingNotices.AskToStartOver();
        }
        EndStep(isAnswered);
    }

    /// <summary>The server can do nothing just now, and a request has been queued for that.</summary>
    void TryAgainLater()
    {
        if (processingSyncRequest) return;
        processingSyncRequest = true;
        EndStep(succeeded: false);
    }

    void EndStep(bool succeeded)
    {
        Utils.EventAsync(new CancelInvokeActionEvent(CoverKey));
        hasLostAnswer |= triesQuietly && succeeded;
        triesQuietly = !succeeded;
        if (!succeeded) SyncingPanel.instance?.HidePopUp();
        Utils.EventAsync(new InvokeActionEvent(() =>
        {
            processingSyncRequest = false;
            CheckConnection();
        }, succeeded ? StepPause : PauseAfterFailure));
    }
}
