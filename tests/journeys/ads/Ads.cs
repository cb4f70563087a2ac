using Lyr;
using Lyr.Events;
using PluginEvents.AdNetwork;

namespace Quillon.Journeys.Advertising;

/// <summary>Sets the ad networks up for a journey, and listens to what they lead to.</summary>
static class Ads
{
    /// <summary>Starts one network alone, with these ad units for its videos and its full-screen ads.</summary>
    public static void UseNetwork(this Journey game, string network, string videos, string fullScreen, int perDay = 5)
    {
        object unit = new { providername = network, rewardids = videos.Split(' '), interstialids = fullScreen.Split(' ') };
        Prefs.SetText("AdProviders", Newtonsoft.Json.JsonConvert.SerializeObject(new[] { unit }));
        Prefs.SetInt("AdMobAdCount", 0);
        Prefs.SetInt("EngineAdsAdCount", 0);
        Lyr.Utils.EventAsync(new InitAdManager(
            $$"""{"AdsMaxLimit":[{{perDay}}],"Interstitial":["{{network}}"],"VideoAds":["{{network}}"]}"""));
        game.Step(10);
    }

    /// <summary>Waits for a video that was asked for on a card. If the card left before, what lies below it would flash up.</summary>
    public static void UntilAVideoCovers(this Journey game, string card)
    {
        var group = game.Find(card).Get<CanvasGroup>()!;
        game.Until(() =>
        {
            Assert.Equal((true, 1f), (group.Node.Active, group.Alpha));
            return game.Shows("Clock");
        });
    }

    /// <summary>Collects the reports that the server gets: their trail, or the mode of what has failed.</summary>
    public static List<string> ListenToReports()
    {
        List<string> reports = [];
        Lyr.Utils.EM.AddListener<APIRequestEvent>(sent =>
        {
            if (sent.baseRequest is UserWatchAdRequest { adStatus: not null } step) reports.Add(step.adsAttemptedInfo!);
            if (sent.baseRequest is UserWatchAdFailedRequest failure) reports.Add($"no {failure.adMode}");
        });
        return reports;
    }
}
