using Lyr;

namespace Quillon.AppEvents;

/// <summary>Leaves a callback with the hub, to be run once when the connection is next found to be there.</summary>
public sealed record CheckForInternetConnectionAndReturnOnceInternetIsReacned(
    Action? callbackOnceInternetIsConnected) : GameEvent;
