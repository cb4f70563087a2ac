/*
 * Pauses, quits, falls, loses focus or cuts the line at moments where two things happen at once,
 * and checks that the run ends up in one clear state. Most journeys start a track from OwnTracks,
 * whose beats come at half their number in seconds, and reach the critical moment by waiting on
 * the clock or on a flag of the run. Where the player returned by the start is dropped, nobody
 * steers and the ball keeps to the middle until a tile lies elsewhere.
 */
using Lyr.UI;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using static Quillon.Journeys.OwnTracks;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>Things done to a run at the worst moment.</summary>
public class MischiefJourney
{
    [Fact]
    public void A_track_that_lies_there_whole_can_be_started_missed_at_both_ends_and_finished() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            var player = game.StartWithDocument(Document((4, 1, 0, 0), (5, 0, -2, 0), (6, 0, 1, 0), (12, 0, 0, 1)));
            foreach (double until in (double[])[2.9, 6.1])
            {
                // Miss only waits without steering, so the ball falls at the next tile outside the
                // lane it is in. The first pass falls at beat 4 on the left; the second goes on
                // from 2.9 s, shortly before beat 6, and falls at beat 12 on the right.
                game.Miss(player);
                game.Tap("Gems_btn");
                game.GoOn(player);
                game.PlayUntil(player, () => Clock.timer > until);
            }
            game.PlayToTheEnd(player);
            var result = Run.inputHandler.GetCurrentGameScoreData();
            Assert.Equal((3, true), (result.perfectCount + result.greatCount, result.isAllStagesCompleted));
        }));

    [Fact]
    public void Landings_sparkle_again_after_a_continue() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartTrack((4, 1, 0, 0));
        game.Miss(player);
        game.Tap("Gems_btn");
        game.GoOn(player);
        var sparks = Run.vFXController!.gameEventFxInfo.Find(effect => effect.gameEventType == VFXGameEventType.perfectTap)!;
        // The effect has to be off here, or the wait below would be met by sparks left from before
        // the fall.
        Assert.False(sparks.gameObject!.Active);
        game.PlayUntil(player, () => sparks.gameObject.Active, seconds: 2);
    }));

    [Theory]
    [InlineData("Resume")]
    [InlineData("Quit")]
    public void A_pause_after_the_last_tile_keeps_the_finish(string button) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartTrack();
        // The flag is set before the run is completed, and the pause falls into that gap. Resume
        // and Quit must both lead to the results with one complete play booked.
        game.PlayUntil(player, () => Clock.islastTileVisited);
        game.Blink();
        game.Tap(button);
        game.Find("Retrybutton");
        Assert.Equal(1, game.ProgressOnTheServer().completelyPlayedCount);
    }));

    [Fact]
    public void A_fall_at_the_last_tile_is_no_finish_however_long_its_frames_are() => Isolated.Run(() => Journey.Play(game =>
    {
        game.StartTrack();
        // The last two tiles lie at beats 39 and 40, at 19.5 s and 20 s. The pointer moves aside
        // just after the first of them, so only the last is missed.
        game.Until(() => Clock.timer > 19.55);
        Headless.Move(new Vector2(700, 1450));
        game.Until(() => Clock.timer > 19.9);
        // A single frame of 1.2 s carries the clock from 19.9 s past the last tile at 20 s, so the
        // fall and the end of the song come in the same frame.
        Engine.Step(1.2);
        game.Wait(3);
        Assert.Equal((GameModes.Suspended, false), (Run.gameMode, Run.isSongCompletelyPlayed));
    }));

    [Fact]
    public void The_pause_shows_while_the_focus_is_away_and_outlasts_two_changes_of_the_sound_device() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            var player = game.StartTrack();
            game.PlayUntil(player, () => Clock.timer > 1);
            // Blink would give the focus back after ten frames; here it stays away for a second,
            // so that the panel must show without it.
            Headless.SetFocus(false);
            game.Wait(1);
            Assert.Equal(1, game.Find("PausePanel").Get<CanvasGroup>()!.Alpha);
            Headless.SetFocus(true);

            Audio.Use(null);
            // The second change comes only five frames after the first, when the work that the
            // first set off may not be over.
            game.Step(5);
            Audio.Use(null);
            game.PressBack();
            game.GoOn(player);
            game.Until(() => !Background.IsBusy && Run.audioController.GetAudioClip() != null);
            game.Wait(1);
            Assert.True(Run.audioController.audioSource.IsPlaying);
            // Playing alone is not enough: the sound must also be within 5 ms of the clock that
            // moves the tiles.
            Assert.Equal(Clock.timer, Run.audioController.GetTimeElapsed(), 0.005);
        }));

    [Fact]
    public void A_ball_that_falls_can_no_longer_be_paused() => Isolated.Run(() => Journey.Play(game =>
    {
        game.StartTrack((4, 1, 0, 0));
        // The failed hop comes before the run is suspended, and both ways to pause are tried in
        // between.
        game.Until(() => Ball.isHopFailed);
        game.PressBack();
        game.Blink();
        game.Until(() => Run.gameMode == GameModes.Suspended, 0.3);
        game.Wait(1);
        Assert.Equal((false, true), (game.Shows("PausePanel"), game.Shows("TileMissOutPanel")));
    }));

    [Fact]
    public void A_pause_is_no_way_round_the_countdown() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong("101");
        game.ReachStartTiles();
        // Both keys held take the place of the taps on the two start tiles.
        Headless.HoldKey(Key.Left);
        Headless.HoldKey(Key.Right);
        game.Wait(1.5);
        game.PressBack();
        game.PressBack();
        game.Tap(new Vector2(540, 1450));
        // Compared without tolerance: after pausing, resuming and touching, the clock must still
        // stand at its starting value.
        Assert.Equal(-Clock.delayedTime, Clock.timer);
    }, new() { Server = server => server with { Configure = config => config.InGameCountDownRepeatValue = 2 } }));

    [Fact]
    public void A_run_that_is_quit_before_its_start_lays_nothing_under_the_results() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForTrack(Document((4, 1, 0, 1), (30, 0, 1, 0)));
        // ReachStartTiles would tap the card away, so this waits for the card itself, and for the
        // loading to end.
        game.Until(() => Scenes.Find<GameTutorialMessage>() != null && !Run.isLoadingActive);
        // As a weak connection does: the card over the run keeps the player from the pause himself.
        Utils.EventAsync(new GamePausedEvent(isPaused: true, internetAvailable: true));
        game.Tap("Quit");
        game.Find("Retrybutton");
        // Marks the card of the pair as done only after the run was quit; the two seconds that
        // follow give a late start the time to lay its tiles.
        Constants.IsDoubleTileThumbCompleted = true;
        game.Wait(2);
        Assert.Null(Scenes.Find(Starter.LeftName));
    }));

    [Fact]
    public void A_report_that_is_refused_is_tried_once_more_and_does_not_end_the_run_on_the_server() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            // After beat 4 the next row lies at beat 20, which leaves eight seconds to pause
            // without a fall.
            var player = game.StartTrack((4, 0, 1, 0));
            game.PlayUntil(player, () => Score > 0);
            player.Release();
            List<bool> completed = [];
            // Notes what each score report claims before passing it on. The two entries expected
            // below are the refused report and its one repeat.
            game.OnTheLine = (request, send) =>
            {
                if (request.Is(GamePacketType.UpdateScore)) completed.Add((bool)Asking.Opened(request)!["isCompleted"]!);
                return send();
            };

            // The server refuses a negative count.
            Track.missedTilesCount = -1;
            game.Blink();
            game.Until(() => Scenes.Find<UIPopupPanel>() != null);
            game.Tap("CloseBtn");
            game.Tap("Resume");
            game.GoOn(player);
            Assert.Equal([false, false], completed);
        }));

    [Fact]
    public void Gems_are_booked_once_through_lost_focus_a_cut_line_and_a_continue() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        int before = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
        var player = game.StartSong("101");
        game.PlayUntil(player, () => Run.gemsCollectedCurrentTrack == 1);
        // Two blinks in a row, so the second finds the run already paused; first with the line up,
        // then with it cut. The line stays cut through the fall and the paid continue.
        foreach (bool isCut in (bool[])[false, true])
        {
            if (isCut) game.CutConnection();
            game.Blink();
            game.Blink();
            game.Tap("Resume");
            game.GoOn(player);
        }
        game.Miss(player);
        game.Tap("Gems_btn");
        game.GoOn(player);
        game.RestoreConnection();
        player.Release();
        game.PressBack();
        game.Tap("Quit");

        int price = UserStates.Read<GlobalConfigState>().diamondsCostPerTurn[0];
        // Found gems count once and one second try is paid at the first price, however often the
        // run was reported.
        int expected = before + Run.gemsCollectedCurrentTrack - price;
        game.Tap("nextBtn");
        game.SettleInMenu();
        // What was done offline has to reach the server before its balance is asked for.
        game.UntilReplayed();
        var books = game.AskLive<UserDetails>(new UserProfileRequest());
        // The journey's first level is reached with two stars.
        if (books.stars >= 2) expected += 10;
        Assert.Equal(expected, books.diamonds);
    }));
}
