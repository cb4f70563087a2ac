namespace Quillon;

/// <summary>
/// What players have asked, with the answers: the same pages that open in the browser. Only a landscape window has room for them.
/// </summary>
public sealed class Answers : Component
{
    /// <summary>
    /// One for each question, in the order of the pages. Where the answer names a page of the options, the row leads there as the
    /// button of that name does.
    /// </summary>
    public static readonly (string Icon, Candy Candy, string? Button)[] Looks =
    [
        ("headphones", Candy.Mint, "SyncAudioBtn"), ("arrows-left-right", Candy.Gold, "SettingBtn"), ("music-notes", Candy.Pink, null),
        ("heart", Candy.Red, null), ("infinity", Candy.Coral, "SettingBtn"), ("wifi-slash", Candy.Sky, null),
        ("user", Candy.Violet, null),
    ];

    /// <summary>How much larger than in a list the rows are.</summary>
    const float LeastLarger = 0.85f, MostLarger = 1.25f;

    /// <summary>What a row's words leave free before them, and at least above and below.</summary>
    const float Before = 157, Air = 12;

    ColumnLayout column = null!;
    OptionRow[] rows = [];

    public static Answers Build(Node page)
    {
        var node = page.AddChild("Answers");
        var column = node.Column("Rows", 0);
        column.ShareEqually = true;
        var rows = Looks.Select(look => AddRow(column.Node, look.Icon, look.Candy, look.Button));
        var answers = node.Add(new Answers { column = column, rows = [.. rows] });
        node.Arranged(answers.Fit);
        return answers;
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

    static OptionRow AddRow(Node column, string icon, Candy candy, string? button)
    {
        var row = button is null ? column.OptionRow("Answer", icon, candy, "", "") : column.Way(button, icon, candy, "", "");
        row.Arrow.Node.Active = button is not null;
        if (button is not null)
        {
            var body = row.Node.AddChild("Body").Place(Anchor.Right, -28, 0, 108, 76);
            body.Add(Buttons.Body(body, Candy.Violet, Picture.Round));
            row.Arrow.Place(Anchor.Right, -62, 5).Node.MoveToFront();
            row.Arrow.Color = Palette.Text;
        }
        row.Title.Node.Parent!.Stretch(Before, 0, Behind(row));
        row.Detail.Node.Get<Label>()!.Format = (TextStyle.Small.Sized(36).Left.Wrapped with { LineSpacing = 1.15f }).Format;
        return row;
    }

    void Show()
    {
        foreach (var (row, (question, answer)) in rows.Zip(In(LocalizationManager.Instance.GetCurrentLnaguage())))
        {
            row.Title.Node.Get<Label>()!.Text = question;
            row.Detail.Node.Get<Label>()!.Text = answer;
        }
        Fit();
    }

    static float Behind(OptionRow row) => row.Arrow.Node.Active ? 160 : 44;

    /// <summary>Shows all as large as the longest one allows.</summary>
    void Fit()
    {
        float larger = MostLarger;
        while (larger > LeastLarger && !Array.TrueForAll(rows, FitsIn(Node.Rect.Size / larger, OptionWall.Gap / larger))) larger -= 0.05f;
        column.Node.Magnified(larger);
        column.Spacing = OptionWall.Gap / larger;
    }

    static Predicate<OptionRow> FitsIn(Vector2 room, float gap)
    {
        float width = room.X - Before, height = Tiles.WidthOf(Looks.Length, room.Y, gap) - 2 * Air;
        return row => Layout.PreferredHeight(row.Title.Node.Parent!, width - Behind(row)) <= height;
    }
}
