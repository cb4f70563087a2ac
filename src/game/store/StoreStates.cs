using Quillon;

/// <summary>The store's products as the server last described them.</summary>
public sealed class StoreState : UserBaseState
{
    public ProductInfo[] products = [];
}

public sealed class StoreStateHandler : BaseStateHandler<StoreState>;

/// <summary>The balls that the player owns, and the one in use.</summary>
public sealed class SelectedBallState : UserBaseState
{
    public ProductInfo? selectedProduct;
    public List<ProductInfo> unlockedProducts = [];
}

public sealed class SelectedBallStateHandler : BaseStateHandler<SelectedBallState>;

/// <summary>The power-ups as the server last described them.</summary>
public sealed class PowerupState : UserBaseState
{
    public List<Powerup> powerupList = [];
}

public sealed class PowerupStateHandler : BaseStateHandler<PowerupState>;
