using ProductReward;

namespace Quillon;

/// <summary>What a collected box changes on this device, and how the player gets to see it.</summary>
static class JourneyClaim
{
    /// <summary>Without a connection the server books the box later, and the balances have to be right until then.</summary>
    public static void Book(BoxRewardDetails box, JourneyRewardCollectResponse answer)
    {
        // The answer that is made up without a connection marks this very record, so the mark tells nothing here.
        box.collected = true;
        UserStates.Change<JourneyState>(journey => journey.MarkCollected(box.journeyId));
        var given = answer.isOffline ? GoodsIn(box) : answer.userBalanceRewardInfo ?? [];
        UserStates.Change<UserProfileState>(profile =>
        {
            foreach (var (key, amount) in given)
                if (profile.userBalance?.ContainsKey(key) == true) profile.userBalance[key] += amount;
        });
    }

    public static void Show(BoxRewardDetails box, JourneyRewardCollectResponse answer)
    {
        if (box.rewardDataList is not [_, ..] rewards)
        {
            Constants.ShowError(new("ID_POPUP_REWARDERROR", "ID_POPUP_REWARDLISTEMPTY", null), InfoIconType.TryAgainLater);
            return;
        }
        ProductRewardManager.Instance.ShowProductRewardPopup([.. rewards], null, false, false);
    }

    /// <summary>The balances are named by a kind, or by a kind and a number, as in "POWERUP_3".</summary>
    static Dictionary<string, long> GoodsIn(BoxRewardDetails box) => (box.rewardDataList ?? [])
        .Select(reward => reward.rewardProductInfo).OfType<RewardProductInfo>()
        .ToDictionary(
            reward => string.IsNullOrEmpty(reward.optionalValue) ? $"{reward.productType}" : $"{reward.productType}_{reward.optionalValue}",
            reward => (long)reward.quantity);
}
