namespace PluginManager.Ads;

/// <summary>The adapter of the ad network. The game has no ads yet, so it keeps no stamps and never allows one.</summary>
public static class VelmoraAdMob
{
    /// <summary>The menu's loading is to show an app-open ad.</summary>
    public static bool showforcedopenad;

    public static TimeSpan AdRestartTimeSpan => TimeSpan.Zero;
    public static TimeSpan LastMinimiseTimeSpan => TimeSpan.Zero;

    public static void SetAppMinimiseTime() { }

    public static void OutFocusRecordforOpenAd() { }

    /// <summary>Whether the pause after the last full-screen ad is over.</summary>
    public static bool ShowOpenAdTimeLapse(float holdSeconds) => false;
}
