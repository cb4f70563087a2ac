using Quillon;

/// <summary>A player in one of the friends' lists. A list gives the same cell to one player after the other.</summary>
public abstract class FriendCellItem : Component
{
    const float Height = 140;

    public RankRow Row = null!;
    public Label Username = null!;
    public RawImage profileimg = null!;

    /// <summary>The player's level.</summary>
    public UITextLocalize ranktxt = null!;

    /// <summary>What was asked for last.</summary>
    public FriendRequestType senttype;

    public string userId = "", profilepicurl = "";
    public int uniqueId, rank;

    /// <summary>Shows the player; the position counts from 1.</summary>
    public virtual void SetData(string? name, int venue, string? id, int number, string? picture, int position)
    {
        (userId, uniqueId, rank, profilepicurl) = (id ?? "", number, venue, picture ?? "");
        Username.Text = ProfanityFilter.NameForOthers(name);
        Row.ShowLevel(venue);
        Row.Rank.Show($"{position}");

        // Until the picture comes, the cell must not show the player whom it showed before.
        profileimg.Texture = Portraits.Face;
        APIManager.instance.GetTextureForLeaderBoardUsers(picture, texture =>
        {
            if (this != null && texture != null && userId == id) profileimg.Texture = texture;
        });
        ActivateButtons(true);
    }

    /// <summary>Asks for a change. The answer brings all three lists as they are then.</summary>
    public void Sendfriendrequest(FriendRequestType type) => Send(type, userId, uniqueId);

    /// <summary>For a player whom the cell showed when the player decided: by now it may show another.</summary>
    protected void Send(FriendRequestType type, string id, int number)
    {
        senttype = type;
        if (userId == id) ActivateButtons(false);
        var request = new AddFriendRequest { friendId = id, uniqueId = number, requestType = type };
        Constants.CallApi<FriendsDataResponse>(request, answer => friendrequestcallback(answer, id));
    }

    protected static T AddTo<T>(Node parent, T cell, float roomForButtons) where T : FriendCellItem
    {
        var row = parent.RankRow("Friend").Sized(-1, Height);
        row.Score.Node.Active = false;

        // It only counts the list, and must not look like a place on a board.
        var number = row.Rank.Node.Get<Label>()!;
        (number.FontSize, number.Color) = (32, Palette.FaintText);
        row.Name.Stretch(256, 14, roomForButtons, 68);
        row.Detail.Stretch(256, 78, roomForButtons, 20);
        (cell.Row, cell.Username, cell.profileimg, cell.ranktxt) = (row, row.Name, row.Portrait.Art, row.Detail);
        return row.Node.Add(cell);
    }

    protected virtual void ActivateButtons(bool on) { }

    void friendrequestcallback(FriendsDataResponse? answer, string asked)
    {
        if (this != null && userId == asked)
        {
            if (answer.Succeeded) Node.Active = false;
            else ActivateButtons(true);
        }
        if (answer.Succeeded) FriendsUIScreen.RefreshFriendlist?.Invoke(answer.friendsList);
        else FriendsUIScreen.Explain(answer);
    }
}
