namespace Quillon;

/// <summary>The terms and the privacy page, which the server has and the player's browser shows.</summary>
static class LegalPages
{
    public const string Terms = "/texts/Terms.txt", Privacy = "/texts/Privacy.txt";

    /// <summary>Seconds after a press until the next one counts: the browser takes its time.</summary>
    const float Pause = 1;

    /// <summary>Two links side by side.</summary>
    public static RowLayout AddLinks(Node parent)
    {
        var row = parent.Row("Links", 64);
        AddLink(row.Node, "Terms", "ID_TERMS_TERMS", Terms);
        AddLink(row.Node, "PrivacyPolicy", "ID_TERMS_PRIVACY", Privacy);
        return row;
    }

    static void AddLink(Node row, string name, string caption, string path)
    {
        var words = row.Words(name, caption, TextStyle.Small.Sized(36).In(Palette.Sky));
        var link = words.Node.Pressable();
        link.OnClick.AddFixed(() =>
        {
            WebPages.Open(path);
            link.Interactable = false;
            link.AfterRealTime(Pause, () => link.Interactable = true);
        });
    }
}
