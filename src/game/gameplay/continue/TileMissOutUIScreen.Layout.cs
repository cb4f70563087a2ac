/*
 * Builds the card of the offer after a miss and hands its parts to the fields that the countdown
 * and the paying work with. The nodes' names matter: OnClick picks the action by them, so a
 * renamed button would lose its own.
 */
using Lyr;
using Quillon;

public sealed partial class TileMissOutUIScreen
{
    /// <summary>Seconds in which one sees the ball fall before the offer covers it.</summary>
    const float FallSeconds = 0.5f;

    static readonly StateChart Chart = new StateChart().State("Open", Dialogs.Rising(after: FallSeconds));

    internal static void Build(Node root)
    {
        var offer = root.AddScreen<TileMissOutUIScreen>("TileMissOutPanel", GameScreenType.TileMissOutPanel);
        offer.Node.Add(new Animator { Chart = Chart, InRealTime = true });
        var card = offer.Node.Dialog();

        var clock = card.Box("Reducetimer", Palette.Panel, Picture.Round).Edged(4).Sized(288, 288).OnTheRim().Node;
        clock.PivotAt(Anchor.Centre).Pressable();
        // Cross and ring share the clock: MakeOffer shows the cross, and CountDown swaps it for
        // the ring.
        offer.missOutText = clock.Icon("Missed", "x", 120, Palette.Danger).Node;
        offer.TimePanel = clock.Ring("TimePanel", 248, Palette.Mint, 1);
        offer.timer = offer.TimePanel.Node.Text("Timer", "", TextStyle.Score.Sized(124));

        card.AddChild("Gap").Prefer(height: 0);
        card.Words("Title", "ID_CONTINUE_QUESTION", TextStyle.Title);
        card.Words("Reason", "ID_GAMEHUD_YOUMISSED", TextStyle.Body);
        card.AddChild("Gap").Prefer(height: 0);
        var pay = card.PrimaryButton("Gems_btn", "", "diamond");
        offer.gemsRequiredText = pay.Node.InChildren<Label>()!;
        // Shares its name with the priced button, so either click reaches YesButtonClicked, which
        // charges only if CostsGems; EnablePayMode shows one of the two.
        offer.continueNewBtn = card.PrimaryButton("Gems_btn", "ID_CONTINUE", "play");
        offer.watchAdBtn = card.SecondaryButton("WatchBtnnew", "ID_WATCH_AD", "film-slate");
        card.SecondaryButton("CloseBtn", "ID_NO_THANKS");

        var balance = card.Pill("Balance", "diamond", Palette.Mint, "").Place(Anchor.TopRight, -48, -44);
        offer.balanceText = balance.Label;
        offer.gemsGroup = [pay.Node, balance.Node.IgnoreLayout()];
    }
}
