using Lyr;
using Quillon;

/// <summary>Owns the text table and the current language, and tells every localised label when the language changes.</summary>
public sealed partial class LocalizationManager
{
    [SameForAllPlayers] public const string languagelistkey = "LanguageListKey";

    /// <summary>The preference that is "true" once the first choice of a language was made.</summary>
    [SameForAllPlayers] public const string LanguageChosenKey = "langselected";

    public readonly string defaultLanguage = nameof(Languages.English);

    /// <summary>Rows by id, cells by language; none before the first load.</summary>
    public Dictionary<string, Dictionary<string, object>>? multilanguagedata;

    public bool LocalizeDataLoaded;

    /// <summary>The language that a language screen may return to.</summary>
    public string? previouslang;

    public string? lastId;

    readonly HashSet<string> brokenPatterns = [];

    public static event Action? LanguageChangestatus;

    public static LocalizationManager Instance { get; } = new();

    /// <summary>
    /// The text of an id in a language, by default the current one; none if the table lacks the row or the cell.
    /// </summary>
    public string? GetMultiLangText(string id, string? language = null)
    {
        if (TableOrComplain() is not { } table) return null;
        lastId = id.ToUpperInvariant();
        if (string.IsNullOrEmpty(language)) language = GetCurrentLnaguage();
        return table.GetValueOrDefault(lastId)?.GetValueOrDefault(language) is { } cell ? CSVReader.TextOf(cell) : null;
    }

    /// <summary>Fills {0}, {1} …; a pattern that does not suit its arguments stays as it is, and is logged once.</summary>
    public string Format(string pattern, object?[] arguments)
    {
        try
        {
            return string.Format(pattern, arguments);
        }
        catch (FormatException)
        {
            if (brokenPatterns.Add(pattern)) Log.Warning($"The text \"{pattern}\" does not suit {arguments.Length} argument(s)");
            return pattern;
        }
    }

    public string GetCurrentLnaguage() => Prefs.GetText(Constants.currentLanguageKey, defaultLanguage);

    /// <summary>Makes a language current; English if there is none of exactly that name.</summary>
    public void SelectLanguage(string? language, bool notify)
    {
        Prefs.SetText(Constants.currentLanguageKey, CheckForLanguageExistance(language) ? language : defaultLanguage);
        if (notify) LanguageChangestatus?.Invoke();
    }

    public string PreviousLanguage() => string.IsNullOrEmpty(previouslang) ? GetCurrentLnaguage() : previouslang;

    /// <summary>Undoes a preview that the player did not confirm.</summary>
    public void RevertLanguage()
    {
        if (PreviousLanguage() != GetCurrentLnaguage() && !Constants.LanguageSelectbtnPressed) SelectLanguage(previouslang, true);
    }

    public void CheckForLanguageOverride(string? language)
    {
        if (!string.IsNullOrEmpty(language) && language != GetCurrentLnaguage()) SelectLanguage(language, true);
    }

    public bool CheckForLanguageExistance(string? language) =>
        language is not null && Enum.IsDefined(typeof(Languages), language);

    /// <summary>
    /// Keeps those of the server's languages that we know, and goes back to English if the current one is not offered.
    /// </summary>
    public List<string>? CheckLanguageList(List<string>? offered)
    {
        if (offered is not { Count: > 1 }) return offered;
        var known = offered.FindAll(CheckForLanguageExistance);
        if (!known.Contains(GetCurrentLnaguage())) CheckForLanguageOverride(defaultLanguage);
        return known;
    }

    public void SetLanguageList(List<string>? languages)
    {
        if (languages is { Count: > 1 }) Prefs.SetText(languagelistkey, string.Join(',', languages));
    }

    public string? GetLanguageList() => Prefs.Has(languagelistkey) ? Prefs.GetText(languagelistkey) : null;

    public bool CheckLoclizeDataLoaded() => LocalizeDataLoaded;

    /// <summary>Whether the table has the language; its first row decides.</summary>
    public bool CheckForLanguageData(string language) =>
        multilanguagedata?.Values.FirstOrDefault()?.ContainsKey(language) ?? false;

    public List<string>? GetAvailableLanguages() =>
        TableOrComplain() is { } table ? table.Values.FirstOrDefault()?.Keys.ToList() ?? [] : null;

    /// <summary>The first id that contains the fragment and whose English text is the given one.</summary>
    public string? GetLocalKey(string text, string idFragment) => TableOrComplain("no local data")
        ?.FirstOrDefault(row => row.Key.Contains(idFragment, StringComparison.OrdinalIgnoreCase)
            && text.Equals(row.Value.GetValueOrDefault(defaultLanguage))).Key;

    /// <summary>The id under which the table may hold a song's title.</summary>
    public static string TitleIdOf(string? songId) => $"ID_{songId}_SN";

    public bool CheckSongNameAvailable(string? songId) => !string.IsNullOrEmpty(GetMultiLangText(TitleIdOf(songId)));

    public bool FTcheckLanguageselected() => Prefs.GetText(LanguageChosenKey, "false") != "false";

    Dictionary<string, Dictionary<string, object>>? TableOrComplain(string complaint = "Languages not yet loaded")
    {
        if (multilanguagedata is null) Log.Print(complaint, LogFilter.Error);
        return multilanguagedata;
    }
}
