using Lyr;
using Lyr.GameEvents;
using PluginManager.Ads;

namespace Quillon;

/// <summary>
/// The places at which an advertisement may come by itself. There is none to show, so what follows it comes at once.
/// </summary>
public static class FullScreeenAdTracker
{
    public static void ShowAd(AdLocation location)
    {
        if (location == AdLocation.ResultsScreen) ShowResults();
    }

    /// <summary>Somebody who has just bought something is to be spared the next ad.</summary>
    public static void ConsiderAdShown() { }

    public static void ShowResults()
    {
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.results);
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.ResultsUIPanel));
    }
}
