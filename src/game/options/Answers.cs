namespace Quillon;

/// <summary>
/// What players have asked, with the answers: the same pages that open in the browser. Only a landscape window has room for them.
/// </summary>
public sealed class Answers : Component
{
    /// <summary>
    /// One for each question, in the order of the pages. Where the answer names a page, a button leads there, as the
    /// one of that name does in the menu.
    /// </summary>
    public static readonly (string Icon, Candy Candy, (string Name, string Caption)? Way)[] Looks =
    [
        ("headphones", Candy.Mint, ("SyncAudioBtn", "ID_OPTIONPANEL_SYNCAUDIO_COMMON")),
        ("arrows-left-right", Candy.Gold, ToSettings), ("music-notes", Candy.Pink, ("StoreBtn", "ID_TAB_STORE")),
        ("infinity", Candy.Coral, ToSettings), ("heart", Candy.Red, null), ("wifi-slash", Candy.Sky, null), ("user", Candy.Violet, null),
    ];

    /// <summary>How much larger than in a list the rows are.</summary>
    const float Larger = 1.3f;

    OptionRow[] rows = [];

    static (string, string) ToSettings => ("SettingBtn", "ID_OPTIONPANEL_SETTINGS");

    public static Answers Build(Node page)
    {
        var node = page.AddChild("Answers");
        var column = node.Column("Rows", OptionWall.Gap / Larger);
        column.ShareEqually = true;
        column.Node.Magnified(Larger);
        OptionRow[] rows = [.. Looks.Select(look => AddRow(column.Node, look.Icon, look.Candy, look.Way))];
        EvenPrint.AddTo(node, [.. rows.Select(row => row.Title.Node.Get<Label>()!)]);
        EvenPrint.AddTo(node, [.. rows.Select(row => row.Detail.Node.Get<Label>()!)]);
        return node.Add(new Answers { rows = rows });
    }

    /// <summary>The questions of a language, or the English ones if it has none. Each answer stands indented below its question.</summary>
    public static (string Question, string Answer)[] In(string language)
    {
        string text = Content.Load<string>($"texts/{language}/Questions") ?? Content.Load<string>("texts/Questions") ?? "";
        string[] lines = text.Split('\n');
        return [.. lines.Zip(lines.Skip(1)).Where(pair => pair.Second.StartsWith(' '))
            .Select(pair => (pair.First.Trim(), pair.Second.Trim()))];
    }

    protected override void OnEnabled()
    {
        LocalizationManager.LanguageChangestatus += Show;
        Show();
    }

    protected override void OnDisabled() => LocalizationManager.LanguageChangestatus -= Show;

    static OptionRow AddRow(Node column, string icon, Candy candy, (string Name, string Caption)? way)
    {
        const float Side = 26, Width = 260;
        var row = column.OptionRow("Answer", icon, candy, "", "");
        row.Arrow.Node.Active = false;
        row.Detail.Node.Get<Label>()!.FontSize = 36;
        row.Title.Node.Parent!.Stretch(157, 0, way is null ? 44 : 2 * Side + Width);
        if (way is var (name, caption))
            row.Node.SecondaryButton(name, caption, textSize: 34).Place(Anchor.Right, -Side, 0, Width, 84);
        return row;
    }

    void Show()
    {
        foreach (var (row, (question, answer)) in rows.Zip(In(LocalizationManager.Instance.GetCurrentLnaguage())))
        {
            row.Title.Node.Get<Label>()!.Text = question;
            row.Detail.Node.Get<Label>()!.Text = answer;
        }
    }
}
