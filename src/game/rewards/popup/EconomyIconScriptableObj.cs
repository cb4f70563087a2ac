using ProductReward;
using SkiaSharp;

/// <summary>The picture and the name of everything that can be given or counted.</summary>
public sealed class EconomyIconScriptableObj
{
    public const string Path = "EconomyIconScriptableObj";

    static readonly Color Bronze = Color.Hex(0xE2A070), Silver = Color.Hex(0xDDE0F5), Platinum = Color.Hex(0x8EEBFF);

    /// <summary>The names under which the server gives things that have no kind of their own.</summary>
    public readonly Dictionary<string, EconomyType> EconomyMap = new()
    {
        ["Bronze Shield"] = EconomyType.BRONZE_SHIELD,
        ["Silver Shield"] = EconomyType.SILVER_SHIELD,
        ["Gold Shield"] = EconomyType.GOLD_SHIELD,
        ["Platinum Shield"] = EconomyType.PLATINUM_SHIELD,
        ["Bronze Booster"] = EconomyType.BRONZE_BOOSTER,
        ["Silver Booster"] = EconomyType.SILVER_BOOSTER,
        ["Gold Booster"] = EconomyType.GOLD_BOOSTER,
        ["Platinum Booster"] = EconomyType.PLATINUM_BOOSTER,
        [RewardProductInfo.SongSlot] = EconomyType.SONGSLOT,
    };

    public List<EconomyIconItem> economyIconItems =
    [
        new(EconomyType.COINS, "coin", Palette.Gold),
        new(EconomyType.DIAMONDS, "diamond", Palette.Mint),
        new(EconomyType.STARS, "star", Palette.Gold),
        new(EconomyType.SONG, "music-notes", Palette.Pink),
        new(EconomyType.POWERUP, "lightning", Palette.Gold),
        new(EconomyType.PACKAGE, "gift", Palette.Pink),
        new(EconomyType.BRONZE_SHIELD, "shield-check", Bronze),
        new(EconomyType.SILVER_SHIELD, "shield-check", Silver),
        new(EconomyType.GOLD_SHIELD, "shield-check", Palette.Gold),
        new(EconomyType.PLATINUM_SHIELD, "shield-check", Platinum),
        new(EconomyType.BRONZE_BOOSTER, "lightning", Bronze),
        new(EconomyType.SILVER_BOOSTER, "lightning", Silver),
        new(EconomyType.GOLD_BOOSTER, "lightning", Palette.Gold),
        new(EconomyType.PLATINUM_BOOSTER, "lightning", Platinum),
        new(EconomyType.SCORE, "music-note", Palette.Sky),
        new(EconomyType.MAX_SCORE, "crown", Palette.Gold),
        new(EconomyType.DIAMONDS_EARNED, "diamonds-four", Palette.Mint),
        new(EconomyType.DIAMONDS_SPEND, "shopping-cart", Palette.Mint),
        new(EconomyType.GOOD_TILES, "thumbs-up", Palette.Sky),
        new(EconomyType.AVG_TILES, "check-circle", Palette.Mint),
        new(EconomyType.PERFECT_TILES, "sparkle", Palette.Gold),
        new(EconomyType.MISSED_TILES, "x-circle", Palette.Danger),
        new(EconomyType.SONGSLOT, "playlist", Palette.Sky),
    ];

    public static void Register() => Content.Register(Path, () => new EconomyIconScriptableObj());

    /// <summary>The first entry for a kind or a name; that of a package for what is not known.</summary>
    public EconomyIconItem? ItemOf(string? name) =>
        economyIconItems.Find(item => item.economyType == (KindOf(name) ?? EconomyType.PACKAGE));

    public Texture? GetIcon(string? iconType) => ItemOf(iconType)?.icon;

    /// <summary>Stricter than <see cref="GetIcon"/>: a kind has to be written in capitals.</summary>
    public bool IsIconExist(string? iconName) =>
        iconName is not null && (EconomyMap.ContainsKey(iconName) || Enum.GetNames<EconomyType>().Contains(iconName));

    EconomyType? KindOf(string? name) =>
        string.IsNullOrEmpty(name) ? null
        : EconomyMap.TryGetValue(name, out var mapped) ? mapped
        : Enum.GetNames<EconomyType>().Contains(name.ToUpperInvariant()) ? Enum.Parse<EconomyType>(name, ignoreCase: true)
        : null;
}

public static class EconomyIcons
{
    /// <summary>How a balance, or whatever else can be given or counted, is drawn and named.</summary>
    public static EconomyIconItem Item(this EconomyType kind) =>
        ProductRewardManager.Instance.EconomyAsset.economyIconItems.Find(item => item.economyType == kind)!;
}

/// <param name="economyType">What it stands for.</param>
/// <param name="drawing">One of the drawings in <c>content/icons</c>.</param>
/// <param name="color">The drawing's colour.</param>
public sealed record EconomyIconItem(EconomyType economyType, string drawing, Color color)
{
    /// <summary>The drawing in its colour, for whoever shows textures.</summary>
    public Texture? icon => field = field.OrNull() ?? Paint();

    /// <summary>The row of the text table that names it.</summary>
    public string TextId => $"ID_ECONOMY_{economyType}";

    Texture? Paint()
    {
        if (Icon.Named(drawing)?.Texture is not { } white) return null;
        return Texture.Paint(white.Width, white.Height, canvas =>
        {
            using var tint = SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.SrcIn);
            using var paint = new SKPaint { ColorFilter = tint };
            canvas.DrawImage(white.Image, 0, 0, default(SKSamplingOptions), paint);
        });
    }
}
