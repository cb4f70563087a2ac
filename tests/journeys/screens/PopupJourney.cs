/*
 * Plays pop-ups over a small menu: asked for by event, closed by button, back key or time, and
 * read back from the menu and the panel. Open starts the menu on the test's data folder, after
 * which UIPopUPEvent brings up a panel that Scenes.Find can fetch. The menu shows one such pop-up
 * at a time, while the no-internet panel is made directly from its template and is not counted
 * among them.
 */
using Lyr.Events;
using Lyr.UI;
using static Lyr.GameConsts;
using static Quillon.Journeys.SmallScene;

namespace Quillon.Journeys;

public sealed class PopupJourney : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case and disposes it afterwards, so no case finds data
    /// left by another.
    /// </summary>
    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// No button means the back key alone. It answers no for a prompt and close for the other two
    /// kinds, never yes.
    /// </summary>
    [Theory]
    [InlineData("prompt", "YESButton", "yes")]
    [InlineData("prompt", "NOButton", "no")]
    [InlineData("prompt", null, "no")]
    [InlineData("notice", "CloseBtn", "close")]
    [InlineData("notice", null, "close")]
    [InlineData("extended", "YESButton", "yes")]
    [InlineData("extended", null, "close")]
    public void A_popup_over_the_blocker_answers_once_however_often_it_is_pressed(string kind, string? button, string answer)
    {
        // A local copy, so that the isolated body captures the path and not the test object.
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            Tap("ToStore");
            List<string> answers = [];
            Action Say(string word) => () => answers.Add(word);
            // The blocker outlasts the whole test, so the taps arrive only if the pop-up lies
            // above it.
            MenuScreenUIController.EnableBlockerForSeconds(10);
            Utils.EventAsync(kind switch
            {
                "prompt" =>
                    new UIPopUPEvent("Id_Pop_LeaveGame", "Id_Pop_Wanttoleave", IconOf("door-open"), Say("yes"), Say("no")),
                "notice" => new UIPopUPEvent("Id_Pop_Not Enough Diamonds", "Id_Pop_notenoughdiamondstorewind", Say("close"))
                {
                    icon = IconOf("diamond"),
                },
                _ => new UIPopUPEvent("Id_Pop_connectionLost", Say("yes"), Say("close"), UIPopUpPrefabType.Extended),
            });
            // Sent while the first pop-up is showing, this one must be dropped and not queued.
            // Otherwise it would be active at the end, or its word would be among the answers.
            Utils.EventAsync(new UIPopUPEvent("Dropped", "One at a time", Say("second")));
            Headless.StepSeconds(0.4);
            if (button is null) KitScreens.Save($"popup-{kind}");

            // Looked up before the first press, since the button may be gone after it.
            var place = button is null ? default : PlaceOf(button);
            for (int presses = 0; presses < 6; presses++)
            {
                // Five taps and then Escape, or six times Escape when there is no button.
                if (button is null || presses == 5) Headless.PressKey(Key.Escape);
                else Headless.Tap(place);
            }
            Headless.StepSeconds(0.5);
            Assert.Equal([answer], answers);
            // The surplus presses, Escape among them, must not reach the store underneath and lead
            // back home.
            Assert.Equal((false, Store), (Menu.IsPopupActive(), Menu.GetActiveScreenId()));
            Assert.Empty(Errors);
        });
    }

    [Fact]
    public void A_timed_popup_counts_game_time_and_a_static_one_waits_for_the_back_key()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            Utils.EventAsync(new UIPopUPEvent("Well played", "", localize: false) { type = UIPopupType.Timed, timeToClose = 3 });
            var popup = Scenes.Find<UIPopupPanel>()!;
            Assert.Equal("This pop-up will be closed automatically in 03 secs.", popup.timeLeft.Text);
            // An empty message hides its panel, and a pop-up that closes by itself offers no
            // buttons.
            Assert.Equal([false, false, false],
                new[] { popup.messagePanel, popup.bottomPanel, popup.closeButton!.Node }.Select(n => n.Active));
            Headless.StepSeconds(1);
            KitScreens.Save("popup-timed");
            // With game time stopped, five seconds of frames must leave the count at 02: one of
            // the three was used up before.
            Time.Scale = 0;
            Headless.StepSeconds(5);
            Assert.Contains(" 02 ", popup.timeLeft.Text);
            Time.Scale = 1;
            // Two seconds were left, so 2.4 are enough to close it.
            Headless.StepSeconds(2.4);
            Assert.False(Menu.IsPopupActive());

            Utils.EventAsync(new UIPopUPEvent("Please wait", "") { type = UIPopupType.Static });
            // Ten seconds show that a static pop-up does not close by itself.
            Headless.StepSeconds(10);
            Assert.Equal("Please wait", Scenes.Find<UIPopupPanel>()!.title.Text);
            Back();
            Assert.False(Menu.IsPopupActive());
        });
    }

    [Fact]
    public void The_no_internet_panel_stands_outside_the_queue_and_above_it()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            int closed = 0;
            var panel = Content.Load<Template>("NoNet")!.Make().Get<UIPopupPanel>()!;
            panel.Setup_Extended(null, "Id_Pop_NoInternet_Networkdisconnected", "Id_Pop_NoInternet_NetworkUnstable", null,
                () => closed++);
            Headless.StepSeconds(0.4);
            KitScreens.Save("popup-no-internet");
            // The icon is found by its position as the third child, so the order of children in
            // the template matters.
            Assert.Same(panel.icon, panel.Node.Child(2).Get<Image>());

            // This pop-up is accepted although the panel is showing, because the panel does not
            // take up the menu's one place.
            Utils.EventAsync(new UIPopUPEvent("Below", ""));
            Headless.StepSeconds(0.4);
            // The panel's own button must be hit although the other pop-up came later.
            Headless.Tap(panel.closeButton!.Node.ScreenBox().Center);
            Headless.StepSeconds(0.4);
            // The variable was never set to null: a component compares equal to null once it has
            // been destroyed. The pop-up below must still be there.
            Assert.Equal((1, true, true), (closed, panel == null, Menu.IsPopupActive()));
        });
    }

    [Fact]
    public void Whatever_a_popup_says_fits_in_every_language()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            var words = LocalizationManager.Instance;
            // Case matters here: Id_Pop_LeaveGame is kept because it does not start with ID_ in
            // capitals, while an ID_ key needs POP in it.
            string[] texts = [.. words.multilanguagedata!.Keys.Where(id => id.Contains("POP") || !id.StartsWith("ID_"))];
            Utils.EventAsync(new UIPopUPEvent(texts[0], texts[0], () => { }, () => { }));
            var popup = Scenes.Find<UIPopupPanel>()!;
            foreach (string language in Enum.GetNames<Languages>())
            {
                words.SelectLanguage(language, true);
                foreach (string text in texts)
                {
                    // A title has no full stop.
                    var label = words.GetMultiLangText(text, "English")!.Contains('.') ? popup.message : popup.title;
                    // One pop-up is reused for all the texts, with only the key of its label
                    // exchanged.
                    label.Node.Get<UITextLocalize>()!.UpdateKeyword(text, true);
                    // The new text has to be laid out before its fit and its lines can be
                    // measured.
                    Headless.Step();
                    Assert.True(label is { Fits: true, LineCount: <= 4 }, $"{text} in {language}: {label.Text}");
                }
                // Once per language, the labels that the loop does not touch are checked as well,
                // such as those on the buttons.
                Assert.All(popup.Node.AllInChildren<Label>(hiddenToo: false), label => Assert.True(label.Fits, label.Text));
            }
        });
    }

    static EngineSprite IconOf(string name) => new(Icon.Named(name));
}
