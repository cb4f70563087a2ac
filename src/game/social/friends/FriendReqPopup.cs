/*
 * Builds one dialog that serves both as a message with an OK button and as a question about
 * removing a friend. SetMessage fills the texts and picture, shows OK and opens the dialog.
 * SetRemoveBtnData builds on it, then swaps in the two buttons of the question and ties the
 * removal to the caller's callback.
 */
using Quillon;
using Quillon.UI;

/// <summary>Tells what came of a request, or asks whether a friend is to go, with the other player's picture on top.</summary>
public sealed class FriendReqPopup : Component
{
    public SelfClosingDialog Dialog = null!;
    public RawImage profilePic = null!;
    public Button closebtn = null!, okbutton = null!, removebtn = null!;
    public UITextLocalize headerloc = null!, descloc = null!;

    /// <summary>Stands on the card's edge when no player is meant.</summary>
    Node medallion = null!;

    Portrait portrait = null!;

    public static FriendReqPopup AddTo(Node screen)
    {
        var dialog = SelfClosingDialog.OnCard(screen, "FriendReqPopup");
        var card = dialog.Card;
        var portrait = card.Portrait("Portrait", 256).OnTheRim();
        var (header, description) =
            (card.Words("Title", "", TextStyle.Title.Sized(68).Wrapped), card.Words("Message", "", TextStyle.Body));
        card.AddChild("Gap").Prefer(height: 0);
        var popup = new FriendReqPopup
        {
            Dialog = dialog,
            medallion = card.Medallion("Medallion", "users", Candy.Sky).OnTheRim().Node,
            portrait = portrait,
            profilePic = portrait.Art,
            headerloc = header,
            descloc = description,
            okbutton = card.PrimaryButton("FriendOk", "ID_BUTTON_OK"),
            removebtn = card.CandyButton("ConfirmRemove", Candy.Red, "ID_FRIENDS_REMOVE", null, TextStyle.Button),
            closebtn = card.SecondaryButton("KeepFriend", "ID_BUTTON_NO"),
        };
        // OK and No only close, so a caller is not told of a No. The removal button gets its
        // action in SetRemoveBtnData, because that depends on the friend in question.
        popup.okbutton.OnClick.AddFixed(popup.ClosePopup);
        popup.closebtn.OnClick.AddFixed(popup.ClosePopup);
        return dialog.Node.Add(popup);
    }

    /// <param name="header">A text id, like the description, which takes the name.</param>
    /// <param name="description">What has happened.</param>
    /// <param name="picture">The other player's address, if another player is meant.</param>
    /// <param name="name">The other player's name.</param>
    public void SetMessage(string header, string description, string? picture, string? name)
    {
        headerloc.Show(header);
        descloc.Show(description, ProfanityFilter.NameForOthers(name));
        // A header can stand alone: FriendsUIScreen passes "" when it finds no player to name
        // after a request.
        descloc.Node.Active = description != "";

        // The picture's address alone decides: without one the medallion shows, even if a name is
        // given.
        bool isPlayer = !string.IsNullOrEmpty(picture);
        (portrait.Node.Active, medallion.Active) = (isPlayer, !isPlayer);
        // The dialog is reused, so the plain face replaces the last player's picture while the new
        // one loads.
        profilePic.Texture = Portraits.Face;
        if (isPlayer)
            APIManager.instance.GetTextureForLeaderBoardUsers(picture, texture =>
            {
                if (this != null && texture != null) profilePic.Texture = texture;
            });
        ShowButtons(removes: false);
        Dialog.Open();
    }

    public void SetRemoveBtnData(
        string header, string description, string? picture, string? name, Action<FriendRequestType>? callback)
    {
        SetMessage(header, description, picture, name);
        // Must follow SetMessage, which ends with the OK button showing.
        ShowButtons(removes: true);
        removebtn.Reacts(0, () => RemoveFriends(callback));
    }

    public void RemoveFriends(Action<FriendRequestType>? callback)
    {
        // Closing comes before the callback. FriendsUIScreen refills the friends when the dialog
        // closes, which lights their buttons, whereas the callback sends the request and turns the
        // friend's button off.
        ClosePopup();
        callback?.Invoke(FriendRequestType.REMOVE);
    }

    public void ClosePopup() => Dialog.Close();

    void ShowButtons(bool removes)
    {
        // Either OK shows alone or the other two show together, so each call sets all three.
        okbutton.Node.Active = !removes;
        closebtn.Node.Active = removebtn.Node.Active = removes;
    }
}
