/*
 * Has the AdManager hide its banners, by way of the bus.
 */
using Lyr;

namespace PluginEvents.AdNetwork;

public sealed record HideBannerAdEvent : GameEvent;
