using Lyr;
using Lyr.Events;
using Lyr.GameEvents;
using Quillon.UI;

namespace Quillon;

/// <summary>Says that something is short, and leads to where there is more.</summary>
public static class Shortage
{
    const float VanishingSeconds = 0.3f;

    /// <summary>Says how many gems or coins are short, over whatever is open.</summary>
    /// <param name="currency">Which of them.</param>
    /// <param name="price">What the player has too little for.</param>
    /// <param name="closed">Hears whether the player now goes to get more.</param>
    public static void Tell(CurrencyType currency, int price, Action<bool>? closed = null)
    {
        var profile = UserStates.Read<UserProfileState>();
        long missing = price - (currency == CurrencyType.COINS ? profile.Coins : profile.Diamonds);
        var (title, text, help, icon) = currency == CurrencyType.COINS
            ? ("Id_Pop_Purchasefail_Insufficient Coins", "Id_Pop_Purchasefail_No Coins", "ID_STORE_GETCOINS", InfoIconType.NoCoins)
            : ("Id_Pop_Insufficient Diamonds", "Id_Pop_Purchasefail_NoDiamond", "ID_STORE_GETGEMS", InfoIconType.NoDiamonds);
        Ask(new(title, text, () => closed?.Invoke(false), messageParam: [Constants.FormatNumbers(missing)]), icon, help, GetMore);

        void GetMore()
        {
            closed?.Invoke(true);
            if (currency != CurrencyType.COINS) StoreRedesignUI.Visit(ProductType.GEMS);
            // Nobody sells coins: songs bring them.
            else if (StoreRedesignUI.OverTheRun is { } store) store.Leave();
            else Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MainMenuPanel));
        }
    }

    /// <summary>The same for anything. Where there is no store to go to, it can only be closed.</summary>
    /// <param name="popup">Says what is short.</param>
    /// <param name="icon">The popup's picture.</param>
    /// <param name="help">The caption of the button that leads to more, as an id.</param>
    /// <param name="getMore">Leads there.</param>
    public static void Ask(UIPopUPEvent popup, InfoIconType icon, string help, Action getMore) => Constants.ShowError(
        StoreRedesignUI.IsAtHand ? popup with { Answers = (help, "ID_NOT_NOW"), yesEvent = getMore } : popup, icon);

    /// <summary>The same on a card over a screen of the menu.</summary>
    /// <param name="screen">The screen over which it opens.</param>
    /// <param name="name">The dialog's own name.</param>
    /// <param name="icon">The drawing of what is short.</param>
    /// <param name="candy">The medallion's colours.</param>
    /// <param name="title">What is short, as an id.</param>
    /// <param name="text">One sentence, as an id.</param>
    /// <param name="help">The caption of the golden button, as an id.</param>
    /// <param name="onHelp">Leads to more.</param>
    /// <param name="declined">Hears that the player wants no more.</param>
    /// <param name="arguments">Numbers in the sentence.</param>
    public static void Tell(Node screen, string name, string icon, Candy candy, string title, string text, string help,
        Action onHelp, Action? declined = null, params object?[] arguments)
    {
        bool wantsMore = false;
        var dialog = Template.Build(() =>
        {
            var dialog = SelfClosingDialog.OnCard(screen, name);
            dialog.Card.Medallion("Medallion", icon, candy).OnTheRim();
            dialog.Card.Words("Title", title, TextStyle.Heading.Sized(68)).Sized(-1, 96);
            dialog.Card.Words("Text", text, TextStyle.Body, arguments).Sized(-1, 120);
            dialog.Card.PrimaryButton("Help", help, textSize: 56).Sized(-1, 168);
            dialog.Card.SecondaryButton("NotNow", "ID_NOT_NOW").Sized(-1, 144).OnClick.Add(dialog.Close);
            return dialog;
        });
        Lyr.UI.UIUtil.AddButtonListener(dialog.Card.Find("Help")!.Get<Button>()!, _ =>
        {
            wantsMore = true;
            dialog.Close();
            onHelp();
        });
        dialog.Closed += () =>
        {
            dialog.Node.Destroy(VanishingSeconds);
            if (!wantsMore) declined?.Invoke();
        };
        dialog.Open();
    }
}

/// <summary>Tells that there are too few gems.</summary>
public static class NoDiamondsPopup
{
    /// <param name="store">The store, over which it opens.</param>
    /// <param name="declined">Hears that the player wants no more gems.</param>
    public static void Show(StoreRedesignUI store, Action? declined = null) => Shortage.Tell(
        store.Node, nameof(NoDiamondsPopup), "diamond", Candy.Mint, "ID_POP_NOTENOUGHDIAMONDS", "ID_STORE_YOUHAVE",
        "ID_STORE_GETGEMS", () => store.ScrollTo(ProductType.GEMS), declined,
        Constants.FormatNumbers(UserStates.Read<UserProfileState>().Diamonds));
}
