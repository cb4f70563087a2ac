using Quillon.UI;

namespace Quillon;

/// <summary>What has happened among friends: requests first, then who has dared whom.</summary>
public sealed class HubActivityUI : Component
{
    /// <summary>Older requests are no news.</summary>
    const int MostRequests = 30;

    public Node transformParent = null!;
    public List<FriendsActivity> activityrequestData = [];
    public List<BragActivity> bragactivityrequestData = [];

    Empty nothing = null!;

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
        foreach (var change in activityrequestData.Take(MostRequests))
            FeedItem.AddTo(transformParent).AssignData(change);
        foreach (var brag in bragactivityrequestData) BragItem.AddTo(transformParent, "Brag").AssignData(brag);
        return this;
    });

    protected override void OnEnabled() => SendActivityrequest();

    protected override void OnDisabled() => transformParent.DestroyChildren();

    void Activityrequestcallback(ActivityResponse? answer)
    {
        if (this == null || !ActiveAndEnabled) return;
        if (answer is not { HasResponseSucceeded: true })
        {
            if (answer is { IsOffline: false }) Constants.ShowError(answer, SendActivityrequest);
            return;
        }
        (activityrequestData, bragactivityrequestData) = (answer.friendsActivity ?? [], answer.bragActivityList ?? []);
        nothing.Node.Active = activityrequestData.Count + bragactivityrequestData.Count == 0;
        SetData();
    }
}
