namespace Quillon;

/// <summary>The terms and the privacy page, which the server has and the player's browser shows.</summary>
static class LegalPages
{
    /// <summary>Seconds after a press until the next one counts: the browser takes its time.</summary>
    const float Pause = 1;

    /// <summary>Two links side by side.</summary>
    public static RowLayout AddLinks(Node parent)
    {
        var row = parent.Row("Links", 64);
        AddLink(row.Node, "Terms", "ID_TERMS_TERMS", "/texts/Terms.txt");
        AddLink(row.Node, "PrivacyPolicy", "ID_TERMS_PRIVACY", "/texts/Privacy.txt");
        return row;
    }

    static void AddLink(Node row, string name, string caption, string path)
    {
        var words = row.Words(name, caption, TextStyle.Small.Sized(36).In(Palette.Sky));
        var link = words.Node.Pressable();
        link.OnClick.AddFixed(() =>
        {
            Device.OpenAddress(new Uri(new Uri(AppNetController.config.configURL), path).AbsoluteUri);
            link.Interactable = false;
            link.AfterRealTime(Pause, () => link.Interactable = true);
        });
    }
}
