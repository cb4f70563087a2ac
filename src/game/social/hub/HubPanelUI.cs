using System.Text.RegularExpressions;
using Quillon.UI;

namespace Quillon;

/// <summary>What happens among friends, and the game's news: two more tabs on the page of friends.</summary>
public sealed partial class HubPanelUI : Component
{
    const float InfoHeight = 940, InfoTop = 180, InfoFoot = 40;

    public HubActivityUI activitySet = null!;
    public HubNewsUI newsSet = null!;

    /// <summary>A piece of news in full.</summary>
    public SelfClosingDialog newsInfoPanel = null!;

    public UITextLocalize infodateText = null!, infoDescriptionText = null!;

    public static HubPanelUI AddTo(Node lists, Node screen)
    {
        var info = SelfClosingDialog.OnSheet(screen, "NewsInfo", "", InfoHeight);
        var text = info.Card.ScrollList("Text", 24).Stretch(top: InfoTop, bottom: InfoFoot).Content!;
        var hub = new HubPanelUI
        {
            activitySet = HubActivityUI.AddTo(lists),
            newsSet = HubNewsUI.AddTo(lists),
            newsInfoPanel = info,
            infodateText = text.Words("Date", "", TextStyle.Small.Left),
            infoDescriptionText = text.Words("Body", "", TextStyle.Body.Left.In(Palette.Text).Tagged),
        };
        hub.newsSet.Chosen += hub.ShowInfoPanel;
        return lists.Add(hub);
    }

    public void ShowInfoPanel(NewsDetails news)
    {
        newsInfoPanel.Head!.Title.Show(news.title ?? "");
        infodateText.ShowDay(news.availableAt);
        var paragraphs = (news.description ?? []).Select(part => LocalizationManager.Instance.GetMultiLangText(part) ?? part);
        string body = string.Concat(paragraphs.Select(part => $"{part}\n\n"));
        infoDescriptionText.Show(ReplaceSpecialCharToBullet(ReplaceSingleQuoteTextToBold(body)).Trim());
        newsInfoPanel.Open();
        var text = infodateText.Node.Parent!;
        newsInfoPanel.SetSheetHeight(InfoTop + Layout.PreferredHeight(text, text.Rect.Width) + InfoFoot);
    }

    /// <summary>Slashes part the text and go; what stands between single quotes in a part becomes bold.</summary>
    public static string ReplaceSingleQuoteTextToBold(string text) => string.Concat(text.Split('/').Select(part =>
    {
        var quoted = Quoted().Matches(part).Select(match => match.Groups[1].Value).Distinct().ToList();
        foreach (string words in quoted) part = part.Replace(words, $"<b>{words}</b>");

        // A single quote without a partner is an apostrophe.
        return quoted.Count == 0 ? part : part.Replace("'", "");
    }));

    public static string ReplaceSpecialCharToBullet(string text) => text.Replace('*', '•');

    /// <summary>From the first to the last quote of a line.</summary>
    [GeneratedRegex("'(.+)'")]
    private static partial Regex Quoted();
}
