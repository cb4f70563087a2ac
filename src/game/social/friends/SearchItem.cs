/*
 * Shows one found player in a row and sends him a friend request. SetData fills the row, and
 * ShowTie sets the button by what the surrounding FriendsUIScreen knows of the player. A press
 * runs Sendfriendrequest, whose answer reaches friendrequestcallback. The row can be given another
 * player while a picture or an answer is under way, so both callbacks compare the player they
 * began with to the present one.
 */
namespace Quillon;

/// <summary>A player who was found, with a button to ask him. The button then says that the request is on its way.</summary>
public sealed class SearchItem : Component
{
    public const float Height = 140;

    public Button addBtn = null!;
    public RankRow Row = null!;

    SearchUser player = null!;
    Action? asked;

    public static SearchItem AddTo(Node parent)
    {
        const float ButtonRoom = 300;
        var row = parent.RankRow("Found").Sized(-1, Height);
        row.Rank.Node.Active = row.Score.Node.Active = false;
        row.Portrait.Place(Anchor.Left, 28);
        row.Name.Stretch(150, 14, ButtonRoom, 68);
        row.Detail.Stretch(150, 78, ButtonRoom, 20);
        var add = row.Node.CandyButton("AddFound", Candy.Mint, "ID_FRIENDS_ADD", "check", TextStyle.Number.Sized(40))
            .Place(Anchor.Right, -32, -4, 236, 100);
        var item = row.Node.Add(new SearchItem { Row = row, addBtn = add });
        // Bound once for the row, not per player: the handler reads the player field when it is
        // pressed.
        add.OnClick.AddFixed(() => item.Sendfriendrequest(FriendRequestType.ADD));
        return item;
    }

    /// <param name="found">The player.</param>
    /// <param name="asked">Called when the player has been asked.</param>
    public void SetData(SearchUser found, Action? asked = null)
    {
        (player, this.asked) = (found, asked);
        Row.Name.Text = ProfanityFilter.NameForOthers(found.userName);
        Row.ShowLevel(found.venue);
        // Stands in until the picture arrives, so that a reused row does not keep the face of the
        // player before.
        Row.Portrait.Art.Texture = Portraits.Face;
        APIManager.instance.GetTextureForLeaderBoardUsers(found.image, picture =>
        {
            if (this != null && picture != null && player == found) Row.Portrait.Art.Texture = picture;
        });
        ShowTie();
    }

    public void Sendfriendrequest(FriendRequestType type)
    {
        addBtn.Wait();
        // Kept apart from the field, which SetData may change before the answer comes.
        var meant = player;
        var request = new AddFriendRequest { friendId = meant.userId, uniqueId = meant.uniqueId, requestType = type };
        Constants.CallApi<FriendsDataResponse>(request, answer => friendrequestcallback(answer, meant));
    }

    void friendrequestcallback(FriendsDataResponse? answer, SearchUser meant)
    {
        // Done before the check of the row, since the friends' lists change even if this row is
        // gone or reused.
        if (answer.Succeeded) FriendsUIScreen.RefreshFriendlist?.Invoke(answer.friendsList);
        else FriendsUIScreen.Explain(answer);

        // A list may have given the row to another player meanwhile.
        if (this == null || player != meant) return;
        // Runs after the refresh because it asks the screen again; it also ends the button's wait
        // when the request failed.
        ShowTie();
        if (answer.Succeeded) asked?.Invoke();
    }

    /// <summary>What the two are to each other by now.</summary>
    void ShowTie()
    {
        var screen = Node.InParents<FriendsUIScreen>();
        // Without a screen above the row both are false, and the button offers to add.
        bool isFriend = screen?.CheckInFriendlist(player.userId) == true, isAsked = screen?.GetFriendData(player.userId) != null;
        addBtn.Wait(false);
        addBtn.Interactable = !isFriend && !isAsked;
        addBtn.Show(isFriend ? "ID_OPTIONS_FRIENDS" : isAsked ? "ID_FRIENDS_REQUESTED" : "ID_FRIENDS_ADD");
        addBtn.Node.Get<ButtonBody>()!.Icon!.Node.Active = isFriend || isAsked;
    }
}
