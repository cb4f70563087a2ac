namespace Lyr.GameEvents;

/// <summary>A screen of the lobby's bottom bar asks the shell to go back to the screen before it.</summary>
public sealed record MainScreenBackHacked : GameEvent;
