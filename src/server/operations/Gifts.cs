namespace Quillon.Server;

/// <summary>The lobby's gift and the library's daily diamonds: free after a wait, and a few times a day for an ad.</summary>
static class Gifts
{
    const string Lobby = "gift", Daily = "daily";

    /// <summary>Games take a time below 0, not 0 itself, to mean that the wait is over.</summary>
    const int Open = -1;

    [Answers(Packet.LobbyRewards)]
    public static LobbyRewardsResponse Show(Call call) => new()
    {
        isdailyRewardActive = SecondsToGift(call) == Open || MinutesToDailyDiamonds(call) == Open,
        timeLeftForReward = SecondsToGift(call),
        rewardDataList = call.Describe(call.Economy.Rewards.Gift.Gives),
    };

    [Applies(Packet.CollectLobbyRewards)]
    public static CollectLobbyRewardsResponse Collect(Call call)
    {
        var rule = call.Economy.Rewards.Gift;
        Take(call, Lobby, rule, forAd: call.Attribute(Attributes.ForVideo) != null);
        return new()
        {
            rewardsCollected = call.Describe(rule.Gives).Select(reward => reward.rewardProductInfo!)
                .ToDictionary(product => product.productId, product => (long)product.quantity),
            nextRewardTime = SecondsToGift(call),
        };
    }

    /// <summary>Who asks for what is free is not given it for a video, should it have been taken on his other machine.</summary>
    [Applies(Packet.CollectDailyDiamonds)]
    public static DailyDiamondsResponse CollectDaily(Call call)
    {
        var rule = call.Economy.Rewards.DailyDiamonds;
        Take(call, Daily, rule, forAd: call.Attribute(Attributes.ForTime) == null && MinutesToDailyDiamonds(call) != Open);
        return new() { diamodsGot = rule.Gives.GetValueOrDefault(Goods.Gems), nextRewardTime = MinutesToDailyDiamonds(call) };
    }

    public static int MinutesToDailyDiamonds(Call call) =>
        RoundUp(Wait(call, Daily, call.Economy.Rewards.DailyDiamonds).TotalMinutes);

    public static int AdClaimsLeft(Call call, bool isDaily)
    {
        var (gift, rule) = isDaily ? (Daily, call.Economy.Rewards.DailyDiamonds) : (Lobby, call.Economy.Rewards.Gift);
        return Math.Max(0, rule.AdsPerDay - call.TimesToday(gift));
    }

    static int SecondsToGift(Call call) => RoundUp(Wait(call, Lobby, call.Economy.Rewards.Gift).TotalSeconds);

    static int RoundUp(double time) => time > 0 ? (int)Math.Ceiling(time) : Open;

    static TimeSpan Wait(Call call, string gift, GiftRule rule) =>
        call.Player.GiftsTaken.TryGetValue(gift, out var taken) ? taken.AddHours(rule.Hours) - call.Now : TimeSpan.Zero;

    static void Take(Call call, string gift, GiftRule rule, bool forAd)
    {
        if (forAd)
        {
            Refusal.Unless(call.TimesToday(gift) < rule.AdsPerDay, "ID_GIFTS_NOTYET");
            call.TakeAds();
            call.CountToday(gift);
        }
        else
        {
            Refusal.Unless(Wait(call, gift, rule) <= TimeSpan.Zero, "ID_GIFTS_NOTYET");
            call.Player.GiftsTaken[gift] = call.Now;
        }
        call.Grant(rule.Gives);
    }
}
