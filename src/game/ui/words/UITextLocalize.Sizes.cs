public record struct FontSizeExpansion(Languages selectLanguage, float sizeToSet);

// Sizes set by hand for single languages. Drawing does not apply them: a layout that wants them calls FontSizing.
public sealed partial class UITextLocalize
{
    public List<FontSizeExpansion> fontSizeSet = [];
    public bool useFontExpansion;

    Dictionary<string, FontSizeExpansion>? fontSizeDict;

    public void CheckforSizeExpansion()
    {
        if (fontSizeSet.Count == 0) return;
        fontSizeDict = [];
        foreach (var entry in fontSizeSet) fontSizeDict[entry.selectLanguage.ToString()] = entry;
    }

    public void CheckForMannelSizeset()
    {
        useFontExpansion = false;
        if (textMeshpro == null || fontSizeDict is null || !fontSizeDict.TryGetValue(languagetype ?? "", out var entry)) return;
        (useFontExpansion, textMeshpro.AutoSize, textMeshpro.FontSize) = (true, false, entry.sizeToSet);
    }

    public void FontSizing() => CheckForMannelSizeset();
}
