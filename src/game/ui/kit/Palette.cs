namespace Quillon.UI.Kit;

/// <summary>The game's colours: a summer night just after sunset, with candy-coloured things to touch.</summary>
public static class Palette
{
    public static readonly Color Night = Color.Hex(0x150B33);
    public static readonly Color Dusk = Color.Hex(0x2B1463);
    public static readonly Color Plum = Color.Hex(0x4A1D8C);
    public static readonly Color Panel = Color.Hex(0x231150);
    public static readonly Color Violet = Color.Hex(0x6A3BE0);

    public static readonly Color Text = Color.White;
    public static readonly Color SoftText = Color.Hex(0xC9B8F2);
    public static readonly Color FaintText = Color.Hex(0x8E7BC4);

    /// <summary>Small text on a song's own colours.</summary>
    public static readonly Color WarmText = Color.Hex(0xFFE9D0);

    /// <summary>Text on gold and mint.</summary>
    public static readonly Color DarkText = Color.Hex(0x2A0A1A);

    /// <summary>The main action, and stars.</summary>
    public static readonly Color Gold = Color.Hex(0xFFC83D);

    public static readonly Color Coral = Color.Hex(0xFF7A59);

    /// <summary>Hearts and sales.</summary>
    public static readonly Color Pink = Color.Hex(0xFF4F8B);

    /// <summary>Gems and success.</summary>
    public static readonly Color Mint = Color.Hex(0x2EE6C5);

    public static readonly Color Sky = Color.Hex(0x5AB8FF);
    public static readonly Color Danger = Color.Hex(0xFF5468);

    public static readonly Color DarkGlass = Night.WithAlpha(0.66f);
    public static readonly Color LightGlass = Color.White.WithAlpha(0.07f);
    public static readonly Color Edge = Color.White.WithAlpha(0.15f);

    /// <summary>A star not yet earned, a page not shown.</summary>
    public static readonly Color Unlit = Color.White.WithAlpha(0.26f);

    public static readonly Color Shadow = Color.Hex(0x05010F, 0.5f);

    /// <summary>The colour of an icon that stands for an amount, the same wherever it is counted or spent.</summary>
    public static Color Of(string icon) => icon switch
    {
        "diamond" or "diamonds-four" => Mint,
        "coin" or "coins" or "star" or "crown" => Gold,
        "playlist" => Sky,
        _ => Text,
    };
}
