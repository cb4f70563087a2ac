/*
 * Opens the developers' plugin panel in place of the menu, tries a banner, a video and a
 * full-screen ad there, and then returns to the ordinary start.
 */
using PluginManager.Ads;

namespace Quillon.Journeys.Advertising;

public class PluginPanelJourney
{
    [Fact]
    public void Developers_can_try_each_kind_of_ad_and_go_on_to_the_game() => Isolated.Run(() => Journey.Play(game =>
    {
        // This has to be chosen before the game reaches its menu, as the panel takes the menu's
        // place.
        PluginManagerTest.OpenInsteadOfMenu();
        game.Until(() => Scenes.ActiveName == PluginManagerTest.SceneName);
        Prefs.SetText("AdProviders", """[{"providername":"admob","banneradIds":["strip"]}]""");
        game.Tap("Ads");
        game.Tap("admob");
        game.Tap("ShowBanner");
        game.Find("Banner");
        game.Picture("plugins");

        // The panel's network has no daily number of videos, and so shows none.
        game.Tap("ShowVideo");
        game.Wait(1);
        Assert.False(game.Shows("Clock"));
        game.Tap("ShowInterstitial");
        game.Tap("Skip");
        game.Until(() => !game.Shows("Clock"), 1);

        // The way out has two steps: back from the ads to the panel, then from the panel to the
        // game.
        game.Tap("AdsPanel/Back");
        game.Tap("PrevScene");
        game.ReachMenu();
    }));
}
