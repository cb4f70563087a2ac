/*
 * Shows the result of a finished tournament and lets the player collect its stars. AddTo builds
 * the panel and ties its button to the claim. Each time the panel is enabled it clears itself and
 * fetches the final places, while the claim runs on its own and ends by asking the screen to
 * request the venue again. The tournament's id comes from VenueUnlocked.instance, which must
 * therefore exist and be filled before this panel is enabled.
 */
using Quillon;
using Quillon.AppEvents;

/// <summary>A tournament is over: the player's place, and the stars that it brings.</summary>
public sealed class Venueclaimreward : Component
{
    /// <summary>Seconds for which the thanks stay.</summary>
    const float ThanksSeconds = 5;

    VenueScreenUI venueScreen = null!;
    Image star = null!;
    UITextLocalize title = null!, rank = null!, amount = null!;
    Button claim = null!;
    Confetti confetti = null!;

    public static Venueclaimreward AddTo(Node parent, VenueScreenUI screen)
    {
        var node = parent.AddChild("ClaimTournament").Stretch(top: 176);
        node.Rays("Rays").Place(Anchor.Centre, 0, 130, 0, 0);
        var panel = node.Add(new Venueclaimreward
        {
            venueScreen = screen,
            title = node.Words("Title", "", TextStyle.Heading).Band(Anchor.Centre, 520, 90, Places.Margin),
            rank = node.Words("Rank", "", TextStyle.Body).Band(Anchor.Centre, 430, 70, Places.Margin),
            star = node.Icon("Star", "star", 320, Palette.Gold).Place(Anchor.Centre, 0, 150),
            amount = node.Words("Amount", "", TextStyle.Score).Band(Anchor.Centre, -130, 170),
            claim = node.PrimaryButton("ClaimPrize", "ID_REWARDS_CLAIM").Place(Anchor.Centre, 0, -400, 640, 190),
            confetti = node.Confetti("Confetti").Hidden(),
        });
        panel.claim.Reacts(0, panel.Sendrequesttoserver);
        return panel;
    }

    protected override void OnEnabled()
    {
        title.Show("ID_VENUE_OVER");
        rank.Show("");
        amount.Show("");
        confetti.Node.Active = false;
        claim.Node.Active = true;
        claim.Wait(false);
        OverallLeaderBoard.Fetch(VenueUnlocked.instance!.Currenttournamentid, isOver: true, places =>
        {
            // The places may come after the panel has closed. Without an own place the texts stay
            // empty, but the button still works, since the claim does not depend on this answer.
            if (!ActiveAndEnabled || places is null || OverallLeaderBoard.OwnPlace(places) is not { } own) return;
            rank.Show("ID_EVENTSHELP_REAWARDTXT1", own.leaderboardRank);
            amount.Show("ID_REWARD_ARG", own.stars);
            confetti.Node.Active = true;
            Utils.EventAsync(new UnlockItemEvent());
        });
    }

    void Sendrequesttoserver()
    {
        claim.Wait();
        // The room was stored when the player entered; the tournament is the one the server named
        // last.
        var request = new ClaimTournamentRewardRequest
        {
            tournamentId = VenueUnlocked.instance!.Currenttournamentid,
            roomId = Prefs.GetInt(VenueUnlocked.Roomidkey),
        };
        this.CallApi<ClaimTournamentRewardResponse>(request, answer =>
        {
            claim.Wait(false);
            if (answer.Succeeded) Rewardcallback(answer.stars);
            else Constants.ShowError(answer, null);
            // Runs after a refused claim too.
            Sale.RefreshBalances();
        });
    }

    void Rewardcallback(int stars)
    {
        if (!ActiveAndEnabled) return;
        // With no stars there is nothing to celebrate, so the venue is requested at once instead
        // of after the thanks.
        if (stars == 0)
        {
            venueScreen.SendVenueRequestToServer();
            return;
        }
        Flight.Start(EconomyType.STARS, stars, star.Node);
        title.Show("ID_VENUE_THANKS");
        amount.Show("ID_REWARD_ARG", stars);
        // The wait has ended by now, so hiding the button keeps a second claim from being sent
        // during the five seconds of thanks.
        claim.Node.Active = false;
        After(ThanksSeconds, venueScreen.SendVenueRequestToServer);
    }
}
