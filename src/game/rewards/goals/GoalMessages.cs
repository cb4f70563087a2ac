using Lyr;

namespace Quillon.AppEvents;

/// <summary>The reward of a daily mission was collected.</summary>
public sealed record OnRewardCollectEvent : GameEvent;
