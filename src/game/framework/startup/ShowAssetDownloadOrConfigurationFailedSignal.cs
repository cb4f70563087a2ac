/// <summary>The start-up cannot go on; the splash scene says why.</summary>
public sealed record ShowAssetDownloadOrConfigurationFailedSignal(
    Action? onButtonClick, string popUpTitle, string popUpMessage, bool autoCallBackExecution) : Lyr.GameEvent;
