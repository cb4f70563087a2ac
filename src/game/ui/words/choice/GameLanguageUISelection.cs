using System.Globalization;
using Quillon;

/// <summary>A grid with a button for each language; a tap switches the whole interface at once.</summary>
public sealed partial class GameLanguageUISelection : Component
{
    // The children of a button: how it looks when chosen, the cover that hides this, its label, and a letter.
    const int CoverChild = 1, LabelChild = 2, LetterChild = 3;

    /// <summary>Of the letters, in turn.</summary>
    static readonly Candy[] Colors = [Candy.Violet, Candy.Coral, Candy.Mint, Candy.Pink, Candy.Gold, Candy.Sky];

    public List<string> languagelist = ["English", "Hindi", "Telugu", "Tamil", "Marathi", "Punjabi", "Kannada"];
    public Node firstelement = null!;
    public List<Node> icons = [];
    public List<Button> blist = [];

    bool isUnreported;

    public void GenerateIcons()
    {
        icons = [firstelement, .. languagelist.Skip(1).Select(_ => firstelement.Copy(firstelement.Parent))];
        blist = icons.ConvertAll(icon => icon.Get<Button>()!);
        foreach (var (index, language) in languagelist.Index())
        {
            icons[index].Name = $"{index}";
            var label = icons[index].Child(LabelChild).Get<Label>()!;
            label.Text = language;
            LanguageNames.ShowOwnName(label, language);
            var letter = icons[index].Child(LetterChild);
            letter.Get<Shape>()!.Fill = Colors[index % Colors.Length].Face;
            letter.Child(0).Get<Label>()!.Text = StringInfo.GetNextTextElement(label.Text);
            blist[index].OnClick.Add(() => OnLanguageClick(index));
        }
        MarkCurrent();
    }

    public void OnLanguageClick(int index)
    {
        LocalizationManager.Instance.SelectLanguage(languagelist[index], true);
        isUnreported = true;
        MarkCurrent();
    }

    /// <summary>Makes the choice the account's. Without that, the next sign-in brings the earlier language back.</summary>
    public void Report()
    {
        if (!isUnreported) return;
        isUnreported = false;
        Constants.CallApi(new UpdateUserDetailsRequest { gameLanguage = LocalizationManager.Instance.GetCurrentLnaguage() });
        LocalizationManager.Instance.UpdateofflineData();
    }

    // The language may have changed while the grid was hidden, as it does at a sign-in.
    protected override void OnEnabled() => MarkCurrent();

    protected override void OnStart() => GenerateIcons();

    void MarkCurrent()
    {
        int current = languagelist.IndexOf(LocalizationManager.Instance.GetCurrentLnaguage());
        foreach (var (index, icon) in icons.Index()) icon.Child(CoverChild).Active = index != current;
    }
}
