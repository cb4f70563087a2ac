using Lyr;
using Lyr.UI;

/// <summary>The store. No scene has it yet, so nobody answers the hooks through which its cards reach it.</summary>
public sealed partial class StoreRedesignUI : BaseScreenUI<MainMenuScreenType>
{
    /// <param name="amount">−1 when the product has none.</param>
    public delegate void PurchaseStart(
        Texture? picture, long price, int amount, CurrencyType currency, ProductType type, string? banner, string? description,
        Action confirm);

    /// <summary>Asks the player to confirm a purchase.</summary>
    public static PurchaseStart? OnPurchaseStart;

    /// <summary>The server has granted a purchase.</summary>
    public static Action? OnPurchaseComplete;

    /// <summary>The player has read why a purchase failed.</summary>
    public static Action? OnPurchaseFailed;

    /// <summary>Run once when the player goes on after a purchase.</summary>
    public static Action? OnPurchaseSuccessContinue;

    public static Action? CloseLoadingScreen;

    /// <summary>Takes out a product that was sold, or whose time is over (first flag); the second flag rebuilds all cards.</summary>
    public static Action<ProductInfo, bool, bool>? RefreshAction;
}
