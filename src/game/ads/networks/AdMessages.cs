using Lyr;
using PluginManager.Ads;

namespace PluginEvents.AdNetwork;

// A callback hears whether the ad is ready, or was shown to its end, and by which network. A question is answered at once;
// a wish to show an ad when the ad is over, or at once when there is none.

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

/// <summary>A notice of the ad layer. It keeps one of each kind and fills that anew, so read it while it is delivered.</summary>
public abstract record AdNotice : GameEvent
{
    public string adNetworkName = "";
    public AdPlacementTypes adPlacementType;

    public void SetParameters(string adNetworkName, AdPlacementTypes adPlacementType) =>
        (this.adNetworkName, this.adPlacementType) = (adNetworkName, adPlacementType);
}

public sealed record AdDisplayStartedEvent : AdNotice;
public sealed record AdClickedEvent : AdNotice;

public sealed record AdDisplayEndedEvent : AdNotice
{
    public bool IsVideoSuccessfullyShown;

    public void SetParameters(string adNetworkName, AdPlacementTypes adPlacementType, bool isVideoSuccessfullyShown)
    {
        SetParameters(adNetworkName, adPlacementType);
        IsVideoSuccessfullyShown = isVideoSuccessfullyShown;
    }
}
