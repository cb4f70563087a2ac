using Quillon.UI;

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
    Pill totalClaimableRewardsText = null!;

    internal static EventLobbyPrefab AddTo(Node column, LiveEventData live)
    {
        var colors = (live.eventWidgetData?.eventBgColors ?? "").Split(',')
            .Select(text => Color.TryParse(text, out var color) ? color : Palette.Plum).ToArray();
        var disc = column.EventDisc($"Event{live.eventId}", "calendar-dots", ShapeFill.Vertical(colors[0], colors[^1]));
        ImageHelper.SetImage(live.lobby_image_url, disc.Icon);
        // The event's own sign comes a moment later, and the one that stands in for it would flash.
        disc.Icon.Alpha = 0;
        disc.Icon.FadeTo(1, 0.6f).Eased(Ease.InQuad);
        disc.Node.Add(new ClipPlayer { Clips = Motions, PlayWhenShown = Appear });
        return disc.Node.Add(new EventLobbyPrefab
        {
            disc = disc,
            openeventbtn = disc.Node.PivotAt(Anchor.Centre).Pressable(),
            totalClaimableRewardsText =
                disc.Node.Badge("Tier", "", Palette.DarkText, Palette.Gold, 50).Place(Anchor.TopLeft, -8, 8).Hidden(),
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
        totalClaimableRewardsText.Label.Text = $"{tier}";
        totalClaimableRewardsText.Node.Active = tier > 0;
    }

    /// <summary>Shows the time that is left in place of what is done.</summary>
    public void CountTo(DateTime end)
    {
        disc.Pill.Node.Active = true;
        var countdown = disc.Pill.Label.Node.GetOrAdd<Countdown>();
        countdown.Form = BaseEventHudItem.FormatTime;
        countdown.CountTo(end);
    }
}
