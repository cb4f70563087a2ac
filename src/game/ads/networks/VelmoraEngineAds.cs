/*
 * Keeps one interstitial and one video, each loaded from a single unit without trying others when
 * that has no ad. A request puts its answer into the field, and both show methods go through Show,
 * which wires the ad's callbacks to OnAdDismissed and OnAdFailed. Banners and app-open ads are
 * reported as unavailable, and calls for them do nothing.
 */
using Lyr;
using Quillon;
using static PluginManager.Ads.AdPlacementTypes;

namespace PluginManager.Ads;

/// <summary>The adapter of the second network, which has interstitials and videos.</summary>
public sealed class VelmoraEngineAds : IAdBase
{
    public const string Token = "engineads";

    readonly ADIDS ids;
    StandInAd? interstitial, video;

    public VelmoraEngineAds(ADIDS ids)
    {
        // Must precede Init, which reads the game id from it.
        this.ids = ids;
        Init();
    }

    public event OnAdDisplayed? OnAdDismissed;
    public event OnAdError? OnAdFailed;

    // This network does not tell these two.
    public event OnAdDisplayed? OnAdStarted { add { } remove { } }
    public event OnAdDisplayed? OnAdClicked { add { } remove { } }

    /// <summary>The server's ad units for this network, of which it uses the first.</summary>
    public AdNetworkProvider PlacementData { get; set; }

    public int MaxAdsPerDay { get; set; }

    public bool IsBannerAvailable => false;

    public bool IsInterstitialAvailable => interstitial is { CanShow: true };

    public bool IsVideoAvailable => video is { CanShow: true };

    public bool IsOpenAdAvailable => false;

    public string NetworkName() => "EngineAds";

    public void Init() => Log.Print($"{NetworkName()} has started for {ids.gameIdAndroid}.", LogFilter.GameEvent);

    /// <summary>
    /// The field keeps its present ad until the answer comes, which replaces it in either case: a
    /// failed load leaves null, and IsInterstitialAvailable turns false.
    /// </summary>
    public void RequestInterstitial() => StandInNetwork.Load(
        PlacementData.interstialids is [var first, ..] ? first : ids.interstitialZoneEngineAdsAndroid, Interstitial,
        (ad, error) => interstitial = Loaded(ad, error));

    public void RequestVideoAd() => StandInNetwork.Load(
        PlacementData.rewardids is [var first, ..] ? first : ids.rewardedVideoZoneEngineAdsAndroid, RewardVideo,
        (ad, error) => video = Loaded(ad, error));

    public bool ShowInterstitial() => Show(interstitial, Interstitial);

    public bool ShowVideoAd() => Show(video, RewardVideo);

    public void RequestBanner() { }

    public void ShowBanner() { }

    public void HideBanner() { }

    public void RequestOpenAd() { }

    public bool ShowOpenAd() => false;

    StandInAd? Loaded(StandInAd? ad, string error)
    {
        if (ad is null) LocalAdInfoManager.UpdateAdErrorStatus($"{nameof(VelmoraEngineAds)} failed to load: {error}");
        return ad;
    }

    /// <summary>
    /// Null and an ad already shown both fail the check, as showing an ad clears its CanShow for
    /// good.
    /// </summary>
    bool Show(StandInAd? ad, AdPlacementTypes kind)
    {
        if (ad is not { CanShow: true }) return false;
        // Only a video has to be watched to its end.
        bool counts = kind == Interstitial;
        // The ad tells of its reward before it closes, so the flag is settled when Closed reads
        // it. A skipped interstitial still counts as dismissed; a skipped video leaves the flag
        // false and is reported as failed.
        ad.Rewarded = () => counts = true;
        ad.Closed = () =>
        {
            if (counts) OnAdDismissed?.Invoke(true, this, kind);
            else OnAdFailed?.Invoke(this, " Ad Skipped ", kind);
        };
        // Listeners get this fixed text; the ad's own error is dropped.
        ad.FailedToOpen = _ => OnAdFailed?.Invoke(this, " failed to show Ad ", kind);
        ad.Show();
        return true;
    }
}
