/*
 * Finds operations by id or by class through two static tables. Initialize loads the holder asset
 * and has each listed operation enter itself in both; before that, lookups find nothing. The
 * tables are static in a generic class, so each T has its own pair.
 */
namespace Lyr.Net.Transactions;

/// <summary>The registry of the operations, which T enumerates.</summary>
public class BaseTransactionsHolder<T> where T : Enum
{
    public const string AssetName = "BaseTransactionsHolder";

    static Dictionary<string, Type> transactionTypeTable = [];
    static Dictionary<Type, IBaseTransaction> transactionsTable = [];

    public List<IBaseTransaction> transactionsObjects = [];

    public static IReadOnlyDictionary<Type, IBaseTransaction> TransactionsTable => transactionsTable;

    /// <summary>Once, before any request is sent.</summary>
    public static void Initialize()
    {
        Content.Load<BaseTransactionsHolder<T>>(AssetName)!.ValidateRegistry();
        FetcherHolder.Initialize();
        Log.Print("Transaction Holder Loaded", LogFilter.Game);
    }

    /// <summary>
    /// Goes from id to class, then from class to operation. Only an id missing from the first table
    /// is logged; a class missing from the second gives null silently.
    /// </summary>
    public static IBaseTransaction? Get(string id)
    {
        if (transactionTypeTable.TryGetValue(id, out var type)) return transactionsTable.GetValueOrDefault(type);
        Log.Print(id, LogFilter.Network);
        return null;
    }

    public static TTransaction? Get<TTransaction>() where TTransaction : class =>
        transactionsTable.GetValueOrDefault(typeof(TTransaction)) as TTransaction;

    /// <summary>For an id that has been looked up before, or that the code itself names.</summary>
    public static IBaseTransaction Known(string id) => Get(id) ?? throw new ArgumentException($"There is no operation {id}.");

    /// <summary>
    /// Builds new tables instead of clearing the old, so a TransactionsTable reference taken
    /// earlier keeps its former entries.
    /// </summary>
    public virtual void ValidateRegistry()
    {
        Log.Print(AssetName, LogFilter.Network);
        transactionTypeTable = [];
        transactionsTable = [];
        foreach (var transaction in transactionsObjects) transaction.SelfBind(transactionsTable, transactionTypeTable);
    }
}
