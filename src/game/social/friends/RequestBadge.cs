namespace Quillon;

/// <summary>Shows on the way to the friends' page that players wait for an answer.</summary>
public sealed class RequestBadge : Component
{
    const float RefreshPeriod = 60;

    Count count = null!;
    bool counts;

    /// <param name="count">The dot, on a node that is shown with it.</param>
    /// <param name="counts">The dot says how many there are.</param>
    public static void AddTo(Count count, bool counts) =>
        count.Node.Parent!.Add(new RequestBadge { count = count, counts = counts });

    protected override void OnEnabled() => Ask();

    protected override void OnDisabled() => CancelCalls(Ask);

    void Ask()
    {
        After(RefreshPeriod, Ask);
        if (!NetworkUtils.IsConnected) return;
        this.CallApi<FriendsListResponse>(new FriendListRequest(), answer =>
        {
            if (!answer.Succeeded) return;
            int waiting = answer.friendsList?.receivedList?.Count ?? 0;
            if (counts) count.Show(waiting);
            else count.ShowDot(waiting > 0);
        });
    }
}
