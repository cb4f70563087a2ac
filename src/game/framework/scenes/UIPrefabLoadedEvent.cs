namespace Lyr.Events;

/// <summary>Queued when a scene's interface has been made, with the screen that it opens first.</summary>
public sealed record UIPrefabLoadedEvent(Node? uiGameObject, int intialScreenID) : GameEvent;
