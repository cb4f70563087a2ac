/*
 * Checks two decisions that rest on data from the server: whether an installed version should be
 * updated, and which commands of an experiment are run for a player. The version test is a table
 * of direct calls. The experiment test registers a configuration, hands the service the player's
 * assigned cases, and reads the outcome from two nodes that the commands switch on and off.
 */
using Lyr.Commands;

namespace Quillon.Tests.Framework;

/// <summary>What the version document and the server's test cases lead to.</summary>
public class TrialTests
{
    /// <summary>
    /// 2.9.4 lies below the oldest version allowed and is forced, while 3.1.0 is merely told. A
    /// missing limit or an unreadable version gives no answer at all.
    /// </summary>
    [Theory]
    [InlineData("3.1.0", 3.2f, 3.0f, BundleVersionInfo.UpdateType.UPDATEINFO)]
    [InlineData("2.9.4", 3.2f, 3.0f, BundleVersionInfo.UpdateType.FORCEUPDATE)]
    [InlineData("3.2.0", 3.2f, 3.0f, null)]
    [InlineData("3.1.0", 3.2f, null, null)]
    [InlineData("beta", 3.2f, 3.0f, null)]
    public void A_version_is_told_of_a_newer_one(
        string installed, float? newest, float? oldest, BundleVersionInfo.UpdateType? told)
    {
        var info = new BundleVersionInfo { updateCheck = 1, curVersion = newest, forceUpdateVersion = oldest };
        Assert.Equal(told, info.VersionCompare(installed));
        // The switch overrides the numbers: with 0 nothing is reported, whatever was found above.
        info.updateCheck = 0;
        Assert.Null(info.VersionCompare(installed));
    }

    [Fact]
    public void The_players_case_runs_its_commands_in_order() => Isolated.Run(() => BareGame.Play(() =>
    {
        var screen = new Node("Screen");
        var (shown, hidden) = (screen.AddChild("Shown"), screen.AddChild("Hidden"));
        screen.Add(new ABTestingTarget { parentID = "Slides", targets = [new("One", shown), new("Two", hidden)] });
        // The order decides the result: "One" is switched off and then on again, so it ends
        // active. The last command names a parent that does not exist here and must pass without
        // effect.
        List<BaseCommand> commands =
        [
            new EnableGameObjectCommand("", "Slides", "One", false), new EnableGameObjectCommand("", "Slides", "Two", false),
            new EnableGameObjectCommand("", "Slides", "One", true), new EnableGameObjectCommand("", "Elsewhere", "One", false),
        ];
        Content.Register(ABTestingCommandsConfigSO.Path, () => new ABTestingCommandsConfigSO(
            [new("LS", [new("1"), new("2", commands)]), new("Off", [new("2", commands)], enabled: false)]));
        var service = ABTestingService.Instance;
        Dictionary<string, object> parameters = new() { [EnableGameObjectCommand.ParentTargetKey] = screen };

        // Until the player's configuration is set, the service counts as not initialized and runs
        // nothing.
        Assert.False(service.abTestingInitialize || service.ExecuteABTest("LS", parameters));
        // Picks case 2 of LS. Off is assigned too but disabled in the configuration, and New is
        // not in it, so both are refused.
        service.SetABConfig(new LoginResponse { abConfig = "LS_2,Off_2,New_1" }.GetConfigDictionary());
        Assert.False(service.ExecuteABTest("Off", parameters) || service.ExecuteABTest("New", parameters));
        // Without the screen among the parameters the test still counts as run, but its commands
        // find no target and the nodes stay as they were.
        Assert.True(service.ExecuteABTest("LS"));
        Assert.True(hidden.Active);
        Assert.True(service.ExecuteABTest("LS", parameters));
        Assert.Equal((true, false), (shown.Active, hidden.Active));
    }));
}
