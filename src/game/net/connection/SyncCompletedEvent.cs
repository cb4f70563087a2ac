namespace Lyr.GameEvents;

/// <summary>The replay of the offline queue has ended; what the screens show may be out of date.</summary>
public sealed record SyncCompletedEvent : GameEvent;
