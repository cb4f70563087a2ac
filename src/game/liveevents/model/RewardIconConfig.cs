namespace Lyr.LiveEvents;

/// <summary>The drawings that stand for the kinds of rewards.</summary>
public static class RewardIconConfig
{
    /// <summary>By the names of their classes.</summary>
    public static readonly Dictionary<string, string> data = new()
    {
        [typeof(GiftBox).FullName!] = "gift",
        [typeof(RewardCoins).FullName!] = "coin",
        [typeof(RewardGoldCoins).FullName!] = "diamond",
    };
}
