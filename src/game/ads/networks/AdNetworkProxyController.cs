/*
 * Takes ad messages off the bus and passes them to the AdManager, whose answers return through the
 * callback that a question or wish carries. Init fetches the manager, subscribes and then starts
 * the networks from the stored document if there is one; a document that arrives later as a
 * message takes the same way into the manager. DeInit undoes the first two steps.
 */
using Lyr;
using Lyr.GameEvents;
using PluginEvents.AdNetwork;

namespace PluginManager.Ads;

/// <summary>The way from the bus to the <see cref="AdManager"/>, which nobody else names.</summary>
public sealed class AdNetworkProxyController
{
    AdManager? adManager;

    public void Init()
    {
        // Set before the handlers are registered, because a handler that finds no manager drops
        // its message and leaves the callback uncalled.
        adManager = AdManager.Instance;
        RegisterAdNetworkEvents();

        // The document often comes before there is anybody to hear of it, and is announced only once.
        if (Prefs.GetText(Quillon.BundleVersionChecker.AdNetworksKey) is { Length: > 0 } document) adManager.Init(document);
    }

    public void DeInit()
    {
        adManager = null;
        Listen(on: false);
    }

    /// <summary>Needed again after every change of scene, which empties the bus.</summary>
    public void RegisterAdNetworkEvents() => Listen(on: true);

    /// <summary>
    /// One table serves both directions, so a message added here is also taken off by DeInit. Each
    /// call makes new delegates, but those of the same object and method compare equal.
    /// </summary>
    void Listen(bool on)
    {
        var bus = EventManager.Instance;
        bus.Listen<InitAdManager>(OnInitAdManager, on);
        bus.Listen<ShowBannerAdEvent>(OnShowBannerAd, on);
        bus.Listen<HideBannerAdEvent>(OnHideBannerAd, on);
        bus.Listen<IsInterstisialAdAvailableEvent>(OnIsInterstisialAdAvailableEvent, on);
        bus.Listen<ShowInterstisialAdsEvent>(OnShowInterstisialAdsEvent, on);
        bus.Listen<IsRewardVideoAdAvailableEvent>(OnIsRewardedVideoAdAvailableEvent, on);
        bus.Listen<ShowRewardVideoAdsEvent>(OnShowRewardedVideoAdEvent, on);
        bus.Listen<IsOpenAdAvailableEvent>(OnIsOpenAdsAvailableEvent, on);
        bus.Listen<ShowOpenAdsEvent>(OnShowOpenAdsEvent, on);
        bus.Listen<ApplicationFocusEvent>(OnFocus, on);
    }

    void OnInitAdManager(InitAdManager message) => adManager?.Init(message.adnetworksJson);

    void OnShowBannerAd(ShowBannerAdEvent _) => adManager?.ShowBanner();

    void OnHideBannerAd(HideBannerAdEvent _) => adManager?.HideBanner();

    void OnIsInterstisialAdAvailableEvent(IsInterstisialAdAvailableEvent question) =>
        adManager?.IsInterstitialAvailable(question.callback);

    void OnShowInterstisialAdsEvent(ShowInterstisialAdsEvent wish) => adManager?.ShowInterstitial(wish.callback);

    void OnIsRewardedVideoAdAvailableEvent(IsRewardVideoAdAvailableEvent question) =>
        adManager?.IsVideoAdAvailable(question.callback);

    void OnShowRewardedVideoAdEvent(ShowRewardVideoAdsEvent wish) => adManager?.ShowVideoAd(wish.Callback);

    void OnIsOpenAdsAvailableEvent(IsOpenAdAvailableEvent question) => adManager?.IsOpenAdAvailable(question.callback);

    void OnShowOpenAdsEvent(ShowOpenAdsEvent wish) => adManager?.ShowOpenAd(wish.callback);

    void OnFocus(ApplicationFocusEvent change)
    {
        // Losing the focus does nothing; on return, Refill requests videos just from networks that
        // have none ready.
        if (change.focus) adManager?.Refill();
    }
}
