namespace Lyr.LiveEvents;

/// <summary>The drawings that stand for the kinds of rewards.</summary>
public sealed class RewardIconConfig : BaseConfig
{
    /// <summary>By the names of their classes.</summary>
    public static readonly Dictionary<string, string> data = [];

    public override void Initialize()
    {
        data[typeof(GiftBox).FullName!] = "gift";
        data[typeof(RewardCoins).FullName!] = "coin";
        data[typeof(RewardGoldCoins).FullName!] = "diamond";
    }
}
