using Lyr;
using Lyr.Net.Transactions;
using Quillon;

/// <summary>
/// The options' page of friends: whom the player has asked, who has asked the player, and who is a friend. It never changes a
/// list by itself, but shows what the server says after every change.
/// </summary>
public sealed partial class FriendsUIScreen : Component
{
    const string Offline = "ID_POP_FRIENDSHUBNOTAWALABLE", Sent = "ID_FRIENDSPOP_REQUESTSUCCES";

    /// <summary>The open tab.</summary>
    public int activeindex;

    /// <summary>The lists as the server gave them last.</summary>
    public List<FriendsData>? friendlist, recievedlist, sentlist;

    /// <summary>Whom the player has asked last.</summary>
    public string? sentuserid;

    /// <summary>The server has yet to answer the last request to a player.</summary>
    bool isAsking;

    /// <summary>The field holds what can be a whole tag: all are as long as the player's own.</summary>
    bool IsTag => typedfriendtag.Text.Trim() is var text
        && text.Length == ProfileTag.Own.Length && text.All(char.IsAsciiLetterOrDigit);

    /// <summary>Gives the open screen the lists of an answer. Empty while there is none.</summary>
    public static Action<FriendsMapResponse?>? RefreshFriendlist { get; private set; }

    /// <summary>
    /// Has the open screen show its popup: header, description, picture, name, whether it asks for a removal, and what it then
    /// does.
    /// </summary>
    public static Action<string, string, string?, string?, bool, Action<FriendRequestType>?>? ActivatePopup { get; private set; }

    /// <summary>Opens the page from anywhere in the menu.</summary>
    public static void Open()
    {
        MenuScreenUIController.instance!.SwitchScreen((int)MainMenuScreenType.OptionsPanel);
        Scenes.Find<OptionsPanelUIScreen>()?.OpenFriendHub();
    }

    /// <summary>Whether there is a connection, without which there are no friends; says so if there is none.</summary>
    public static bool CheckConnection()
    {
        if (!NetworkUtils.IsConnected) Constants.ShowNotAvailable(null, Offline);
        return NetworkUtils.IsConnected;
    }

    /// <summary>Says why a change came to nothing, as far as that is known, and shows the lists as they are by now.</summary>
    public static void Explain(IBaseResponseDefination? answer, string? otherwise = null)
    {
        string? why = answer?.Message?.StartsWith("ID_") == true ? answer.Message : otherwise;
        if (answer is null or { IsOffline: true }) Constants.ShowNotAvailable(null, Offline);
        else if (why is not null) ActivatePopup?.Invoke("ID_FRIENDSPOP_INVALID", why, null, null, false, null);
        Ask();
    }

    /// <summary>Asks a player to be a friend, if that can be.</summary>
    /// <param name="type">What is asked.</param>
    /// <param name="tag">The player's id.</param>
    /// <param name="callback">Hears the server's answer.</param>
    public void SendFriendRequest(FriendRequestType type, string? tag, Action<FriendsDataResponse?> callback)
    {
        if (isAsking) return;
        sentuserid = tag;
        if (string.IsNullOrEmpty(tag))
        {
            Refuse("ID_FRIENDSPOP_NOTFOUND");
            typedfriendtag.Text = "";
        }
        else if (tag.Trim() == AppNetController.Getuserid) Refuse("ID_FRIENDSPOP_YOURID");
        else if (CheckInFriendlist(tag)) Refuse("ID_FRIENDSPOP_USERALREADYEXIST");
        else
        {
            isAsking = true;
            addfreiendbutton.Wait();
            Constants.CallApi(new AddFriendRequest { friendId = tag, requestType = type }, callback);
        }
    }

    /// <summary>The id behind a typed tag. People type it as they like, and ids have only capital letters.</summary>
    public static string? ConvertProfileTag(string text) =>
        string.IsNullOrWhiteSpace(text) ? null : Constants.AlphaNumericDecode(text.Trim().ToUpperInvariant());

    public FriendsData? GetFriendData(string? id) => sentlist?.Find(player => player.userId == id);

    public bool CheckInFriendlist(string? id) => friendlist?.Exists(friend => friend.userId == id) == true;

    public void ActiveAddfriendButton(bool on) => addfreiendbutton.Interactable = on;

    public void TriggerFriendreqPopup(string header, string description, string? picture, string? name, bool removes,
        Action<FriendRequestType>? callback)
    {
        if (removes) reqresponsepopup.SetRemoveBtnData(header, description, picture, name, callback);
        else reqresponsepopup.SetMessage(header, description, picture, name);
    }

    public void ResfreshFriendList(FriendsMapResponse? lists)
    {
        waiting.Active = false;
        if (lists is null) return;

        // Whoever sees it here needs no message in the lobby.
        if (NetworkUtils.IsConnected)
            Constants.CallApi(new ClaimNotificationRewardRequest { notificationId = GameNotificationData.OfFriends });
        (friendlist, recievedlist, sentlist) = (lists.acceptedList, lists.receivedList, lists.sentList);
        foreach (var (view, players) in friendlistview.Zip([friendlist, recievedlist, sentlist])) view.Initialize(players);
        notificationshow.Show(recievedlist?.Count ?? 0);
    }

    public void SwitchingTabs(int index)
    {
        activeindex = index;
        typedfriendtag.Text = "";
        tabs.Show(index);
        foreach (var (i, panel) in tabpanel.Index()) panel.Active = i == index;
    }

    protected override void OnEnabled()
    {
        (RefreshFriendlist, ActivatePopup) = (ResfreshFriendList, TriggerFriendreqPopup);
        waiting.Active = friendlist is null;
        foreach (int hub in HubTabs) tabs.Tabs[hub].Button.Node.Active = Constants.EnableFriendsActivity;
        LeadToFriends();
        SwitchingTabs(0);
        MakeReady();
        Ask();
    }

    protected override void OnDisabled()
    {
        (RefreshFriendlist, ActivatePopup) = (null, null);
        reqresponsepopup.ClosePopup();
    }

    static void Ask() => Constants.CallApi<FriendsListResponse>(
        new FriendListRequest { userId = AppNetController.Getuserid }, FriendListCallBack);

    static void FriendListCallBack(FriendsListResponse? answer) =>
        RefreshFriendlist?.Invoke(answer.Succeeded ? answer.friendsList : null);

    /// <summary>For the next request to a player.</summary>
    void MakeReady()
    {
        isAsking = false;
        addfreiendbutton.Wait(false);
        ActiveAddfriendButton(false);
    }

    void OnTyped(string text)
    {
        if (Constants.EnableFriendsActivity) search.Search(typedfriendtag);
        LightAddButton();
    }

    /// <summary>The field takes names too while players can be searched for, and then the button needs to know who is meant.</summary>
    void LightAddButton() => ActiveAddfriendButton(!isAsking
        && (Constants.EnableFriendsActivity ? IsTag || search.Only != null : !string.IsNullOrWhiteSpace(typedfriendtag.Text)));

    void AddFriend()
    {
        string? id = IsTag ? null : search.Only?.userId;
        SendFriendRequest(FriendRequestType.ADD, id ?? ConvertProfileTag(typedfriendtag.Text), FriendRequestCallBack);
    }

    void FriendRequestCallBack(FriendsDataResponse? answer)
    {
        if (!ActiveAndEnabled) return;
        typedfriendtag.Text = "";
        MakeReady();
        if (!answer.Succeeded)
        {
            Explain(answer, "ID_FRIENDSPOP_NOTFOUND");
            return;
        }
        ResfreshFriendList(answer.friendsList);
        if (GetFriendData(sentuserid) is { } asked)
            reqresponsepopup.SetMessage(Sent, "ID_FRIENDSPOP_REQUESTSUCCESDES", asked.image, asked.userName);
        // Both had the same wish, and the other was first.
        else if (friendlist?.Find(friend => friend.userId == sentuserid) is { } friend)
            reqresponsepopup.SetMessage("ID_FRIENDS_AGREED", "ID_FEED_FRIENDS", friend.image, friend.userName);
        else reqresponsepopup.SetMessage(Sent, "", null, null);
    }

    void Refuse(string why) => reqresponsepopup.SetMessage("ID_FRIENDSPOP_INVALID", why, null, null);
}
