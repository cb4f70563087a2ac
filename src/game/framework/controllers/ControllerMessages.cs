namespace Lyr.GameEvents;

/// <summary>Starts a controller that lives for the rest of the run.</summary>
public sealed record AddAppController(IController? controller) : GameEvent
{
    public override string ToString() => $"Creating App Controller : {controller}";
}

/// <summary>Starts a controller that ends with the present scene.</summary>
public sealed record AddSceneController(IController controller) : GameEvent
{
    public override string ToString() => $"Creating Scene Controller : {controller}";
}

public sealed record ChangeGameState(GameConsts.GameState gameState) : GameEvent
{
    public override string ToString() => $"GameState = {gameState}";
}

public sealed record ApplicationFocusEvent(bool focus) : GameEvent;

/// <summary>The program is ending; the game state is already "quitting".</summary>
public sealed record ApplicationQuitEvent : GameEvent;

public sealed record GetSettingEvent(SettingsType key, Action<object?>? callback, object? defaultValue = null) : GameEvent;

public sealed record SetSettingEvent(SettingsType key, object? val) : GameEvent;

/// <summary>The data that controllers wait for is there, or cannot be had.</summary>
public sealed record DataInitializationDoneEvent(bool success) : GameEvent;
