/*
 * Fills a dialog's card with a hint, a video button and a gem button. AddTo builds them once and
 * ties them to the caller's actions; Assigndetails then sets them for one slot. The video button
 * stays hidden until the server confirms a video, and ShowVideo moves the gold look to whichever
 * way is cheapest.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>The ways to open a case before its time: for a video, for gems or for nothing. The cheapest is gold.</summary>
sealed class Overriderewardbox : Component
{
    UITextLocalize buyStatusText = null!;
    Button FastUnlockButton = null!;
    Price Buybutton = null!;

    /// <param name="dialog">The balance stands above its card.</param>
    public static Overriderewardbox AddTo(SelfClosingDialog dialog, Action watch, Action pay)
    {
        var hint = dialog.Card.Words("Hint", "", TextStyle.Body);
        var ways = dialog.Card.Column("Ways", 28).Node;
        var box = ways.Add(new Overriderewardbox
        {
            buyStatusText = hint,
            FastUnlockButton = ways.PrimaryButton("WatchAd", "ID_WATCH_AD", "film-slate"),
            Buybutton = ways.PriceButton("Diamonds", Candy.Violet, textSize: 56),
        });
        dialog.Node.Balance("Gems", EconomyType.DIAMONDS).Place(Anchor.Top, 0, -150);
        box.FastUnlockButton.Reacts(-1, () =>
        {
            // Both buttons are blocked before the video is asked for, so no second way can be
            // started meanwhile; Assigndetails frees them again.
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
        // The first entry of modeEnabled allows the video, the second the gems: [1, 0] asks for a
        // video and hides the gem button. A null or too short list allows neither.
        if (held.modeEnabled is [1, ..])
            RewardManager.ValidateAd(this, slot, answer => ShowVideo(LocalAdInfoManager.CanOffer(answer)));
        Buybutton.Button!.Interactable = true;
        Buybutton.Node.Active = held.modeEnabled is [_, 1, ..];
        Buybutton.Show(CurrencyType.GEMS, held.diamondsToUnlock);
        bool isFree = held.diamondsToUnlock == 0;
        if (isFree) Buybutton.Amount.Show("ID_CASE_OPEN");
        buyStatusText.Show(isFree ? "ID_CASE_FREE" : "ID_CASE_WAIT");
    }

    void ShowVideo(bool isThere)
    {
        FastUnlockButton.Node.Active = isThere;
        Buybutton.Node.Get<ButtonBody>()!.Candy = isThere ? Candy.Violet : Candy.Gold;
    }
}
