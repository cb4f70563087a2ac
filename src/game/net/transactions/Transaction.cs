/*
 * Holds the identity and the settings of one network operation. A subclass supplies the request
 * type, the answer type and the operator; whoever builds the definition fills the fields, and the
 * properties show them to readers. The ID must be set before SelfBind, which uses it as a key.
 */
namespace Lyr.Net.Transactions;

/// <summary>What the definitions of all operations share, whatever their records.</summary>
public abstract class Transaction : IBaseTransaction
{
    public const float DefaultTimeout = -1;

    public string transactionID = "";
    public bool canAutomate = true;
    public bool isQueueable;
    public bool isImportant;
    public bool isStackable;
    public bool isGeneratorOnly;
    public int responseHistoryLength = 10;
    public float requestTimeoutTimer = DefaultTimeout;
    public List<RequestAttribute> attributes = [];

    public abstract Type RequestType { get; }
    public abstract Type ResponseType { get; }
    public abstract ResponseOperator Operator { get; }

    public string TransactionID { get => transactionID; set => transactionID = value; }
    public IReadOnlyList<RequestAttribute> requestAttributes => attributes;
    /// <summary>
    /// The ID is parsed as an enum name: "Songs" gives GamePacketType.Songs, while an empty or
    /// unknown ID gives None.
    /// </summary>
    public GamePacketType PacketType => Enum.TryParse(transactionID, out GamePacketType type) ? type : GamePacketType.None;
    public bool CanAutomate => canAutomate;
    public virtual bool IsQueueable => isQueueable;
    public bool IsImportant => isImportant;
    public bool IsStackable => isStackable;
    public bool IsGeneratorOnly => isGeneratorOnly;
    public int ResponseHistoryLength => responseHistoryLength;
    public float RequestTimeoutTimer => requestTimeoutTimer;
    public IBaseResponeOperatorDefination ResponseDefination => Operator;

    public void SelfBind(Dictionary<Type, IBaseTransaction> byClass, Dictionary<string, Type> classById)
    {
        // The ID is tried first, so with a taken ID byClass is not touched and the earlier
        // definition stays.
        if (!classById.TryAdd(transactionID, GetType()) || !byClass.TryAdd(GetType(), this))
            Log.Error($"The operation is defined twice - {transactionID}");
    }

    public void SelfUnBind<T>(Dictionary<Type, IBaseTransaction> byClass) => byClass.Remove(typeof(T));
}
