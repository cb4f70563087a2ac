using Lyr;
using Lyr.Events;
using Lyr.GameEvents;

namespace Quillon;

/// <summary>Says that something is short, and leads to where there is more.</summary>
public static class Shortage
{
    /// <summary>Whether the player has too few gems or coins.</summary>
    public static bool IsOf(CurrencyType currency, int price) =>
        Prices.BalanceOf(currency) is { } balance && price > UserProfileState.BalanceOf(balance);

    /// <summary>Says that there are too few gems or coins, over whatever is open.</summary>
    /// <param name="currency">Which of them.</param>
    /// <param name="price">What the player has too little for.</param>
    /// <param name="closed">Hears whether the player now goes to get more.</param>
    public static void Tell(CurrencyType currency, int price, Action<bool>? closed = null)
    {
        if (currency != CurrencyType.COINS)
        {
            NoDiamondsPopup.Show(price, closed);
            return;
        }
        Ask(new("Id_Pop_Purchasefail_Insufficient Coins", "Id_Pop_Purchasefail_No Coins", () => closed?.Invoke(false),
            messageParam: AmountsOf(EconomyType.COINS, price)), InfoIconType.NoCoins, "ID_STORE_GETCOINS", () =>
        {
            closed?.Invoke(true);
            // Nobody sells coins: songs bring them.
            if (StoreRedesignUI.OverTheRun is { } store) store.Leave();
            else Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MainMenuPanel));
        });
    }

    /// <summary>The same for anything. Where there is no store to go to, it can only be closed.</summary>
    /// <param name="popup">Says what is short.</param>
    /// <param name="icon">The popup's picture.</param>
    /// <param name="help">The caption of the button that leads to more, as an id.</param>
    /// <param name="getMore">Leads there.</param>
    public static void Ask(UIPopUPEvent popup, InfoIconType icon, string help, Action getMore) => Constants.ShowError(
        StoreRedesignUI.IsAtHand ? popup with { Answers = (help, "ID_NOT_NOW"), yesEvent = getMore } : popup, icon);

    /// <summary>What there is and what is asked, as the popups' texts take them.</summary>
    public static object?[] AmountsOf(EconomyType balance, int price) =>
        [Constants.FormatNumbers(UserProfileState.BalanceOf(balance)), Constants.FormatNumbers(price)];
}

/// <summary>Tells that there are too few gems.</summary>
public static class NoDiamondsPopup
{
    public static void Show(int price, Action<bool>? closed) => Shortage.Ask(
        new("Id_Pop_Insufficient Diamonds", "Id_Pop_Purchasefail_NoDiamond", () => closed?.Invoke(false),
            messageParam: Shortage.AmountsOf(EconomyType.DIAMONDS, price)), InfoIconType.NoDiamonds, "ID_STORE_GETGEMS", () =>
        {
            closed?.Invoke(true);
            StoreRedesignUI.Visit(ProductType.GEMS);
        });
}
