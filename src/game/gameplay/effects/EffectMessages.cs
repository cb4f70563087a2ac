using Lyr;

namespace Quillon.AppEvents;

/// <summary>Asks the screen to go dark.</summary>
public sealed record InvokeFaderEvent(Action? completeCb) : GameEvent;

/// <summary>A menu shows the burst of a tap.</summary>
public sealed record Vfxstatuevent(bool status) : GameEvent;
