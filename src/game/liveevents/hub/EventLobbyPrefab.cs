namespace Lyr.LiveEvents;

/// <summary>The disc of one event in the lobby.</summary>
public sealed class EventLobbyPrefab : Component
{
    public const float Size = 138;

    /// <summary>Seconds between two nods of a disc that has something to give.</summary>
    const float NodPause = 5;

    const string Appear = "Appear", Nod = "Nod";

    static readonly Dictionary<string, MotionClip> Motions = new()
    {
        [Appear] = new MotionClip().Track("", Channel.Scale, (0, 0), (0.3f, 1, Ease.OutBack)),
        [Nod] = new MotionClip().Track("", Channel.Angle, (0, 0), (0.1f, 12), (0.25f, -10), (0.4f, 7), (0.55f, 0)),
    };

    public Button openeventbtn = null!;

    EventDisc disc = null!;
    Label step = null!;

    internal static EventLobbyPrefab AddTo(Node column, LiveEventData live)
    {
        var colors = (live.eventWidgetData?.eventBgColors ?? "").Split(',')
            .Select(text => Color.TryParse(text, out var color) ? color : Palette.Plum).ToArray();
        var disc = column.EventDisc($"Event{live.eventId}", "calendar-dots", ShapeFill.Vertical(colors[0], colors[^1]));
        ImageHelper.SetImage(live.lobby_image_url, disc.Icon);
        disc.Node.Add(new ClipPlayer { Clips = Motions, PlayWhenShown = Appear });

        // On a stage no cover lies behind it, but the night itself.
        disc.Node.Arranged(() => disc.Ground = Page.IsWide ? Palette.Dusk : Palette.Night);
        return disc.Node.Add(new EventLobbyPrefab
        {
            disc = disc,
            openeventbtn = disc.Node.PivotAt(Anchor.Centre).Pressable(),
            step = disc.Icon.Node.Parent!.Text("Tier", "", TextStyle.Number.Sized(36)).Place(Anchor.Centre, 0, -14, 90, 40),
        });
    }

    /// <param name="infoText">How much of the event is done; none for one that is not counted.</param>
    /// <param name="share">The same as a share of 1.</param>
    public void Init(string? infoText, float share) => disc.Show(share, infoText ?? "");

    /// <param name="isReward">A reward waits to be collected.</param>
    /// <param name="tier">The season's tier; 0 for other events.</param>
    public void Init(bool isReward, int tier)
    {
        disc.Gift.Active = isReward;
        if (isReward) Every(NodPause, () => Node.Get<ClipPlayer>()!.Play(Nod), firstAfter: NodPause);
        if (tier == 0) return;

        // Both inside the ring: a number at its edge would look like rewards that wait.
        disc.Icon.Place(Anchor.Centre, 0, 24, 50, 50);
        step.Text = $"{tier}";
    }

    /// <summary>Shows the time that is left in place of what is done.</summary>
    public void ShowTimeLeft(EventData live)
    {
        disc.Pill.Node.Active = true;
        disc.Pill.ShowTimeLeft(live);
    }
}
