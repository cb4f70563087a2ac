using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Quillon;

namespace Lyr.Net.Interceptor;

/// <summary>A request that waits for the connection.</summary>
public sealed class RequestInfo
{
    public string url = "";

    /// <summary>The request's JSON, not encrypted: the key will be that of the day on which it is sent.</summary>
    public string data = "";

    public bool isPost;
    public string transactionID = "";

    /// <summary>Made since the start of the game: only among these do later requests have higher numbers.</summary>
    [JsonIgnore]
    public bool isNew;

    /// <summary>How often the server has stumbled over it since the start of the game.</summary>
    [JsonIgnore]
    public int faults;
}

/// <summary>The requests made without a connection, in the order in which they were made. The file follows every change.</summary>
public sealed class RequestInterceptor
{
    /// <summary>How each entry begins. Inside a request's own text the quotes would be escaped.</summary>
    const string EntryStart = """{"Key":""";

    readonly OfflineFile<List<KeyValuePair<string, RequestInfo>>> file =
        new(SavingSystemConfigSO.Instance.GetFulRequestFileName, GoodEntriesOf);
    readonly List<KeyValuePair<string, RequestInfo>> requestQueue;

    /// <summary>In the file but not in the queue. The next start finds them at its front.</summary>
    readonly List<KeyValuePair<string, RequestInfo>> aside = [];

    public RequestInterceptor()
    {
        requestQueue = file.Read() ?? [];
        requestQueue.RemoveAll(entry => entry.Value?.transactionID is not { } id || TransactionHolder.Get(id) is null);
    }

    public int Count => requestQueue.Count;

    /// <summary>The next to be sent. It stays queued until it is answered, so that a crash in between loses nothing.</summary>
    public RequestInfo? Front => requestQueue is [var first, ..] ? first.Value : null;

    /// <summary>Of two that are lost together, the later may be given up first, and the server may want the other before it.</summary>
    public void EnqueueRequest(string url, string transactionId, string data, bool isPost)
    {
        int? number = NumberOf(data);
        int at = requestQueue.FindIndex(entry => entry.Value.isNew && NumberOf(entry.Value) > number);
        Insert(at < 0 ? Count : at, url, transactionId, data, isPost);
    }

    public void PushToTop(string url, string transactionId, string data, bool isPost) =>
        Insert(0, url, transactionId, data, isPost);

    /// <summary>
    /// Takes out the first request of an operation of which its successor says everything anew: one may tell of a language, the
    /// next of a picture. The file is written when the successor is queued.
    /// </summary>
    public RequestInfo? GetAndRemoveRequest(string transactionId, string successor)
    {
        var toldAnew = ToldBy(successor);
        int at = requestQueue.FindIndex(entry => entry.Key == transactionId && ToldBy(entry.Value.data).IsSubsetOf(toldAnew));
        if (at < 0) return null;
        var request = requestQueue[at].Value;
        requestQueue.RemoveAt(at);
        return request;
    }

    /// <summary>
    /// Puts a live request into the file but not into the queue, until it is removed. If the game dies before the answer,
    /// the next start finds it queued, and its number keeps the server from counting it twice.
    /// </summary>
    public RequestInfo KeepWhileOnTheLine(string url, string transactionId, string data)
    {
        var request = new RequestInfo { url = url, data = data, isPost = true, transactionID = transactionId };
        DropEarlierTry(request);
        aside.Add(new(transactionId, request));
        SaveData();
        return request;
    }

    /// <summary>Lets the others pass until the next start of the game.</summary>
    public void SetAside(RequestInfo request)
    {
        requestQueue.RemoveAll(entry => entry.Value == request);
        aside.Add(new(request.transactionID, request));
        SaveData();
    }

    /// <summary>The number by which the server knows a request, however often it is sent.</summary>
    public static int? NumberOf(string data) => NumberOf(new RequestInfo { data = data });

    /// <summary>Whether an earlier try of the same request may have reached the server.</summary>
    public bool IsUnsettled(string data) =>
        NumberOf(data) is { } number && aside.Concat(requestQueue).Any(entry => NumberOf(entry.Value) == number);

    public void Remove(RequestInfo request)
    {
        aside.RemoveAll(entry => entry.Value == request);
        requestQueue.RemoveAll(entry => entry.Value == request);
        SaveData();
    }

    public void SaveData() => file.Write([.. aside, .. requestQueue]);

    static List<KeyValuePair<string, RequestInfo>> GoodEntriesOf(string damaged) =>
    [
        .. damaged.Split(EntryStart).Skip(1)
            .Select(rest => Json.TryRead(EntryStart + rest.TrimEnd(',', ']'), typeof(KeyValuePair<string, RequestInfo>)))
            .OfType<KeyValuePair<string, RequestInfo>>(),
    ];

    void DropEarlierTry(RequestInfo request) =>
        aside.RemoveAll(earlierTry => NumberOf(earlierTry.Value) == NumberOf(request));

    static HashSet<string> ToldBy(string data) =>
        [.. from member in (Json.Tree(data) ?? []).Properties() where member.Value.Type != JTokenType.Null select member.Name];

    static int? NumberOf(RequestInfo request) => (int?)Json.Tree(request.data)?["packetCounterId"];

    void Insert(int at, string url, string transactionId, string data, bool isPost)
    {
        if (Count < SavingSystemConfigSO.Instance.requestQueueLength || TransactionHolder.Known(transactionId).IsImportant)
        {
            var request = new RequestInfo { url = url, data = data, isPost = isPost, transactionID = transactionId, isNew = true };
            DropEarlierTry(request);
            requestQueue.Insert(at, new(transactionId, request));
        }
        SaveData();
    }
}
