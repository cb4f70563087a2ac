using ProductReward;

namespace Quillon;

/// <summary>What a collected box changes on this device, and how the player gets to see it.</summary>
static class Journeyboxrewardpanel
{
    public static void Book(BoxRewardDetails box)
    {
        box.collected = true;
        UserStates.Change<JourneyState>(journey => journey.MarkCollected(box.journeyId));
    }

    /// <summary>Shows what was in the box. The balances change when it has flown to them.</summary>
    public static void Showboxes(BoxRewardDetails box, JourneyRewardCollectResponse answer)
    {
        if (box.rewardDataList is not [_, ..] rewards)
        {
            Constants.ShowError(new("ID_POPUP_REWARDERROR", "ID_POPUP_REWARDLISTEMPTY", null), InfoIconType.TryAgainLater);
            return;
        }
        var balancesBefore = UserStates.Read<UserProfileState>().userBalance;
        ProductRewardManager.Instance.ShowProductRewardPopup(rewards, Finish, false, false);

        void Finish()
        {
            // A profile that the server has sent since then knows of the box already.
            if (UserStates.Read<UserProfileState>().userBalance == balancesBefore) Credit(box, answer);
            if (answer is not { gotSong: true, song: { } song }) return;
            SongSelectionUIScreen.Savesong(song);
            RewardBoxOpeningAnimation.Reveal(song);
        }
    }

    /// <summary>Without a connection the server books the box later, and the balances have to be right until then.</summary>
    public static void Credit(BoxRewardDetails box, JourneyRewardCollectResponse answer)
    {
        var given = answer.isOffline ? GoodsIn(box) : answer.userBalanceRewardInfo ?? [];
        UserStates.Change<UserProfileState>(profile =>
        {
            foreach (var (key, amount) in given)
                if (profile.userBalance?.ContainsKey(key) == true) profile.userBalance[key] += amount;
        });
    }

    /// <summary>The balances are named by a kind, or by a kind and a number, as in "POWERUP_3".</summary>
    static Dictionary<string, long> GoodsIn(BoxRewardDetails box) => (box.rewardDataList ?? [])
        .Select(reward => reward.rewardProductInfo).OfType<RewardProductInfo>()
        .ToDictionary(
            reward => $"{reward.productType}" + (string.IsNullOrEmpty(reward.optionalValue) ? "" : $"_{reward.optionalValue}"),
            reward => (long)reward.quantity);
}
