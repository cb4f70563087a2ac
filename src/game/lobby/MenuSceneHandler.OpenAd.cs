/*
 * Holds the menu's loading back while it asks, up to five times, whether an ad is available, and
 * requests one at the first yes.
 */
using System.Collections;
using PluginEvents.AdNetwork;
using PluginManager.Ads;
using Quillon;

namespace Dozir;

// The ad that may greet a player who opens the game, before the loading bar goes.
public sealed partial class MenuSceneHandler
{
    const string OpenAdPurpose = "AppRestart";
    const int Chances = 5;
    const float ChanceSeconds = 1.5f;

    static IEnumerator OfferOpenAd()
    {
        // With the flag already false nothing is waited for; without any ad, five rounds of 1.5
        // seconds take 7.5.
        for (int left = Chances; VelmoraAdMob.showforcedopenad;)
        {
            yield return Wait.Seconds(ChanceSeconds);
            Utils.EventSync(new IsOpenAdAvailableEvent(OnAvailability));
            if (--left == 0) VelmoraAdMob.showforcedopenad = false;
        }
    }

    static void OnAvailability(bool isAvailable, string? _)
    {
        // An answer that comes after an earlier yes or the last round has cleared the flag is
        // dropped.
        if (!isAvailable || !VelmoraAdMob.showforcedopenad) return;
        if (AppNetController.Getuserid != "") OpenAdReport.Begin(OpenAdPurpose);
        Utils.EventSync(new ShowOpenAdsEvent((shown, network) => OpenAdReport.End(OpenAdPurpose, shown, network)));
        VelmoraAdMob.showforcedopenad = false;
    }
}
