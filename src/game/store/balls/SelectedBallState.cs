using Quillon;

/// <summary>The balls that the player owns, and the one in use.</summary>
public sealed class SelectedBallState : UserBaseState
{
    public ProductInfo? selectedProduct;
    public List<ProductInfo> unlockedProducts = [];
}

[KnownOnlyHere]
public sealed class SelectedBallStateHandler : BaseStateHandler<SelectedBallState>;
