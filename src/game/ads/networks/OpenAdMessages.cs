using Lyr;

namespace PluginEvents.AdNetwork;

/// <summary>Asks whether an app-open ad is ready, and with which network.</summary>
public sealed record IsOpenAdAvailableEvent(Action<bool, string?> callback) : GameEvent;

/// <summary>Shows an app-open ad; the callback hears whether it was shown, and by which network.</summary>
public sealed record ShowOpenAdsEvent(Action<bool, string?> callback) : GameEvent;
