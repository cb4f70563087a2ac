namespace Quillon;

/// <summary>The players whom the typed name or tag finds, in place of the lists of friends.</summary>
public sealed class SearchPanel : Component, IListSource
{
    /// <summary>Seconds without a further letter after which the server is asked.</summary>
    const float TypingPause = 0.3f;

    /// <summary>Seconds for which a request can be seen to be on its way, before the search ends.</summary>
    const float AskedPause = 1.2f;

    public Node SearchResultsPanel = null!;
    public RecycledList container = null!;
    public List<SearchUser> searchData = [];

    /// <summary>What was searched for last.</summary>
    public string temp = "";

    Empty nobody = null!;

    /// <summary>Makes room for the results.</summary>
    Node below = null!;

    /// <summary>The player whom the text in the field means, as far as it means a single one.</summary>
    public SearchUser? Only { get; private set; }

    /// <summary>Raised when the server has found what was typed.</summary>
    public event Action? Answered;

    /// <summary>Raised when the player has asked somebody, and is done with the search.</summary>
    public event Action? Ended;

    /// <param name="page">Takes the results.</param>
    /// <param name="below">What they replace.</param>
    /// <param name="top">Where they begin.</param>
    public static SearchPanel AddTo(Node page, Node below, float top)
    {
        var results = page.AddChild("SearchResults").Stretch(top: top);
        var list = results.LongList("Found", SearchItem.AddTo);
        list.Padding = new Insets(Places.Margin, 20, Places.Margin, Places.Margin);
        var panel = new SearchPanel
        {
            SearchResultsPanel = results,
            container = list,
            below = below,
            nobody = results.Empty("Nobody", "magnifying-glass", "ID_FRIENDS_NOBODY"),
        };
        results.Active = false;
        return page.Add(panel);
    }

    /// <summary>Searches for what the field holds, once the player pauses; an empty one hides the results.</summary>
    public void Search(TextInput field)
    {
        (temp, Only) = (field.Text, null);
        CancelCalls(Send);
        CancelCalls(End);
        if (string.IsNullOrWhiteSpace(temp)) CloseBtnAction();
        else After(TypingPause, Send);
    }

    public void Sendsearchfriendrequest(string keyword) => this.CallApi<SearchUserResponse>(
        new SearchUserRequest { searchkeyword = keyword }, answer =>
        {
            // Late answers are about what is no longer in the field.
            if (temp == keyword) Searchfriendcallback(answer);
        });

    public void CloseBtnAction() => Show(false);

    public int GetItemCount() => searchData.Count;

    public void SetCell(Node cell, int index) => cell.Get<SearchItem>()!.SetData(searchData[index], EndSoon);

    void Show(bool results) => (SearchResultsPanel.Active, below.Active) = (results, !results);

    /// <summary>Whoever asks several players in a row has the time for it.</summary>
    void EndSoon()
    {
        CancelCalls(End);
        After(AskedPause, End);
    }

    void End() => Ended?.Invoke();

    void Send() => Sendsearchfriendrequest(temp);

    void Searchfriendcallback(SearchUserResponse? answer)
    {
        if (answer is null or { IsOffline: true }) FriendsUIScreen.CheckConnection();
        else if (!answer.Succeeded) Constants.ShowError(answer, Send);
        else
        {
            searchData = answer.userSearchList ?? [];
            Show(true);
            nobody.Node.Active = searchData.Count == 0;
            container.Initialize(this);
            var namesakes = searchData.FindAll(
                player => string.Equals(player.userName, temp.Trim(), StringComparison.OrdinalIgnoreCase));
            Only = namesakes is [var named] ? named : searchData is [var single] ? single : null;
            Answered?.Invoke();
        }
    }
}
