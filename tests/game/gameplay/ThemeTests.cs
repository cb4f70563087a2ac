/*
 * Covers how a run gets its looks: the weighted draw of a theme from TrackThemeConfig, the
 * spreading of two colours until they differ, and the change of scenery versions. The draws use
 * small configurations from ConfigOf, whose theme ids are single letters.
 */
using Lyr.Data;

namespace Quillon.Tests;

public class ThemeTests
{
    /// <summary>
    /// Lots count from 1: B takes 1 to 5, C takes 6 to 10, and A with weight 0 takes none. A
    /// missing B passes its lot on to C, but after a missing C nothing follows, so the answer is
    /// null.
    /// </summary>
    [Theory]
    [InlineData("ABC", 1, "B")]
    [InlineData("ABC", 5, "B")]
    [InlineData("ABC", 6, "C")]
    [InlineData("ABC", 10, "C")]
    [InlineData("AC", 5, "C")]
    [InlineData("AB", 6, null)]
    public void A_lot_falls_on_its_weight_or_on_the_next_theme_that_we_have(string ids, int lot, string? chosen) =>
        Assert.Equal(chosen, ConfigOf(ids).ByWeight(new() { ["A"] = 0, ["B"] = 5, ["C"] = 5 }, lot)?.trackID);

    [Fact]
    public void Only_weights_reach_a_disabled_theme_and_there_is_always_one()
    {
        var config = ConfigOf("ABC");
        config.trackThemes[0].enable = config.trackThemes[2].enable = false;
        Assert.Equal("C", config.Draw(new() { ["C"] = 1 }).trackID);
        Assert.Equal("B", config.Draw(null).trackID);
        Assert.Equal("B", config.Draw(new() { ["C"] = 0 }).trackID);
        // Two weights of int.MaxValue add up to more than an int holds, and neither theme exists;
        // the draw must still end with a theme, the first in the list.
        Assert.Equal("A", config.Draw(new() { ["Unknown"] = int.MaxValue, ["Too"] = int.MaxValue }).trackID);

        config.ActiveThemeTest = true;
        Assert.Equal("B", config.Draw(new() { ["C"] = 1 }).trackID);
    }

    [Fact]
    public void Every_change_of_a_songs_colour_can_be_seen()
    {
        for (int first = 0; first < 360; first += 15)
        {
            for (int turn = -180; turn < 180; turn += 15)
            {
                var colours = RunLook.ToldApart([Hues.ToColor(first, 0.6f, 1), Hues.ToColor(first + turn, 0.8f, 0.7f)]);
                // The pairs include equal hues, turn 0, which must come out at least 35 degrees
                // apart.
                Assert.InRange(Math.Abs(Hues.Turn(Hues.Of(colours[0].Vivid()), Hues.Of(colours[1].Vivid()))), 35, 180);
            }
        }
    }

    [Fact]
    public void Scenery_steps_through_its_versions_also_when_colours_change_fast() => Isolated.Run(() =>
    {
        var root = new Node();
        List<Node> versions = [.. Enumerable.Range(0, 3).Select(_ => root.AddChild("Version").Add<SpriteView>().Node)];
        var element = root.Add(new TajMahalThemeElement { themeVersions = versions, materials = [new()] });
        // The shown version carries over between the rounds: 0, then 1, then two changes through 2
        // back to 0, then two more to 2. Changes 0.3 s apart must each count.
        foreach (var (changes, shown) in new[] { (0, 0), (1, 1), (2, 0), (2, 2) })
        {
            for (int i = 0; i < changes; i++)
            {
                element.SetColor(RunLook.Mint);
                Headless.StepSeconds(0.3);
            }
            Headless.StepSeconds(1.1);
            Assert.Equal([versions[shown]], versions.Where(version => version.Active));
            Assert.Equal(1, versions[shown].Get<Drawable>()!.Alpha);
        }
        Assert.Equal(RunLook.Mint, element.materials[0].Color);
    });

    static TrackThemeConfig ConfigOf(string ids) =>
        new() { trackThemes = [.. ids.Select(id => new TrackTheme { trackID = $"{id}" })] };
}
