/// <summary>The font of each language, at the position of its <see cref="Languages"/> value.</summary>
public sealed class SO_FontAssetCollection
{
    public List<listOfFonts> fontList = [];

    /// <summary>
    /// UITextLocalize uses the language's number as index here, so the list must follow the enum's
    /// values without gaps: Tamil is 3 and finds the fourth entry.
    /// </summary>
    public static SO_FontAssetCollection Standard { get; } = new()
    {
        fontList = [.. Enum.GetValues<Languages>().Select(language => new listOfFonts(language) { font = FontOf(language) })],
    };

    /// <summary>
    /// English, Hindi and Marathi share the fallback. Where this gives null, a label keeps its
    /// present font.
    /// </summary>
    static Font? FontOf(Languages language) => Font.Named(language switch
    {
        Languages.Telugu => "BalooTammudu2",
        Languages.Tamil => "BalooThambi2",
        Languages.Punjabi => "BalooPaaji2",
        Languages.Kannada => "BalooTamma2",
        Languages.Malayalam => "BalooChettan2",
        _ => "Baloo2",
    });
}

public sealed class listOfFonts(Languages language)
{
    public Languages language = language;
    public Font? font;
}
