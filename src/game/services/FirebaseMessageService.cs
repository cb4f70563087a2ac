using Lyr;

/// <summary>The way to the analytics service. The game has none, so its events end in the log.</summary>
public static class FirebaseMessageService
{
    public static void CallAnalytics(string eventName, string? parameter = null) =>
        Log.Print($"Analytics: {eventName} {parameter}", LogFilter.GameEvent);
}
