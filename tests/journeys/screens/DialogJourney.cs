/*
 * Shows parts of the interface kit through KitScreens.Show and checks how they behave over time:
 * dialogs that close themselves, a sideways row inside a scrolling page, and a countdown on the
 * server's clock. Each test builds its screen in a callback, finds the nodes again by name, then
 * acts and steps the frames. Dialogs and scroll views need time to settle, so a check straight
 * after an action would catch them on their way.
 */
using Lyr;
using Quillon.UI;
using Quillon.UI.Kit;

namespace Quillon.Journeys;

public class DialogJourney
{
    [Fact]
    public void A_dialog_closes_by_x_back_key_or_a_tap_beside_it_and_tells_its_owner_once()
    {
        using var folder = new TempFolder();
        string data = folder.Path;
        Isolated.Run(() =>
        {
            // The test plays on a copy of the built screen, so the dialogs' links to their card
            // and close button have to survive the copying.
            var screen = KitScreens.Show(data, screen =>
            {
                screen.Empty("Nothing", "magnifying-glass", "ID_POP_SONGISUNAVAILABLE", "ID_RETRY");
                var card = SelfClosingDialog.OnCard(screen, "Info").Card;
                card.Medallion("Medallion", "trophy", Candy.Coral).OnTheRim();
                card.Words("Title", "ID_EVENTS_ENDCONGRATULATION", TextStyle.Title);
                card.Words("Text", "ID_EVENTS_COLLECTFREESONGS", TextStyle.Body);
                card.PrimaryButton("Go", "ID_CONTINUE");
                var sheet = SelfClosingDialog.OnSheet(screen, "Goals", "ID_TAB_EVENTS", 700).Card;
                sheet.ScrollList("Goals").Stretch(top: 190).Content!
                    .OptionRow("Goal", "target", Candy.Sky, "ID_SCORE", "ID_EVENTS_COMPETEAGAINST");
            }).Copy();
            _ = MainEntry.Instance;
            new Node("Handler").Add<SceneHandler>();
            Headless.Step();

            foreach (string name in (string[])["Info", "Goals"])
            {
                var dialog = screen.Find(name)!.Get<SelfClosingDialog>()!;
                int closed = 0;
                dialog.Closed += () => closed++;
                // Opens the dialog, leaves it in the given way and compares before with after.
                // Closing must add exactly 1 to the count and hide the node; with closes false the
                // count stays and the dialog remains open for the next call. Three ways that close
                // bring the count to 3, and the tap on the card keeps it there.
                void Leave(Action how, bool closes = true)
                {
                    dialog.Open();
                    Headless.StepSeconds(0.4);
                    int before = closed;
                    how();
                    // The second try comes while the dialog is already vanishing and must not tell
                    // the owner again.
                    how();
                    Headless.StepSeconds(0.4);
                    Assert.Equal((closes ? before + 1 : before, !closes, !closes), (closed, dialog.IsOpen, dialog.Node.Active));
                }

                var beside = new Vector2(20, 1800);
                Leave(() => Headless.Tap(dialog.CloseButton.Node.ScreenBox().Center));
                Leave(() => Headless.PressKey(Key.Escape));
                Leave(() => Headless.Tap(beside));
                // This place lies on the card itself, where a tap must not count as one beside it.
                Leave(() => Headless.Tap(dialog.Card.ScreenBox().Center - new Vector2(0, 200)), closes: false);
                KitScreens.Save($"kit-dialog-{name}");
                foreach (var (width, height) in new[] { (1366, 768), (1000, 1000) })
                {
                    Headless.Resize(width, height);
                    // The place is worked out when the tap is made, after the resize, so it
                    // follows the card to its new position.
                    Leave(() => Headless.Tap(dialog.Card.ScreenBox().Center - new Vector2(700, 0)));
                }
                Headless.Resize(Screen.Width, Screen.Height);
                // With MayLeave off, neither the back key nor a tap beside the card may close the
                // dialog.
                dialog.MayLeave = false;
                Leave(() => { Headless.PressKey(Key.Escape); Headless.Tap(beside); }, closes: false);
                dialog.Close();
                // Opened again while it still vanishes.
                dialog.Open();
                // Long enough for the interrupted vanishing to have ended. Its last step must not
                // hide the dialog that was opened again meanwhile.
                Headless.StepSeconds(0.5);
                Assert.True(dialog.Node.Active);
                // Clears this dialog away before the next one has its turn, or it would still take
                // the taps and keys.
                dialog.Close();
                Headless.StepSeconds(0.5);
            }
        });
    }

    [Fact]
    public void A_row_that_scrolls_sideways_leaves_the_page_its_own_drags() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        var screen = KitScreens.Show(folder.Path, screen =>
        {
            var page = screen.ScrollList("Page").Content!;
            // Twelve rows of twelve covers are more than fit either way, so both directions can
            // scroll. The covers are pressable, so drags begin on a button.
            for (int i = 0; i < 12; i++)
            {
                var row = page.SideList($"Row{i}", "ID_TAB_SONGS", 325).Content;
                for (int cover = 0; cover < 12; cover++) row.Cover($"{cover}").Node.Pressable();
            }
        });
        var (page, row) = (screen.Find("Page")!.Get<ScrollView>()!, screen.Find("Row1")!.Get<SideList>()!.View);
        (bool Page, bool Row) Moved(Action how)
        {
            // Positions are compared exactly, so even a slight movement of the wrong view shows.
            // The two seconds let the right one run out before the next move.
            var (down, along) = (page.VerticalPosition, row.HorizontalPosition);
            how();
            Headless.StepSeconds(2);
            return (page.VerticalPosition != down, row.HorizontalPosition != along);
        }

        var place = row.Node.ScreenBox().Center;
        // The longer direction decides: 300 along and 60 across moves the row alone, and the
        // mirrored drag at the end moves the page alone.
        Assert.Equal((false, true), Moved(() => Headless.Drag(place, place - new Vector2(300, 60))));
        Assert.Equal((false, true), Moved(() => Headless.Scroll(place, new Vector2(1, 0))));
        // A wheel turned up or down over the row has to pass through it to the page.
        Assert.Equal((true, false), Moved(() => Headless.Scroll(place, new Vector2(0, -1))));
        Assert.Equal((true, false), Moved(() => Headless.Drag(place, place + new Vector2(60, 300))));
    });

    [Fact]
    public void A_countdown_follows_the_servers_clock_in_any_form_and_ends_once() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        var label = KitScreens.Show(folder.Path, screen => screen.Words("Time", "", TextStyle.Body)).Find("Time")!;
        var countdown = label.Add<Countdown>();
        // From now on the clock runs with the frames.
        NetworkUtils.GetGlobalTime_ErrorResponse();
        string Shown() => label.Get<Label>()!.Text;
        string At(double seconds, Func<double, string> form)
        {
            countdown.Form = form;
            // The half second keeps the shown number from slipping while the clock runs: 4.5
            // seconds left read 04, not 03. No frame passes before the label is read, so CountTo
            // has to write it at once.
            countdown.CountTo(NetworkUtils.Getglobaltime.AddSeconds(seconds + 0.5));
            return Shown();
        }

        Assert.Equal("12d 4h ", At(12 * 86_400 + 4 * 3600, seconds => Constants.GetTimeLabel(seconds)));
        Assert.Equal("Expires in 2d 5h ", At(2 * 86_400 + 5 * 3600, seconds => Constants.GetTimeLabel(seconds, "Expires in ")));
        Assert.Equal("02:03:04", At(2 * 3600 + 3 * 60 + 4, Constants.GetTimeInHHMMSS));
        // The var pattern matches any value and only gives the time span a name, so the empty text
        // is never returned.
        Assert.Equal("5 H : 12 M : 40 S", At(5 * 3600 + 12 * 60 + 40,
            seconds => TimeSpan.FromSeconds(seconds) is var left ? $"{left.Hours} H : {left.Minutes} M : {left.Seconds} S" : ""));
        // The words go in front of whatever the form returns, here 00:00:02.
        countdown.Words = "ID_EVENTS_EVENTSENDIN";
        Assert.Equal("Event ends in: 00:00:02", At(2, Constants.GetTimeInHHMMSS));

        int ends = 0;
        countdown.CountTo(NetworkUtils.Getglobaltime.AddSeconds(1.5), () => ends++);
        Headless.StepSeconds(1);
        // Half a second is left, which already reads as zero, but the end may only be told when
        // the time is really over.
        Assert.Equal(("Event ends in: 00:00:00", 0), (Shown(), ends));
        // Runs well past the end, so a callback repeated with each frame would be noticed.
        Headless.StepSeconds(2);
        Assert.Equal(1, ends);
    });
}
