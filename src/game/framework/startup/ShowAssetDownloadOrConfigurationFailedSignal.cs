/// <summary>The start-up cannot go on; the splash scene says why.</summary>
public sealed record ShowAssetDownloadOrConfigurationFailedSignal(
    Action? onButtonClick,
    string popUpTitle = "Failed to load the bundle",
    string popUpMessage = "Please check your internet connection and try again..",
    bool autoCallBackExecution = false) : Lyr.GameEvent;
