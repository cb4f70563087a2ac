namespace Quillon;

/// <summary>A friend on a song. Who has fewer points than the player can be told so.</summary>
public sealed class SongLeaderBoardItem : Component
{
    const int FirstEmoji = 1;

    public LeaderBoardItem Row = null!;
    public Button Brag = null!;

    FriendsSongLeaderboard friend = null!;
    string? songid;
    int senderscore;

    public static SongLeaderBoardItem AddTo(Node parent, string name)
    {
        var row = LeaderBoardItem.AddTo(parent, name);
        var brag = row.Node.CandyButton("Brag", Candy.Violet, "ID_BRAGGABLEITEM_BRAG", null, TextStyle.Number.Sized(36))
            .Place(Anchor.Right, -28, 0, 244, 100).Hidden();
        var item = row.Node.Add(new SongLeaderBoardItem { Row = row, Brag = brag });
        brag.OnClick.AddFixed(item.BragtnFunction);
        return item;
    }

    /// <param name="row">The friend, or the player.</param>
    /// <param name="place">From 1.</param>
    /// <param name="song">The song's id.</param>
    /// <param name="ownScore">The player's best on it.</param>
    public void SetData(FriendsSongLeaderboard row, int place, string? song, int ownScore)
    {
        (friend, songid, senderscore) = (row, song, ownScore);
        Row.AssignData(row, place);
        Show(row.isbragged ? "ID_BRAGGABLEITEM_SENT" : "ID_BRAGGABLEITEM_BRAG", !row.isbragged);
    }

    /// <summary>Puts the button in the place of the score, for a friend whom the player has beaten.</summary>
    public void EnableBrag()
    {
        bool isBeaten = friend.bestScore < senderscore && !LeaderBoardItem.IsOwn(friend);
        (Brag.Node.Active, Row.Row.Score.Node.Active) = (isBeaten, !isBeaten);
    }

    void BragtnFunction()
    {
        Show("ID_BRAGGABLEITEM_SENDING", false);
        var request = new BragFriendRequest
        {
            receiverId = friend.userId,
            songId = songid,
            senderScore = senderscore,
            receiverScore = friend.bestScore,
            emojieId = FirstEmoji,
        };
        Constants.CallApi<EmptyResponse>(request, answer =>
        {
            if (this == null) return;
            bool isSent = answer is { HasResponseSucceeded: true };
            Show(isSent ? "ID_BRAGGABLEITEM_SENT" : "ID_BRAGGABLEITEM_BRAG", !isSent);
        });
    }

    void Show(string caption, bool isOpen)
    {
        Brag.Show(caption);
        Brag.Interactable = isOpen;
    }
}
