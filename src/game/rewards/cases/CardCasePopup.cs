using Lyr;
using Quillon.UI;

namespace Quillon;

/// <summary>How long a full case still takes, and the ways to open it at once.</summary>
sealed class CardCasePopup : Component
{
    SelfClosingDialog dialog = null!;
    Countdown CardCaseTimerText = null!;
    Overriderewardbox ways = null!;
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
        popup.ways = Overriderewardbox.AddTo(
            dialog, watch: () => popup.Watch(manager), pay: () => popup.Choose(manager.UnlockByDiamonds));
        var quiet = Candy.Dull with { Ink = Palette.Text };
        popup.inside = card.CandyButton("SeeBoxes", quiet, "ID_BOXES", "music-notes", TextStyle.Name);
        popup.inside.Reacts(0, () => popup.Choose(LookInside));
        return popup;
    }

    public void Open(NextRewardUI slot)
    {
        this.slot = slot;
        inside.Show(slot.HasSong ? "ID_CASE_CHOOSESONG" : "ID_BOXES");
        inside.Node.Active = (!slot.HasSong || HUDScreenUI.Has(MainMenuScreenType.SongSelectionPanel))
            && UserStates.Read<SongsCollectionState>().HasSongsToGet;
        ways.Assigndetails(slot);
        CardCaseTimerText.CountTo(slot.Opening!.Value, dialog.Close);
        dialog.Open();
    }

    static void LookInside(NextRewardUI slot)
    {
        if (slot.HasSong) WishlistRewardPopupUIScreen.ChooseSong();
        else MainMenuUIScreen.instance!.GoToScreen(MainMenuScreenType.BoxesPanel);
    }

    /// <summary>The dialog lies there until the video covers it: the lobby would flash up between them.</summary>
    void Watch(RewardManager manager) => manager.CallVideoAd(slot, ended: () => dialog.OrNull()?.Close());

    void Choose(Action<NextRewardUI> way)
    {
        if (!dialog.IsOpen) return;
        dialog.Close();
        way(slot);
    }
}
