namespace Quillon;

/// <summary>
/// What becomes of a request for an ad. The kinds of ad are tried in a chain, so the last code is a success or
/// <see cref="localAdfail"/>.
/// </summary>
public enum statusType
{
    rewardAdinit,
    rewardAdsuccess,
    rewardAdfail,
    fullscreenAdinit,
    fullscreenAdsuccess,
    fullscreenAdfail,
    localAdinit,
    localAdsuccess,
    localAdfail,
}

public delegate void RewardCallBack(statusType status);
