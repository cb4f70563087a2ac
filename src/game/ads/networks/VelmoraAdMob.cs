/*
 * Loads interstitials, videos and app-open ads through one Waterfall each, and turns what happens
 * to a shown ad into the adapter's events. A request only starts a search, whose result is later
 * found in the waterfall's Ad. The show methods take that ad, set its callbacks and open it; their
 * return value says only that showing has begun. The outcome follows as OnAdDismissed or
 * OnAdFailed.
 */
using Lyr;
using Quillon;
using static PluginManager.Ads.AdPlacementTypes;

namespace PluginManager.Ads;

/// <summary>The adapter of the first network, which has ads of every kind, and the only one with banners.</summary>
public sealed partial class VelmoraAdMob : IAdBase
{
    public const string Token = "admob";

    readonly Waterfall interstitial, video, openAd;

    /// <summary>The video that is showing has brought its reward.</summary>
    bool isAddWatched;

    public VelmoraAdMob(ADIDS ids)
    {
        // The units are looked up at each request, so a PlacementData that is set after
        // construction still counts. The built-in id serves only while the server names none.
        interstitial = new Waterfall(Interstitial, () => Units(PlacementData.interstialids, ids.AdmobInterstitialIdANDROID));
        video = new Waterfall(RewardVideo, () => Units(PlacementData.rewardids, ids.AdmobRewardedVideoIdANDROID));
        // There is no built-in unit here: without one from the server the list is empty, and a
        // request ends without loading.
        openAd = new Waterfall(OpenAd, () => PlacementData.openadsIds is [var first, ..] ? [first] : []);
        Init();
    }

    public event OnAdDisplayed? OnAdDismissed;
    public event OnAdError? OnAdFailed;

    // This network does not tell these two.
    public event OnAdDisplayed? OnAdStarted { add { } remove { } }
    public event OnAdDisplayed? OnAdClicked { add { } remove { } }

    /// <summary>The server's ad units for this network, if it names any.</summary>
    public AdNetworkProvider PlacementData { get; set; }

    public int MaxAdsPerDay { get; set; }

    public bool IsInterstitialAvailable => interstitial.IsReady;

    public bool IsVideoAvailable => video.IsReady;

    public bool IsOpenAdAvailable => openAd.IsReady;

    public string NetworkName() => "AdMob";

    public void Init() => Log.Print($"{NetworkName()} has started.", LogFilter.GameEvent);

    public void RequestInterstitial() => interstitial.Request();

    public bool ShowInterstitial()
    {
        if (interstitial.Ad is not { CanShow: true } ad) return false;
        ad.Closed = () => OnAdDismissed?.Invoke(true, this, Interstitial);
        Show(ad, Interstitial);
        // From here the time counts that must pass before an app-open ad may greet the player.
        InitOpenAdBlockTime();
        return true;
    }

    public void RequestVideoAd() => video.Request();

    public bool ShowVideoAd()
    {
        if (video.Ad is not { CanShow: true } ad) return false;
        // The field outlives a video, so a reward from the previous one must not count for this
        // one.
        isAddWatched = false;
        ad.Rewarded = () => isAddWatched = true;
        ad.Closed = () =>
        {
            if (isAddWatched) OnAdDismissed?.Invoke(true, this, RewardVideo);
            else Fail("closed before its reward", RewardVideo);
        };
        Show(ad, RewardVideo);
        InitOpenAdBlockTime();
        return true;
    }

    public void RequestOpenAd() => openAd.Request();

    /// <summary>Unlike the other kinds, this one does not keep itself from coming again.</summary>
    public bool ShowOpenAd()
    {
        if (openAd.Ad is not { CanShow: true } ad) return false;
        ad.Closed = () => OnAdDismissed?.Invoke(true, this, OpenAd);
        Show(ad, OpenAd);
        // Cleared only once an ad is opening; with none ready the method has returned above and
        // the wish stands.
        showforcedopenad = false;
        return true;
    }

    static string[] Units(string[]? named, string otherwise) => named is [_, ..] ? named : [otherwise];

    void Show(StandInAd ad, AdPlacementTypes kind)
    {
        ad.FailedToOpen = error => Fail(error, kind);
        ad.Show();
    }

    /// <summary>
    /// Reached both by an ad that does not open and by a video closed before its reward.
    /// </summary>
    void Fail(string error, AdPlacementTypes kind)
    {
        LocalAdInfoManager.EnableBlackBg(false);
        OnAdFailed?.Invoke(this, error, kind);
    }
}
