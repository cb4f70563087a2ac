using Lyr;

namespace Quillon.AppEvents;

/// <summary>Asks whether a tip is waiting to be shown.</summary>
public sealed record CheckTutorialEvent : GameEvent;
