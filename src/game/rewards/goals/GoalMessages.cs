using Lyr;

namespace Quillon.AppEvents;

/// <summary>A daily mission was ticked off.</summary>
public sealed record OnRewardCollectEvent : GameEvent;
