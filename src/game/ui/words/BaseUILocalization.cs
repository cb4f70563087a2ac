/// <summary>What popups know of a localised label.</summary>
public abstract class BaseUILocalization : Component
{
    /// <summary>Set once a table is loaded; who shows a text before that must use plain words.</summary>
    public static bool checkLocalizeDataLoaded;

    /// <summary>The id to show, or the text itself when localising is off.</summary>
    public string? KeyWord;

    /// <summary>The language last drawn in, or the fixed one.</summary>
    public string? languagetype;

    public abstract void SetText();

    public abstract void UpdateKeyword(string? keyword, bool localize);

    public abstract void UpdateKeyword(string? keyword, bool localize, params object?[]? arguments);
}
