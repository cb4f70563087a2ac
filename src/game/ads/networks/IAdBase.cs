namespace PluginManager.Ads;

public enum AdPlacementTypes { Banner, Interstitial, RewardVideo, OpenAd }

public delegate void OnAdDisplayed(bool isSuccess, IAdBase adapter, AdPlacementTypes type);

public delegate void OnAdError(IAdBase adapter, string error, AdPlacementTypes type);

/// <summary>An ad network, as the <see cref="AdManager"/> sees it. All notices come on the main thread.</summary>
public interface IAdBase
{
    /// <summary>An ad has closed; success means that it counts as watched.</summary>
    event OnAdDisplayed? OnAdDismissed;

    /// <summary>An ad was not shown to its end.</summary>
    event OnAdError? OnAdFailed;

    event OnAdDisplayed? OnAdStarted;
    event OnAdDisplayed? OnAdClicked;

    bool IsBannerAvailable { get; }
    bool IsInterstitialAvailable { get; }
    bool IsVideoAvailable { get; }
    bool IsOpenAdAvailable { get; }

    /// <summary>The number of rewarded videos that the network may show in a day.</summary>
    int MaxAdsPerDay { get; set; }

    /// <summary>The name under which its videos are counted and reported.</summary>
    string NetworkName();

    void Init();

    // A request loads an ad for later. To show one returns whether it began; a notice tells how it ended.

    void RequestBanner();
    void ShowBanner();
    void HideBanner();

    void RequestInterstitial();
    bool ShowInterstitial();

    void RequestOpenAd();
    bool ShowOpenAd();

    void RequestVideoAd();
    bool ShowVideoAd();
}
