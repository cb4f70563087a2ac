/*
 * Checks the ads that come without a wish of the player: in the lobby, at the start of the game,
 * when the window comes back and before the results. The tests of the lobby and the results run on
 * a server with the limits in SwitchedOn, while the greeting gets its conditions from preferences
 * that are written before the menu is reached. In all of them a visible "Clock" is the sign that
 * an ad is on.
 */
using PluginManager.Ads;
using Quillon.Journeys.Net;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys.Advertising;

public class AutomaticAdJourney
{
    static readonly JourneyOptions SwitchedOn = new()
    {
        Server = server => server with
        {
            Configure = config =>
            {
                (config.adBeforeResultScreen, config.minimumLevelToShowAds) = (true, 0);
                // At most three ads a day, a minute apart. In the lobby one is due once three
                // visits have passed since the last, and before the results at the first occasion.
                config.adsInfo = new AdsInfo
                {
                    maxNoofAdsperDay = 3,
                    minDurationNextAd = 1,
                    visitCond = [new(3, (int)AdLocation.Lobby, ServeAdType.FullScreen),
                        new(1, (int)AdLocation.ResultsScreen, ServeAdType.VideoAd)],
                };
            },
        },
    };

    /// <summary>
    /// Counting the opening as visit 1, the second of the seven is visit 3 and brings an ad. Visits
    /// 6 to 8 would be due again but fall within the minute, so the debt is paid by the first visit
    /// after the wait.
    /// </summary>
    [Fact]
    public void Ads_in_the_lobby_keep_to_the_limits_and_leave_the_player_there() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();

        // The lobby's opening was the first visit.
        Assert.Equal("-x-----", Visit(7));
        game.Wait(61);
        Assert.Equal("x--", Visit(3));

        // Who has just bought something is spared for as long as after an ad.
        game.Wait(61);
        // This starts the minute anew but takes none of the day's three: two ads have come so far,
        // and the visits after the next wait still get a third.
        FullScreeenAdTracker.ConsiderAdShown();
        Assert.Equal("-", Visit(1));
        game.Wait(61);
        Assert.Equal("x--", Visit(3));

        // That was the last of the day.
        game.Wait(61);
        // The second ad-free visit after the last ad was the end of the line above, so the first
        // one here is due by visits and by time, and only the daily limit holds it back.
        Assert.Equal("--", Visit(2));

        // Gives one mark per visit, "x" for an ad and "-" for none. It lets an ad run to its end,
        // so that the next visit does not fall into it.
        string Visit(int times)
        {
            string seen = "";
            for (; times > 0; times--)
            {
                FullScreeenAdTracker.ShowAd(AdLocation.Lobby);
                game.Wait(0.5);
                seen += game.Shows("Clock") ? "x" : "-";
                game.Until(() => !game.Shows("Clock"), 15);
                game.Wait(0.2);
                Assert.True(game.Shows("Lobby"));
            }
            return seen;
        }
    }, SwitchedOn));

    [Fact]
    public void An_ad_greets_a_player_who_opens_the_game_again_soon() => Isolated.Run(() => Journey.Play(game =>
    {
        // The game was left one minute ago, which is within the 5 that the server's configuration
        // below allows for a greeting.
        Prefs.SetText("OpenAd_AdRestarttime", $"{Time.LocalNow.AddMinutes(-1).ToBinary()}");
        Prefs.SetText("AdProviders", """[{ "providername": "admob", "openadsIds": ["greeting"] }]""");
        Prefs.SetText(BundleVersionChecker.AdNetworksKey, """{ "Interstitial": ["admob"] }""");
        game.Until(() => game.Shows("Clock"));
        game.Wait(1);
        game.Picture("ad-greeting");
        game.Until(() => !game.Shows("Clock"));
        Assert.False(VelmoraAdMob.showforcedopenad);
        game.ReachMenu();
    }, new()
    {
        Server = server => server with { Configure = config => (config.lastClosedTimeSpanOpenAd, config.adsConfigUrl) = (5, "file:///nowhere") },
    }));

    /// <summary>
    /// Without a connection a report could not leave and would stay in the queue, so an empty queue
    /// shows that none was made.
    /// </summary>
    [Fact]
    public void Nobody_is_told_of_an_ad_when_a_minimised_window_comes_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.GoOffline();
        Engine.SetMinimised(true);
        game.Wait(1);
        Engine.SetMinimised(false);
        game.Wait(1);
        Assert.Equal(0, Asking.Queued);
    }));

    [Fact]
    public void The_results_follow_the_ad_that_comes_after_a_run() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        game.PlayUntil(player, () => Clock.timer > 3);
        game.Miss(player);
        game.Wait(0.3);
        game.Tap("TileMissOutPanel/CloseBtn");
        game.Until(() => game.Shows("Clock"), 5);
        // While the ad is on, the results must not have begun yet.
        Assert.False(Constants.isResultScreen);
        game.Until(() => Scenes.Find<ResultUIScreen>() != null, 15);
        Assert.True(!game.Shows("Clock") && Time.Scale == 1);
    }, SwitchedOn));
}
