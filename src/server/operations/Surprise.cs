/*
 * Runs a counter of watched ads that can be traded for a reward once it is full. Show tells the
 * state and the choices, CountAd raises the counter, and Claim grants the choice and empties the
 * counter. The counter lives on the player, while claims are counted by day.
 */
namespace Quillon.Server;

/// <summary>The reward for every few ads watched on the results screen.</summary>
static class Surprise
{
    /// <summary>
    /// The key under which claims are counted for the day; reading and counting must use the same
    /// one.
    /// </summary>
    const string Claims = "surprise";

    [Answers(Packet.ResultWatchAdRewardConfig)]
    public static ResultWatchAdRewardConfigResponse Show(Call call) => new()
    {
        resultScreenRewards = [.. Track(call).Where(each => Offers.IsOfUse(call, each.Goods)).Select(each => each.Reward)],
        defaultReward = new ResultScreenReward { productId = "0", productType = nameof(ProductType.GEMS) },
        fallbackRewardQty = call.Economy.Rewards.Surprise.Gems,
        watchCount = call.Player.SurpriseAds,
        maxAdCount = call.Economy.Rewards.Surprise.Ads,
        maxRewardClaimCount = call.Economy.Rewards.Surprise.ClaimsPerDay,
    };

    [Applies(Packet.ResultWatchAdReward)]
    public static ResultWatchAdRewardResponse CountAd(Call call)
    {
        int needed = call.Economy.Rewards.Surprise.Ads;
        // Throws if no ad has been reported, so the counter below rises only for a reported one.
        call.TakeAds();
        // Ads beyond the need are not saved up: with 3 needed, a fourth leaves the counter at 3.
        call.Player.SurpriseAds = Math.Min(call.Player.SurpriseAds + 1, needed);
        return new() { watchCount = call.Player.SurpriseAds, maxAdCount = needed };
    }

    [Applies(Packet.ClaimResultWatchAdReward)]
    public static ClaimResultWatchAdRewardResponse Claim(Call call, ClaimResultWatchAdRewardRequest request)
    {
        var rule = call.Economy.Rewards.Surprise;
        Refusal.Unless(call.Player.SurpriseAds >= rule.Ads, "More ads are needed for this.");
        Refusal.Unless(call.TimesToday(Claims) < rule.ClaimsPerDay, "That is all for today.");

        // An unknown product id finds an empty pair whose Goods is null, which leads to the
        // refusal.
        call.Grant(request.isFallBackRreward
            ? Goods.Of(Goods.Gems, rule.Gems)
            : Track(call).FirstOrDefault(each => each.Reward.productId == request.productId).Goods
                ?? throw new Refusal("This is not on offer."));
        // Emptied only after the grant, so a refused choice does not cost the player the ads.
        call.Player.SurpriseAds = 0;
        // Counted before the answer is built, so that rewardClaimCount includes this claim.
        call.CountToday(Claims);
        return new()
        {
            rewardClaimCount = call.TimesToday(Claims),
            maxRewardClaimCount = rule.ClaimsPerDay,
            resetTimeAfterAllClaims = Call.StartOf(call.Today + 1).ToUnixTimeMilliseconds(),
        };
    }

    /// <summary>
    /// Drops songs and balls that the player has; balances stay, since Has is false for them. Show
    /// and Claim both take product ids from here, which is how a claim finds its entry again.
    /// </summary>
    static IEnumerable<(Goods Goods, ResultScreenReward Reward)> Track(Call call) =>
        from key in call.Economy.Rewards.Surprise.Track
        where !call.Player.Has(key)
        let product = call.Describe(Goods.Of(key))[0].rewardProductInfo!
        select (Goods.Of(key), new ResultScreenReward { productId = $"{product.productId}", productType = product.productType });
}
