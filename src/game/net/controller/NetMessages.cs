using Lyr;
using Lyr.Net.Transactions;

/// <summary>Hands a request to the network controller.</summary>
public sealed record APIRequestEvent(IBaseRequestDefination baseRequest, Action<IBaseResponseDefination?>? response) : GameEvent;

/// <summary>Asks for a plain GET, read as the answer of the named operation.</summary>
public sealed record APIGetRequestEvent(string URL, string transactionID, Action<IBaseResponseDefination?>? response) : GameEvent;

/// <summary>The start-up has got far enough for this version to count as installed.</summary>
public sealed record StoreClientVersion : GameEvent;
