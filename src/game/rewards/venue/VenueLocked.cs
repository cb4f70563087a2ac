namespace Quillon;

/// <summary>The player has too few stars for tournaments yet.</summary>
public sealed class VenueLocked : Component
{
    UITextLocalize starReq = null!;

    public static VenueLocked AddTo(Node screen, Action goToJourney)
    {
        var locked = screen.Empty("VenueLocked", "lock", "", "ID_JOURNEY");
        locked.Action!.Reacts(0, goToJourney);
        return locked.Node.Add(new VenueLocked { starReq = locked.Text });
    }

    public void Setstartarget(int reqstar) => starReq.Show("ID_VENUE_LOCKED", reqstar);
}
