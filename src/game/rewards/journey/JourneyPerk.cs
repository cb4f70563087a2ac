namespace Quillon;

/// <summary>The chest of a box on the journey, in the look of its state.</summary>
public sealed class JourneyPerk : Component
{
    public const float Size = 146;

    const float RingSize = 206, GlowAlpha = 0.34f;

    static readonly Color Edge = Color.Hex(0x6B48C8);

    static readonly Color Locked = Color.Hex(0x8B6CDB);

    /// <summary>Of the chests in a landscape window, where they are large enough to shine.</summary>
    static readonly ShapeFill Metal = ShapeFill.Vertical(Color.Hex(0xFFE382), Color.Hex(0xF7982A));

    /// <summary>Opens the box, or says what it still needs.</summary>
    public Button Chest = null!;

    Image icon = null!;
    RawImage glow = null!;
    Shape ring = null!;
    Node collected = null!;
    Node? sign;
    Pill stars = null!;
    Count more = null!;
    Shadow depth = null!;
    JourneyPerkStates state;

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
        var perk = node.Add(new JourneyPerk
        {
            Chest = icon.Node.PivotAt(Anchor.Centre).Pressable(ring),
            icon = icon,
            depth = icon.Node.Add(new Shadow { Color = Color.Hex(0x9A4F12), Offset = new Vector2(0, -7) }),
            glow = glow,
            ring = ring,
            stars = stars,
            sign = inside is null ? null : node.Mark("Inside", inside.drawing, inside.color, Palette.Dusk),
            more = node.Count("Number", 64).Place(Anchor.TopRight, 14, 14),
            collected = node.Mark("Collected", "check", Palette.Night, Palette.Mint).Place(Anchor.TopRight, 8, -6, 56, 56),
        });
        node.Arranged(perk.Show);
        return perk;
    }

    /// <summary>The player's next goal among the boxes.</summary>
    public bool IsNext
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show();
        }
    }

    /// <param name="newState">Decides the look.</param>
    /// <param name="boxes">How many the chest stands for; one needs no number.</param>
    public void SetState(JourneyPerkStates newState, int boxes)
    {
        state = newState;
        more.Show(boxes > 1 ? boxes : 0);
        Show();
    }

    /// <summary>In a landscape window each chest has a disc of its own, and one that can be opened is of gold.</summary>
    void Show()
    {
        bool isReached = state == JourneyPerkStates.reached, isGold = Page.IsWide && isReached;
        glow.Node.Active = isReached;
        ring.Node.Active = isReached || Page.IsWide;
        Node.LocalScale = new Vector3(Page.IsWide ? 1.1f : 1);
        ring.EdgeColor = isReached || IsNext ? Palette.Gold : Edge;
        (icon.Fill, depth.Enabled) = (isGold ? Metal : null, isGold);
        stars.Node.Active = state != JourneyPerkStates.reached;

        // What a chest asks for lies on its ring in a landscape window, and that would shine through glass.
        (stars.Ground.Color, stars.Icon!.Color) =
            Page.IsWide ? (Color.Hex(0x1B0D3F), Palette.Gold) : (Palette.DarkGlass, Palette.FaintText);
        collected.Active = state == JourneyPerkStates.collected;
        sign?.Active = !collected.Active;
        icon.Color = state switch
        {
            _ when isGold => Color.White,
            JourneyPerkStates.reached => Palette.Gold,
            JourneyPerkStates.collected => Palette.Mint.WithAlpha(0.7f),
            _ => Locked,
        };
    }

    /// <summary>Lets the light behind a box that waits go on.</summary>
    public void LightUp() => glow.FadeTo(GlowAlpha, 0.3f);

    public void Darken() => glow.Alpha = 0;
}
