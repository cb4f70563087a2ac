/*
 * Follows one path through the store and the profile and checks after each step whether the
 * banner's strip is visible. The provider and the visibility are set before the ad manager starts.
 */
using PluginManager.Ads;
using Quillon.Journeys.Net;

namespace Quillon.Journeys.Advertising;

public class BannerJourney
{
    [Fact]
    public void The_strip_comes_and_goes_with_the_screens_that_the_server_names() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Prefs.SetText("AdProviders", """[{ "providername": "admob", "banneradIds": ["strip"] }]""");
        Constants.BannerAdsVisibility = "00000000001001";
        AdManager.Instance.Init("""{ "Banner": ["admob"] }""");
        // The rows are steps of one path, as a button is there only after the step before it, so
        // their order matters.
        foreach (var (button, hasStrip) in ((string, bool)[])
            [("Store_grp", true), ("Close", false), ("ProfileButton", true), ("CloseButton", false), ("Store_grp", true)])
        {
            game.Tap(button);
            game.Wait(0.5);
            Assert.Equal((button, hasStrip), (button, game.Shows("Banner/Strip")));
        }
        // The last row left the store open with its strip, and the back key has to clear it as
        // "Close" does.
        game.PressBack();
        game.Wait(0.5);
        Assert.False(game.Shows("Banner/Strip"));
    }, new() { Window = [Screen.Width, Screen.Height] }));
}
