using Quillon.UI;

namespace Quillon;

/// <summary>Keeps a number of how many players wait for an answer, on the way to the friends' page.</summary>
public sealed class RequestBadge : Component
{
    const float RefreshPeriod = 60;

    Count count = null!;

    public static void AddTo(Count count) => count.Node.Parent!.Add(new RequestBadge { count = count });

    protected override void OnEnabled() => Ask();

    protected override void OnDisabled() => CancelCalls(Ask);

    void Ask()
    {
        After(RefreshPeriod, Ask);
        if (!NetworkUtils.IsConnected) return;
        Constants.CallApi<FriendsListResponse>(new FriendListRequest(), answer =>
        {
            if (this != null && answer is { HasResponseSucceeded: true })
                count.Show(answer.friendsList?.receivedList?.Count ?? 0);
        });
    }
}
