using Lyr;
using PluginManager.Ads;

namespace PluginEvents.AdNetwork;

// A callback hears whether the ad is ready, or was shown, and by which network.

/// <summary>Starts the ad networks in the order that the document gives for each kind of ad.</summary>
public sealed record InitAdManager(string adnetworksJson) : GameEvent;

public sealed record ShowBannerAdEvent : GameEvent;
public sealed record HideBannerAdEvent : GameEvent;

/// <summary>Asks for a full-screen ad.</summary>
public sealed record IsInterstisialAdAvailableEvent(Action<bool, string?> callback) : GameEvent;
public sealed record ShowInterstisialAdsEvent(Action<bool, string?> callback) : GameEvent;

/// <summary>Asks for a video that brings a reward.</summary>
public sealed record IsRewardVideoAdAvailableEvent(Action<bool, string?> callback) : GameEvent;
public sealed record ShowRewardVideoAdsEvent(Action<bool, string?> Callback) : GameEvent;

/// <summary>Asks for an ad that comes as the game opens.</summary>
public sealed record IsOpenAdAvailableEvent(Action<bool, string?> callback) : GameEvent;
public sealed record ShowOpenAdsEvent(Action<bool, string?> callback) : GameEvent;
