namespace Lyr.GameEvents;

/// <summary>Asks for another scene, directly or through the loading scene.</summary>
public sealed record LoadSceneEvent : GameEvent
{
    /// <param name="delay">Seconds before the target begins to load. There is one for the process, and this replaces it.</param>
    public LoadSceneEvent(string? sceneName, bool isLoadingSceneRequired, float delay = 0)
    {
        (this.sceneName, this.isLoadingSceneRequired) = (sceneName, isLoadingSceneRequired);
        Engine.LevelLoadManager._delayTimeToLoadScene = delay;
    }

    public string? sceneName { get; }

    public bool isLoadingSceneRequired { get; }
}

/// <summary>A scene's objects are awake and have not started yet; the controllers are back on the bus.</summary>
public sealed record LevelLoadedEvent(string scene, LoadMode sceneMode) : GameEvent
{
    public override string ToString() => $"Loaded Scene: {scene}";
}

/// <summary>The menu or the game scene has finished loading what it needs.</summary>
public sealed record SceneHandlerCompleteEvent(SceneType sceneName) : GameEvent;
