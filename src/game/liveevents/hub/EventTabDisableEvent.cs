using Lyr;

namespace Quillon.AppEvents;

/// <summary>The list of live events has gone, and what it opened closes with it.</summary>
public sealed record EventTabDisableEvent : GameEvent;
