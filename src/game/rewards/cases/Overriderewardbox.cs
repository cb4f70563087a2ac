using Quillon.UI;

namespace Quillon;

/// <summary>The ways to open a case before its time: for nothing, for a video or for gems. The cheapest is gold.</summary>
sealed class Overriderewardbox : Component
{
    Button FreeUnlockButton = null!, FastUnlockButton = null!;
    Price Buybutton = null!;

    /// <param name="dialog">The balance stands above its card.</param>
    /// <param name="choose">Hears of the way that the player takes.</param>
    public static Overriderewardbox AddTo(SelfClosingDialog dialog, RewardManager manager, Action<Action<NextRewardUI>> choose)
    {
        var ways = dialog.Card.Column("Ways", 28).Node;
        var box = ways.Add(new Overriderewardbox
        {
            FreeUnlockButton = ways.PrimaryButton("FreeUnlock", "ID_CASE_OPEN"),
            FastUnlockButton = ways.PrimaryButton("WatchAd", "ID_WATCH_AD", "film-slate"),
            Buybutton = ways.PriceButton("Diamonds", Candy.Violet, "diamond", "", textSize: 56),
        });
        dialog.Node.Pill("Gems", "diamond", Palette.Mint, "").Place(Anchor.Top, 0, -150).Counting("diamond");
        box.FreeUnlockButton.Reacts(-1, () => choose(manager.UnlockByDiamonds));
        box.FastUnlockButton.Reacts(-1, () => choose(manager.CallVideoAd));
        box.Buybutton.Button!.Reacts(-1, () => choose(manager.UnlockByDiamonds));
        return box;
    }

    public void Assigndetails(LobbyRewardsConfig held)
    {
        bool hasVideo = held.modeEnabled is [1, ..] && LocalAdInfoManager.HasAds;
        bool hasGems = held.modeEnabled is [_, 1, ..], isFree = hasGems && held.diamondsToUnlock == 0;
        FreeUnlockButton.Node.Active = isFree;
        FastUnlockButton.Node.Active = hasVideo && !isFree;
        Buybutton.Node.Active = hasGems && !isFree;
        Buybutton.Show("diamond", $"{held.diamondsToUnlock}");
        Buybutton.Node.Get<ButtonBody>()!.Candy = hasVideo ? Candy.Violet : Candy.Gold;
    }
}
