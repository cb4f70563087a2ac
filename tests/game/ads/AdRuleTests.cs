/*
 * Checks three rules for ads: how a banner's size is read from its name, which screens have a
 * banner, and how long after an ad another may greet the player. The last two change static state,
 * so they run inside Isolated.Run.
 */
using PluginManager.Ads;
using static PluginManager.Ads.ScreenNotifier;

namespace Quillon.Tests;

public class AdRuleTests
{
    /// <summary>
    /// Names that give no usable size fall back to 360 by 50, among them a capital X between the
    /// numbers and a width of 0.
    /// </summary>
    [Theory]
    [InlineData("auto", 360, 50)]
    [InlineData("320x50", 320, 50)]
    [InlineData("LEADERBOARD", 728, 90)]
    [InlineData("320X50", 360, 50)]
    [InlineData("widexhigh", 360, 50)]
    [InlineData("0x50", 360, 50)]
    public void A_banner_has_the_size_that_the_server_names(string named, int width, int height) =>
        Assert.Equal(new Vector2(width, height), VelmoraAdMob.SizeOf(named));

    [Fact]
    public void A_digit_for_each_screen_says_whether_it_has_a_banner() => Isolated.Run(() =>
    {
        // A screen's value is its place in the text. In "0x2" the sign at place 2 switches on
        // lobby, the x counts as off, and screens past the end have no banner.
        foreach (var (digits, with) in new[]
        {
            ("11010010111111",
                "loading tutorial gameplay surpriserewards options musiclibrary profile achievements freegifts store"),
            ("0x2", "lobby"),
            ("", ""),
        })
        {
            Constants.BannerAdsVisibility = digits;
            Assert.Equal(with, string.Join(' ', Enum.GetValues<screens>().Where(IsBannerAdEnabled)));
        }
    });

    [Fact]
    public void After_an_ad_only_time_in_the_game_counts_until_one_may_greet_the_player() => Isolated.Run(() =>
    {
        Assert.True(VelmoraAdMob.ShowOpenAdTimeLapse(30));
        VelmoraAdMob.InitOpenAdBlockTime();
        // Of these 50 seconds just the 10 in the game count, short of 30. The next 25 make 35, and
        // once that is reached no further time is needed.
        Assert.False(ReturnsAfter(inTheGame: 10, away: 40));
        Assert.True(ReturnsAfter(inTheGame: 25, away: 100));
        Assert.True(ReturnsAfter(inTheGame: 0, away: 0));

        static bool ReturnsAfter(int inTheGame, int away)
        {
            Engine.Step(inTheGame);
            VelmoraAdMob.OutFocusRecordforOpenAd();
            Engine.Step(away);
            return VelmoraAdMob.ShowOpenAdTimeLapse(30);
        }
    });
}
