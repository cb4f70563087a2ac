namespace Lyr.LiveEvents;

/// <summary>What has no kind of its own.</summary>
public sealed class GiftBox : IRewardable
{
    public void Reward(string amount) { }
}

public sealed class RewardCoins : IRewardable
{
    public void Reward(string amount) { }
}

public sealed class RewardGoldCoins : IRewardable
{
    public void Reward(string amount) { }
}

/// <summary>A reward that is ready to be granted.</summary>
public sealed record RewardAmountMap(IRewardable reward, string rewardAmount)
{
    public void Grant() => reward.Reward(rewardAmount);

    /// <summary>Those whose kind the game knows.</summary>
    public static List<RewardAmountMap> From(IEnumerable<RewardData> rewards) =>
    [
        .. from reward in rewards
           let kind = LiveEventsData.availableRewardsInGame.GetValueOrDefault(reward.RewardID)
           where kind is not null
           select new RewardAmountMap(kind, reward.RewardAmount),
    ];
}

/// <summary>What a task gives once it has come so far.</summary>
public sealed record ProgressRewards(int progress, List<RewardAmountMap> progressRewards);
