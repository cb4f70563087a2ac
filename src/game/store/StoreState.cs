using Quillon;

/// <summary>The store's products as the server last described them.</summary>
public sealed class StoreState : UserBaseState
{
    public ProductInfo[] products = [];
}

public sealed class StoreStateHandler : BaseStateHandler<StoreState>;
