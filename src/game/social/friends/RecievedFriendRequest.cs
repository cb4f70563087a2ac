/*
 * Builds the cell for an incoming friend request and sends the player's answer. AddTo lays out
 * both buttons, SetData binds them after the base has taken the player's data, and either press
 * goes through the inherited Sendfriendrequest.
 */
using Quillon;

/// <summary>A player who wants to be a friend.</summary>
public sealed class RecievedFriendRequest : FriendCellItem
{
    public Button AcceptButton = null!, RejectButton = null!;

    public static RecievedFriendRequest AddTo(Node parent)
    {
        var cell = AddTo(parent, new RecievedFriendRequest(), roomForButtons: 400);
        cell.RejectButton = cell.Node.RoundButton("RejectFriend", "x", 84).Place(Anchor.Right, -32);
        var style = TextStyle.Number.Sized(40);
        // Reject takes 84 from 32, so it ends 116 from the right edge; accept begins at 136 and
        // ends at 372, inside the 400 kept free.
        cell.AcceptButton = cell.Node.CandyButton("AcceptFriend", Candy.Mint, "ID_FRIENDS_ACCEPT", null, style)
            .Place(Anchor.Right, -136, -4, 236, 100);

        // Who asks has no place in any order.
        cell.Row.Rank.Node.Active = false;
        cell.Row.Portrait.Place(Anchor.Left, 28);
        cell.Row.Name.Stretch(150, 14, 400, 68);
        cell.Row.Detail.Stretch(150, 78, 400, 20);
        return cell;
    }

    public override void SetData(string? name, int venue, string? id, int number, string? picture, int position)
    {
        base.SetData(name, venue, id, number, picture, position);
        AcceptButton.Reacts(0, AcceptBtnAction);
        RejectButton.Reacts(0, RejctBtnAction);
    }

    public void AcceptBtnAction() => Sendfriendrequest(FriendRequestType.ACCEPT);

    public void RejctBtnAction() => Sendfriendrequest(FriendRequestType.REJECT);

    /// <summary>
    /// Both buttons take the same value, so neither answer stays open while the other is shut.
    /// </summary>
    protected override void ActivateButtons(bool on) => AcceptButton.Interactable = RejectButton.Interactable = on;
}
