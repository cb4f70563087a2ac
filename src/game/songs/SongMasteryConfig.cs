/// <summary>The mastery medals, from the lowest to the highest.</summary>
public sealed class SongMasteryConfig
{
    public const string Path = "uiprefabs/SongMasteryConfig";

    public List<SongMasteryInfo> songMastery =
    [
        new("Bronze", Color.Hex(0xEE9A62)), new("Silver", Color.Hex(0xE4DEF8)),
        new("Gold", Palette.Gold), new("Platinum", Palette.Mint),
    ];

    public static void Register() => Content.Register(Path, () => new SongMasteryConfig());

    /// <summary>None when the player has no medal, or one that this version does not know.</summary>
    public static Color? ColorOf(string? medal) =>
        Content.Load<SongMasteryConfig>(Path)?.songMastery.Find(known => known.medalName == medal)?.medalColor;
}

/// <summary>A medal under the name that the server gives it. All have the same shape.</summary>
public sealed record SongMasteryInfo(string medalName, Color medalColor)
{
    public Sprite? medalImage => Icon.Named("medal");
}
