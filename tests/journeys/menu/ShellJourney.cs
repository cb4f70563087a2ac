/*
 * Plays through the menu's frame: its bars and balances, the loading cover, the fades between
 * screens, where a press of back leads, and the queue of things that wait for the lobby. Each test
 * settles in the menu, acts by taps, events or direct calls on the shell, and then lets game time
 * pass until the effect shows. Screen, tab strip and queue are state of the running game, so steps
 * within a test build on one another, and their order matters. Reloading the menu stands for a new
 * visit.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.Net.Transactions;
using Lyr.UI;
using Quillon.Journeys.Events;
using Quillon.Journeys.Net;
using Quillon.UI;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Touring;

/// <summary>The frame around the lobby's screens.</summary>
public sealed class ShellJourney
{
    /// <summary>
    /// Looked up anew at each use, so that after a reload the tests speak to the present shell and
    /// not to one kept from before. It needs the menu to be there.
    /// </summary>
    static HUDScreenUI Shell => HUDScreenUI.instance!;

    [Fact]
    public void The_bars_lead_only_where_there_is_something_and_follow_the_balances() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Picture("shell");
        // A number for which the shell has no screen brings a notice, and the strip's mark must
        // stay on tab 0 although the button passed along is the second.
        Shell.Open((MainMenuScreenType)999, Shell.buttonList[1]);
        game.Until(() => game.Sees("Coming soon"), 1);
        game.Picture("shell-soon");
        Assert.Equal(0, game.Find("Bottom_hud").Get<TabStrip>()!.Current);
        game.Until(() => !game.Sees("Coming soon"), 3);

        // The number runs, and does not jump.
        int gems = game.Shown("DiamondButton");
        game.AskLive<IBaseResponseDefination>(new DeductDiamondsRequest(40));
        TopHUD.OnUpdateTopHUD!();
        game.Until(() => game.Shown("DiamondButton") < gems);
        // Holds the first reading below the old one. From 100 gems it must lie between 61 and 99;
        // a reading of 60, the final balance, would mean that the number had jumped.
        Assert.InRange(game.Shown("DiamondButton"), gems - 39, gems - 1);
        game.Until(() => game.Shown("DiamondButton") == gems - 40, 1);

        Shell.SetLoadigScreenLogo(null);
        Shell.ShowLoadingBar(true);
        Shell.SetLoadingProgress(0.4f);
        game.Wait(0.3);
        game.Picture("shell-loading");
        // The progress was left at 0.4, so the loading cover has to go because a preview clip is
        // set, not because the bar is full.
        Shell.SetAudio(Shell.audioSource.Clip, isPreview: true);
        game.Until(() => !game.Shows("SongLoading"), 1);

        foreach (string language in Enum.GetNames<Languages>())
        {
            LocalizationManager.Instance.SelectLanguage(language, true);
            game.Wait(0.2);
            if (language == "Tamil") game.Picture("shell-tamil");
            // Only labels in view are measured, after a short wait in the new language. The
            // message names language and text, since one loop covers them all.
            Assert.All(game.Find("Shell").AllInChildren<Label>(hiddenToo: false),
                label => Assert.True(label.Fits, $"{language}: {label.Text}"));
        }

        // GoOffline returns only when the game has answered a profile request offline. From here
        // on the store is opened and closed and Play is pressed without a server.
        game.GoOffline();
        game.Tap("Store_grp");
        game.Tap("CloseBtn");
        game.Tap("Play");
    }));

    [Fact]
    public void What_gives_way_fades_over_what_comes() => Isolated.Run(() => Journey.Play(game =>
    {
        // The mean change in brightness per pixel that parts the first step of a fade from a
        // finished change: just after the change the picture must stay below it, a second later it
        // must be above.
        const float Jump = 0.03f;
        game.SettleInMenu();
        var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID("110")!;
        // The entries build on one another: "back" leaves the screen that "another screen" has
        // opened, so they cannot be reordered freely.
        foreach (var (name, change) in new Dictionary<string, Action>
        {
            ["another screen"] = () => Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.JourneyScreen)),
            ["back"] = () => Utils.EventAsync(new Lyr.Events.BackKeyPressed()),
            ["a song won"] = () => RewardBoxOpeningAnimation.Reveal(song),
        })
        {
            // Lets the fade of the entry before run out, or the picture to compare with would
            // itself be moving.
            game.Wait(1);
            var before = Seen();
            change();
            game.Step();
            Assert.True(ChangeSince(before) < Jump, name);
            game.Wait(1);
            Assert.True(ChangeSince(before) > Jump, name);
        }

        // Reduces a pixel to the mean of its three channels. A change of hue alone can therefore
        // go unseen: (0.9, 0, 0) and (0.3, 0.3, 0.3) both give 0.3.
        static float[] Seen() => [.. Window.Capture(108 * 192).GetPixels().Select(pixel => (pixel.R + pixel.G + pixel.B) / 3)];

        // Pairs pixels by their position. Zip stops at the shorter list, so both pictures must be
        // of one size for the mean to cover all of it.
        static float ChangeSince(float[] before) => Seen().Zip(before, (now, then) => MathF.Abs(now - then)).Average();
    }));

    /// <summary>
    /// Tries the ordered pairs of screens, so ten screens would make ninety openings. Back may lead
    /// to the screen below or to the lobby, but to no third one.
    /// </summary>
    [Fact]
    public void Each_screen_closes_to_each_other_over_which_it_was_opened_or_to_the_lobby() =>
        Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        const MainMenuScreenType Lobby = MainMenuScreenType.MainMenuPanel;

        // Each screen fades over the next, and drawing all of them for that would take longer than the rest.
        Shell.Node.Parent!.Parent!.GetOrAdd<CanvasGroup>().Alpha = 0;

        // The newcomer's page leads on, not back; two others are only parts of the rest.
        var screens = Enum.GetValues<MainMenuScreenType>().Where(HUDScreenUI.Has).Except([Lobby, MainMenuScreenType.Tutorial,
            MainMenuScreenType.LoadingPanel, MainMenuScreenType.ScreenControlPanel]).ToList();
        foreach (var below in screens)
        {
            foreach (var above in screens.Where(screen => screen != below))
            {
                // The last press of back may have ended in the lobby instead of on this screen,
                // and only then is it opened again.
                if (Current() != below) Open(below);
                Open(above);
                Assert.Contains(Back(), new[] { below, Lobby });
            }
            // The inner loop ends either in the lobby or on the screen below. From the latter a
            // single press of back must reach the lobby.
            Assert.Equal(Lobby, Current() == Lobby ? Lobby : Back());
        }

        static MainMenuScreenType Current() => (MainMenuScreenType)Shell.CurrentScreen();

        void Open(MainMenuScreenType screen)
        {
            Utils.EventAsync(new UIScreenEvent((int)screen));
            // Checked before any step is taken: the event has to change the current screen at
            // once.
            Assert.Equal(screen, Current());
            Settle();
        }

        MainMenuScreenType Back()
        {
            game.PressBack();
            Settle();
            return Current();
        }

        void Settle()
        {
            // Takes the afterimages away at once instead of waiting for them to fade, which the
            // many pairs would make slow.
            Scenes.FindAll<Afterimage>().ForEach(image => image.Node.DestroyNow());
            game.Step(2);
        }
    }));

    [Fact]
    public void A_screen_closes_to_the_one_over_which_it_was_opened_unless_it_belongs_to_the_lobby() =>
        Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // A row reads: open the second screen over the first, expect the third after back, and the
        // named group marked in the bar meanwhile. Free gifts opened over the hub, for example,
        // close to the lobby and not to the hub.
        foreach (var (over, screen, below, group) in ((MainMenuScreenType, MainMenuScreenType, MainMenuScreenType, string)[])
        [
            (MainMenuScreenType.OptionsPanel, MainMenuScreenType.Store, MainMenuScreenType.OptionsPanel, "Store_grp"),
            (MainMenuScreenType.OptionsPanel, MainMenuScreenType.JourneyScreen, MainMenuScreenType.OptionsPanel, "Home_grp"),
            (MainMenuScreenType.ProfileUI, MainMenuScreenType.SongCollectionPanel, MainMenuScreenType.ProfileUI, "Home_grp"),
            (MainMenuScreenType.HubPanel, MainMenuScreenType.FreeGifts, MainMenuScreenType.MainMenuPanel, "Home_grp"),
            (MainMenuScreenType.SongSelectionPanel, MainMenuScreenType.BoxesPanel, MainMenuScreenType.SongSelectionPanel, "SongColl_grp"),
            (MainMenuScreenType.SongSelectionPanel, MainMenuScreenType.ProfileUI, MainMenuScreenType.SongSelectionPanel, "SongColl_grp"),
        ])
        {
            foreach (var next in new[] { over, screen })
            {
                // The row before may have ended on this screen already, as the first does on the
                // options with which the second begins.
                if (Shell.CurrentScreen() != (int)next) Shell.SwitchScreen((int)next);
                game.Until(() => Shell.CurrentScreen() == (int)next);
                game.Wait(0.5);
            }

            // The bar marks where the player is, or where he gets by closing.
            Assert.Equal(group, Shell.selectedButton!.Node.Name);
            game.PressBack();
            game.Until(() => Shell.CurrentScreen() == (int)below, 2, $"{below} after {screen}");
            game.Wait(0.5);
        }

        // The arrow on the songs' page leads to the lobby from anywhere. Beside the tabs there is none.
        if (Page.IsWide) return;
        // The songs are opened over the store here, so an arrow that went just one step back would
        // end in the store and fail the check.
        foreach (string press in (string[])["Store_grp", "SongColl_grp", "Head/BackBtn"])
        {
            game.Tap(press);
            game.Wait(0.5);
        }
        Assert.Equal((int)MainMenuScreenType.MainMenuPanel, Shell.CurrentScreen());
    }));

    [Fact]
    public void A_screen_that_was_left_does_not_come_back_below_the_next() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        foreach (string way in (string[])["FreeGiftButton", "LevelButton", "OptionsButton"])
        {
            game.Tap(way);
            // Back may be pressed only when the lobby has gone; pressed earlier, it would act on
            // the lobby itself.
            game.Until(() => !game.Shows("Lobby/Play"));
            game.Wait(1);
            game.PressBack();
            game.Until(() => game.Shows("Lobby/Play"), 5, $"the lobby after {way}");
            game.Wait(1);
        }

        foreach (string over in (string[])["Balances/DiamondCurrencyBG", "ProfileBtn"])
        {
            game.Tap("SongColl_grp");
            game.Tap(over);
            game.Until(() => !game.Shows("ProfileBtn"));
            game.Wait(1);
            game.PressBack();
            game.Find("ProfileBtn");
            game.Wait(1);
        }
        // Both rounds left the songs' page on top. One press must now show the lobby, so nothing
        // opened over the songs may have stayed in between.
        game.PressBack();
        game.Until(() => game.Shows("Lobby/Play"), 5, "the lobby after the songs and what was opened over them");
    }));

    [Fact]
    public void What_waits_for_the_lobby_comes_by_rank_and_one_at_a_time() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Reload();
        List<SequenceOrganizer.SequenceOrder> shown = [];
        // Queues an entry whose callback plays one of three parts: the medal alert fails, FTUE
        // completes at once without showing anything, and the others note themselves and hold
        // their place until the test completes them.
        void Queue(SequenceOrganizer.SequenceOrder order, int id = -1) => SequenceOrganizer.Initialize!(order, () =>
        {
            if (order == SequenceOrganizer.SequenceOrder.MedalChangeAlert) throw new InvalidOperationException("No such medal");
            if (order == SequenceOrganizer.SequenceOrder.FTUE) SequenceOrganizer.SequenceComplete!(order);
            else shown.Add(order);
        }, id);

        // Two things that the player has won, a new level among them, or one that there is to know; the others wait for the next
        // visit. What fails or has nothing to say takes no place from them.
        game.AllowErrors("No such medal");
        SequenceOrganizer.SequenceOrder[][] visits =
        [
            [
                SequenceOrganizer.SequenceOrder.StarProgression, SequenceOrganizer.SequenceOrder.CoinProgression,
                SequenceOrganizer.SequenceOrder.DiamondsAdded, SequenceOrganizer.SequenceOrder.LevelUpAlert,
            ],
            [SequenceOrganizer.SequenceOrder.EventEnd, SequenceOrganizer.SequenceOrder.Gift],
            [SequenceOrganizer.SequenceOrder.Tutorial], [SequenceOrganizer.SequenceOrder.EventStart],
            [SequenceOrganizer.SequenceOrder.Tip], [SequenceOrganizer.SequenceOrder.InGameNotification],
        ];
        // Queued in reverse, so that the expected order can come only from rank and not from
        // arrival.
        var due = Enum.GetValues<SequenceOrganizer.SequenceOrder>().SkipLast(1).Reverse().ToList();
        foreach (var expected in visits)
        {
            UIScreenTutorial.AreWanted = true;
            // The last entry is queued twice under the same id. The expected lists have no room
            // for a second showing.
            foreach (var order in due.Append(due[^1])) Queue(order, id: (int)order);

            // Stars and coins fly in together.
            for (int told = expected.Contains(SequenceOrganizer.SequenceOrder.StarProgression) ? 2 : 1; told <= expected.Length; told++)
            {
                game.Until(() => shown.Count == told, 2);
                // The newest entry is not completed yet, so during this second nothing further may
                // come.
                game.Wait(1);
                Assert.Equal(expected.Take(told), shown);
                // Completes the newest only. On the first visit the count goes 2, 3, 4, and
                // completing the coins is enough to end stars and coins together.
                SequenceOrganizer.SequenceComplete!(shown[^1]);
            }
            game.Wait(2);
            // Entries are still waiting on most visits, yet after two more seconds none has come
            // and none is current.
            Assert.Equal((expected.Length, SequenceOrganizer.SequenceOrder.none), (shown.Count, SequenceOrganizer.GetCurrentSequence()));
            // Only what was shown leaves the list. The failing alert and the silent FTUE stay in
            // it and are queued again on the next visit.
            due.RemoveAll(shown.Contains);
            shown.Clear();

            // The game's own tips keep silent.
            UIScreenTutorial.AreWanted = false;
            game.Reload();
        }

        // Nor does anything come between a press and what it leads to.
        game.Tap("BallSelectionButton");
        Queue(SequenceOrganizer.SequenceOrder.Gift);
        game.Wait(2);
        Assert.Empty(shown);
        game.PressBack();
        game.Until(() => shown.Count == 1, 2);
        SequenceOrganizer.SequenceComplete!(SequenceOrganizer.SequenceOrder.Gift);
        game.Reload();

        // Not over a dialog or a popup that the player has open.
        foreach (var open in (Action[])[OpenDialog, () => Constants.ShowNotAvailable(null)])
        {
            // Still holds the gift of the round before, which would satisfy the count below too
            // early.
            shown.Clear();
            open();
            Queue(SequenceOrganizer.SequenceOrder.Gift);
            game.Wait(4);
            Assert.Empty(shown);
            game.PressBack();
            game.Until(() => shown.Count == 1, 2);
            SequenceOrganizer.SequenceComplete!(SequenceOrganizer.SequenceOrder.Gift);
            game.Reload();
        }

        static void OpenDialog() => SelfClosingDialog.OnCard(MainMenuUIScreen.instance!.Node, "Info").Open();
    }));
}
