using Quillon;

/// <summary>A player whom the player has asked. While friends' activity is switched on, the request can be taken back.</summary>
public sealed class SentListCell : FriendCellItem
{
    public Button Cancel = null!;

    public static SentListCell AddTo(Node parent)
    {
        var cell = AddTo(parent, new SentListCell(), roomForButtons: 150);
        cell.Cancel = cell.Node.RoundButton("CancelRequest", "x", 84).Place(Anchor.Right, -32);
        return cell;
    }

    public override void SetData(string? name, int venue, string? id, int number, string? picture, int position)
    {
        base.SetData(name, venue, id, number, picture, position);
        Cancel.Node.Active = Constants.EnableFriendsActivity;
        Cancel.Reacts(0, CancelBtnAction);
    }

    public void CancelBtnAction() => Sendfriendrequest(FriendRequestType.CANCEL);

    protected override void ActivateButtons(bool on) => Cancel.Interactable = on;
}
