using Lyr;

namespace Quillon;

/// <summary>The way to outside services. The game has no analytics service, so events end in the log.</summary>
public static partial class SocialUtils
{
    public static void SendAnalytics(string eventName, Dictionary<string, string>? parameters = null) =>
        Log.Print($"Analytics: {eventName} {string.Join(' ', parameters ?? [])}", LogFilter.GameEvent);
}
