using Quillon;

public sealed partial class FriendsUIScreen
{
    const float FieldTop = 196, FieldHeight = 116, AddWidth = 250, BelowTop = 326, ListTop = 120;

    /// <summary>The longest name that can be searched for; a tag is shorter.</summary>
    const int LongestText = 40;

    /// <summary>How wide the steps to the first friend become.</summary>
    const float MostOfSteps = 1100;

    /// <summary>What the older hub brings: activity and news.</summary>
    static readonly int[] HubTabs = [3, 4];

    public TextInput typedfriendtag = null!;
    public Button addfreiendbutton = null!;
    public FriendReqPopup reqresponsepopup = null!;

    /// <summary>Friends, requests received, requests sent.</summary>
    public FriendScrollView[] friendlistview = [];

    /// <summary>One for each tab.</summary>
    public Node[] tabpanel = [];

    /// <summary>The number of requests that wait for an answer.</summary>
    public Count notificationshow = null!;

    TabStrip tabs = null!;
    UITextLocalize hint = null!;
    SearchPanel search = null!;
    Acquaintances acquaintances = null!;

    /// <summary>What stands below the sign that there are no friends yet.</summary>
    Node ownTag = null!, steps = null!;

    /// <summary>Stands for the lists until the first answer.</summary>
    Node waiting = null!;

    /// <param name="page">Takes the lists, below its head.</param>
    /// <param name="screen">What the popups lie over.</param>
    public static FriendsUIScreen Build(Node page, Node screen)
    {
        var form = page.AddChild("Form");
        var line = form.AddChild("Ask").Band(Anchor.Top, -FieldTop, FieldHeight, Places.Margin);
        var below = form.AddChild("Below").Stretch(top: BelowTop);
        var lists = below.AddChild("Lists").Stretch(top: ListTop);
        var field = line.Field("FriendTag", "ID_FRIENDS_TAG", LongestText, "user-plus").Stretch(0, 0, AddWidth + 20);
        FriendScrollView[] views =
        [
            FriendScrollView.AddTo(lists, "Friends", Friendlistcell.AddTo, "ID_FRIENDS_OWNTAG"),
            FriendScrollView.AddTo(lists, "Received", RecievedFriendRequest.AddTo, "ID_FRIENDS_NOREQUESTS"),
            FriendScrollView.AddTo(lists, "Sent", SentListCell.AddTo, "ID_FRIENDS_NOSENT"),
        ];
        var nobody = views[0].nodatatxt;
        var ownTag = ProfileTag.AddTo(nobody.Node, "OwnTag");
        ownTag.Node.Prefer(620, 76);
        var steps = AddSteps(nobody.Node);
        var acquaintances = Acquaintances.AddTo(nobody.Node);
        var hub = HubPanelUI.AddTo(lists, screen);
        var tabs = below.Chips("Tabs").Band(Anchor.Top, -18, 76);
        tabs.Chip("FriendsTab", "ID_OPTIONS_FRIENDS");
        tabs.Chip("RequestsTab", "ID_FRIENDS_REQUESTS");
        tabs.Chip("SentTab", "ID_FRIENDS_SENT");
        tabs.Chip("ActivityTab", "ID_FRIENDS_ACTIVITY");
        tabs.Chip("NewsTab", "ID_FRIENDS_NEWS");
        var friends = new FriendsUIScreen
        {
            typedfriendtag = field,
            hint = field.Placeholder!.Get<UITextLocalize>()!,
            addfreiendbutton = line.PrimaryButton("AddFriend", "ID_FRIENDS_ADD", textSize: 46)
                .Place(Anchor.Right, 0, 0, AddWidth, FieldHeight),
            friendlistview = views,
            tabpanel = [.. views.Select(view => view.Node), hub.activitySet.Node, hub.newsSet.Node],
            tabs = tabs,
            notificationshow = tabs.Tabs[1].Button.Node.Count("Waiting", 52),
            waiting = lists.Spinner("Spinner").Node,
            acquaintances = acquaintances,
            ownTag = ownTag.Node,
            steps = steps,
            search = SearchPanel.AddTo(form, below, BelowTop),
            reqresponsepopup = FriendReqPopup.AddTo(screen),
        };
        AddOwnPicture(page, page.PictureBeside(form, 1030, FieldTop));
        tabs.Chosen += friends.SwitchingTabs;
        field.OnValueChanged.AddFixed(friends.OnTyped);
        // Not while Enter might only end a search.
        if (!Constants.EnableFriendsActivity) field.Submits = friends.addfreiendbutton;
        friends.addfreiendbutton.OnClick.AddFixed(friends.AddFriend);
        friends.search.Answered += friends.LightAddButton;
        friends.search.Ended += () => field.Text = "";

        // Closing the question after a removal brings the friend's button back.
        friends.reqresponsepopup.Dialog.Closed += () => views[0].Initialize(friends.friendlist);
        page.Arranged(friends.LeadToFriends);
        return page.Add(friends);
    }

    /// <summary>How the first friend is made, where there is room to say it.</summary>
    static Node AddSteps(Node column)
    {
        const float Height = 132, Gap = 16;
        string[] sentences = ["ID_FRIENDS_COPYTAG", "ID_FRIENDS_SENDTAG", "ID_FRIENDS_SAYYES"];
        var steps = column.Column("Steps", Gap).Sized(MostOfSteps, sentences.Length * (Height + Gap) - Gap).Node;
        foreach (var (i, sentence) in sentences.Index()) steps.Plate($"Plate{i}").Sized(-1, Height).Node.Step(i + 1, sentence);
        return steps;
    }

    /// <summary>In a landscape window the player stands beside the lists, with what friends need to find him.</summary>
    static void AddOwnPicture(Node page, Vista picture)
    {
        const float Words = 500, Foot = 56, ButtonWidth = 1100, ButtonHeight = 150;
        (picture.Words, picture.Sun, picture.Horizon) = (Words, 0.42f, 0.74f);
        OwnPortrait.AddTo(picture.In(Candy.Pink).Node.Portrait("Portrait", 1.5f * picture.Size).InSunOf(picture));
        picture.Node.Words("Invitation", "ID_FRIENDS_OWNTAG", TextStyle.Name.Sized(60).Wrapped).Band(Anchor.Bottom, 380, 130, 60);
        var tag = ProfileTag.AddTo(picture.Node, "ShownTag");
        var copy = picture.Node.SecondaryButton("CopyTag", "ID_FRIENDS_COPYTAG", "copy");
        tag.CopyBy(copy);
        page.Arranged(() =>
        {
            float width = Math.Min(ButtonWidth, picture.Rect.Width - 2 * Foot), larger = width / tag.Node.Rect.Width;
            tag.Place(Anchor.Bottom, 0, Foot + ButtonHeight + 40).Node.LocalScale = new Vector3(larger);
            copy.Place(Anchor.Bottom, 0, Foot, width, ButtonHeight);
        });
    }

    /// <summary>Who has no friends yet can search for some, or only exchange tags. A landscape window has room to say how.</summary>
    void LeadToFriends()
    {
        bool searches = Constants.EnableFriendsActivity, explains = Page.IsWide && !searches;
        hint.Show(searches ? "ID_FRIENDS_TAGORNAME" : "ID_FRIENDS_TAG");
        var nobody = friendlistview[0].nodatatxt;
        nobody.Text.Show(searches ? "ID_FRIENDS_SEARCHFIRST" : explains ? "ID_BOARD_NOFRIENDS" : "ID_FRIENDS_OWNTAG");
        nobody.Icon.Node.Active = !searches;
        acquaintances.Node.Active = searches;
        (ownTag.Active, steps.Active) = (!Page.IsWide, explains);
        float sign = explains ? 130 : 200, width = explains ? Math.Min(MostOfSteps, nobody.Node.Parent!.Rect.Width - 200) : 760;
        nobody.Icon.Sized(sign, sign);
        steps.Prefer(width);
        if (searches) nobody.Place(Anchor.Top, 0, 0, 1000, 1100);
        else nobody.Place(Anchor.Centre, 0, 0, width, 520);
    }
}
