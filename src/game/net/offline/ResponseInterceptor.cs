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

    readonly OfflineFile<Dictionary<string, string>> file = new(SavingSystemConfigSO.Instance.GetFulResponseFileName);

    /// <summary>The JSON of each operation's fetcher.</summary>
    readonly Dictionary<string, string> transactionHistory;

    bool hasUnsavedChanges;

    public ResponseInterceptor()
    {
        instance = this;
        transactionHistory = file.Read() ?? [];
    }

    public void SaveResponse(string transactionId, string response, string? url, string? request, bool write = true)
    {
        // What only its operator ever answers would be kept for nobody.
        if (TransactionHolder.Get(transactionId) is not { IsGeneratorOnly: false } transaction) return;
        if (transaction.ResponseDefination.GetResponseFetcher() is not { } kind) return;

        var fetcher = StoredFetcher(transaction) ?? (IResponseFetcher)Activator.CreateInstance(kind)!;
        fetcher.SaveResponse(response, transactionId, request, url);
        string text = Json.Write(fetcher);

        // Most answers are the same as last time, and with a large catalogue the file is large too.
        hasUnsavedChanges |= text != transactionHistory.GetValueOrDefault(transactionId);
        transactionHistory[transactionId] = text;
        if (write && hasUnsavedChanges) ForceSave();
    }

    /// <summary>The text of a stored answer, else of one that the operator makes, else null.</summary>
    public string? GetTransactionResponse(string transactionId, string? url, string? request)
    {
        if (TransactionHolder.Get(transactionId) is not { } transaction) return null;
        if (!transaction.IsGeneratorOnly && StoredFetcher(transaction) is { } fetcher)
            return fetcher.GetResponse(transactionId, request, url);

        if (transaction.ResponseDefination.GetResponse(request) is not { } answer) return null;
        answer.PacketType = (int)transaction.PacketType;
        return Json.Write(answer);
    }

    /// <summary>The stored answer to a request, if it was a success.</summary>
    public T? Stored<T>(IBaseRequestDefination request) where T : class, IBaseResponseDefination =>
        Json.TryRead(GetTransactionResponse(IdOf(request), "", Json.Write(request)), out T? answer) && answer.HasResponseSucceeded
            ? answer
            : null;

    /// <summary>Keeps an answer as if the server had given it to the request.</summary>
    public void Store(IBaseRequestDefination request, IBaseResponseDefination answer, bool write = true) =>
        SaveResponse(IdOf(request), Json.Write(answer), "", Json.Write(request), write);

    public void Clear() => transactionHistory.Clear();

    public void ClearAndSave()
    {
        Clear();
        ForceSave();
    }

    public void ForceSave()
    {
        file.Write(transactionHistory);
        hasUnsavedChanges = false;
    }

    static string IdOf(IBaseRequestDefination request) => ((GamePacketType)request.PacketType).ToString();

    IResponseFetcher? StoredFetcher(IBaseTransaction transaction) =>
        transaction.ResponseDefination.GetResponseFetcher() is { } kind
            ? Json.TryRead(transactionHistory.GetValueOrDefault(transaction.TransactionID), kind) as IResponseFetcher
            : null;
}
