using System.Collections;
using Lyr.Data.Encryption;
using Lyr.Engine;
using Lyr.GameEvents;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon;

namespace Lyr.Net;

/// <summary>The HTTP side of every operation that T enumerates: live or offline, encrypted, kept in the history.</summary>
public abstract partial class EngineNetController<T> : NetworkController where T : Enum
{
    public const string DECRYPTIONFAILED = "Decryption failed";

    /// <summary>The GETs on their way.</summary>
    static int activeRequestCount;

    IWebRequest? webRequest;

    delegate void BodyVerb(string url, string key, string data, Completion completion, Action<float>? progress);

    protected virtual IEncryptionSystem apiEncryptionSystem => new PlainTextEncryptionSystem();

    public void HttpPost(string url, string transactionId, string data, Completion completion, Action<float>? progress = null) =>
        Send(GetWebRequest().Post, Open(url, transactionId, data, completion), progress);

    public void HttpUpdate(
        string url, string transactionId, string data, Completion completion, Action<float>? progress = null) =>
        Send(GetWebRequest().Update, Open(url, transactionId, data, completion), progress);

    public void HttpGet(string url, string transactionId, Completion completion, Action<float>? progress = null)
    {
        var call = Open(url, transactionId, data: null, completion);
        if (AnswerFromHistory(call)) return;

        activeRequestCount++;
        GetWebRequest().Get(url, transactionId, (_, body, error) =>
        {
            activeRequestCount--;
            OnFetched(call, body, error);
        }, progress);
        Run(StandInWhenLate(call));
    }

    public void HttpDelete(string url, string transactionId, Completion completion, Action<float>? progress = null)
    {
        var call = Open(url, transactionId, data: null, completion);
        if (AnswerFromHistory(call)) return;

        GetWebRequest().Delete(url, transactionId, (_, body, error) => OnFetched(call, body, error), progress);
        Run(StandInWhenLate(call));
    }

    public void HttpDownload(
        string url, string key, string? data, DownloadCompletion completion, Action<float, string>? progress) =>
        CreateWebRequest().Download(url, key, data, completion, progress);

    protected virtual IWebRequest CreateWebRequest() => new EngineWebRequest();

    protected static void Run(IEnumerator routine) => Utils.EventAsync(new StartCoroutineEvent(routine));

    IWebRequest GetWebRequest() => webRequest ??= CreateWebRequest();

    Call Open(string url, string transactionId, string? data, Completion completion)
    {
        CreateInterceptor();
        return new Call(url, BaseTransactionsHolder<T>.Known(transactionId), data, completion);
    }

    void Send(BodyVerb verb, Call call, Action<float>? progress)
    {
        // Until the server has heard of all that is queued, it is behind the player. What he does lines up, and what the game
        // asks is answered from memory, unless only the server knows it.
        bool isBehind = GetSavedRequestCount() > 0
            && (call.Transaction.IsQueueable || SavedRecord(call) is { Status: ResponseStatus.Success });
        if (call.CanDoWithoutServer && (isBehind || SyncingPanel.isSyncing || !NetworkUtils.IsConnected))
        {
            HttpPostOffline(call, wasSent: requestInterceptor?.IsUnsettled(call.Data!) == true);
            return;
        }

        var kept = call is { CanDoWithoutServer: true, IsImportant: true }
            ? requestInterceptor?.KeepWhileOnTheLine(call.Url, call.Id, call.Data!)
            : null;
        verb(call.Url, call.Id, apiEncryptionSystem.Encrypt(call.Data!), (_, body, error) =>
        {
            bool isQueued = call.CanDoWithoutServer && !NetworkUtils.IsConnected;
            string? answer = null;
            if (isQueued) HttpPostOffline(call, wasSent: true, error);
            else answer = OnHTTPComplete(call, body, error);

            // A buyer has been told of any answer. A purchase that went through later would surprise.
            bool isTold = !call.Transaction.IsQueueable && IsObject(answer ?? "");
            if (kept is not null && (isQueued || isTold || IsSettledBy(answer, call.Data!))) requestInterceptor?.Remove(kept);
        }, progress);

        if (call.CanDoWithoutServer) Run(StandInWhenLate(call));
    }

    /// <summary>A live answer is kept even when a stand-in has been given for it already.</summary>
    /// <returns>The answer as it can be read.</returns>
    string? OnHTTPComplete(Call call, string? body, string? error)
    {
        if (string.IsNullOrEmpty(body))
        {
            call.Complete(body, error);
            return null;
        }

        string answer = body;
        NetworkUtils.LastOnline = Time.UtcNow;
        if (!apiEncryptionSystem.Decrypt(ref answer)) error = DECRYPTIONFAILED;
        else if (call.CanDoWithoutServer && TroubleIn(answer) is not null)
        {
            HttpPostOffline(call, refusal: answer);
            if (call.IsQueued) TryAgainLater();
        }
        else if (call.CanDoWithoutServer && IsObject(answer)) SaveResponse(call.Id, answer, call.Url, call.Data);
        call.Complete(answer, error);
        return answer;
    }

    /// <summary>
    /// Any word of the server settles a request, a refusal too, unless it could do nothing at all just now, or has lost the player.
    /// </summary>
    static bool IsSettledBy(string? answer, string request) =>
        Json.TryRead(answer, out EmptyResponse? _) && TroubleIn(answer!) is null && !HasLostPlayer(answer!, request);

    /// <summary>
    /// The server does not know who is playing. It may have been started on other data, and knows him again when that is put right.
    /// Once he has started over, the request is a former player's.
    /// </summary>
    static bool HasLostPlayer(string answer, string request) =>
        ResponseInterceptor.RefusalIn(answer)?.message == KnownRefusals.LostPlayer
        && (string?)Json.Tree(request)?["userId"] == AppNetController.Getuserid;

    /// <summary>Why the server could do nothing at all just now; null if it could.</summary>
    static string? TroubleIn(string answer) =>
        ResponseInterceptor.RefusalIn(answer) is { status: ResponseStatus.TimeOut } refusal ? refusal.message ?? "" : null;

    static bool IsObject(string json) => json.AsSpan().Trim() is ['{', .., '}'];

    bool AnswerFromHistory(Call call)
    {
        if (!call.CanDoWithoutServer || NetworkUtils.IsConnected) return false;
        if (GetSavedResponse(call.Id, call.Url, null) is not { } stored) return false;
        call.Complete(stored, "");
        return true;
    }

    void OnFetched(Call call, string? body, string? error)
    {
        if (call.IsCompleted || AnswerFromHistory(call)) return;
        if (string.IsNullOrEmpty(error) && !string.IsNullOrEmpty(body)) SaveResponse(call.Id, body, call.Url, null);
        call.Complete(body, error);
    }

    IEnumerator StandInWhenLate(Call call)
    {
        float limit = call.Transaction.RequestTimeoutTimer;
        if (limit == Transaction.DefaultTimeout) limit = SavingSystemConfigSO.Instance.requestTimeoutTimer;
        for (float waited = 0; !call.IsCompleted && waited < limit; waited += Time.UnscaledDelta)
        {
            yield return null;
            if (NetworkUtils.IsSurelyOffline && call is { IsCompleted: false, Data: not null })
            {
                // The line itself would give up only after minutes.
                HttpPostOffline(call, wasSent: true);
                yield break;
            }
        }
        if (call.IsCompleted || SavedRecord(call) is not { } stored) yield break;

        // With a connection, the server's own word may still come, and is better than a made-up refusal.
        if (stored.Status == ResponseStatus.Failed && NetworkUtils.IsConnected) yield break;
        if (call.Data is not null) stored.IsOffline = stored.IsCached = true;
        call.Complete(Json.Write(stored), "");
    }

    /// <summary>A request on its way. Of the live answer and its stand-ins, only the first reaches the caller.</summary>
    sealed record Call(string Url, IBaseTransaction Transaction, string? Data, Completion Completion)
    {
        public string Id => Transaction.TransactionID;
        public bool CanDoWithoutServer => Transaction.CanAutomate && SavingSystemConfigSO.Instance.enabled;

        /// <summary>No stored answer may stand in for the server's.</summary>
        public bool WaitsForServer { get; } = (bool?)Json.Tree(Data)?["waitForResponse"] == true;

        /// <summary>
        /// What has become of it must be found out, whatever happens to line and game. A sign-in that names no player would bring
        /// another one when the present one has long played on.
        /// </summary>
        public bool IsImportant => Transaction.IsImportant || WaitsForServer && (string?)Json.Tree(Data)?["userId"] != "";

        public bool IsCompleted { get; private set; }
        public bool IsQueued { get; set; }

        public void Complete(string? body, string? error)
        {
            if (IsCompleted) return;
            IsCompleted = true;
            Completion(Id, body, error);
        }
    }
}
