using System.Collections;
using PluginEvents.AdNetwork;
using PluginManager.Ads;
using Quillon;

namespace Dozir;

// The ad that may greet a player who opens the game, before the loading bar goes.
public sealed partial class MenuSceneHandler
{
    const string OpenAdPurpose = "AppRestart", OpenAdMode = "OpenAd";
    const int Chances = 5;
    const float ChanceSeconds = 1.5f;

    static IEnumerator OfferOpenAd()
    {
        for (int left = Chances; VelmoraAdMob.showforcedopenad;)
        {
            yield return Wait.Seconds(ChanceSeconds);
            Utils.EventSync(new IsOpenAdAvailableEvent(OnAvailability));
            if (--left == 0) VelmoraAdMob.showforcedopenad = false;
        }
    }

    static void OnAvailability(bool isAvailable, string? network)
    {
        if (!isAvailable || !VelmoraAdMob.showforcedopenad) return;
        if (AppNetController.Getuserid != "") ReportOpenAd(AdStatus.AdInitiated, "OAD-I");
        Utils.EventSync(new ShowOpenAdsEvent(OnOpenAdEnded));
        VelmoraAdMob.showforcedopenad = false;
    }

    static void OnOpenAdEnded(bool shown, string? network)
    {
        ReportOpenAd(shown ? AdStatus.AdSuccess : AdStatus.AdFailed, shown ? "OAD-S" : "OAD-F");
        if (shown) return;
        long now = new DateTimeOffset(Time.UtcNow).ToUnixTimeMilliseconds();
        Constants.CallWatchAdFailed(OpenAdPurpose, OpenAdMode, "", network, "No AD Network Availabe", now, now);
    }

    static void ReportOpenAd(AdStatus status, string attempt) =>
        Constants.CallWatchAd(OpenAdPurpose, OpenAdMode, "", null, status.ToString(), attempt, 0, Device.Platform);
}
