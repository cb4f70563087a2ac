namespace Quillon;

/// <summary>
/// The player's friends on one song. When the player has climbed since the last look, the rows glide to their new places, and
/// then those just overtaken can be told.
/// </summary>
public sealed class SongLeaderBoardUI : Component
{
    const float RowHeight = 140, Pitch = 158;

    /// <summary>Seconds that a climb takes.</summary>
    const float ClimbSeconds = 1.5f;

    readonly List<SongLeaderBoardItem> leaderboardItems = [];
    Node lbParent = null!;
    Image spinner = null!;
    Empty empty = null!, failure = null!;
    FriendsFoot foot = null!;
    SongDetails? songDetail;

    /// <param name="parent">What it fills.</param>
    /// <param name="name">The node's name.</param>
    /// <param name="play">Begins a run of the song.</param>
    /// <param name="findFriends">Leads to the page of friends.</param>
    public static SongLeaderBoardUI AddTo(Node parent, string name, Action<SongDetails> play, Action findFriends)
    {
        var node = parent.AddChild(name).Stretch();
        var view = node.AddChild("View").Stretch(bottom: FriendsFoot.Height);
        view.AsListWindow();
        var board = new SongLeaderBoardUI { lbParent = view.AddChild("Content").Band(Anchor.Top, 0, 0) };
        Veil.AddTo(view, view.Add(new ScrollView { Content = board.lbParent }));
        board.foot = FriendsFoot.AddTo(node, () => play(board.songDetail!), findFriends);
        board.spinner = view.Spinner("Waiting");
        board.empty = view.Empty("Nobody", "users", "ID_BOARD_NOFRIENDS");
        board.failure = view.Empty("Failure", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY");
        board.failure.Action!.OnClick.AddFixed(board.CallOnEnable);
        return node.Add(board);
    }

    /// <summary>Asks for the song's board as it is now.</summary>
    public void Show(SongDetails song)
    {
        songDetail = song;
        RemoveItems();
        CallOnEnable();
    }

    void CallOnEnable()
    {
        ShowState(waits: true);
        foot.Node.Active = false;
        var asked = songDetail;
        var request = new FriendsSongLeaderboardRequest { songId = asked!.songId };
        this.CallApi<FriendsSongLeaderboardResponse>(request, answer =>
        {
            if (songDetail != asked) return;
            if (answer.Succeeded) UpdateList(answer.friendsLeaderboard ?? []);
            else ShowState(failed: true);
        });
    }

    void UpdateList(List<FriendsSongLeaderboard> answered)
    {
        var rows = answered.OrderByDescending(row => row.bestScore).ToList();
        int current = rows.FindIndex(LeaderBoardItem.IsOwn);
        ShowState(isEmpty: rows.TrueForAll(LeaderBoardItem.IsOwn));
        foot.Show(friends: !empty.Node.Active);
        RemoveItems();
        if (empty.Node.Active) return;

        int ownScore = current < 0 ? 0 : rows[current].bestScore;
        SetHeightOfParent(rows.Count, around: current);
        Template.Build(() =>
        {
            foreach (var (index, row) in rows.Index())
            {
                var item = SongLeaderBoardItem.AddTo(lbParent, "Friend")
                    .Band(Anchor.Top, -index * Pitch, RowHeight, Places.Margin);
                item.SetData(row, SongLeaderBoardItem.PlaceOf(row.bestScore, rows), songDetail!.songId, ownScore);
                leaderboardItems.Add(item);
            }
            return this;
        });

        int old = Math.Min(ExchangePlace(current), rows.Count - 1);
        if (current >= 0 && current < old)
        {
            UpdateRanks(current, old);
            After(ClimbSeconds, DisplayBragButton);
        }
        else DisplayBragButton();
    }

    /// <summary>Makes room for the rows, and scrolls so that the player's own is in the middle.</summary>
    void SetHeightOfParent(int rows, int around)
    {
        float height = rows * Pitch + Places.Margin, view = lbParent.Parent!.Rect.Height;
        float above = around * Pitch - (view - RowHeight) / 2;
        lbParent.Band(Anchor.Top, Math.Clamp(above, 0, Math.Max(0, height - view)), height);
    }

    /// <summary>Keeps the player's place on the song, and returns that of the last time.</summary>
    int ExchangePlace(int current)
    {
        string key = songDetail!.songId!;
        int old = Prefs.GetInt(key, -1);
        Prefs.SetInt(key, current);
        return old;
    }

    /// <summary>Puts the rows where they stood before the climb, and lets them glide to where they belong.</summary>
    void UpdateRanks(int current, int old)
    {
        for (int index = current; index <= old; index++)
        {
            var rect = leaderboardItems[index].Node.Rect;
            var target = rect.AnchoredPosition;
            rect.AnchoredPosition += new Vector2(0, index == current ? (current - old) * Pitch : Pitch);
            leaderboardItems[index].Row.ChangePosition(target.X, target.Y);
        }
        leaderboardItems[current].Node.MoveToFront();
    }

    void DisplayBragButton() => leaderboardItems.ForEach(item => item.EnableBrag());

    void RemoveItems()
    {
        CancelCalls(DisplayBragButton);
        leaderboardItems.ForEach(item => item.Node.Destroy());
        leaderboardItems.Clear();
    }

    void ShowState(bool waits = false, bool isEmpty = false, bool failed = false) =>
        (spinner.Node.Active, empty.Node.Active, failure.Node.Active) = (waits, isEmpty, failed);
}
