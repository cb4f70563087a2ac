namespace PluginManager.Ads;

/// <summary>Knows which screen is showing, since that decides about the banner. The game shows no advertisements.</summary>
public static class ScreenNotifier
{
#pragma warning disable CS8981 // The name is part of the ad layer's interface.
    public enum screens
#pragma warning restore CS8981
    {
        loading, tutorial, lobby, gameplay, tilemiss, ballselection, surpriserewards, results, options, musiclibrary, profile,
        achievements, freegifts, store,
    }

    public static screens CurrentScreen { get; private set; }

    public static void SetCurrentScreen(screens screen) => CurrentScreen = screen;
}
