using Lyr.Net.Transactions;

/// <summary>The registry of the game's operations.</summary>
public sealed class TransactionHolder : BaseTransactionsHolder<GamePacketType>;
