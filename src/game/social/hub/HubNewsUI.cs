/*
 * Fetches the news each time its page is enabled and lists the titles. Hubnewscallback stores the
 * answer and SetData builds a row for each piece; a press raises Chosen, and the subscriber shows
 * the text.
 */
namespace Quillon;

/// <summary>The titles of the game's news.</summary>
public sealed class HubNewsUI : Component
{
    public Node newsPanel = null!;
    public List<NewsDetails> newsData = [];

    Empty nothing = null!;

    /// <summary>Raised when the player wants to read a piece of news.</summary>
    public event Action<NewsDetails>? Chosen;

    public static HubNewsUI AddTo(Node parent)
    {
        var view = parent.ScrollList("News", 18);
        view.Node.Active = false;
        return view.Node.Add(new HubNewsUI
        {
            newsPanel = view.Content!,
            nothing = view.Node.Empty("Nothing", "newspaper", "ID_FRIENDS_NONEWS").Hidden(),
        });
    }

    public void SetData() => Template.Build(() =>
    {
        newsPanel.DestroyChildren();
        // Each row holds its own piece of news, while Chosen is read at the press, so later
        // subscribers are heard too.
        foreach (var news in newsData) HubNewsItem.AddTo(newsPanel).AssignData(news, () => Chosen?.Invoke(news));
        return this;
    });

    protected override void OnEnabled() => Constants.CallApi<NewsResponse>(new NewsRequest(), Hubnewscallback);

    protected override void OnDisabled() => newsPanel.DestroyChildren();

    void Hubnewscallback(NewsResponse? answer)
    {
        // A late or failed answer is dropped without a message, and newsData stays as it was.
        if (!ActiveAndEnabled || !answer.Succeeded) return;
        newsData = answer.newsDetailslList ?? [];
        nothing.Node.Active = newsData.Count == 0;
        SetData();
    }
}
