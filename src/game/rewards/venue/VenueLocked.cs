/*
 * Shows how near the player's stars are to the number a tournament requires, with a button that
 * runs goToJourney and the tournament's offer around it. AddTo builds the panel once, and Show
 * refreshes it from the server's answer.
 */
namespace Quillon;

/// <summary>The player has too few stars for tournaments yet.</summary>
public sealed class VenueLocked : Component
{
    UITextLocalize starReq = null!;
    Bar progress = null!;
    Label count = null!;
    VenueOffer offer = null!;

    public static VenueLocked AddTo(Node screen, Action goToJourney)
    {
        var locked = screen.Empty("VenueLocked", "trophy", "", "ID_WELCOME_STARS");
        locked.Action!.Reacts(0, goToJourney);
        locked.Icon.Fill = Candy.Gold.Face;
        locked.Icon.Node.LocalScale = new Vector3(1.15f);
        var bar = locked.Node.Bar("Progress").Sized(522, 18);
        bar.Node.SiblingIndex = locked.Text.Node.SiblingIndex + 1;
        bar.Node.Icon("Star", "star", 42, Palette.Gold).Place(Anchor.Left, -54, 1);
        return locked.Node.Add(new VenueLocked
        {
            starReq = locked.Text,
            progress = bar,
            count = bar.Node.Text("Count", "", TextStyle.Number.Sized(30).Left).Place(Anchor.Right, 134, 0, 120, 44),
            offer = VenueOffer.AddTo(locked.Around!),
        });
    }

    public void Show(int stars, TournmentStartResponse tournament)
    {
        starReq.Show("ID_VENUE_LOCKED", tournament.requiredStars);
        // The cast keeps the fraction: 30 of 120 stars give 0.25, where whole numbers would give
        // 0. VenueScreenUI comes here only when stars are below requiredStars, so the divisor is
        // above 0 for any count that is not negative.
        progress.Value = (float)stars / tournament.requiredStars;
        count.Text = $"{stars}/{tournament.requiredStars}";
        offer.Show(tournament);
    }
}
