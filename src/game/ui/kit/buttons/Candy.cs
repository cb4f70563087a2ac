namespace Quillon.UI.Kit;

/// <summary>The colours of something with a body: a gradient face, a light rim on top and a dark foot below.</summary>
public sealed record Candy(ShapeFill Face, Color Rim, Color Foot, Color Ink, Color Glow = default)
{
    /// <summary>For the one main action of a screen.</summary>
    public static readonly Candy Gold =
        Of(0xFFD96A, 0xFFB52E, 0xFFEDB9, 0xC9781A, Palette.DarkText) with { Glow = Color.Hex(0xFFB52E, 0.3f) };

    public static readonly Candy Violet = Of(0x6A3BE0, 0x4D24B8, 0x8E6BE6, 0x2F1480, Palette.Text);
    public static readonly Candy Mint = Of(0x2EE6C5, 0x0F9E8E, 0x8FF5E2, 0x0A6C61, Palette.Text);
    public static readonly Candy Red = Of(0xFF6E7F, 0xE5344E, 0xFFA9B3, 0x9C1B36, Palette.Text);
    public static readonly Candy Sky = Of(0x6CC2FF, 0x2F8FE8, 0xB5E0FF, 0x1B5AA8, Palette.Text);

    public static readonly Candy Pink = Of(0xFF7FB0, 0xE0356F, 0xFFB5D2, 0x8E1F4C, Palette.Text);
    public static readonly Candy Coral = Of(0xFF9070, 0xDC563C, 0xFFC5B3, 0x9A3520, Palette.Text);

    /// <summary>Under a drawing that has colours of its own, of which each shows here.</summary>
    public static readonly Candy Dusk = Of(0x43208F, 0x2A1266, 0x8E6BE6, 0x1D0B4B, Palette.Text);

    /// <summary>For whatever cannot be pressed now.</summary>
    public static readonly Candy Dull = Of(0x3B2868, 0x2E1D58, 0x4B3780, 0x170C38, Palette.FaintText);

    /// <summary>Without a body, for a note that tells more when it is pressed.</summary>
    public static readonly Candy Glass = new(
        ShapeFill.Vertical(Palette.Night.WithAlpha(0.4f), Palette.Night.WithAlpha(0.4f)), Color.Clear, Color.Clear, Palette.SoftText);

    static Candy Of(uint top, uint bottom, uint rim, uint foot, Color ink) =>
        new(ShapeFill.Vertical(Color.Hex(top), Color.Hex(bottom)), Color.Hex(rim), Color.Hex(foot), ink);
}
