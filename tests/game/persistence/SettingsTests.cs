/*
 * Tests the rules behind the game's settings and the helpers around them in Constants: limits and
 * defaults of stored values, the choice of an asset variant, the offline panel, button effects and
 * text formats. Tests that touch state run in Isolated.Run, since Constants, Prefs and the scenes
 * are shared by the whole process. The timed ones move the game's clock with Headless instead of
 * waiting, and the last few are plain conversions that need neither.
 */
using Game.Data;
using Lyr.Data;
using Lyr.GameEvents.Save;
using Lyr.UI;
using Quillon.UI.Kit;

namespace Quillon.Tests;

public class SettingsTests
{
    [Fact]
    public void Stored_settings_keep_their_rules() => Isolated.Run(() => BareGame.Play(() =>
    {
        List<float> heard = [];
        Utils.EM.AddListener<SaveManagerEventFloat>(message =>
        {
            if (message.IsSet) heard.Add(message.val);
        });
        (Constants.SFXVolume, Constants.MusicVolume, Constants.CanVibrate) = (1.5f, 1.5f, false);
        // Sound effects are cut to 1 while music may go to 1.5. The default of 9 shows that 0 was
        // really stored for the vibration.
        Assert.Equal((1, 1.5f, 0), (Constants.SFXVolume, Prefs.GetFloat("Mus1cVol"), Prefs.GetInt("Vibrate", 9)));
        // Listeners get the value after the cut, 1 and not 1.5.
        Assert.Equal([1, 1.5f], heard);

        Assert.Equal(1, Constants.SensitivityVal);
        // Reading must not store the default, or this later change of it would have no effect.
        Constants.defaultSensitivityVal = 0.4f;
        Assert.Equal(0.4f, Constants.SensitivityVal);

        Constants.HeadSetDelayInSec = 0.2f;
        // The connection changes what is read, not what was set: 0.2 gives 0.35 with the headset
        // and 0.2 again without it.
        Constants.IsBluetoothHeadsetConnected = true;
        Assert.Equal(0.35f, Constants.HeadSetDelayInSec);
        Constants.IsBluetoothHeadsetConnected = false;
        Assert.Equal(0.2f, Constants.HeadSetDelayInSec);

        int[] notices = [0, 1, 0, 5, 0];
        // A 0 takes effect after 1, but not on a fresh start, which reads -1, nor after 5, which
        // stays. ToList runs the setter once for each notice, in order.
        Assert.Equal([-1, 1, 0, 5, 5], notices.Select(notice =>
        {
            Constants.NewEventNotifier = notice;
            return Constants.NewEventNotifier;
        }).ToList());

        CachedConstants.AvailableLevel = 5;
        // The level can only rise, so the lower 3 is ignored.
        CachedConstants.AvailableLevel = 3;
        Assert.Equal(5, CachedConstants.AvailableLevel);

        Prefs.SetText("Current Rank", "{broken");
        Assert.Empty(Constants.CurrentRank);

        // Each tooltip has one digit at its index: finishing 0 writes a 2 there and enabling 3
        // writes a 1. Index 10 lies past the ten digits and is ignored, as is the question about
        // -1.
        Constants.SetToolTipFinish(0, updateOnServer: false);
        Constants.SetToolTipEnable(3);
        Constants.SetToolTipEnable(10);
        Assert.Equal(
            ("2001000000", true, false),
            (Constants.ToolTipData, Constants.IsToolTipAvailable("Lobby"), Constants.IsToolTipActive(-1)));
    }));

    [Fact]
    public void Reading_a_setting_allocates_nothing() => Isolated.Run(() => BareGame.Play(() =>
    {
        Constants.SensitivityVal = 0.5f;
        // The first read may allocate while things are set up; only the second one is measured.
        _ = (Constants.SensitivityVal, Constants.CanVibrate);

        long before = GC.GetAllocatedBytesForCurrentThread();
        _ = (Constants.SensitivityVal, Constants.CanVibrate);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }));

    [Fact]
    public void An_HD_device_gets_the_finer_variant_where_there_is_one() => Isolated.Run(() => BareGame.Play(() =>
    {
        // Each asset is its own path, so the loaded text tells which variant was chosen.
        foreach (string path in new[] { "texts/a", "texts/a@hd", "texts/b" }) Content.Register(path, () => path);
        Assert.Equal("texts/a", Load("texts/a"));

        var settings = new ProjectSpecificData { assetsBasedOnGraphicType = true, graphicTypeSuffix = "@hd" };
        ContentManager.Instance.projectSpecificData = settings;
        // With the suffix on, "a" has a finer variant, "b" falls back to the plain one, and "c"
        // and null still answer, with null.
        Assert.Equal(("texts/a@hd", "texts/b", null, null), (Load("texts/a"), Load("texts/b"), Load("texts/c"), Load(null)));
        // The limit is inclusive: a device with exactly this much memory counts as low-end and
        // gets the plain asset.
        settings.lowEndphoneMemorySize = Device.MemoryInMegabytes;
        Assert.Equal("texts/a", Load("texts/a"));

        static string? Load(string? path)
        {
            // Keeps a callback that never ran apart from one that ran with null.
            string? answer = "never called";
            Utils.EventAsync(new LoadTextAssetEvent("any", path, text => answer = text));
            return answer;
        }
    }));

    [Fact]
    public void The_no_internet_panel_shows_once_and_goes_with_its_scene() => Isolated.Run(() => BareGame.Play(() =>
    {
        int retries = 0;
        Constants.ShowNoInternet("", "", () => retries++, autoCallBack: true);
        Constants.ShowNoInternet("", "", () => retries++, autoCallBack: true);
        // The retry comes by itself after about a second: none at 0.9, one at 1.1. The second
        // request while the panel is open adds neither a panel nor a retry.
        Headless.StepSeconds(0.9);
        Assert.Equal((0, "NETWORK DISCONNECTED!"), (retries, Assert.Single(Scenes.FindAll<UIPopupPanel>()).title.Text));
        Headless.StepSeconds(0.2);
        Assert.Equal(1, retries);

        Scenes.Register("Other", 9, () => { });
        Scenes.LoadNow("Other");
        Assert.False(Constants.isOfflinePopupOpen);
        Constants.ShowNoInternet("", "", () => retries++, autoCallBack: true);
        Headless.StepSeconds(0.5);
        // Closing by hand before the second is over must not lead to a second retry from the
        // timer, so the count goes from 1 to 2.
        Scenes.Find<UIPopupPanel>()!.ClosePopUp();
        Headless.StepSeconds(1);
        Assert.Equal((2, false), (retries, Constants.isOfflinePopupOpen));

        // Both wait for the player, who reads it once.
        Action sendAgain = () => retries++, signInAgain = () => retries += 10;
        // Actions wait together, but the same delegate is kept once: 2 + 1 + 10 = 13, where a
        // repeated sendAgain would make 14. This works by delegate equality, so a caller must pass
        // the same one again.
        foreach (var waits in (Action[])[sendAgain, signInAgain, sendAgain])
            Constants.ShowNoInternet("", "", waits, autoCallBack: false);
        Headless.StepSeconds(0.5);
        Assert.Single(Scenes.FindAll<UIPopupPanel>()).ClosePopUp();
        Headless.StepSeconds(1);
        Assert.Equal((13, false), (retries, Constants.isOfflinePopupOpen));
    }));

    [Fact]
    public void Buttons_act_once_for_a_double_tap_and_not_for_a_drag() => Isolated.Run(() =>
    {
        var canvas = new Node().Add<Canvas>().Node;
        var locking = canvas.AddChild("Locking").Place(Anchor.Top, 0, 0, 400, 400).Pressable();
        var shrinking = canvas.AddChild("Shrinking").Place(Anchor.Centre, 0, 0, 400, 400).Pressable().Node;
        int locked = 0, shrunk = 0;
        Constants.AddButtonListnerWithPunchAnimation(locking, _ => locked++);
        // Adding the effect twice must still give one action for one press.
        for (int i = 0; i < 2; i++) Constants.OnButtonEffect(shrinking, () => shrunk++);
        Headless.Step();

        // Taken before the press, because the button shrinks while it is held.
        var middle = shrinking.ScreenBox().Center;
        for (int i = 0; i < 2; i++) Headless.Tap(locking.Node.ScreenBox().Center);
        Headless.Drag(middle, middle + new Vector2(60, 0));
        Headless.Press(middle);
        Headless.StepSeconds(0.3);
        // The second tap on the locked button and the drag of 60 count for nothing. While held,
        // the other button is at 0.75 and has not acted yet; it acts on release.
        Assert.Equal((1, 0, 0.75f), (locked, shrunk, shrinking.LocalScale.X));

        Headless.Release(middle);
        Headless.StepSeconds(0.3);
        Assert.Equal((1, 1), (shrunk, shrinking.LocalScale.X));
    });

    /// <summary>
    /// The label shows at most the two largest units and ends in a space. The clock leaves out
    /// whole days, so 90061 seconds (86400 + 3600 + 60 + 1) read 01:01:01 and not 25 hours. The
    /// third form is days, hours and minutes, which drops the seconds.
    /// </summary>
    [Theory]
    [InlineData(0, "0s ", "00:00:00", "00:00:00")]
    [InlineData(60, "1m 0s ", "00:01:00", "00:00:01")]
    [InlineData(3600, "1h 0m ", "01:00:00", "00:01:00")]
    [InlineData(90061, "1d 1h ", "01:01:01", "01:01:01")]
    public void Durations_have_three_forms(int seconds, string label, string clock, string days) => Assert.Equal(
        (label, clock, days), (Constants.GetTimeLabel(seconds), Constants.GetTimeInHHMMSS(seconds),
            Constants.GetTimeInDDHHMM(seconds)));

    /// <summary>
    /// Both prefixes are read, and eight digits carry the alpha last. Wrong letters or a wrong
    /// number of digits give white instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("#FF0000", "#FF0000")]
    [InlineData("0x00FF0080", "#00FF0080")]
    [InlineData("#GGGGGG", "#FFFFFF")]
    [InlineData("0x12345", "#FFFFFF")]
    public void A_colour_text_never_fails(string text, string color) => Assert.Equal(color, Constants.HexToColor(text).ToHtml());

    [Fact]
    public void Tags_and_collectables_have_the_form_that_the_server_reads()
    {
        Assert.Equal(("423A0A61", "1"), (Constants.IDToString("1"), Constants.StringToID("423A0A61")));
        // Text that is no number passes through unchanged, and as a tag it gives null.
        Assert.Equal(("guest", null), (Constants.IDToString("guest"), Constants.StringToID("guest")));
        // Stages are joined by "~", a stage and its items by "-", and items by "," as id:count. A
        // stage without items is just its number, with no "-".
        Assert.Equal(
            "1-2:3,5:1~2", Constants.getStringOfStageWiseCollectable(new() { ["1"] = new() { [2] = 3, [5] = 1 }, ["2"] = [] }));
    }
}
