/*
 * Checks the ads that the game brings itself, which step in when the network has nothing to show.
 * Four wishes in a row meet four downloaded ads in turn, one of them damaged on purpose, and each
 * is left in another way while the time until its last code is measured.
 */
using Quillon.Journeys.Net;

namespace Quillon.Journeys.Advertising;

public class OwnAdJourney
{
    [Fact]
    public void The_games_own_ads_take_turns_and_open_their_ways_out_in_time() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The damage must wait for the download, which could otherwise write over it.
        game.Until(() => Directory.Exists(Folder) && Directory.GetFiles(Folder).Length == 4, 10, "the downloaded ads");
        File.WriteAllText(Path.Combine(Folder, "balls.json"), "damaged");
        game.UseNetwork("admob", "no-fill", "no-fill");

        foreach (string way in (string[])["Skip", "Close", "nothing", "Link"])
        {
            List<statusType> heard = [];
            LocalAdInfoManager.ShowRewardVideo("GEM", heard.Add);
            game.Until(() => heard.LastOrDefault() == statusType.localAdinit);
            game.Until(() => game.Shows("Clock") || heard[^1] == statusType.localAdfail, 2);
            double start = Time.Real;
            if (way != "nothing")
            {
                // After 3.2 seconds no way out may be open yet: "Skip" is hidden and "Close" does
                // not react.
                game.Wait(3.2);
                game.Picture($"ad-{way}");
                if (way == "Skip") PauseJourney.AssertFitsInEveryLanguage(game, "CustomVideoPlayer(Clone)");
                Assert.Equal((false, false), (game.Shows("Skip"), game.Find("Close").Get<Button>()!.Interactable));
            }
            if (way == "Link")
            {
                game.Tap("Link");
                Assert.Equal("/about", game.OpenedAddresses.Single().AbsolutePath);
            }
            else if (way != "nothing")
            {
                game.Tap(way);
            }
            game.Until(() => heard[^1] != statusType.localAdinit, 15);

            // The damaged one is the third.
            Assert.Equal(way == "nothing" ? statusType.localAdfail : statusType.localAdsuccess, heard[^1]);
            // Seconds from the ad's appearance to its last code. Skipping ends it at 6 and closing
            // at 9, while a tapped link leaves it running until 10; the damaged ad fails at once.
            Assert.Equal(way switch { "Skip" => 6, "Close" => 9, "Link" => 10, _ => 0 }, Time.Real - start, 0.6);
            game.Wait(0.5);
        }
    }));

    static string Folder => Path.Combine(Device.DataFolder, "LocalAds");
}
