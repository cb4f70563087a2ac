/*
 * Adds a removal button to the shared cell; a click asks through the page's popup, and only a yes
 * there reaches the base class's Send.
 */
using Quillon;

/// <summary>A friend, who can be removed.</summary>
public sealed class Friendlistcell : FriendCellItem
{
    public Button Removebtn = null!;

    public static Friendlistcell AddTo(Node parent)
    {
        // The button takes 84 + 32 = 116 of these 150, which keeps 34 between it and the name.
        var cell = AddTo(parent, new Friendlistcell(), roomForButtons: 150);
        cell.Removebtn = cell.Node.RoundButton("RemoveFriend", "trash", 84).Place(Anchor.Right, -32);
        return cell;
    }

    public override void SetData(string? name, int venue, string? id, int number, string? picture, int position)
    {
        base.SetData(name, venue, id, number, picture, position);
        Removebtn.Reacts(0, RemoveBtnAction);
    }

    /// <summary>Asks first. Closing the question fills the cell anew, which brings the button back.</summary>
    public void RemoveBtnAction()
    {
        ActivateButtons(false);
        // Copied now, because the list may give this cell to another player before the question is
        // answered.
        var (id, number) = (userId, uniqueId);
        FriendsUIScreen.ActivatePopup?.Invoke("ID_FRIENDSPOP_REMOVEFRIEND", "ID_FRIENDSPOP_DESC2", profilepicurl,
            Username.Text, true, type => Send(type, id, number));
    }

    protected override void ActivateButtons(bool on) => Removebtn.Interactable = on;
}
