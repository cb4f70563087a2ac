using System.Collections;
using Lyr;

/// <summary>Shows a row of the text table on the label beside it, and again whenever the language changes.</summary>
public sealed partial class UITextLocalize : BaseUILocalization
{
    public Label? textMeshpro;
    public SO_FontAssetCollection? SO_fontAsset = SO_FontAssetCollection.Standard;
    public int languageIndex;

    /// <summary>Once set, <see cref="argms"/> fill every later text too.</summary>
    public bool _stringfotmatting;

    public object?[]? argms;

    /// <summary>Wait for the table before the first draw.</summary>
    public bool CheckforLoaded;

    public bool localize = true;

    /// <summary>Draw in <see cref="BaseUILocalization.languagetype"/>, whatever the current language.</summary>
    public bool particularLang;

    Font? _defalutFont;
    float _defaultFontSize, _defaultMinsize;
    bool _defaultAutoSize, obeysTags;

    /// <summary>It shows what has no row in the table, such as the title of the player's own song.</summary>
    [Copied]
    bool isName;
    FontStyle _defaultfontStyle;

    static LocalizationManager Table => LocalizationManager.Instance;

    bool KnowsLabel => textMeshpro != null && _defaultFontSize > 0;

    public override void UpdateKeyword(string? keyword, bool localize)
    {
        (KeyWord, this.localize, isName) = (keyword, localize, !localize);
        SetText();
    }

    public override void UpdateKeyword(string? keyword, bool localize, params object?[]? arguments)
    {
        (_stringfotmatting, argms) = (true, arguments);
        UpdateKeyword(keyword, localize);
    }

    /// <summary>Shows an id in one language from now on, as a language's own name needs.</summary>
    public void UpdateParticualText(string keyword, string language)
    {
        (KeyWord, languagetype, particularLang) = (keyword, language, true);
        SetText();
    }

    /// <summary>Forgets the id; the label keeps its text.</summary>
    public void ClearData() => KeyWord = "";

    /// <summary>Finds the label and notes how it looks, which is its look in English.</summary>
    public void GetAllValues()
    {
        if ((textMeshpro = Node.Get<Label>()) is not { } label) return;
        (_defalutFont, _defaultFontSize, _defaultMinsize) = (label.Font, label.FontSize, label.MinFontSize);
        (_defaultAutoSize, _defaultfontStyle, obeysTags) = (label.AutoSize, label.Style, label.Format.Rich);
    }

    public override void SetText()
    {
        if (string.IsNullOrEmpty(KeyWord)) return;
        if (!KnowsLabel) GetAllValues();
        if (textMeshpro == null) return;
        if (!localize || SO_fontAsset is null)
        {
            Mark(textMeshpro, null);
            (textMeshpro.Text, localize) = (KeyWord, true);
            return;
        }

        string? language = particularLang ? languagetype : Table.GetCurrentLnaguage();
        if (language is null || !Table.CheckForLanguageData(language)) language = Table.defaultLanguage;
        // A fixed language must outlast a draw that came before the table did.
        if (Table.LocalizeDataLoaded || !particularLang) languagetype = language;
        string? text = Table.GetMultiLangText(KeyWord, language);
        Mark(textMeshpro, text);

        languageIndex = Enum.TryParse(language, out Languages known) ? (int)known : 0;
        if (languageIndex >= SO_fontAsset.fontList.Count)
            Log.Error($"SO_FontAsset_FontCollection is in out of bounds   {languageIndex}");
        else if (text is not null)
            AssignValues(textMeshpro, _stringfotmatting && argms is { Length: > 0 } ? Table.Format(text, Filling(text, argms)) : text);
    }

    public void SetDefaultFontSize()
    {
        if (textMeshpro == null) return;
        textMeshpro.Format = textMeshpro.Format with
        {
            Font = SO_fontAsset?.fontList.FirstOrDefault()?.font ?? _defalutFont,
            Size = _defaultFontSize,
            MinSize = _defaultMinsize,
            AutoSize = _defaultAutoSize,
            Style = _defaultfontStyle,
        };
    }

    // A label that was given its text while it was hidden has noted its look already, before any language changed it.
    protected override void OnWake()
    {
        if (!KnowsLabel) GetAllValues();
    }

    protected override void OnEnabled()
    {
        LocalizationManager.LanguageChangestatus += SetText;
        if (CheckforLoaded) Run(SetTextOnceLoaded());
        else SetText();
    }

    protected override void OnDisabled()
    {
        SetDefaultFontSize();
        LocalizationManager.LanguageChangestatus -= SetText;
    }

    // The label was copied in the look of the present language, which is not the one to return to.
    protected override void OnCopied(Component original, Copier copier)
    {
        var from = (UITextLocalize)original;
        (_defalutFont, _defaultFontSize, _defaultMinsize) = (from._defalutFont, from._defaultFontSize, from._defaultMinsize);
        (_defaultAutoSize, _defaultfontStyle, obeysTags) = (from._defaultAutoSize, from._defaultfontStyle, from.obeysTags);
    }

    IEnumerator SetTextOnceLoaded()
    {
        while (!Table.LocalizeDataLoaded) yield return null;
        SetText();
    }

    /// <summary>
    /// Has the label obey the tags that the table's own text has in it. All else may come from anybody, and shows as it stands. Nor
    /// does a name shrink as far as a translation may.
    /// </summary>
    void Mark(Label label, string? text) => label.Format = label.Format with
    {
        Rich = obeysTags || text?.Contains('<') == true,
        MinSize = isName ? Math.Max(_defaultMinsize, TextStyle.LeastOfNames * _defaultFontSize) : _defaultMinsize,
    };

    /// <summary>Between tags that are obeyed, what fills the text must not begin another.</summary>
    static object?[] Filling(string text, object?[] arguments) =>
        text.Contains('<') ? [.. arguments.Select(each => each is string words ? words.Replace('<', '‹') : each)] : arguments;

    void AssignValues(Label label, string text)
    {
        label.Text = text;
        if (text.Length == 0) return;
        if (SO_fontAsset!.fontList[languageIndex].font is { } font) label.Font = font;
        if (languagetype == Table.defaultLanguage) SetDefaultFontSize();
        else if (label.Style is FontStyle.LowerCase or FontStyle.UpperCase or FontStyle.SmallCaps) label.Style = FontStyle.Normal;
    }
}
