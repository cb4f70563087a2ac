namespace Lyr.Net.Transactions;

/// <summary>An operation of the server: its records, and what it does without a connection.</summary>
public interface IBaseTransaction
{
    /// <summary>The name of the operation's packet type.</summary>
    string TransactionID { get; set; }

    Type RequestType { get; }
    Type ResponseType { get; }

    /// <summary>The members of a request by which a stored answer is matched to it.</summary>
    IReadOnlyList<RequestAttribute> requestAttributes { get; }

    GamePacketType PacketType { get; }

    /// <summary>May be answered without the server.</summary>
    bool CanAutomate { get; }

    /// <summary>Waits in the offline queue for a later send.</summary>
    bool IsQueueable { get; }

    /// <summary>Is queued even when the queue is full.</summary>
    bool IsImportant { get; }

    /// <summary>Only its newest request stays in the queue.</summary>
    bool IsStackable { get; }

    /// <summary>Is answered offline by its operator, never from the history.</summary>
    bool IsGeneratorOnly { get; }

    int ResponseHistoryLength { get; }

    /// <summary>Seconds after which a stored answer stands in for a slow server; -1 takes the offline settings' value.</summary>
    float RequestTimeoutTimer { get; }

    IBaseResponeOperatorDefination ResponseDefination { get; }

    void SelfBind(Dictionary<Type, IBaseTransaction> byClass, Dictionary<string, Type> classById);

    void SelfUnBind<T>(Dictionary<Type, IBaseTransaction> byClass);
}
