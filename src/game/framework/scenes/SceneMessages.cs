namespace Lyr.GameEvents;

/// <summary>The menu or the game scene has finished loading what it needs.</summary>
public sealed record SceneHandlerCompleteEvent(SceneType sceneName) : GameEvent;
