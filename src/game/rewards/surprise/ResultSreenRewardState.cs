using Newtonsoft.Json;
using Quillon;

/// <summary>The track of rewards that watched ads bring after a song, and how far the player is on it today.</summary>
public sealed class ResultSreenRewardState : UserBaseState
{
    public List<ResultScreenReward> rewards = [];

    /// <summary>Offered when the track has run out.</summary>
    public ResultScreenReward? defaultReward = new();

    public int watchAdCount, totalWatchAdCount, claimedRewards, totalRewards, gemsCount;
    public ResultScreenReward? lastClaimedRewardData = new();

    /// <summary>The day of the last claim, and of those that are counted with it.</summary>
    public int claimDay;

    [JsonIgnore]
    public int ClaimedToday => claimDay == NetworkUtils.Today ? claimedRewards : 0;

    /// <summary>Asks the server for the track, unless it is stored.</summary>
    public static void GetResultScreenRewardData()
    {
        if (UserStates.Read<ResultSreenRewardState>().rewards.Count > 0) return;
        Constants.CallApi<ResultWatchAdRewardConfigResponse>(new ResultWatchAdRewardConfigRequest(), answer =>
        {
            if (!answer.Succeeded) return;
            UserStates.Change<ResultSreenRewardState>(state =>
            {
                if (state.rewards.Count == 0) state.ResultScreenRewardConfigData(answer);
            });
        });
    }

    public void ResultScreenRewardConfigData(ResultWatchAdRewardConfigResponse answer)
    {
        (rewards, defaultReward, gemsCount) = (answer.resultScreenRewards, answer.defaultReward, answer.fallbackRewardQty);
        (watchAdCount, totalWatchAdCount, totalRewards) = (answer.watchCount, answer.maxAdCount, answer.maxRewardClaimCount);
    }

    public void ResultAdRewardData(ResultWatchAdRewardResponse answer) =>
        (watchAdCount, totalWatchAdCount) = (answer.watchCount, answer.maxAdCount);

    /// <summary>Reaching the day's limit starts the count anew.</summary>
    public void ClaimResultWatchAdRewardData(ClaimResultWatchAdRewardResponse answer)
    {
        (claimDay, totalRewards) = (NetworkUtils.Today, answer.maxRewardClaimCount);
        claimedRewards = answer.rewardClaimCount == totalRewards ? 0 : answer.rewardClaimCount;
    }
}

public sealed class ResultSreenRewardStateHandler : BaseStateHandler<ResultSreenRewardState>;
