using Lyr.Net.Transactions;

namespace Quillon;

/// <summary>A request that has no answer yet.</summary>
public sealed class RequestDetails(IBaseRequestDefination request, Action<IBaseResponseDefination?>? callback)
{
    public readonly IBaseRequestDefination request = request;
    public readonly Action<IBaseResponseDefination?>? callback = callback;
    public int retryCount;
}
