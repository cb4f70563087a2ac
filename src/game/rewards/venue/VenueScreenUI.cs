/*
 * Asks the server for the day's tournament whenever the screen is enabled, and shows one of five
 * panels according to the answer. Build makes all five and leaves the spinner showing.
 * SendVenueRequestToServer, which the retry button also runs, brings the spinner back and passes
 * the answer to Tournamentcallback, where the choice is made.
 */
using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>
/// The day's tournament. What the server says of it decides which panel shows: the tournament, the prize of the last one, or
/// what stands in the way.
/// </summary>
[Screen(MainMenuScreenType.VenueScreen)]
public sealed class VenueScreenUI : BaseScreenUI<MainMenuScreenType>
{
    Image waiting = null!;
    VenueUnlocked venueUnlocked = null!;
    VenueLocked venueLocked = null!;
    Venueclaimreward claimreward = null!;
    Empty venueNotavalilable = null!;

    public override void Build()
    {
        Node.Backdrop();
        waiting = Node.Spinner("Waiting");
        venueUnlocked = VenueUnlocked.AddTo(Node, this);
        venueLocked = VenueLocked.AddTo(Node, () => SwitchScreen((int)MainMenuScreenType.JourneyScreen));
        claimreward = Venueclaimreward.AddTo(Node, this);
        venueNotavalilable = Node.Empty("NotAvailable", "wifi-slash", "ID_VENUE_OFFLINE", "ID_RETRY");
        venueNotavalilable.Action!.Reacts(0, SendVenueRequestToServer);

        var head = Node.ScreenHead("Head", "ID_GOALS_TOURNAMENT");
        head.Balance("Stars", EconomyType.STARS);
        head.HeadButton("Back", "x");
        Show(waiting);
    }

    public void SendVenueRequestToServer()
    {
        Show(waiting);
        Constants.CallApi<TournmentStartResponse>(new TournamentStartRequest(), answer =>
        {
            // An answer that comes after the player has left is dropped, since OnEnabled asks
            // again on the next visit.
            if (ActiveAndEnabled) Tournamentcallback(answer);
        });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SendVenueRequestToServer();
    }

    void Tournamentcallback(TournmentStartResponse? answer)
    {
        if (answer is null or { isOffline: true })
        {
            ShowObstacle("wifi-slash", "ID_VENUE_OFFLINE");
            return;
        }
        // The tournament is filled in before its panel is switched on, and also for answers that
        // lead to another panel.
        venueUnlocked.Initializedata(answer);
        // The order decides: a pending prize comes first, even if the answer succeeded. After a
        // refusal, 40 stars against 100 required show the locked panel; with 100 or more something
        // else is in the way, and the server's reason is shown.
        if (answer.isClaimRewardPending) Show(claimreward);
        else if (answer.Succeeded) Show(venueUnlocked);
        else if (UserStates.Read<UserProfileState>().Stars is var stars && stars < answer.requiredStars)
        {
            venueLocked.Show(stars, answer);
            Show(venueLocked);
        }
        else ShowObstacle("flag-checkered", Constants.ReasonOf(answer));
    }

    void ShowObstacle(string icon, string text)
    {
        venueNotavalilable.Icon.Sprite = Icon.Named(icon);
        venueNotavalilable.Text.Show(text);
        Show(venueNotavalilable);
    }

    /// <summary>
    /// The panel must be one of the five listed here, or else all of them are switched off.
    /// </summary>
    void Show(Component panel)
    {
        foreach (var each in (Component[])[waiting, venueUnlocked, venueLocked, claimreward, venueNotavalilable])
            each.Node.Active = each == panel;
    }
}
