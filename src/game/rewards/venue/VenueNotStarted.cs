/*
 * Offers the way into an open tournament and, once the player has entered one, a look at the
 * board. Both presses are passed to VenueUnlocked, and the panel stays hidden until Show is
 * called.
 */
namespace Quillon;

/// <summary>What stands below the songs before the player takes part: what it is about, and the way in once it is open.</summary>
public sealed class VenueNotStarted : Component
{
    Button enter = null!;
    OptionRow Lastleaderbpard = null!;

    public static VenueNotStarted AddTo(Node parent, VenueUnlocked venue)
    {
        var node = parent.AddChild("VenueNotStarted").Stretch();
        node.Words("About", "ID_VENUE_ABOUT", TextStyle.Body).Band(Anchor.Top, -1024, 130, 90);
        var last = node.OptionRow("LastBoard", "ranking", Candy.Sky, "ID_VENUE_LAST", "ID_VENUE_LAST_TEXT").Place(Anchor.Top, 0, -1440);
        last.Node.PivotAt(Anchor.Centre).Pressable().Reacts(0, venue.ShowBoard);
        var panel = node.Add(new VenueNotStarted
        {
            enter = node.PrimaryButton("Enter", "ID_VENUE_ENTER", "flag-checkered").Place(Anchor.Top, 0, -1200, 640, 190),
            Lastleaderbpard = last,
        });
        panel.enter.Reacts(0, () =>
        {
            // The button waits from before the request until the callback, which frees it whatever
            // the result, so an entry that failed can be tried again.
            panel.enter.Wait();
            venue.Entertournamentnow(_ => panel.enter.Wait(false));
        });
        return panel.Hidden();
    }

    public void Show(bool isOpen)
    {
        enter.Node.Active = isOpen;
        // When the entry button is hidden, the row moves up by 240 into its place.
        Lastleaderbpard.Place(Anchor.Top, 0, isOpen ? -1440 : -1200);
        Lastleaderbpard.Node.Active = VenueUnlocked.LastEntered != 0;
        Node.Active = true;
    }
}
