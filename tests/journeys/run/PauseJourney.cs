/*
 * Checks the pause before, during and after the start of a run, along with the tips and the
 * get-ready text that hold it too. A pause before the start closes at once, while one in a running
 * song takes about a second to close and then sets the clock back by a second. The journeys
 * compare the clock before and after a wait to show that it stood still. The two members at the
 * end find the music and measure a panel's labels in the different languages.
 */
using Quillon.AppEvents;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class PauseJourney
{
    [Fact]
    public void A_paused_run_stands_still_goes_on_a_second_earlier_and_can_be_quit() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        game.PlayUntil(player, () => Clock.timer > 6);
        player.Release();
        game.PressBack();
        double pausedAt = Clock.timer;
        game.Wait(2);
        game.Picture("pause");
        Assert.Equal((pausedAt, false, false), (Clock.timer, Music.IsPlaying, Constants.enableUserInput));
        Assert.False(game.Shows("cheatModeTgl"));
        AssertFitsInEveryLanguage(game, "PausePanel");

        // Quit comes too late here: the panel has its answer.
        var quit = game.Find("Quit").ScreenBox().Center;
        // The place of Quit was noted beforehand, so the tap below lands there even though Resume
        // has been chosen. At about 0.7 s after Resume the run must still be paused, and at about
        // 1 s it must be playing.
        game.Tap("Resume");
        game.Wait(0.2);
        game.Tap(quit);
        game.Wait(0.5);
        Assert.Equal(GameModes.Paused, Run.gameMode);
        game.Wait(0.3);
        Assert.Equal((GameModes.Playing, false, false), (Run.gameMode, Run.isPaused, game.Shows("PausePanel")));
        game.GoOn(player);
        // Paused just after 6 s, the run goes on from just after 5 s.
        Assert.Equal(pausedAt - 1, Clock.timer, 0.05);
        game.PlayUntil(player, () => Clock.timer > 12);
        Assert.True(Music.IsPlaying);

        player.Release();
        // The second pause comes from the lost focus instead of the back key, and its Quit must
        // complete the run within 1.1 s.
        Headless.SetFocus(false);
        game.Wait(1);
        Headless.SetFocus(true);
        game.Tap("PausePanel/Quit");
        game.Until(() => Run.gameMode == GameModes.Completed, 1.1);
    }));

    [Fact]
    public void Before_the_start_the_back_key_opens_and_closes_the_pause_at_once() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.showDeveloperSwitches = true;
        game.AskForSong("101");
        game.ReachStartTiles();
        game.Tap("PauseButton");
        game.Tap("cheatModeTgl");
        game.Picture("pause-developer");
        Assert.Equal((true, TrackMode.Forgive), (Constants.enableCheatMode, Clock.trackMode));

        var resume = game.Find("Resume").Get<Button>()!;
        // Offline comes first, so the loop also shows that Resume is freed again, and leaves it
        // usable.
        foreach (bool online in (bool[])[false, true])
        {
            Utils.EventAsync(new GamePausedEvent(isPaused: false, internetAvailable: online));
            Assert.Equal(online, resume.Interactable);
        }

        Constants.ShowNoInternet(null, null, callback: null, autoCallBack: false);
        // With a popup over the pause, the first press of the back key closes only the popup; the
        // next one closes the pause.
        game.PressBack();
        game.Until(() => Scenes.Find<Lyr.UI.UIPopupPanel>() is null);
        Assert.True(game.Shows("PausePanel"));

        game.PressBack();
        Assert.False(game.Shows("PausePanel"));

        // The song is counted in when it comes, and not behind the pause.
        List<double> countIns = [];
        Utils.EM.AddListener<GameStartedEvent>(_ => countIns.Add(Clock.timer));
        var player = game.StartRun();
        // Pauses right after the start, before the song is counted in. The 1.5 s would be enough
        // for a count-in that ignored the pause.
        player.Release();
        game.PressBack();
        game.Wait(1.5);
        Assert.Empty(countIns);
        game.Tap("Resume");
        game.Wait(0.8);
        game.GoOn(player);
        game.PlayUntil(player, () => Clock.timer > 3);
        // Single fails on none or several, so the song is counted in once, a second before its
        // beginning.
        Assert.Equal(-1, Assert.Single(countIns), 0.1);
    }));

    [Fact]
    public void A_run_that_has_not_begun_is_left_for_the_menu_at_once_and_not_booked() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong("101");
        game.ReachStartTiles();
        game.Tap("Back Button");
        game.ReachMenu();
        // Leaving from the start tiles must not count as a play on the server.
        Assert.Equal(0, Tour.OnTheServer().Song("101").Plays);

        game.StartSong("101");
        Assert.False(game.Shows("Back Button"));
    }));

    [Fact]
    public void Tips_turn_by_tap_or_by_time_and_a_get_ready_text_holds_the_run() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong("101");
        game.ReachStartTiles();
        var panel = GameHUDScreen.Instance!.tutorialToolTipScreen!;
        int done = 0;
        panel.StartMessagePanel(() => done++);
        // The back key must not open the pause while the tips are up.
        game.PressBack();
        Assert.False(game.Shows("PausePanel"));
        game.Tap(Screen.Size / 2);
        // The tap turned to the next tip, which still shows after 2.4 s. After 0.7 s more, 3.1 s
        // in all, time alone has closed the panel and called back once.
        game.Wait(2.4);
        game.Picture("tips");
        Assert.Equal((0, "Drag to steer the ball"), (done, game.TextOf("Tip")));
        game.Wait(0.7);
        Assert.Equal((1, false), (done, panel.IsStartUpToolTipEnabled));

        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 3);
        panel.ShowGetReadyPanel(ScoreMode.SingleTap, isRetry: false);
        double heldAt = Clock.timer;
        game.Wait(1.9);
        // The clock must not have moved at all in 1.9 s, hence no tolerance.
        Assert.Equal((heldAt, "Get ready!"), (Clock.timer, game.TextOf("GetReady")));
        game.PlayUntil(player, () => Clock.timer > heldAt + 1);
        game.Picture("go");
        Assert.Equal("Go!", game.TextOf("MessagePanel/Timer"));
        game.PlayUntil(player, () => !game.Shows("MessagePanel/Timer"), 3.3);
    }));

    internal static AudioSource Music => Run.audioController.Node.InChildren<AudioSource>()!;

    internal static void AssertFitsInEveryLanguage(Journey game, string panel)
    {
        // Goes through the languages in reverse, so the one with the lowest value stays selected
        // afterwards.
        foreach (string language in Enum.GetNames<Languages>().Reverse())
        {
            LocalizationManager.Instance.SelectLanguage(language, true);
            // Gives the labels a frame to take over the new language before they are measured.
            game.Step();
            if (language == nameof(Languages.Tamil)) game.Picture($"{panel}-{language}");
            Assert.All(game.Find(panel).AllInChildren<Label>(hiddenToo: false), label => Assert.True(label.Fits, label.Text));
        }
    }
}
