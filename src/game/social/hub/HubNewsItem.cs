/*
 * Shows the title and day of a piece of news in a row that is pressable as a whole; AssignData
 * binds the press to the caller's action, so the row itself knows nothing of the page it opens.
 */
namespace Quillon;

/// <summary>The title of a piece of news, which opens it.</summary>
public sealed class HubNewsItem : Component
{
    public Button moreBtn = null!;
    public UITextLocalize updateText = null!, dateText = null!;

    public static HubNewsItem AddTo(Node parent)
    {
        var row = parent.OptionRow("NewsItem", "newspaper", Candy.Sky, "", "").Sized(-1, 164);
        return row.Node.Add(new HubNewsItem { moreBtn = row.Node.Pressable(), updateText = row.Title, dateText = row.Detail });
    }

    public void AssignData(NewsDetails news, Action open)
    {
        updateText.Show(news.title ?? "");
        dateText.ShowDay(news.availableAt);
        moreBtn.Reacts(0, open);
    }
}
