using ProductReward;
using Quillon;

namespace Lyr.LiveEvents;

/// <summary>What the player has won in an event: it is stored with all others, and collected from the event's panel.</summary>
static class EventRewards
{
    /// <summary>By track.</summary>
    public static Dictionary<string, List<EventRewardsPojo>> Of(string eventId) =>
        UserStates.Read<UserEventRewardsState>().userEventRewardsMap?.GetValueOrDefault(eventId) ?? [];

    /// <summary>What the player has won and not collected.</summary>
    public static List<EventRewardsPojo> DueOf(Dictionary<string, List<EventRewardsPojo>>? won) =>
        [.. (won ?? []).Values.SelectMany(track => track).Where(reward => reward.rewardStatus == EventRewardStatus.RECEIVED)];

    /// <summary>The rewards for all players, or those that only the owners of a pass get.</summary>
    public static IEnumerable<EventRewardsPojo> OnTrack(this Dictionary<string, List<EventRewardsPojo>> rewards, bool isFree) =>
        rewards.Keys.Where(track => track.Equals(Constants.freeRewardTag, StringComparison.OrdinalIgnoreCase) == isFree)
            .SelectMany(track => rewards[track]);

    /// <summary>What the rewards bring in all: each currency, boosters and shields.</summary>
    public static IEnumerable<IGrouping<string, RewardProductInfo>> Contents(this IEnumerable<EventRewardsPojo> rewards) =>
        rewards.SelectMany(reward => reward.rewardData ?? []).Select(reward => reward.rewardProductInfo).OfType<RewardProductInfo>()
            .GroupBy(thing => thing.Item()!.drawing).Take(4);

    /// <summary>How much there is of one kind.</summary>
    public static string Amount(this IEnumerable<RewardProductInfo> things) =>
        $"×{Constants.FormatNumbers(things.Sum(thing => thing.ShownQuantity()))}";

    /// <summary>In a landscape window a strip across the page has the room to show what it is about.</summary>
    public static void ShowContents(this OfferStrip strip, IEnumerable<EventRewardsPojo> rewards)
    {
        const float Words = 900, Action = 400;
        var row = strip.Node.Row("Contents", 40, Anchor.Right).Stretch(Words, 0, Action).OnlyWide().Node;
        foreach (var kind in rewards.Contents()) row.Pill(kind.Key, kind.Key, kind.First().Item()!.color, kind.Amount(), 100);
    }

    /// <summary>The event as it runs now: each load of the events makes it anew.</summary>
    public static BaseEvent? Running(string eventId) =>
        ServiceRegistry.Get<LiveEventService>()?.activeLiveEventsRunning.GetValueOrDefault(eventId);

    /// <summary>
    /// Has the server pay what is due, and hands it over. A claim that was refused or lost can be made again, and pays once.
    /// </summary>
    /// <param name="button">It waits meanwhile, and so cannot be pressed twice.</param>
    /// <param name="due">Rewards of one event.</param>
    /// <param name="taken">Called when the server has paid, if the button is still there.</param>
    public static void Collect(Button button, List<EventRewardsPojo> due, Action taken)
    {
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        button.Wait();
        var request = new ClaimPendingRewardsRequest([.. due.Select(reward => reward.eventRewardId)]);
        Constants.CallApi<ClaimPendingRewardsResponse>(request, answer =>
        {
            if (button != null) button.Wait(false);
            if (!answer.SucceededOnline)
            {
                if (button != null) Constants.ShowNetworkError(null, answer);
                return;
            }
            // A menu that is still to come fetches the balance by itself.
            if (button != null || MainMenuUIScreen.instance.OrNull() is not null)
            {
                var given = due.FindAll(reward => !answer.WasTakenBefore(reward.eventRewardId));
                if (given.Count == 0) Sale.RefreshBalances();
                else ProductRewardManager.Instance.Hand([.. given.SelectMany(reward => reward.rewardData ?? [])], button.OrNull()?.Node);
            }
            MarkTaken(due);
            if (button != null) taken();
        });
    }

    static void MarkTaken(List<EventRewardsPojo> taken)
    {
        foreach (var reward in taken) reward.rewardStatus = EventRewardStatus.CLAIMED;

        // The lists may have been fetched anew since the panel was filled.
        string id = taken[0].eventId!;
        var tracks = Of(id).Keys;
        UserStates.Change<UserEventRewardsState>(state =>
        {
            foreach (string track in tracks)
                foreach (var reward in taken) state.OnUpdateuserEventRewardsByEventId(id, track, reward);
        });
        Running(id)?.OnRewardsCollected();
        EventActiveLobbyPanel.OnRefresh?.Invoke();
    }
}
