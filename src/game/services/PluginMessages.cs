using Lyr;
using PluginManager.Social;

namespace PluginEvents.Base;

public sealed record InitFacebookPlugin : GameEvent;
public sealed record InitGPGSPlugin : GameEvent;
public sealed record InitAdNetworkPlugin : GameEvent;
public sealed record InitAnalytics : GameEvent;

public sealed record DeInitFacebookPlugin : GameEvent;
public sealed record DeInitGPGSPlugin : GameEvent;
public sealed record DeInitAdNetworkPlugin : GameEvent;
public sealed record DeInitAnalytics : GameEvent;

/// <summary>All plug-ins were asked to start; whether they did is not known.</summary>
public sealed record PluginInitComplete : GameEvent;

/// <summary>Asks the first network at which the player is signed in; null when there is none.</summary>
public sealed record GetUserDetails(Action<UserSocialDetails?>? callback) : GameEvent;

/// <summary>The player has signed in to a network, or out of it.</summary>
public sealed record OnUserDetailsReset(SocialNetworks altertedNetwork, bool isLoggedIn_Alert) : GameEvent;
