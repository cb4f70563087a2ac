namespace Quillon;

/// <summary>The chest of a box on the journey, in the look of its state.</summary>
public sealed class JourneyPerk : Component
{
    public const float Size = 146;

    /// <summary>From its middle to the lower edge of its stars.</summary>
    public const float Foot = 138;

    const float RingSize = 206, GlowAlpha = 0.34f;

    static readonly Color Locked = Color.Hex(0x8B6CDB);

    /// <summary>Opens the box, or says what it still needs.</summary>
    public Button Chest = null!;

    Image icon = null!;
    RawImage glow = null!;
    Shape ring = null!;
    Node collected = null!;
    Node? sign;
    Pill stars = null!;
    Count more = null!;

    public enum JourneyPerkStates { locked, reached, collected }

    /// <param name="parent">Takes it.</param>
    /// <param name="starReq">What the box asks for.</param>
    /// <param name="inside">The kind of what is in it, if that is only one thing.</param>
    public static JourneyPerk AddTo(Node parent, int starReq, EconomyIconItem? inside)
    {
        var node = parent.AddChild("Holder").Place(Anchor.Centre, 0, 0, Size, Size);
        var glow = node.AddChild("Glow").Place(Anchor.Centre, 0, 0, 560, 560)
            .Add(new RawImage { Texture = Texture.Glow, Color = Palette.Gold.WithAlpha(GlowAlpha) });
        var ring = node.Box("Ring", Palette.Dusk, Picture.Round).Edged(8, Palette.Gold)
            .Place(Anchor.Centre, 0, 0, RingSize, RingSize);
        var stars = node.Pill("Stars", "star", Palette.FaintText, "", 60).Place(Anchor.Centre, 0, -108);
        stars.Label.SetNumber(starReq);
        var icon = node.Icon("Chest", "treasure-chest", Size);
        return node.Add(new JourneyPerk
        {
            Chest = icon.Node.PivotAt(Anchor.Centre).Pressable(),
            icon = icon,
            glow = glow,
            ring = ring,
            stars = stars,
            sign = inside is null ? null : node.Mark("Inside", inside.drawing, inside.color, Palette.Dusk),
            more = node.Count("Number", 64).Place(Anchor.TopRight, 14, 14),
            collected = node.Mark("Collected", "check", Palette.Night, Palette.Mint).Place(Anchor.TopRight, 8, -6, 56, 56),
        });
    }

    /// <param name="state">Decides the look.</param>
    /// <param name="boxes">How many the chest stands for; one needs no number.</param>
    public void SetState(JourneyPerkStates state, int boxes)
    {
        glow.Node.Active = ring.Node.Active = state == JourneyPerkStates.reached;
        stars.Node.Active = state != JourneyPerkStates.reached;
        collected.Active = state == JourneyPerkStates.collected;
        sign?.Active = !collected.Active;
        more.Show(boxes > 1 ? boxes : 0);
        icon.Color = state switch
        {
            JourneyPerkStates.reached => Palette.Gold,
            JourneyPerkStates.collected => Palette.Mint.WithAlpha(0.7f),
            _ => Locked,
        };
    }

    /// <summary>Lets the light behind a box that waits go on.</summary>
    public void LightUp() => glow.FadeTo(GlowAlpha, 0.3f);

    public void Darken() => glow.Alpha = 0;
}
