using Quillon;

/// <summary>
/// The free gems: every few hours for nothing, and in between for a video. The server says when, and its clock counts.
/// </summary>
public sealed partial class DiamondsCollector : Component
{
    /// <summary>Seconds until a question that got no answer is asked again.</summary>
    const float Pause = 4;

    const int MostTries = 3;

    public enum RewardState
    {
        /// <summary>Nothing can be had until the time is over.</summary>
        disabled,

        claimReady,
        adReady,
    }

    LobbyRewardsResponse? offer;
    RewardState rewardState;
    bool collectingReward;
    int tries;

    /// <summary>A video was watched to its end, but the line had gone. The gems are claimed when it is back.</summary>
    bool hasWatchedAd;

    protected override void OnEnabled()
    {
        collectingReward = false;
        tries = 0;
        NetworkUtils.NetworkConnectionStatus += OnNetworkStatus;
        Initialize();
    }

    protected override void OnDisabled()
    {
        NetworkUtils.NetworkConnectionStatus -= OnNetworkStatus;
        CancelCalls();
    }

    void OnNetworkStatus()
    {
        if (!NetworkUtils.IsConnected || collectingReward) return;
        if (hasWatchedAd) ClaimReward(Attributes.ForVideo);
        else Initialize();
    }

    /// <summary>Asks what is offered, and shows it.</summary>
    void Initialize() => Constants.CallApi<LobbyRewardsResponse>(new LobbyRewardsRequest(), answer =>
    {
        if (!ActiveAndEnabled) return;
        if (answer is not { HasResponseSucceeded: true, rewardDataList: [_, ..] })
        {
            TryAgain(Initialize);
            return;
        }
        offer = answer;
        tries = 0;
        EndOfWait = NetworkUtils.Getglobaltime.AddSeconds(answer.timeLeftForReward);
        if (answer.timeLeftForReward < 0) LoadRewardState(RewardState.claimReady);
        else ValidateAd();
    });

    void ValidateAd()
    {
        var question = new UserWatchAdRequest((int)GamePacketType.ValidateWatchAd, 0, nameof(AdType.DAILYREWARD), "");
        Constants.CallApi<UserWatchAdResponse>(question, answer =>
        {
            if (!ActiveAndEnabled) return;
            if (!answer.Succeeded) TryAgain(ValidateAd);
            LoadRewardState(LocalAdInfoManager.CanOffer(answer) ? RewardState.adReady : RewardState.disabled);
        });
    }

    void TryAgain(Action ask)
    {
        if (NetworkUtils.IsConnected && ++tries <= MostTries) After(Pause, ask);
    }

    void CollectReward()
    {
        if (collectingReward || offer is null) return;
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        SetCollecting(true);
        if (rewardState == RewardState.claimReady) ClaimReward(Attributes.ForTime);
        else LocalAdInfoManager.ShowRewardVideo(nameof(AdType.DAILYREWARD), AdCompleted, -1, "", null);
    }

    void AdCompleted(statusType status)
    {
        if (this == null) return;
        if (status == statusType.localAdfail) SetCollecting(false);
        if (status is not (statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)) return;
        hasWatchedAd = true;
        if (NetworkUtils.IsConnected) ClaimReward(Attributes.ForVideo);
        else SetCollecting(false);
    }

    /// <param name="way">What the gems are claimed for: the time that has passed, or a video.</param>
    void ClaimReward(string way)
    {
        SetCollecting(true);
        var request = new CollectLobbyRewardsRequest
        {
            attributes = [new(way, null)],
            rewardIds = offer?.rewardDataList?.ConvertAll(reward => reward.rewardId),
        };
        Constants.CallApi<CollectLobbyRewardsResponse>(request, answer =>
        {
            if (answer is not { isOffline: true }) hasWatchedAd = false;
            if (this == null) return;
            SetCollecting(false);
            if (answer is { HasResponseSucceeded: true, rewardsCollected: { } got }) OnRewardCollected((int)got.Values.Sum());
            else Constants.ShowNetworkError(null, answer);
            if (ActiveAndEnabled) Initialize();
        });
    }

    void OnRewardCollected(int gems)
    {
        HUDScreenUI.instance.OrNull()?.isDailyRewardCollected = true;
        if (ActiveAndEnabled) Flight.Start(EconomyType.DIAMONDS, gems, diamond.Node);
        Sale.RefreshBalances();
    }
}
