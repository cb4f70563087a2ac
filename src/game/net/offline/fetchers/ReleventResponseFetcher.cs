using Lyr.Net.Transactions;
using Newtonsoft.Json.Linq;
using Quillon;

namespace Lyr.Net.Interceptor;

/// <summary>A stored answer with the request that brought it.</summary>
public sealed class ProcessedTransaction
{
    public string? url;
    public string? response;
    public string? request;
    public DateTime saveDate;
}

/// <summary>Keeps the last few answers and picks one whose request was most like the new one.</summary>
public sealed class ReleventResponseFetcher : BaseResponseFetcher
{
    /// <summary>Where among equally good answers the pick falls, in 2^32ths from the newest.</summary>
    const ulong Draw = 0xD12310CD;

    public List<ProcessedTransaction> transactions = [];

    public override void SaveResponse(string response, string transactionId, string? request, string? url)
    {
        transactions.Add(new ProcessedTransaction { url = url, response = response, request = request, saveDate = Time.UtcNow });
        if (transactions.Count > TransactionHolder.Known(transactionId).ResponseHistoryLength) transactions.RemoveAt(0);
    }

    public override string? GetResponse(string transactionId, string? request, string? url)
    {
        if (string.IsNullOrEmpty(request))
        {
            var atAddress = transactions.FindAll(entry => entry.url == url);
            return atAddress.Count == 0 ? null : atAddress[Random.Shared.Next(atAddress.Count)].response;
        }

        var transaction = TransactionHolder.Known(transactionId);
        var asked = Json.Tree(request);
        var best = transactions
            .AsEnumerable().Reverse()
            .GroupBy(entry => Likeness(transaction, asked, Json.Tree(entry.request)))
            .Where(group => group.Key is not null)
            .MaxBy(group => group.Key)?
            .ToList();
        return best is null
            ? Json.Write(transaction.ResponseDefination.GetResponse(request))
            : best[(int)(Draw * (ulong)best.Count >> 32)].response;
    }

    /// <summary>How many of the members that count are the same; null when a crucial one is not.</summary>
    static int? Likeness(IBaseTransaction transaction, JObject? asked, JObject? stored)
    {
        var members = transaction.requestAttributes;
        if (members.Any(member => member.isCrutial && !member.IsSameIn(asked, stored))) return null;
        return members.Count(member => member.IsSameIn(asked, stored));
    }
}
