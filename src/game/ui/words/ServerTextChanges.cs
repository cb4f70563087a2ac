using System.Text.RegularExpressions;

/// <summary>
/// Turns the marks of plain sentences into rich text: what follows "!" becomes a link, a word after "#" is underlined, what
/// stands in quotes is bold, "*" is a bullet. A slash ends each marked part. Its sentences are samples.
/// </summary>
public sealed partial class ServerTextChanges : Component, IPointerClick
{
    /// <summary>Where the links lead.</summary>
    public string address = "";

    public Label? boldAndUrlTxt, underlineTxt;
    public string serverText = "*hello world is my first application in computer world\n";
    public string resText = "";

    public void ColorandHyperLink() => boldAndUrlTxt?.Text = Mark("hello !world/ is my !first/ application in !computer !world.",
        Linked(), '!', text => $"<b><color=blue><link=\"{address}\">{text}</link></color></b>");

    public void UnderlinedWord() => underlineTxt?.Text = Mark("hello #world/ is my #first/ application in #computer world.",
        Underlined(), '#', text => $"<u>{text}</u>");

    public void ReplaceSingleQuoteTextToBold() => boldAndUrlTxt?.Text = Mark(
        "hello 'world'/ is my 'first'/ application in 'computer' world.", Quoted(), '\'', text => $"<b><color=red>{text}</b></color>");

    public void ReplaceSpecialCharToBullet()
    {
        if (serverText.Contains('\n')) resText = serverText.Replace('*', '\u2022');
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (boldAndUrlTxt?.LinkAt(pointer.Position) is { } link) Device.OpenAddress(link);
    }

    protected override void OnStart()
    {
        ColorandHyperLink();
        UnderlinedWord();
    }

    /// <summary>Parts without a mark are left out, and a part with two comes twice, each time with one of them tagged.</summary>
    static string Mark(string sentence, Regex pattern, char mark, Func<string, string> tag) => string.Concat(
        from part in sentence.Split('/')
        from match in pattern.Matches(part)
        select part.Replace(match.Value, tag(match.Value)).Replace($"{mark}", ""));

    [GeneratedRegex("!.*")]
    private static partial Regex Linked();

    [GeneratedRegex("#[a-zA-Z]+")]
    private static partial Regex Underlined();

    [GeneratedRegex("'.*'")]
    private static partial Regex Quoted();
}
