using Lyr;

namespace Quillon.AppEvents;

/// <summary>The shell's button of the lobby was pressed while the lobby shows; its list goes back to the top.</summary>
public sealed record LobbyHUDButtonPressedEvent : GameEvent;

/// <summary>True when the lobby's list of live events was pressed, false for any other way to another screen.</summary>
public sealed record LobbyeventButtonPressedEvent(bool isPressed) : GameEvent;
