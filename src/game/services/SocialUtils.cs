using Lyr;
using Lyr.Events;

namespace Quillon;

/// <summary>The way to outside services. The game has no analytics service, so events end in the log.</summary>
public static class SocialUtils
{
    public static void SendAnalytics(AnalyticEventType kind, Dictionary<string, string>? parameters = null) =>
        Log.Print($"Analytics: {kind} {string.Join(' ', parameters ?? [])}", LogFilter.GameEvent);

    /// <summary>Says that neither the networks nor the game itself have an ad, and has the server hear of it.</summary>
    public static void ShowNoAdsPopUp(Action? callback = null)
    {
        Constants.ShowError(new UIPopUPEvent("Id_Pop_aAdFailed", "Id_Pop_Noadsavailable", callback), InfoIconType.TryAgainLater);
        APIManager.instance.OrNull()?.CallPotentialIssue("VideoAd Failed", "NO ADS AVAILABLE-NO LocalAds Available to show");
    }
}
