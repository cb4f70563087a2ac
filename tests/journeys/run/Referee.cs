/*
 * Judges a game frame by frame while something else plays or disturbs it. Watch is to be called
 * once a frame; it first checks that the game does not stand still, and inside a run goes on to
 * the song, the ball, the screen and the score. Landings do not come through Watch but through the
 * event that the constructor subscribes to. A new GameManager starts a new record, while the
 * totals that ToString reports run on.
 */
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>Looks at every frame of a disturbed game for what must never happen, whatever the player does.</summary>
sealed class Referee
{
    const double LongestStandstill = 40;

    /// <summary>Whoever has steered for so many frames of play has had the time to reach any tile.</summary>
    const int FairFrames = 20;

    readonly Journey game;
    /// <summary>
    /// Beat numbers come again in each round, so the round belongs to the key.
    /// </summary>
    readonly HashSet<(int Round, float Beat)> landedOn = [];
    GameManager? run;
    string situation = "";
    double situationSince;
    float score;
    /// <summary>
    /// Both count frames in a row and go back to 0 at the first frame that does not qualify.
    /// </summary>
    int steeredFrames, playedFrames;
    int runs, landings, falls, finished;
    bool isFalling;

    public Referee(Journey game)
    {
        this.game = game;
        InputHandler.TappedTileDetail += (tile, _, _) => NoteLanding(tile);
    }

    /// <summary>
    /// The null check stands first, so that Run and Track are not read before there is a
    /// GameManager.
    /// </summary>
    public static bool IsInRun => GameManager.Instance != null && Run.isGameinitilaized && Track.isInitialized;

    /// <summary>
    /// The clock is part of the text, so a moving song changes it every hundredth of a second,
    /// while a pause or a menu keeps it the same.
    /// </summary>
    public static string Situation => IsInRun ? $"{Run.gameMode} {Clock.CurrentState} {Clock.timer:0.00}" : Scenes.ActiveName;

    public void Watch(bool isSteering)
    {
        if (Situation != situation) (situation, situationSince) = (Situation, Time.Real);
        Assert.True(Time.Real - situationSince < LongestStandstill, $"The game stands still: {situation}");
        if (!IsInRun) return;
        if (run != Run) BeginRun();

        bool plays = Run.gameMode == GameModes.Playing && Clock.CurrentState == MusicState.PLAY && Time.Delta > 0;
        playedFrames = plays ? playedFrames + 1 : 0;
        steeredFrames = plays && isSteering ? steeredFrames + 1 : 0;
        WatchSong();
        WatchBall();
        WatchScreen(plays);

        // Falls and rewinds may not lower the score either; only BeginRun sets the mark back to 0.
        Assert.True(Score >= score, "Score was lost.");
        score = Score;
    }

    public override string ToString() => $"{runs} runs, {finished} to their last tile, {landings} landings, {falls} falls";

    void BeginRun()
    {
        (run, score, isFalling) = (Run, 0, false);
        landedOn.Clear();
        runs++;
        Assert.Equal((0, 0, 0), (TrackManager.gemCount, Run.gemsCollectedCurrentTrack, Score));
    }

    void NoteLanding(BeatView tile)
    {
        // Beat 0 is landed on again after a rewind, so it is neither counted nor checked.
        if (tile.beatNo == 0) return;
        // From a long tile the ball can fall, and lands there again after the rewind.
        Assert.True(landedOn.Add((Clock.roundNo, tile.beatNo)) || tile.isLongTile, $"Beat {tile.beatNo} was played twice.");
        landings++;
        if (tile.isLastTileInStage) finished++;
    }

    void WatchSong()
    {
        var song = Run.audioController;
        if (Run.gameMode is GameModes.Paused or GameModes.Suspended)
            Assert.False(song.audioSource.IsPlaying, "The song plays on.");
        // Silence is allowed in the first frame of play, before time 0, without a clip and while
        // the song is held.
        if (playedFrames < 2 || Clock.timer < 0 || song.GetAudioClip() == null || song.IsHeld) return;
        Assert.True(song.audioSource.IsPlaying, "The song is silent.");
        Assert.Equal((Constants.MusicVolume, Constants.MusicVolume == 0), (song.audioSource.Volume, song.audioSource.Mute));
        Assert.Equal(Clock.timer, song.GetTimeElapsed(), 0.01);
    }

    void WatchBall()
    {
        bool wasFalling = isFalling;
        isFalling = Ball.isHopFailed;
        // Only the change into falling counts, so a fall that lasts many frames is one fall.
        if (!isFalling || wasFalling) return;
        falls++;
        // After 19 steered frames in a row a miss is accepted, after 20 it is the game's fault.
        Assert.True(steeredFrames < FairFrames, $"An unfair miss: {situation}");
    }

    void WatchScreen(bool plays)
    {
        Assert.Equal(Run.gameMode == GameModes.Paused, Run.isPaused);
        if (Time.Frame % 10 != 0) return;
        Assert.Equal(Run.isPaused, game.Shows("PausePanel"));
        Assert.Equal(Run.gameMode == GameModes.Suspended, game.Shows("TileMissOutPanel"));
        if (plays) Assert.False(game.Shows("TouchHint") || game.Shows("StartHint"), "A hint covers the run.");
        // A run that has begun and waits for input has to show the hint, unless the options cover
        // it.
        if (Run.gameMode == GameModes.Playing && Clock is { isGameBegin: true, CurrentState: MusicState.PAUSE_ALLOW_INPUT }
            && !game.Shows("InGameOptionPanel"))
            Assert.True(game.Shows("TouchHint"), "The run waits and does not say for what.");
    }
}
