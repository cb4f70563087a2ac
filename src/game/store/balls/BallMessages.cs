using Lyr;

public sealed record GetCurrentBallProductEvents(Action<ProductInfo?>? callback) : GameEvent;

public sealed record SetCurrentBallProductEvent(ProductInfo? currentBallProduct) : GameEvent;

public sealed record GetUnlockedBallProductsEvents(Action<List<ProductInfo>>? callback) : GameEvent;

public sealed record SetUnlockedBallProductsEvents(ProductInfo ballProducts) : GameEvent;

/// <summary>Answered at once with the ball's template, the template of the skin in use, and the address of its picture.</summary>
public sealed record GetCurrentBallPrefab(Action<Template?, Template?, string?>? callback) : GameEvent;

/// <summary>Asks to buy a ball, with the first currency of its price.</summary>
public sealed record PurchaseClickEvent(ProductInfo info) : GameEvent;

/// <summary>True when the ball is the player's, false when one ad of several was watched.</summary>
public sealed record PurchaseSucessfullEvent(bool isSuccess) : GameEvent;
