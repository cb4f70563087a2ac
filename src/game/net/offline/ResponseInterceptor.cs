using Lyr.Net.Transactions;
using Quillon;

namespace Lyr.Net.Interceptor;

/// <summary>Asks that an answer be kept in the history; data is the text of its request.</summary>
public sealed record SaveResponseEvent(string transactionID, string response, string? url, string? data) : GameEvent;

/// <summary>
/// The server's earlier answers, which stand in when it cannot be asked. Each operation's are kept by a fetcher.
/// </summary>
public sealed class ResponseInterceptor
{
    public static ResponseInterceptor? instance;

    /// <summary>No refusal is longer. To read a whole catalogue only for its status would take several frames.</summary>
    const int LongestRefusal = 1000;

    readonly OfflineFile<Dictionary<string, string>> file = new(SavingSystemConfigSO.Instance.GetFulResponseFileName);

    /// <summary>By operation. Each is locked while it changes, and while the thread that writes the file reads it.</summary>
    readonly Dictionary<string, IResponseFetcher> transactionHistory = [];

    /// <summary>The catalogue that was stored last, with its text: reading a large one back would take several frames.</summary>
    (string Text, SongsCollectionResponse Record)? catalogue;

    bool hasUnsavedChanges;

    public ResponseInterceptor()
    {
        instance = this;
        foreach (var (id, text) in file.Read() ?? [])
        {
            if (TransactionHolder.Get(id)?.ResponseDefination.GetResponseFetcher() is { } kind
                && Json.TryRead(text, kind) is IResponseFetcher fetcher) transactionHistory[id] = fetcher;
        }
    }

    /// <summary>The answer's envelope, if the server has not done what it was asked.</summary>
    public static EmptyResponse? RefusalIn(string answer) => answer.Length <= LongestRefusal
        && Json.TryRead(answer, out EmptyResponse? envelope) && envelope.status != ResponseStatus.Success ? envelope : null;

    /// <summary>
    /// Refusals are not kept: one holds when it is given, and would take the place of what is known of the player. The file follows
    /// a moment later: with a large catalogue it has megabytes.
    /// </summary>
    public void SaveResponse(string transactionId, string response, string? url, string? request, bool write = true)
    {
        if (RefusalIn(response) is not null) return;

        // What only its operator ever answers would be kept for nobody.
        if (TransactionHolder.Get(transactionId) is not { IsGeneratorOnly: false } transaction) return;
        if (transaction.ResponseDefination.GetResponseFetcher() is not { } kind) return;

        if (!transactionHistory.TryGetValue(transactionId, out var fetcher))
            transactionHistory[transactionId] = fetcher = (IResponseFetcher)Activator.CreateInstance(kind)!;
        hasUnsavedChanges |= response != (fetcher as RecentFetcher)?.Data;
        lock (fetcher) fetcher.SaveResponse(response, transactionId, request, url);
        if (write) SaveChanges();
    }

    /// <summary>The text of a stored answer, else of one that the operator makes, else null.</summary>
    public string? GetTransactionResponse(string transactionId, string? url, string? request)
    {
        if (TransactionHolder.Get(transactionId) is not { } transaction) return null;
        if (!transaction.IsGeneratorOnly && transactionHistory.TryGetValue(transactionId, out var fetcher))
            return fetcher.GetResponse(transactionId, request, url);

        if (transaction.ResponseDefination.GetResponse(request) is not { } answer) return null;
        answer.PacketType = (int)transaction.PacketType;
        return Json.Write(answer);
    }

    /// <summary>The stored answer to a request, if it was a success. The catalogue is shared: who changes it stores it.</summary>
    public T? Stored<T>(IBaseRequestDefination request) where T : class, IBaseResponseDefination
    {
        string? text = GetTransactionResponse(IdOf(request), "", Json.Write(request));
        object? answer = catalogue is { } known && known.Text == text ? known.Record : Json.TryRead(text, typeof(T));
        return answer is T { HasResponseSucceeded: true } success ? success : null;
    }

    /// <summary>Keeps an answer as if the server had given it to the request.</summary>
    public void Store(IBaseRequestDefination request, IBaseResponseDefination answer) =>
        Store(request, answer, Json.Write(answer));

    /// <summary>Changes some songs of the catalogue and stores it. Only their own part of its text is written anew.</summary>
    public void StoreChanged(SongsCollectionResponse collection, List<SongDetails> songs, Action<SongDetails> change)
    {
        var before = songs.ConvertAll(Json.Write);
        songs.ForEach(change);
        string text = catalogue is { } known && known.Record == collection && before.TrueForAll(known.Text.Contains)
            ? before.Zip(songs).Aggregate(known.Text, (all, song) => all.Replace(song.First, Json.Write(song.Second)))
            : Json.Write(collection);
        Store(new SongsCollectionRequest(), collection, text);
    }

    /// <summary>Forgets every answer. None of them reaches the file after this has returned.</summary>
    public void Clear()
    {
        file.FinishWriting();
        transactionHistory.Clear();
        (catalogue, hasUnsavedChanges) = (null, false);
    }

    /// <summary>Forgets the player's answers. What the game starts with is fetched only once, and stays.</summary>
    public void ClearAndSave()
    {
        var ofAll = transactionHistory.Where(
            entry => entry.Value.GetType().IsDefined(typeof(SameForAllPlayersAttribute), inherit: false)).ToList();
        Clear();
        ofAll.ForEach(entry => transactionHistory.Add(entry.Key, entry.Value));
        hasUnsavedChanges = true;
        ForceSave();
    }

    /// <summary>Returns when the file holds all that was stored.</summary>
    public void ForceSave()
    {
        SaveChanges();
        file.FinishWriting();
    }

    static string IdOf(IBaseRequestDefination request) => ((GamePacketType)request.PacketType).ToString();

    static string TextOf(IResponseFetcher fetcher)
    {
        lock (fetcher) return Json.Write(fetcher);
    }

    void Store(IBaseRequestDefination request, IBaseResponseDefination answer, string text)
    {
        if (answer is SongsCollectionResponse songs) catalogue = (text, songs);
        SaveResponse(IdOf(request), text, "", Json.Write(request));
    }

    void SaveChanges()
    {
        if (!hasUnsavedChanges) return;
        hasUnsavedChanges = false;
        var fetchers = transactionHistory.ToArray();
        file.WriteLater(() => fetchers.ToDictionary(entry => entry.Key, entry => TextOf(entry.Value)));
    }
}
