using Lyr.Net.Transactions;

namespace Quillon;

/// <summary>A request that has no answer yet.</summary>
public sealed class RequestDetails(IBaseRequestDefination request, Action<IBaseResponseDefination?>? callback)
{
    public readonly IBaseRequestDefination request = request;
    public readonly Action<IBaseResponseDefination?>? callback = callback;

    /// <summary>Kept apart from the record, which its owner may have sent again since, under a new number.</summary>
    public readonly int number = request.PacketCounterId;

    /// <summary>The run in which it was asked, or on whose results.</summary>
    public readonly GameManager? run = GameManager.Instance.OrNull();

    public int retryCount;

    /// <summary>How often it was sent, whoever asked for that.</summary>
    public int sends;

    public GamePacketType Type => (GamePacketType)request.PacketType;
}
