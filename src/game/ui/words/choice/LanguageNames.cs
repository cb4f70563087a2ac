namespace Quillon;

/// <summary>The rows of the text table that name the languages.</summary>
public static class LanguageNames
{
    /// <summary>The languages of the game itself.</summary>
    public static readonly IReadOnlyDictionary<string, string> localizedlanguagekey =
        Enum.GetNames<Languages>().ToDictionary(name => name, IdOf);

    /// <summary>
    /// Shows a language's name in that very language: who cannot read the present one must still find their own.
    /// </summary>
    public static void ShowOwnName(Label label, string language)
    {
        if (localizedlanguagekey.TryGetValue(language, out string? id))
            label.Node.Get<UITextLocalize>()?.UpdateParticualText(id, language);
    }

    /// <summary>What the player's language calls another.</summary>
    public static string Translated(string language) =>
        LocalizationManager.Instance.GetMultiLangText(IdOf(language)) ?? language;

    /// <summary>The same on a label, which then follows the player's language.</summary>
    public static void ShowTranslated(Label label, string language)
    {
        bool isKnown = LocalizationManager.Instance.GetMultiLangText(IdOf(language)) is not null;
        label.Node.Get<UITextLocalize>()!.Show(isKnown ? IdOf(language) : language);
    }

    static string IdOf(string language) => $"ID_LANGUAGE_{language.ToUpperInvariant()}";
}
