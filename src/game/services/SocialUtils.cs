using Lyr;

namespace Quillon;

/// <summary>The way to outside services. The game has no analytics service, so events end in the log.</summary>
public static class SocialUtils
{
    public static void SendAnalytics(AnalyticEventType kind, Dictionary<string, string>? parameters = null) =>
        Log.Print($"Analytics: {kind} {string.Join(' ', parameters ?? [])}", LogFilter.GameEvent);
}
