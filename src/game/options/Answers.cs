namespace Quillon;

/// <summary>
/// What players have asked, with the answers: the same pages that open in the browser.
/// </summary>
public sealed class Answers : Component
{
    /// <summary>
    /// One for each question, in the order of the pages. Where the answer names a page, a press leads there, as it does on
    /// the button of that name in the menu.
    /// </summary>
    public static readonly (string Icon, Candy Candy, string? Way)[] Looks =
    [
        ("headphones", Candy.Mint, "SyncAudioBtn"), ("arrows-left-right", Candy.Gold, "SettingBtn"),
        ("music-notes", Candy.Pink, "StoreBtn"), ("infinity", Candy.Coral, "SettingBtn"),
        ("heart", Candy.Red, null), ("wifi-slash", Candy.Sky, null), ("user", Candy.Violet, null),
    ];

    /// <summary>How much larger the rows are in a landscape window.</summary>
    const float Larger = 1.3f;

    const float Gap = OptionWall.Gap / Larger, RowHeight = 164;

    OptionRow[] rows = [];

    public static Answers Build(Node parent)
    {
        var node = parent.AddChild("Answers").Prefer(height: Looks.Length * (RowHeight + Gap) - Gap);
        var column = node.Column("Rows", Gap);
        column.ShareEqually = true;
        column.Node.Arranged(() => column.Node.Magnified(Page.IsWide ? Larger : 1));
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

    static OptionRow AddRow(Node column, string icon, Candy candy, string? way)
    {
        var row = column.OptionRow(way ?? "Answer", icon, candy, "", "");
        row.Detail.Node.Get<Label>()!.FontSize = 36;
        row.Title.Node.Parent!.Stretch(157, 0, way is null ? 44 : 100);
        row.Arrow.Node.Active = way is not null;
        if (way is not null) row.Node.Pressable();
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
