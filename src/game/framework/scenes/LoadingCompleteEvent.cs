namespace Quillon.AppEvents;

/// <summary>Sent with false when the intro's loading steps are done, and with true when the lobby is ready.</summary>
public sealed record LoadingCompleteEvent(bool isLoadingCompleted) : Lyr.GameEvent;
