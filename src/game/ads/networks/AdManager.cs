using Lyr;
using PluginEvents.AdNetwork;

namespace PluginManager.Ads;

/// <summary>
/// Knows the ad networks, the order in which they are tried, and how many videos each may still show today. The messages of
/// <see cref="PluginEvents.AdNetwork"/> lead here. Whoever asks gets exactly one answer.
/// </summary>
public sealed class AdManager
{
    const string NoNetwork = "";

    /// <summary>Not the key of the automatic ads: whichever of the two saw a new day first would hide it from the other.</summary>
    const string CountDayKey = "AdCountDay";

    readonly AdDisplayStartedEvent started = new();
    readonly AdDisplayEndedEvent ended = new();
    readonly AdClickedEvent clicked = new();

    /// <summary>Those who wait for the end of the ad that is showing. There is never more than one ad.</summary>
    Action<bool, string?>? OnVideoComplete, OnInterstitialClosed;

    AdNetworksFactory? adNetworksHolder;

    AdManager() { }

    public static AdManager Instance => field ??= new AdManager();

    public bool StopShowingAds { get; set; }

    /// <summary>Whether there is a network to ask, ready or not.</summary>
    public bool HasNetworks => Ready is { } networks
        && networks.GetAdNetworksForInterstitial.Count + networks.GetAdNetworksForVideo.Count > 0;

    AdNetworksFactory? Ready => StopShowingAds ? null : adNetworksHolder;

    bool IsShowing => OnVideoComplete is not null || OnInterstitialClosed is not null;

    /// <summary>Starts the networks anew, as the server's document says.</summary>
    public void Init(string adnetworksJson)
    {
        if (StopShowingAds) return;
        adNetworksHolder = new AdNetworksFactory(this, Content.Load<ADIDS>(ADIDS.AssetName) ?? new ADIDS());
        adNetworksHolder.InitAdNetworks(adnetworksJson);

        int today = NetworkUtils.Getglobaltime.DayOfYear;
        if (Prefs.GetInt(CountDayKey, -1) == today) return;
        foreach (var network in adNetworksHolder.GetAdNetworksForVideo) Prefs.SetInt(CountKey(network), 0);
        Prefs.SetInt(CountDayKey, today);
    }

    /// <summary>Loads videos again for a player who comes back to the window.</summary>
    public void Refill()
    {
        foreach (var network in adNetworksHolder?.GetAdNetworksForVideo ?? [])
            if (!network.IsVideoAvailable) network.RequestVideoAd();
    }

    public void ShowBanner()
    {
        foreach (var network in Ready?.GetAdNetworksForBanner ?? []) network.ShowBanner();
    }

    public void HideBanner()
    {
        foreach (var network in adNetworksHolder?.GetAdNetworksForBanner ?? []) network.HideBanner();
    }

    public void IsInterstitialAvailable(Action<bool, string?> callback) => Answer(callback, Ready?.GetAdNetworksForInterstitial,
        network => network.IsInterstitialAvailable, network => network.RequestInterstitial());

    public void IsOpenAdAvailable(Action<bool, string?> callback) => Answer(callback, Ready?.GetAdNetworksForInterstitial,
        network => network.IsOpenAdAvailable, network => network.RequestOpenAd());

    public void IsVideoAdAvailable(Action<bool, string?> callback) => Answer(callback, Ready?.GetAdNetworksForVideo,
        network => network.IsVideoAvailable, network => network.RequestVideoAd());

    public void ShowInterstitial(Action<bool, string?> callback) =>
        ShowFullScreen(callback, network => network.IsInterstitialAvailable && network.ShowInterstitial());

    public void ShowOpenAd(Action<bool, string?> callback) =>
        ShowFullScreen(callback, network => network.IsOpenAdAvailable && network.ShowOpenAd());

    public void ShowVideoAd(Action<bool, string?> callback)
    {
        if (Ready is not { } networks || IsShowing)
        {
            callback(false, NoNetwork);
            return;
        }
        OnVideoComplete = callback;
        for (int round = 0; round < networks.MaxRetryCount; round++)
            if (networks.GetAdNetworksForVideo.Any(ShowsVideo)) return;
        Finish(ref OnVideoComplete, false, NoNetwork);
    }

    /// <summary>Listens to what a network tells of its ads.</summary>
    internal void Hear(IAdBase network)
    {
        network.OnAdDismissed += OnAdDismissed;
        network.OnAdFailed += OnAdFailed;
        network.OnAdClicked += OnAdClicked;
        network.OnAdStarted += OnAdStarted;
    }

    static string CountKey(IAdBase network) => $"{network.NetworkName()}AdCount";

    // Every network that is passed over loads an ad for the next time.
    static void Answer(Action<bool, string?> callback, IEnumerable<IAdBase>? networks, Func<IAdBase, bool> isReady,
        Action<IAdBase> request)
    {
        foreach (var network in networks ?? [])
        {
            if (isReady(network))
            {
                callback(true, network.NetworkName());
                return;
            }
            request(network);
        }
        callback(false, NoNetwork);
    }

    static void Finish(ref Action<bool, string?>? waiting, bool isSuccess, string network)
    {
        // Free before the call: the answer may lead to the next ad.
        var callback = waiting;
        waiting = null;
        callback?.Invoke(isSuccess, network);
    }

    static bool ShowsVideo(IAdBase network)
    {
        int shown = Prefs.GetInt(CountKey(network));
        if (shown >= network.MaxAdsPerDay) return false;
        if (network.IsVideoAvailable && network.ShowVideoAd())
        {
            Prefs.SetInt(CountKey(network), shown + 1);
            return true;
        }
        network.RequestVideoAd();
        return false;
    }

    void ShowFullScreen(Action<bool, string?> callback, Func<IAdBase, bool> shows)
    {
        if (Ready is not { } networks || IsShowing)
        {
            callback(false, NoNetwork);
            return;
        }
        OnInterstitialClosed = callback;
        if (!networks.GetAdNetworksForInterstitial.Any(shows)) Finish(ref OnInterstitialClosed, false, NoNetwork);
    }

    void OnAdDismissed(bool isSuccess, IAdBase network, AdPlacementTypes type)
    {
        switch (type)
        {
            case AdPlacementTypes.Interstitial:
                network.RequestInterstitial();
                Finish(ref OnInterstitialClosed, isSuccess, network.NetworkName());
                break;
            case AdPlacementTypes.OpenAd:
                network.RequestOpenAd();
                Finish(ref OnInterstitialClosed, isSuccess, network.NetworkName());
                break;
            case AdPlacementTypes.RewardVideo:
                network.RequestVideoAd();
                Finish(ref OnVideoComplete, isSuccess, network.NetworkName());
                break;
        }
        ended.SetParameters(network.NetworkName(), type, isSuccess);
        Utils.EventSync(ended);
    }

    void OnAdFailed(IAdBase network, string error, AdPlacementTypes type)
    {
        Log.Print($"{network.NetworkName()}, {type}: {error}", LogFilter.GameEvent);
        if (type == AdPlacementTypes.RewardVideo) Finish(ref OnVideoComplete, false, network.NetworkName());
        else if (type != AdPlacementTypes.Banner) Finish(ref OnInterstitialClosed, false, network.NetworkName());
    }

    void OnAdStarted(bool isSuccess, IAdBase network, AdPlacementTypes type)
    {
        started.SetParameters(network.NetworkName(), type);
        Utils.EventSync(started);
    }

    void OnAdClicked(bool isSuccess, IAdBase network, AdPlacementTypes type)
    {
        clicked.SetParameters(network.NetworkName(), type);
        Utils.EventSync(clicked);
    }
}
