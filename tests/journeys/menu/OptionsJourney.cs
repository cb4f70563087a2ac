/*
 * Goes through the options, from the menu and from within a run, and checks that settings act, are
 * kept and stay readable. The tests press buttons by name and then read the game's constants, the
 * screen's nodes or the server's database. Settings are checked over two sessions on one folder,
 * and layouts over languages and window sizes. The sound test puts in an output of its own to time
 * the ticks against the moving line. The local functions hold the measuring, while the test bodies
 * hold the path through the pages, whose order matters because some buttons lie on other pages.
 */
using Lyr;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server;
using Quillon.UI.Kit;

namespace Quillon.Journeys;

public class OptionsJourney
{
    static void Set(Journey game, string toggle, bool on)
    {
        if (game.Find(toggle).Get<Toggle>()!.IsOn != on) game.Tap(toggle);
    }

    /// <summary>
    /// The order is music, sound, endless, and the comparisons below rely on it.
    /// </summary>
    static (bool, bool, bool) Switches(Journey game) =>
        (IsOn("MusicToggleButton"), IsOn("SoundToggleButton"), IsOn("EndlessToggleButton"));

    /// <summary>
    /// Searches all scenes, so it serves the menu's panel and the run's alike. Single throws if two
    /// toggles of that name exist at once.
    /// </summary>
    static bool IsOn(string toggle) => Scenes.FindAll<Toggle>().Single(each => each.Node.Name == toggle).IsOn;

    [Fact]
    public void Settings_act_at_once_in_menu_and_run_and_outlast_a_restart()
    {
        using var temp = new TempFolder();
        string folder = temp.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachMenu();
            game.Tap("OptionsButton");
            game.Wait(0.5);
            game.Picture("options");
            game.Tap("SettingBtn");
            game.Wait(0.5);
            game.Picture("options-settings");
            Assert.Equal((true, true, true), Switches(game));
            game.Tap("MusicToggleButton");
            // Read right after the tap with no wait, because the setting has to act at once.
            Assert.Equal(0, HUDScreenUI.instance!.audioSource.Volume);
            game.Tap("SoundToggleButton");
            game.Tap("EndlessToggleButton");
            Assert.Equal((0, false), (Constants.SFXVolume, Constants.IsEndlessModeActive));
            game.Drag("SensitivitySlider/Handle", new(300, 0));
            game.Step(4);
            game.Picture("options-sensitivity");
            Assert.InRange(Constants.SensitivityVal, 2, 4);
            game.PressBack();
            game.Wait(0.5);
            game.Tap("Close");
            game.Until(() => Scenes.Find<OptionsPanelUIScreen>() is null);
        }, new() { Folder = folder }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            // A new session on the same folder, so the silence can only come from what was stored.
            Assert.Equal(0, HUDScreenUI.instance!.audioSource.Volume);
            game.LeaveBy("Play");
            game.Tap("Settingsbtn");
            game.Wait(0.5);
            game.Picture("options-before-run");
            game.Tap("InGameCloseBtn");
            // Closing the panel also has to let the run go on, so both are awaited.
            game.Until(() => !game.Shows("InGameOptionPanel") && !Playing.Run.isPaused);
            var player = game.StartRun();
            Assert.False(game.Shows("Settingsbtn"));
            // Noted before the slider is moved in the run, to be compared after the drag.
            float sensitivity = Constants.SensitivityVal;
            // The gear is hidden while the run goes on. The back key brings it up, and the finger
            // is lifted before it is tapped.
            game.PressBack();
            player.Release();
            game.Tap("Settingsbtn");
            game.Wait(0.5);
            game.Picture("options-run");
            Assert.Equal((false, false, false), Switches(game));
            game.Tap("MusicToggleButton");
            // The music was off since the first session, so this shows that the switch reaches the
            // run's own source and not only the menu's.
            Assert.True(Playing.Run.audioController.audioSource is { Volume: 1, Mute: false });
            game.Drag("SensitivitySlider/Handle", new(-200, 0));
            Assert.True(Constants.SensitivityVal < sensitivity);
            game.PressBack();
            game.Until(() => !game.Shows("InGameOptionPanel") && !Playing.Run.isPaused && Constants.enableUserInput, 3);

            // The back key is faster than the gear, and closes what lies on top.
            game.GoOn(player);
            game.PressBack();
            player.Release();
            game.Until(() => game.Shows("Settingsbtn"));
            game.Wait(0.5);
            game.Tap(game.Find("Settingsbtn").ScreenBox().Center);
            game.PressBack();
            // A panel that was still on its way would have opened by now.
            game.Wait(1);
            Assert.Equal((false, false), (game.Shows("InGameOptionPanel"), Playing.Run.isPaused));

            game.GoOn(player);
            game.PressBack();
            player.Release();
            // The close button is pressed without waiting for the panel to settle, and the run has
            // to be free again all the same.
            game.Tap("Settingsbtn");
            game.Tap("InGameCloseBtn");
            game.Until(() => !game.Shows("InGameOptionPanel") && !Playing.Run.isPaused && Constants.enableUserInput, 3);
        }, new() { Folder = folder }));
    }

    [Fact]
    public void Every_page_fits_in_every_language() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Tap("OptionsButton");
        // The feedback button lies on the settings page, which is therefore left open before it.
        // The empty name at the end stands for the back key, which leads from the settings to the
        // menu.
        foreach (var (button, name) in ((string, string)[])[("HelpBtn", "help"), ("GLanguageSelectionBtn", "language"),
            ("SyncAudioBtn", "sync"), ("SettingBtn", "settings"), ("FeedbackBtn", "feedback"), ("", "menu")])
        {
            if (button == "") game.PressBack();
            else game.Tap(button);
            game.Wait(0.4);
            foreach (string language in Enum.GetNames<Languages>())
            {
                LocalizationManager.Instance.SelectLanguage(language, true);
                game.Wait(0.1);
                if (language is "English" or "Tamil") game.Picture($"options-{name}-{language}".ToLowerInvariant());
                // A text that begins with "ID_" is a key for which no translation was put in.
                Assert.All(Scenes.Find<OptionsPanelUIScreen>()!.Node.AllInChildren<Label>(hiddenToo: false),
                    label => Assert.True(label.Fits && !label.Text.StartsWith("ID_"), $"{language}: {label.Text}"));
            }
            LocalizationManager.Instance.SelectLanguage("English", true);
            // Settings stay open for the feedback page, and the menu has nothing to go back from.
            // The other pages are left here.
            if (button is not ("SettingBtn" or "")) game.PressBack();
        }
    }));

    /// <summary>In landscape windows too, where some of their parts stand elsewhere.</summary>
    [Fact]
    public void Pages_slide_over_each_other_fill_the_window_and_turn_with_it() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Tap("OptionsButton");
        game.Wait(0.5);
        CheckTurning();
        // An empty entry presses the back key. SettingBtn, FeedbackBtn and two empty ones lead two
        // pages in and out to the menu again.
        foreach (string way in (string[])["SettingBtn", "FeedbackBtn", "", "", "HelpBtn", "SettingBtn", "", "",
            "GLanguageSelectionBtn", "", "ADDFriendbtn", "", "SyncAudioBtn"])
        {
            // CheckTurning ends with the upright window, so the wide one has to be set again
            // before the page changes.
            Headless.Resize(1920, 1080);
            game.Wait(0.1);
            var old = PageAt(0.3f);
            if (way == "") game.PressBack();
            else game.Tap(way);
            // It comes from the right edge of the window and uncovers the page again on its way back there.
            game.Until(() => PageAt(0.3f) != PageAt(0.95f), 1);
            // While the pages move, the left part and the right edge show different ones. Going
            // forward, the old page is still seen on the left. Going back, it is last seen at the
            // right edge.
            Assert.Equal(old, PageAt(way == "" ? 0.95f : 0.3f));
            game.Wait(0.5);
            // After the slide one page has to cover both places.
            Assert.Equal(PageAt(0.3f), PageAt(0.95f));
            if (way != "") CheckTurning();
        }

        // Of those that lie in the screen, at a share of the window's width.
        Node PageAt(float share)
        {
            var place = new Vector2(float.Lerp(Renderer.Left, Renderer.Right, share), 4);
            var screen = Scenes.Find<OptionsPanelUIScreen>()!.Node;
            // Starts at the first node under the point and climbs to the direct child of the
            // options screen, which is the page. The point must hit something inside that screen,
            // or the climb ends in null.
            var node = Pointers.Under(place)[0].Node;
            while (node.Parent != screen) node = node.Parent!;
            return node;
        }

        void CheckTurning()
        {
            // The window may still be wide from the slide before, so the upright boxes are taken
            // only after turning back.
            Turn(Screen.Width, Screen.Height);
            var upright = Words().ConvertAll(label => (label.Text, label.Node.ScreenBox()));
            foreach (var (width, height) in new[] { (1920, 1080), (1024, 768), (2560, 1080) })
            {
                Turn(width, height);
                var boxes = Words().ConvertAll(label =>
                {
                    Assert.True(label.Fits, $"{width} × {height}: {label.Text}");
                    return label.Node.ScreenBox();
                });
                Assert.All(boxes, box => Assert.True(box.Left > Page.Area.Left && box.Right < Page.Area.Right && box.Bottom > 0));
                // The texts have to spread over more than 60 percent of the width, which a narrow
                // upright column in the middle would not do.
                Assert.True(boxes.Max(box => box.Right) - boxes.Min(box => box.Left) > 0.6f * Page.Area.Width);
            }
            Turn(Screen.Width, Screen.Height);
            // Texts and boxes must equal those from before, so nothing that was moved for a wide
            // window may stay there.
            Assert.Equal(upright, Words().ConvertAll(label => (label.Text, label.Node.ScreenBox())));
        }

        List<Label> Words() => Scenes.Find<OptionsPanelUIScreen>()!.Node.AllInChildren<Label>(hiddenToo: false);

        void Turn(int width, int height)
        {
            Headless.Resize(width, height);
            game.Wait(0.2);
        }
    }, new() { Window = [Screen.Width, Screen.Height] }));

    [Fact]
    public void The_markers_delay_is_the_sounds_and_is_kept() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Until(() => HUDScreenUI.instance!.audioSource.IsPlaying);
        game.Tap("OptionsButton");
        game.Tap("SyncAudioBtn");
        game.Find("LetsSync");
        // The music has to be off, because any loud frame counts as a tick below.
        game.Until(() => !HUDScreenUI.instance!.audioSource.IsPlaying);

        const int rate = 48000;
        var speaker = new SteppedOutput(rate);
        List<long> ticks = [];
        // Counted in frames. The last loud frame starts a full second in the past so that the very
        // first sound counts as a tick.
        long played = 0, lastLoud = -rate;
        speaker.Played += frames =>
        {
            foreach (var frame in frames)
            {
                played++;
                if (MathF.Abs(frame.X) < 0.02f) continue;
                // A new tick needs more than 16000 frames, a third of a second, since the last
                // loud one. That mark moves along with the sound, so the rest of a tick does not
                // count again.
                if (played - lastLoud > rate / 3) ticks.Add(played);
                lastLoud = played;
            }
        };
        Audio.Use(speaker);

        // Who goes back from the steps has changed nothing.
        game.Tap("LetsSyncButton");
        game.Tap("Button_TaptoContinue");
        game.Wait(0.2);
        game.Tap("Button_TaptoContinue");
        game.Tap("Button_Down");
        game.Until(() => game.TextOf("Marker/Value") == "10 ms", 1);
        game.PressBack();
        game.Wait(0.5);
        // The marker stood at 10 ms, but only finishing the steps stores a delay.
        Assert.Equal(0, Constants.HeadSetDelayInSec);
        game.Tap("SyncAudioBtn");
        game.Tap("LetsSyncButton");
        game.Wait(0.5);
        game.Tap("Button_TaptoContinue");
        game.Picture("options-sync-line");

        // A tenth of the sweep stands for no delay, and there the tick leaves the speaker.
        var line = Scenes.Find<SyncAudioUI>()!;
        float from = Middle(line.start), length = Middle(line.end) - from;
        game.Wait(0.5);
        // Ticks from the steps before have no matching entry in the sweep and must go.
        ticks.Clear();
        List<(double Frame, float Place)> sweep = [];
        for (int i = 0; i < 300; i++)
        {
            game.Step();
            // Pairs the frame that is being heard with the line's place, as a share of the way
            // from start to end.
            sweep.Add((speaker.Playing, (Middle(line.syncLine) - from) / length));
        }
        Assert.InRange(ticks.Count, 4, 5);
        var places = ticks.ConvertAll(tick =>
        {
            // The tick lies between two steps, so the nearest one is corrected by the time between
            // them: 480 frames later adds 0.01. Seconds are added to a share of the way, which
            // takes the sweep as one length per second.
            var (frame, place) = sweep.MinBy(moment => Math.Abs(moment.Frame - tick));
            return place + (tick - frame) / rate;
        });
        // At that speed the range allows 2 ms to either side.
        Assert.All(places, place => Assert.InRange(place, 0.098, 0.102));

        game.Tap("Button_TaptoContinue");
        Assert.Equal(Middle(game.Find("Calibration/Line/Marks/0")), Middle(line.lineMark), 1f);
        // Down adds 10 ms and Up takes them off again, so the marker ends at 20 ms, which is
        // stored as 0.02 seconds.
        foreach (var (button, value) in ((string, int)[])[("Down", 10), ("Down", 20), ("Down", 30), ("Up", 20)])
        {
            game.Tap($"Button_{button}");
            game.Until(() => game.TextOf("Marker/Value") == $"{value} ms", 1);
        }
        game.Wait(0.3);
        game.Picture("options-sync-marker");
        game.Tap("Button_Done");
        game.Wait(1);
        game.Picture("options-sync-done");
        game.Tap("Close");
        Assert.Equal(0.02f, Constants.HeadSetDelayInSec);
        game.Until(() => HUDScreenUI.instance!.audioSource.IsPlaying);

        static float Middle(Node part) => part.ScreenBox().Center.X;
    }));

    [Fact]
    public void Answers_reach_the_server_and_are_remembered() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Tap("OptionsButton");
        game.Tap("SettingBtn");
        game.Tap("FeedbackBtn");
        game.Find("like");
        var items = Scenes.Find<FeedBackpanel>()!.feedbackitems;
        Assert.False(game.Find("Feedback_Submit_btn").Get<Button>()!.Interactable);
        game.Wait(0.5);
        game.Picture("options-feedback-empty");
        // The second answer replaces the first, so the server is expected to get 0 and not 2.
        foreach (int answer in (int[])[2, 0]) game.Tap(items[0].optionbtn[answer].Node);
        game.Tap("Comment");
        Headless.Type("More tabla!");
        game.Step(2);
        game.Picture("options-feedback-answered");
        game.Tap("Feedback_Submit_btn");
        game.UntilSeen("Thank you!", 2);
        game.Until(() => Received() == "like: 0\nbetter: More tabla!", 10);

        game.Tap("FeedbackBtn");
        game.Find("like");
        // The chosen answer is the one that cannot be pressed any more. The items were fetched
        // before sending, so this also needs the panel to have kept them.
        Assert.Equal([false, true, true], items[0].optionbtn.Select(button => button.mcqbtn.Interactable));
        Assert.Equal("More tabla!", items[2].GetSuggestion());

        // Opens the database anew on each poll, and anything but the full text keeps the caller
        // waiting.
        static string? Received()
        {
            using var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
            return database.Text($"SELECT text FROM reports WHERE kind = {nameof(GamePacketType.UserFeedback)}");
        }
    }));

    [Fact]
    public void Options_and_store_close_to_where_the_player_came_from() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The store is opened once from the options and once from the menu, and the same Close
        // button has to lead back to each. The pairs are therefore one path and cannot be
        // reordered.
        foreach (var (button, screen) in ((string, MainMenuScreenType)[])
        [
            ("OptionsButton", MainMenuScreenType.OptionsPanel), ("StoreBtn", MainMenuScreenType.Store),
            ("Close", MainMenuScreenType.OptionsPanel), ("Close", MainMenuScreenType.MainMenuPanel),
            ("DiamondButton", MainMenuScreenType.Store), ("Close", MainMenuScreenType.MainMenuPanel),
        ])
        {
            game.Tap(button);
            game.Until(() => MenuScreenUIController.instance!.GetActiveScreenId() == (int)screen, 5, $"{screen} by {button}");
            game.Wait(0.5);
        }
        game.Tap("OptionsButton");
        game.Tap("Tutorial");
        game.ReachScene(SceneType.TapTutorial);
    }, new() { Window = [Screen.Width, Screen.Height] }));

    [Fact]
    public void Wireless_headphones_are_noticed_and_get_a_delay_of_their_own() => Isolated.Run(() =>
    {
        List<BluetoothDevice> connected = [];
        // The profile asks for this very list, so adding to it or clearing it stands for
        // connecting and disconnecting. It is set before the game starts.
        HeadsetProfile.OfSystem = new HeadsetProfile(() => connected);
        Journey.Play(game =>
        {
            game.SettleInMenu();
            // The delay without headphones. It has to come back at the end, although another value
            // is stored for the headphones in between.
            Constants.HeadSetDelayInSec = 0.05f;
            Constants.SetToolTipFinish((int)Constants.ToolTip.playandsongslot_lobby, updateOnServer: false);
            connected.Add(new("Worn", BluetoothDevice.AudioService));
            // The list has changed, and putting in the output again comes before any reaction is
            // awaited, here and after the list is cleared.
            Audio.Use(null);
            game.UntilSeen("Is the sound late?");
            game.Wait(0.4);
            game.Tap("YESButton");
            game.UntilSeen("only for your wireless headphones");
            game.Wait(0.4);
            game.Picture("options-sync-wireless");
            game.Tap("LetsSyncButton");
            game.Tap("Button_TaptoContinue");
            game.Wait(0.2);
            game.Tap("Button_TaptoContinue");
            // Wireless headphones begin with a suggested delay and not with zero. Reset takes it
            // away, and the zero is what gets stored.
            Assert.Equal("350 ms", game.TextOf("Marker/Value"));
            game.Tap("Button_Reset");
            game.Until(() => game.TextOf("Marker/Value") == "0 ms");
            game.Tap("Button_Done");
            game.Wait(3);
            Assert.Equal(0, Constants.HeadSetDelayInSec);

            connected.Clear();
            Audio.Use(null);
            game.Until(() => Constants.HeadSetDelayInSec == 0.05f);
        });
    });

    [Fact]
    public void Help_opens_pages_that_the_server_has() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Tap("OptionsButton");
        game.Tap("RateUSBtn");
        game.Until(() => game.OpenedAddresses.Count == 1, 3);
        game.Tap("HelpBtn");
        foreach (string button in (string[])["FAQBtn", "SupportWebButton", "PrivacyPolicyBtn", "SupportMailButton"])
        {
            int opened = game.OpenedAddresses.Count;
            game.Tap(button);
            // Exactly one more address must be opened, since a button that opened two would never
            // meet the condition.
            game.Until(() => game.OpenedAddresses.Count == opened + 1, 3);
        }
        Assert.Equal((5, "mailto"), (game.OpenedAddresses.Count, game.OpenedAddresses[^1].Scheme));
        // The last address is for mail and cannot be fetched. The other four, with the one from
        // the rating button, have to answer.
        foreach (var page in game.OpenedAddresses.SkipLast(1))
        {
            var request = WebRequest.Get(page.AbsoluteUri);
            request.Send();
            game.Until(() => request.IsDone);
            Assert.True(request.Succeeded, $"{page}: {request.Error}");
        }
    }));
}
