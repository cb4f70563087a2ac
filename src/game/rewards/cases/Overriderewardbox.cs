using Quillon.UI;

namespace Quillon;

/// <summary>The ways to open a case before its time: for a video or for gems. The cheapest is gold.</summary>
sealed class Overriderewardbox : Component
{
    Button FastUnlockButton = null!;
    Price Buybutton = null!;

    /// <param name="dialog">The balance stands above its card.</param>
    public static Overriderewardbox AddTo(SelfClosingDialog dialog, Action watch, Action pay)
    {
        var ways = dialog.Card.Column("Ways", 28).Node;
        var box = ways.Add(new Overriderewardbox
        {
            FastUnlockButton = ways.PrimaryButton("WatchAd", "ID_WATCH_AD", "film-slate"),
            Buybutton = ways.PriceButton("Diamonds", Candy.Violet, textSize: 56),
        });
        dialog.Node.Balance("Gems", EconomyType.DIAMONDS).Place(Anchor.Top, 0, -150);
        box.FastUnlockButton.Reacts(-1, () =>
        {
            box.FastUnlockButton.Wait();
            box.Buybutton.Button!.Interactable = false;
            watch();
        });
        box.Buybutton.Button!.Reacts(-1, pay);
        return box;
    }

    public void Assigndetails(NextRewardUI slot)
    {
        var held = slot.Held!;
        FastUnlockButton.Wait(false);
        ShowVideo(false);
        if (held.modeEnabled is [1, ..])
            RewardManager.ValidateAd(this, slot, answer => ShowVideo(LocalAdInfoManager.CanOffer(answer)));
        Buybutton.Button!.Interactable = true;
        Buybutton.Node.Active = held.modeEnabled is [_, 1, ..];
        Buybutton.Show(CurrencyType.GEMS, held.diamondsToUnlock);
    }

    void ShowVideo(bool isThere)
    {
        FastUnlockButton.Node.Active = isThere;
        Buybutton.Node.Get<ButtonBody>()!.Candy = isThere ? Candy.Violet : Candy.Gold;
    }
}
