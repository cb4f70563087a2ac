using Lyr;
using Quillon;

// From a pressed price to the celebration.
public sealed partial class StoreRedesignUI
{
    (Texture? Picture, string Name, EconomyType? Balance, int Amount) wanted;

    void OnPurchaseInit(Texture? picture, long price, int amount, CurrencyType currency, ProductType type, string? banner,
        string? description, Action confirm)
    {
        // One purchase at a time: the last one may still be waiting for its answer. What other screens sell is their own affair.
        if (Sale.IsAnyFrom<StoreItem>())
        {
            storePurchasePanel.ShowWaiting();
            return;
        }
        EconomyType? balance = type switch { ProductType.GEMS => EconomyType.DIAMONDS, ProductType.COINS => EconomyType.COINS, _ => null };
        wanted = (picture, banner ?? "", balance, amount);
        // The last one may have ended out of sight, where nobody went on from it.
        OnPurchaseSuccessContinue = null;
        storePurchasePanel.SetInfo(picture, price, amount, currency, banner, description, confirm);
    }

    /// <summary>The sale itself has the balances fetched. It may have been the last of its kind, or the day's last video.</summary>
    void OnPurchaseSuccess(ProductInfo product)
    {
        storePurchasePanel.OnClose();
        successPanel.Show(wanted.Picture, wanted.Name, wanted.Balance, wanted.Amount, product.combos);
        FetchCatalogue(OnStoreResponse);
    }

    /// <summary>The cards may be older than the server's prices, which it then does not sell for.</summary>
    void OnPurchaseFailedCallback()
    {
        storePurchasePanel.OnClose();
        FetchCatalogue(OnStoreResponse);
    }

    void OnContinue()
    {
        if (OnPurchaseSuccessContinue is not { } goOn) return;
        OnPurchaseSuccessContinue = null;
        goOn();
    }
}
