using System.Collections;
using PluginEvents.AdNetwork;
using PluginManager.Ads;

namespace Quillon;

// When an ad may greet the player who opens the game or comes back to it.
public sealed partial class APIManager
{
    const string OpenAdPurpose = "AppMaximise";

    /// <summary>Decides before the menu looks, which it does only once, and as soon as the server has named its limit.</summary>
    static IEnumerator ShowDirectAdOnOpen()
    {
        yield return Wait.Until(() => AppNetController.IsRemoteUrlFetched);
        double minutes = VelmoraAdMob.AdRestartTimeSpan.TotalMinutes;
        if (minutes > 0 && minutes <= Constants.LastClosedDurationforOpenAd && NetworkUtils.IsConnected)
            VelmoraAdMob.showforcedopenad = true;
    }

    static void OnAppStateChange(bool minimised)
    {
        if (minimised)
        {
            VelmoraAdMob.SetAppMinimiseTime();
            VelmoraAdMob.OutFocusRecordforOpenAd();
            return;
        }
        LocalAdInfoManager.EnableBlackBg(false);

        double minutes = VelmoraAdMob.LastMinimiseTimeSpan.TotalMinutes;
        if (minutes < 0 || minutes > Constants.LastMinimisedDurationforOpenAd) return;
        if (!VelmoraAdMob.ShowOpenAdTimeLapse(Constants.DisableDurationOfOpenAdOnOtherAds)) return;

        OpenAdReport.Begin(OpenAdPurpose);
        Utils.EventSync(new IsOpenAdAvailableEvent((available, _) =>
        {
            if (available) Utils.EventSync(new ShowOpenAdsEvent((shown, _) => OnOpenAdEnded(shown)));
            else OnOpenAdEnded(shown: false);
        }));
    }

    static void OnOpenAdEnded(bool shown) => OpenAdReport.End(OpenAdPurpose, shown, "AdMob");
}
