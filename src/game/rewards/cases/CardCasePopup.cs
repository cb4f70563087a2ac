using Lyr;
using Quillon.UI;

namespace Quillon;

/// <summary>How long a full case still takes, and the ways to open it at once. The cheapest is gold.</summary>
sealed class CardCasePopup : Component
{
    SelfClosingDialog dialog = null!;
    Countdown CardCaseTimerText = null!;
    Button FreeUnlockButton = null!, UnlockByWatchAdButton = null!;
    Price UnlockByDiamondsButton = null!;
    NextRewardUI slot = null!;

    /// <summary>Leads to what the case is good for: the boxes for its cards, or the songs of which it holds one.</summary>
    Button inside = null!;

    public static CardCasePopup AddTo(Node screen, RewardManager manager)
    {
        var dialog = SelfClosingDialog.OnCard(screen, "CasePopup");
        var card = dialog.Card;
        card.Medallion("Medallion", "treasure-chest", Candy.Sky).OnTheRim();
        var popup = dialog.Node.Add(new CardCasePopup
        {
            dialog = dialog,
            CardCaseTimerText = card.Text("Timer", "", TextStyle.Title).Node.Add(new Countdown { Form = NextRewardUI.Hours }),
        });
        card.Words("Hint", "ID_CASE_WAIT", TextStyle.Body);
        var ways = card.Column("Ways", 28).Node;
        popup.FreeUnlockButton = ways.PrimaryButton("FreeUnlock", "ID_CASE_OPEN");
        popup.UnlockByWatchAdButton = ways.PrimaryButton("WatchAd", "ID_WATCH_AD", "film-slate");
        popup.UnlockByDiamondsButton = ways.PriceButton("Diamonds", Candy.Violet, "diamond", "", textSize: 56);
        var quiet = Candy.Dull with { Ink = Palette.SoftText };
        popup.inside = ways.CandyButton("SeeBoxes", quiet, "ID_BOXES", "music-notes", TextStyle.Name);
        popup.inside.Reacts(0, () => popup.Choose(LookInside));
        dialog.Node.Pill("Gems", "diamond", Palette.Mint, "").Place(Anchor.Top, 0, -150).Counting("diamond");

        popup.FreeUnlockButton.Reacts(-1, () => popup.Choose(manager.UnlockByDiamonds));
        popup.UnlockByWatchAdButton.Reacts(-1, () => popup.Choose(manager.CallVideoAd));
        popup.UnlockByDiamondsButton.Button!.Reacts(-1, () => popup.Choose(manager.UnlockByDiamonds));
        return popup;
    }

    public void Open(NextRewardUI slot)
    {
        this.slot = slot;
        var held = slot.Held!;
        bool hasVideo = held.modeEnabled is [1, ..] && LocalAdInfoManager.HasAds;
        bool hasGems = held.modeEnabled is [_, 1, ..], isFree = hasGems && held.diamondsToUnlock == 0;
        inside.Show(HasCards(slot) ? "ID_BOXES" : "ID_CASE_CHOOSESONG");
        inside.Node.Active = HasCards(slot) || HUDScreenUI.Has(MainMenuScreenType.SongSelectionPanel);
        FreeUnlockButton.Node.Active = isFree;
        UnlockByWatchAdButton.Node.Active = hasVideo && !isFree;
        UnlockByDiamondsButton.Node.Active = hasGems && !isFree;
        UnlockByDiamondsButton.Show("diamond", $"{held.diamondsToUnlock}");
        UnlockByDiamondsButton.Node.Get<ButtonBody>()!.Candy = hasVideo ? Candy.Violet : Candy.Gold;
        CardCaseTimerText.CountTo(slot.Opening!.Value, dialog.Close);
        dialog.Open();
    }

    static bool HasCards(NextRewardUI slot) => slot.Held!.rewardType == nameof(RewardTypes.CARD);

    static void LookInside(NextRewardUI slot)
    {
        if (!HasCards(slot)) SongSelectionUIScreen.SetState(SongSelectionUIScreen.states.ClaimEdit);
        MainMenuUIScreen.instance!.GoToScreen(
            HasCards(slot) ? MainMenuScreenType.BoxesPanel : MainMenuScreenType.SongSelectionPanel);
    }

    void Choose(Action<NextRewardUI> way)
    {
        if (!dialog.IsOpen) return;
        dialog.Close();
        way(slot);
    }
}
