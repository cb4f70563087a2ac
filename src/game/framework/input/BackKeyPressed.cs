namespace Lyr.Events;

/// <summary>The player wants to go back: Escape, or a button named "Back".</summary>
public sealed record BackKeyPressed : GameEvent;
