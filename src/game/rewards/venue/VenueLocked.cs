namespace Quillon;

/// <summary>The player has too few stars for tournaments yet.</summary>
public sealed class VenueLocked : Component
{
    UITextLocalize starReq = null!;
    Bar progress = null!;
    Label count = null!;

    public static VenueLocked AddTo(Node screen, Action goToJourney)
    {
        var locked = screen.Empty("VenueLocked", "lock", "", "ID_JOURNEY");
        locked.Action!.Reacts(0, goToJourney);
        var bar = locked.Node.Bar("Progress").Sized(522, 18);
        bar.Node.SiblingIndex = locked.Text.Node.SiblingIndex + 1;
        bar.Node.Icon("Star", "star", 42, Palette.Gold).Place(Anchor.Left, -54, 1);
        // A portrait page has no room for it.
        locked.Node.Arranged(() => bar.Node.Active = Page.IsWide);
        return locked.Node.Add(new VenueLocked
        {
            starReq = locked.Text,
            progress = bar,
            count = bar.Node.Text("Count", "", TextStyle.Number.Sized(30).Left).Place(Anchor.Right, 134, 0, 120, 44),
        });
    }

    public void Show(int stars, int needed)
    {
        starReq.Show("ID_VENUE_LOCKED", needed);
        progress.Value = (float)stars / needed;
        count.Text = $"{stars}/{needed}";
    }
}
