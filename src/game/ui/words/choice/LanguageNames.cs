namespace Quillon;

/// <summary>The rows of the text table that name the languages.</summary>
public static class LanguageNames
{
    public static readonly IReadOnlyDictionary<string, string> localizedlanguagekey =
        Enum.GetNames<Languages>().ToDictionary(name => name, name => $"ID_LANGUAGE_{name.ToUpperInvariant()}");

    /// <summary>
    /// Shows a language's name in that very language: who cannot read the present one must still find their own.
    /// </summary>
    public static void ShowOwnName(Label label, string language)
    {
        if (localizedlanguagekey.TryGetValue(language, out string? id))
            label.Node.Get<UITextLocalize>()?.UpdateParticualText(id, language);
    }

    /// <summary>What the player's language calls another.</summary>
    public static string Translated(string language) => localizedlanguagekey.TryGetValue(language, out string? id)
        ? LocalizationManager.Instance.GetMultiLangText(id) ?? language
        : language;
}
