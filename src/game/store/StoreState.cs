using Quillon;

/// <summary>The store's products as the server last described them.</summary>
public sealed class StoreState : UserBaseState
{
    public ProductInfo[] products = [];

    public void OnUpdateStoreRequest(StoreResponse answer) => products = answer.products ?? products;
}

public sealed class StoreStateHandler : BaseStateHandler<StoreState>;
