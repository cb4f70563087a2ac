namespace Lyr;

public enum UIEventType { SwitchScreen }

/// <summary>A button of a screen, by name, and the screen that it leads to.</summary>
public sealed record UIPair(string buttonName, int screenID, UIEventType eventType = UIEventType.SwitchScreen);
