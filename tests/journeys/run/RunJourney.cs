/*
 * Checks the run itself: start tiles, steering, landing, falling, rewind, pause, countdown and the
 * reading of track documents. Most tests set up a track of their own by StartTrack or open a song
 * by hand, then either let TestPlayer steer through PlayUntil or move pointer and keys through
 * Headless. On the tracks given here a beat lasts half a second, so beat 12 is due at 6 s, and the
 * expected times follow from that. Until only lets time pass, while PlayUntil steers as well.
 */
using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class RunJourney
{
    const string Song = "101";

    /// <summary>
    /// Picks the earliest matching tile that is ready and whose row is still to be played, or null
    /// if there is none.
    /// </summary>
    static BeatView? NextOf(Func<BeatView, bool> kind) =>
        Track.GetAllActiveTiles().Where(tile => tile.IsTileReady && !tile.IsRowPlayed && kind(tile)).MinBy(tile => tile.beatNo);

    [Fact]
    public void A_player_who_never_steers_falls_at_the_first_row_beside_the_middle_and_can_go_on_from_before_it() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            // Each row is its beat and then its three strips, 0 being empty. The middle has a tile
            // at beats 10 and 11 but not at 12, so a ball left alone falls there.
            var player = game.StartTrack((10, 0, 1, 0), (11, 1, 1, 0), (12, 0, 0, 2), (14, 1, 0, 0));
            List<float> beats = [];
            InputHandler.TappedTileDetail += (tile, _, _) => beats.Add(tile.beatNo);
            game.Until(() => Ball.Node.Position.Y < 0);
            Assert.InRange(Clock.timer, 6, 6.1);
            Assert.Equal([10, 11], beats);
            game.Miss(player);
            float before = Score;

            game.Tap("Gems_btn");
            game.Until(() => Clock.CurrentState == MusicState.PAUSE_ALLOW_INPUT);
            // Beat 11 is due at 5.5 s, so the stretch that is played again includes it.
            Assert.InRange(Clock.timer, 5.2, 5.3);

            // The tile left over from the pair lies within the rewind, and must not be asked for again.
            beats.Clear();
            game.GoOn(player);
            // Going on may neither add to the score nor take from it.
            Assert.Equal(before, Score);
            game.PlayUntil(player, () => beats.Count == 4);
            // Beat 0 stands for the new start, and 11 is missing because its row was already
            // played. Beat 20 belongs to the track that follows the rows given.
            Assert.Equal([0, 12, 14, 20], beats);
        }));

    /// <summary>
    /// Both cases play the same track and differ in when the aim goes wrong: before the row of beat
    /// 14, which has a decoy on the left, or just after the landing on the long tile of beat 16.
    /// </summary>
    [Theory]
    [InlineData("decoy")]
    [InlineData("long")]
    public void The_ball_falls_through_a_decoy_and_off_a_long_tile(string kind) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartTrack((4, -2, 1, 0), (6, 0, 4, 0), (10, 0, -1, 0), (12, 0, -3, 0), (14, -2, 1, 0), (16, 0, 3, 0));
        var colour = Clock.SongColor;
        game.PlayUntil(player, () => Clock.timer > (kind == "decoy" ? 6.5 : 8.05));
        Assert.NotEqual(colour, Clock.SongColor);

        // The player passes over decoys when it looks for its next tile, so it heads for the
        // middle one, but 0.31 to its left. On a long tile the same offset takes it over the side.
        player.Aim = -0.31f;
        game.Until(() =>
        {
            // Until does not steer, so the condition does it before each frame.
            player.Steer();
            return Ball.Node.Position.Y < 0;
        }, 2);
        // Beat 14 is due at 7 s, where the decoy gives way at once. Beat 16 is due at 8 s, and the
        // ball slides off a little later.
        Assert.InRange(Clock.timer, kind == "decoy" ? 7 : 8.1, kind == "decoy" ? 7.1 : 8.4);
    }));

    [Fact]
    public void Only_both_start_tiles_by_fingers_or_keys_start_the_clock() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong(Song);
        game.ReachStartTiles();
        game.Picture("run-start");
        var (left, right) = (OnScreen(Scenes.Find(Starter.LeftName)!), OnScreen(Scenes.Find(Starter.RightName)!));

        // A pause before the start must not open a way round the tiles.
        game.Tap("PauseButton");
        game.Tap("Resume");
        game.Until(() => !Run.isPaused);
        game.Tap(new Vector2(540, 900));
        // Each tile is pressed and let go on its own, which must not be enough.
        foreach (var tile in new[] { left, right })
        {
            Headless.Press(tile, finger: 1);
            game.Step(2);
            Headless.Release(tile, finger: 1);
            game.Step(2);
        }
        // Before the start the clock waits below zero, at minus the delay.
        Assert.Equal((false, -Clock.delayedTime, 0f), (Clock.isGameBegin, Clock.timer, Score));

        Headless.Press(left, finger: 1);
        // One tile is held by a finger and the other by a key, to show that the two can be mixed.
        Headless.HoldKey(Key.D);
        game.Step(2);
        Assert.True(Clock.isGameBegin);
        Headless.Release(left, finger: 1);

        var player = new TestPlayer();
        game.GoOn(player);
        game.PlayUntil(player, () => Clock.timer > 14.1);
        game.Picture("run-playing");
    }));

    /// <summary>Starts a run with a finger that stays down, and moves it less far to the left than steering takes.</summary>
    /// <returns>Where the finger was put down.</returns>
    static Vector2 HoldStartTile(Journey game, float way)
    {
        game.AskForSong(Song);
        game.ReachStartTiles();
        game.Tap(OnScreen(Scenes.Find(Starter.LeftName)!));
        var place = OnScreen(Scenes.Find(Starter.RightName)!);
        Headless.Press(place);
        game.Until(() => game.Shows("TouchHint"));
        Headless.Move(place with { X = place.X - way });
        game.Wait(0.5);
        // The run has begun but still waits: a move of this length does not count as steering.
        Assert.Equal(MusicState.PAUSE_ALLOW_INPUT, Clock.CurrentState);
        return place;
    }

    [Fact]
    public void The_finger_that_presses_the_last_start_tile_can_stay_down_and_steer() => Isolated.Run(() => Journey.Play(game =>
    {
        // The finger rests 20 pixels from where it went down, too little to set the run going.
        var place = HoldStartTile(game, 20);
        Assert.True(game.Sees("Drag left and right to steer") && !game.Sees("Press and hold anywhere"));
        game.Picture("run-held");

        // Drags on in single frames from 40 to 180 pixels, without the finger ever leaving the
        // screen.
        for (int step = 2; step < 10; step++)
        {
            Headless.Move(place with { X = place.X - 20 * step });
            game.Step();
        }
        game.Wait(0.3);
        Assert.Equal(MusicState.PLAY, Clock.CurrentState);
        Assert.True(Ball.Node.Position.X < -0.1);
    }));

    [Fact]
    public void Swipes_and_steering_are_tuned_by_the_server() => Isolated.Run(() => Journey.Play(game =>
    {
        // With the server's threshold 200 pixels are still too few, while the 220 below are
        // enough. That fits 0.2 of a screen 1080 wide, which is 216.
        var place = HoldStartTile(game, 200);

        Headless.Move(place with { X = place.X - 220 });
        game.Step(2);
        // The move before only set the run going; these 200 pixels more are what moves the ball,
        // at the server's speed.
        Headless.Move(place with { X = place.X - 420 });
        game.Wait(0.3);
        Assert.Equal(MusicState.PLAY, Clock.CurrentState);
        Assert.InRange(Ball.Node.Position.X, -0.2f, -0.05f);
    }, new()
    {
        Server = server => server with
        {
            Configure = config =>
                (config.InGameSwipeThreshold, config.lateralMoveSpeed) = (0.2f, 0.6f),
        },
    }));

    [Fact]
    public void Whoever_holds_during_the_countdown_is_not_asked_to_press_again() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong(Song);
        game.ReachStartTiles();
        // Set before the tiles are tapped, so that the countdown lasts long enough to press during
        // it.
        Constants.InGameCountDownRepeatValue = 2;
        foreach (string tile in (string[])[Starter.LeftName, Starter.RightName]) game.Tap(OnScreen(Scenes.Find(tile)!));
        game.Wait(1);
        Assert.False(Clock.isGameBegin);
        Headless.Press(new Vector2(540, 1500));
        game.Until(() => Clock.isGameBegin, 5);
        // The finger is already down when the countdown ends, so play must follow within 0.2 s and
        // without another press.
        game.Until(() => Clock.CurrentState == MusicState.PLAY, 0.2);
    }));

    [Fact]
    public void The_ball_answers_a_drag_at_once_and_springs_back_from_the_edge() => Isolated.Run(() => Journey.Play(game =>
    {
        // The only row given is due at 9 s, so the ball can be dragged about without missing
        // anything.
        var player = game.StartTrack((18, 0, 1, 0));
        game.Step(5);
        float before = OnScreen(Ball.Node).X;
        Headless.Move(new Vector2(640, 1450));
        game.Step();
        // A drag of 100 pixels has to show by more than 20 within a single frame.
        Assert.True(OnScreen(Ball.Node).X > before + 20);

        Headless.Move(new Vector2(1080, 1450));
        game.Wait(1.5);
        // The pointer stays at the edge of the screen, yet the ball has to settle nearer to the
        // middle.
        Assert.InRange(Ball.Node.Position.X, 0.25, 0.4);
    }));

    [Fact]
    public void Touches_while_steering_cost_nothing_and_long_frames_make_nobody_fall() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartTrack((4, 0, 1, 0), (6, -2, 1, 0), (8, 0, -1, 0), (10, 0, 3, 0), (15, 0, 1, 0));
        game.PlayUntil(player, () => Clock.timer > 2.3);
        player.Release();
        float before = Score;
        game.Step(2);
        game.Tap(OnScreen(NextOf(tile => tile is DecoyBeatView)!.Node));
        game.Tap(OnScreen(NextOf(tile => tile is WideBeatView)!.Node));
        game.Tap(new Vector2(900, 300));
        // Taps on a decoy, on a wide tile and on the empty sky leave score and streak as they
        // were.
        Assert.Equal((before, 2), (Score, Run.inputHandler.streakCount));

        while (Clock.timer < 12)
        {
            // Steps the engine directly to choose the length of the frame. One in three lasts 0.3
            // s, more than half a beat, so landings fall inside long frames.
            Engine.Step(Time.Frame % 3 == 0 ? 0.3 : Time.FixedStep);
            Assert.Equal(GameModes.Playing, Run.gameMode);
        }
        Assert.True(Run.inputHandler.streakCount >= 10);
    }));

    [Fact]
    public void Losing_the_focus_pauses_and_reports_but_not_while_the_song_is_loading() => Isolated.Run(() => Journey.Play(game =>
    {
        ConcurrentQueue<JObject> reports = [];
        game.OnTheLine = (request, send) =>
        {
            // Keeps a copy of each score report and still sends the request on.
            if (request.Is(GamePacketType.UpdateScore)) reports.Enqueue(Asking.Opened(request)!);
            return send();
        };
        game.AskForSong(Song);
        game.Until(() => GameManager.Instance != null && Run.isGameinitilaized);
        // The focus goes while the song is loading, and the run must still start as usual.
        game.Blink();
        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 10.2);
        Assert.Single(reports);

        // Taken before the focus is lost; two seconds later clock and ball must be exactly where
        // they were.
        var (time, ball, score) = (Clock.timer, Ball.Node.Position, Score);
        game.Blink();
        game.Until(() => reports.Count == 2);
        game.Wait(2);
        Assert.Equal((GameModes.Paused, time, ball), (Run.gameMode, Clock.timer, Ball.Node.Position));
        var early = reports.Last();
        // The report sent on losing the focus carries the score so far and says that the song is
        // not completed.
        Assert.Equal((false, (int)MathF.Round(score)), ((bool)early["isCompleted"]!, (int)early["scoreEarned"]!));
        Assert.Contains(early["attributes"]!, each => (string?)each["key"] == "GAMEPLAY_MINIMIZED");

        game.Tap("Resume");
        game.GoOn(player);
        game.PlayUntil(player, () => Clock.timer > 15);
    }));

    [Fact]
    public void A_pause_during_the_rewind_still_leaves_the_whole_run_up() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartTrack((6, 0, 0, 1));
        game.Miss(player);
        double missedAt = Clock.timer;
        game.Tap("Gems_btn");
        game.Until(() => Clock.CurrentState == MusicState.REWIND);
        // Five frames are enough to be in the middle of the rewind when the pause comes.
        game.Step(5);
        Utils.EventAsync(new GamePausedEvent(true, true));
        game.Tap("Resume");
        game.GoOn(player);
        // The whole second before the miss has to be there again, although the rewind was
        // interrupted.
        Assert.Equal(missedAt - 1, Clock.timer, 0.05);
        game.PlayUntil(player, () => Clock.timer > 4);
    }));

    /// <summary>
    /// The documents are one that breaks off in the middle, one that is no JSON, and one that is
    /// well formed but names another app.
    /// </summary>
    [Theory]
    [InlineData("{\"app\":\"Ostravi\",\"rowPatterns\":[{\"tempo\":120,\"patterns\":[{\"beatNo\":4,\"tileD")]
    [InlineData("<html>Not found</html>")]
    [InlineData("{\"app\":\"elsewhere\",\"rowPatterns\":[{\"tempo\":99,\"patterns\":[{\"beatNo\":4,\"tileData\":[0,1,0]}]}]}")]
    public void A_bad_document_gives_way_to_a_playable_track(string document) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartWithDocument(document);
        game.PlayUntil(player, () => Clock.isGameCompleted);
        // A streak of more than 30 shows that the track given instead has real rows up to its end.
        Assert.True(Run.inputHandler.streakCount > 30);
    }));

    [Fact]
    public void A_countdown_follows_the_beat_and_comes_as_often_as_the_server_says() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong(Song);
        game.ReachStartTiles();
        List<double> beats = [];
        // Turns the place in the music into beats since the song's start.
        Utils.EM.AddListener<CountedEvent>(_ => beats.Add((game.Music.Position - Track.songStartPos) / Track.TimeOf(1)));
        Headless.HoldKey(Key.Left);
        Headless.HoldKey(Key.Right);
        game.Until(() => game.Shows("CountDown") && game.TextOf("CountDown") == "2", 4);
        // The server asked for two countdowns; while the first is running one is left.
        Assert.Equal((GameModes.Loading, 1), (Run.gameMode, Constants.InGameCountDownRepeatValue));
        game.Until(() => Run.gameMode == GameModes.Playing && game.Shows("TouchHint"), 2.1);
        // Each count has to fall on an even beat: 6.03 is compared with 6 and passes, 7 is
        // compared with 8 and fails.
        Assert.All(beats, beat => Assert.Equal(2 * Math.Round(beat / 2), beat, 0.05));
        Assert.Equal(3, beats.Count);
    }, new() { Server = server => server with { Configure = config => config.InGameCountDownRepeatValue = 2 } }));
}
