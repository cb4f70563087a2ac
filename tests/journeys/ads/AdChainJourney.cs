/*
 * Takes one network through the rows of a table in a single game, and checks for each row which
 * codes the asker hears, which reports the server gets and that the menu's music comes back. A row
 * first sets the connection, the own ads, the network's units and the day's count, then makes its
 * wish and gathers codes and reports until a last code comes. The rows share the game, so what one
 * leaves behind, such as a lost connection, still holds for the next.
 */
using Quillon.Journeys.Net;

namespace Quillon.Journeys.Advertising;

public class AdChainJourney
{
    /// <summary>
    /// These words go to the network as the ids of its ad units. A space parts one unit from the
    /// next, so no word may hold a space itself.
    /// </summary>
    const string Fine = "unit", Empty = "no-fill", Stuck = "fails-to-open", Early = "closed-early";

    /// <summary>What the networks have, and the codes and reports that it leads to.</summary>
    static readonly (string What, string Videos, string FullScreen, string Codes, string Reports)[] Cases =
    [
        ("a video", Fine, Fine, "0 1", "RV-I RV-S"),
        ("the third unit has a video", $"{Empty} {Empty} {Fine}", Fine, "0 1", "RV-I RV-S"),
        ("no video", Empty, Fine, "2 3 4", "no RewardVideoAD RV-I,RV-F,FSV-I FSV-S"),
        ("a video that does not open", Stuck, Fine, "0 2 3 4", "RV-I no RewardVideoAD FSV-I FSV-S"),
        ("a video closed early", Early, Fine, "0 2 3 4", "RV-I no RewardVideoAD FSV-I FSV-S"),
        ("the day's videos are used up", Fine, Fine, "0 2 3 4", "RV-I no RewardVideoAD FSV-I FSV-S"),
        ("only a full-screen ad is wished for", Fine, Fine, "3 4", "FSV-I FSV-S"),
        ("nothing opens", Stuck, Stuck, "0 2 3 5 6 7",
            "RV-I no RewardVideoAD FSV-I no FullScreenAD FSV-I,FSV-F,LCV-I LCV-S"),
        ("nothing but the own ads", Empty, Empty, "2 5 6 7",
            "no RewardVideoAD no FullScreenAD RV-I,RV-F,FSV-I,FSV-F,LCV-I LCV-S"),
        ("nothing at all", Empty, Empty, "2 5 8", "no RewardVideoAD no FullScreenAD"),
        ("no connection", Fine, Fine, "2 5 6 7", "no RewardVideoAD no FullScreenAD"),
    ];

    [Theory]
    [InlineData("admob")]
    [InlineData("engineads")]
    public void Every_wish_ends_with_one_last_code_and_the_menu_goes_on(string network) => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        AudioSource? music = null;
        game.Until(() => (music = Scenes.FindAll<AudioSource>().Find(source => source is { Loop: true, Position: > 0 })) != null);
        foreach (var (what, videos, fullScreen, codes, reports) in Cases)
        {
            // The second network knows only the first of its units.
            if (network == "engineads" && videos.Contains(' ')) continue;
            // Nothing in the loop brings the connection back, so this row has to stay the last.
            if (what == "no connection") game.GoOffline();
            Constants.ShowLocalAds = what != "nothing at all";
            game.UseNetwork(network, videos, fullScreen, perDay: what.StartsWith("the day") ? 1 : 5);
            // UseNetwork sets both counts to 0, so this has to come after it: 1 of 1 videos is
            // then used up.
            if (what.StartsWith("the day")) Prefs.SetInt(network == "admob" ? "AdMobAdCount" : "EngineAdsAdCount", 1);

            var told = Ads.ListenToReports();
            List<statusType> heard = [];
            double before = music!.Position;
            // The first code of the row picks the wish: a row that begins with 3 asks for a
            // full-screen ad straight away.
            if (codes[0] == '3') LocalAdInfoManager.ShowFullScreenVideoAd("SONGPURCHASE", heard.Add, 1, "101", null);
            else LocalAdInfoManager.ShowRewardVideo("SONGPURCHASE", heard.Add, 1, "101", null);
            bool isOver = false;
            game.Until(() => isOver |= heard.LastOrDefault() is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess
                or statusType.localAdsuccess or statusType.localAdfail, 40, $"the end of \"{what}\": {string.Join(' ', heard)}");
            // The music must have moved on, but by less than 1.5: had it played on beneath an ad,
            // the distance would be greater.
            Assert.True(Time.Scale == 1 && music!.IsPlaying && music.Position - before is > 0 and < 1.5,
                $"{what}: clock {Time.Scale}, music {music!.IsPlaying} from {before} to {music.Position}");
            // A code or report too many would arrive in this time and spoil the comparison below.
            game.Wait(1);

            Assert.Equal((what, codes, reports),
                (what, string.Join(' ', heard.Select(code => (int)code)), string.Join(' ', told)));
            if (what == "nothing at all") game.Tap("CloseBtn");
            game.Wait(1);
        }
    }));
}
