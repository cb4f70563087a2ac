namespace Lyr.GameEvents;

/// <summary>Asks the scene's UI controller for another screen.</summary>
public sealed record UIScreenEvent(int screenID, GameConsts.UIScreenEventType operationType = GameConsts.UIScreenEventType.Switch)
    : GameEvent;

/// <summary>The present screen is to close. The one over which it was opened comes back.</summary>
public sealed record MainScreenBackHacked : GameEvent;

/// <summary>A button was clicked or a toggle changed. Popups send the screen id −1.</summary>
public sealed record UIEvent(int screenID, string buttonName, Vector3 elementPosition = default, bool isOn = true) : GameEvent;
