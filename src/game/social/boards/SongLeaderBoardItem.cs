using Lyr.Events;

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
        var brag = row.Node.CandyButton("Brag", Candy.Violet, "ID_BRAGGABLEITEM_BRAG", "check", TextStyle.Number.Sized(36))
            .Place(Anchor.Right, -28, -2, 244, 100).Hidden();
        var item = row.Node.Add(new SongLeaderBoardItem { Row = row, Brag = brag });
        brag.OnClick.AddFixed(item.BragtnFunction);
        return item;
    }

    /// <summary>Equal scores share the best of their places.</summary>
    public static int PlaceOf(int score, IEnumerable<FriendsSongLeaderboard> board) => 1 + board.Count(row => row.bestScore > score);

    /// <param name="row">The friend, or the player.</param>
    /// <param name="place">From 1.</param>
    /// <param name="song">The song's id.</param>
    /// <param name="ownScore">The player's best on it.</param>
    public void SetData(FriendsSongLeaderboard row, int place, string? song, int ownScore)
    {
        (friend, songid, senderscore) = (row, song, ownScore);
        Row.AssignData(row, place);
        ShowBrag(row.isbragged ? "ID_BRAGGABLEITEM_SENT" : "ID_BRAGGABLEITEM_BRAG", !row.isbragged);
    }

    /// <summary>
    /// Puts the button in the place of the score, for a friend whom the player has beaten; the score moves below the name.
    /// </summary>
    public void EnableBrag()
    {
        bool isBeaten = friend.bestScore < senderscore && !LeaderBoardItem.IsOwn(friend);
        (Brag.Node.Active, Row.Row.Score.Node.Active) = (isBeaten, !isBeaten);
        if (isBeaten) Row.Row.Detail.Show(Constants.FormatNumbers(friend.bestScore));
    }

    void BragtnFunction()
    {
        ShowBrag("ID_BRAGGABLEITEM_SENDING", false);
        var told = friend;
        var request = new BragFriendRequest
        {
            receiverId = told.userId,
            songId = songid,
            senderScore = senderscore,
            receiverScore = told.bestScore,
            emojieId = FirstEmoji,
        };
        Constants.CallApi<BragFriendResponse>(request, answer =>
        {
            told.isbragged = answer.Succeeded;
            if (!told.isbragged) Explain(answer);

            // A list may have given the row to another friend meanwhile.
            if (this != null && friend == told)
                ShowBrag(told.isbragged ? "ID_BRAGGABLEITEM_SENT" : "ID_BRAGGABLEITEM_BRAG", !told.isbragged);
        });
    }

    static void Explain(BragFriendResponse? answer)
    {
        if (answer is null or { IsOffline: true }) Constants.ShowNotAvailable(null);
        else Constants.ShowError(
            new UIPopUPEvent("ID_FRIENDSPOP_INVALID", Constants.ReasonOf(answer), null), InfoIconType.APIFailed);
    }

    void ShowBrag(string caption, bool isOpen)
    {
        Brag.Show(caption);
        Brag.Interactable = isOpen;
        Brag.Node.Get<ButtonBody>()!.Icon!.Node.Active = caption == "ID_BRAGGABLEITEM_SENT";
    }
}
