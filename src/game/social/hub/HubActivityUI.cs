/*
 * Fetches and lists friend requests and brags while its page is open. Enabling asks the server,
 * Activityrequestcallback stores both lists, and SetData builds the rows from them; disabling
 * removes the rows but keeps the lists. The line that shows all requests only sets showsAll and
 * calls SetData again, without a new call to the server.
 */
namespace Quillon;

/// <summary>What has happened among friends: requests first, then who has dared whom.</summary>
public sealed class HubActivityUI : Component
{
    /// <summary>Older requests are no news.</summary>
    const int MostRequests = 30;

    /// <summary>So many lie above the brags, which wait for an answer; the player can have the rest shown.</summary>
    const int FirstRequests = 3;

    public Node transformParent = null!;
    public List<FriendsActivity> activityrequestData = [];
    public List<BragActivity> bragactivityrequestData = [];

    Empty nothing = null!;
    bool showsAll;

    public static HubActivityUI AddTo(Node parent)
    {
        var view = parent.ScrollList("Activity", 18);
        view.Node.Active = false;
        return view.Node.Add(new HubActivityUI
        {
            transformParent = view.Content!,
            nothing = view.Node.Empty("Nothing", "users", "ID_FRIENDS_NOACTIVITY").Hidden(),
        });
    }

    public void SendActivityrequest() =>
        Constants.CallApi<ActivityResponse>(new AddFriendsActivityRequest(), Activityrequestcallback);

    public void SetData() => Template.Build(() =>
    {
        transformParent.DestroyChildren();
        // The spare one keeps the line from standing for a single hidden request: with brags
        // below, 4 requests are all shown, while 5 become 3 and the line.
        bool isShort = !showsAll && bragactivityrequestData.Count > 0 && activityrequestData.Count > FirstRequests + 1;
        // Even the full view ends at MostRequests.
        foreach (var change in activityrequestData.Take(isShort ? FirstRequests : MostRequests))
            FeedItem.AddTo(transformParent).AssignData(change);
        if (isShort) AddSeeAll();
        foreach (var brag in bragactivityrequestData) BragItem.AddTo(transformParent, "Brag").AssignData(brag);
        return this;
    });

    protected override void OnEnabled()
    {
        // Each opening starts with the short view again.
        showsAll = false;
        SendActivityrequest();
    }

    protected override void OnDisabled() => transformParent.DestroyChildren();

    void AddSeeAll()
    {
        var line = transformParent.Row("AllRequests", 14).Sized(-1, 60).Node;
        line.Words("Caption", "ID_SEEALL", TextStyle.Name.Sized(34).In(Palette.SoftText));
        line.Icon("Arrow", "caret-down", 28, Palette.SoftText);
        line.Pressable().OnClick.Add(() =>
        {
            showsAll = true;
            // Rebuilds from the stored lists, and removes the pressed line along with the old
            // rows.
            SetData();
        });
    }

    void Activityrequestcallback(ActivityResponse? answer)
    {
        // An answer can come after the page was left; rows built then would undo the clearing in
        // OnDisabled.
        if (!ActiveAndEnabled) return;
        if (!answer.Succeeded)
        {
            // Offline or without any answer, the page stays as it is and says nothing; other
            // failures are shown with a way to ask again.
            if (answer is { IsOffline: false }) Constants.ShowError(answer, SendActivityrequest);
            return;
        }
        (activityrequestData, bragactivityrequestData) = (answer.friendsActivity ?? [], answer.bragActivityList ?? []);
        nothing.Node.Active = activityrequestData.Count + bragactivityrequestData.Count == 0;
        SetData();
    }
}
