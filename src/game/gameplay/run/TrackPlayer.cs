using System.Collections;
using Lyr.Events;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The run's clock. It adds up frame times and never asks the audio: the song is made to follow it.</summary>
[StepOrder(RunOrder.Clock)]
public sealed partial class TrackPlayer : Component
{
    /// <summary>Seconds into the intro at which the first stage is announced, and the song counted in.</summary>
    const float hideTime = 1;

    /// <summary>Seconds that a rewind takes, and that it goes back at the present speed.</summary>
    const float RewindSeconds = 1;

    /// <summary>Seconds that a rewind leaves at least until the row from which the ball fell.</summary>
    const float RunUpSeconds = 0.75f;

    /// <summary>How often the song's document is asked for, a second apart, before the player is told.</summary>
    const int MostTries = 5;

    /// <summary>Seconds of intro before the track's time 0.</summary>
    public float delayedTime = 2;

    /// <summary>The track's time in seconds. As a float the sum would drift by up to 25 ms in a song.</summary>
    public double timer;

    public TrackManager trackManager = null!;
    public TrackMode trackMode = TrackMode.Tutorial;
    public UpdateScoreResponse? scoreResponse;
    public ScoreMode missedTileType;
    public int noOfStages => trackManager.showPercentageAt.Count;
    public bool isLoaded, isGameBegin, gamePaused, islastTileVisited;

    /// <summary>Raised with the stage's index when the track is prepared, and at every stage marker.</summary>
    public Action<int>? OnLevelChanged;

    /// <summary>Raised with the old and the new state. A listener may set another, which then stands.</summary>
    public Action<MusicState, MusicState>? OnMusicStateChanged;

    GameManager gm = null!;
    AudioController audioPlayer = null!;
    VSyncHandler? vSyncHandler;
    MusicState state;
    double rewindStartTime, rewindTargetTime;
    float rewindLerp;
    float headSetDelay;
    bool displayedStage = true;
    bool songIsInStep;

    public MusicState CurrentState
    {
        get => state;
        set
        {
            if (state == value) return;
            (var old, state) = (state, value);

            // A rewind that a pause cuts short must still give the player the whole run-up.
            if (old == MusicState.REWIND) trackManager.MoveTrack(timer = rewindTargetTime);
            if (old == MusicState.PLAY) HoldSong();
            OnMusicStateChanged?.Invoke(old, value);
        }
    }

    /// <summary>The track is moving on.</summary>
    public bool IsRunning => state == MusicState.PLAY && gm.gameMode == GameModes.Playing;

    public Color SongColor => trackManager.currentColour;

    public bool HasLongTile => trackManager.hasLongTile;

    public bool HasDoubleTap => trackManager.hasDoubleTap;

    /// <summary>No document can ask for a swipe tile.</summary>
    public bool HasSwipeTile => false;

    static GameHUDScreen? Hud => GameHUDScreen.Instance.OrNull();

    /// <summary>How many seconds ahead a sound is ordered: the headset's delay, and a moment to spare.</summary>
    float Ahead => headSetDelay + 0.1f;

    public int GetCurrentStageIndex() => trackManager.currentStage;

    public int GetMissedTilesCount() => trackManager.missedTilesCount;

    public float GetSkillModifier() => trackManager.skillModifier.GetCurrentValue();

    public float GetTotalSongTime() => trackManager.tileEndTime > 0 ? trackManager.tileEndTime : 100;

    public void OnBeatPressed(TimingType timing) => trackManager.skillModifier.OnBeatTiming(timing);

    public void Initialize(GameManager manager)
    {
        (gm, audioPlayer) = (manager, manager.audioController);
        OnLevelChanged += UpdateTrackMode;
        trackManager = Node.Get<TrackManager>()!;
        vSyncHandler = Node.Get<VSyncHandler>();
        trackManager.timer = timer = -delayedTime;
        trackManager.Initialize();
        SetUpRounds(trackManager.songDetails);
        ReadHintFlags();
        Run(FetchTrack(trackManager.songDetails));
    }

    protected override void OnStep()
    {
        if (!isLoaded || isGameCompleted || gamePaused) return;

        if (state == MusicState.REWIND) WindBack();
        else if (IsRunning && Time.Delta > 0) Advance();
        else HoldSong();

        CheckFirstHint();
        trackManager.timer = timer;
    }

    protected override void OnDisabled() => OnLevelChanged -= UpdateTrackMode;

    /// <summary>The start tiles were pressed and any countdown is over: from now on a touch sets the clock going.</summary>
    public void GameStarted() => isGameBegin = true;

    public void Pause()
    {
        CurrentState = MusicState.PAUSE;
        gamePaused = true;
    }

    /// <summary>After an early pause the caller restores the state itself.</summary>
    public void Resume(bool isEarlyPause)
    {
        if (!isGameBegin) return;
        Utils.EventAsync(new OnTrackResumed());
        gamePaused = false;
        if (isEarlyPause) return;
        CurrentState = MusicState.PLAY;
        Hud?.EnablePauseButton(true);
    }

    public void Rewind(bool fromGamePaused = false)
    {
        gamePaused = false;
        if (state is not (MusicState.PLAY or MusicState.PAUSE)) return;
        (rewindStartTime, rewindLerp) = (timer, 0);
        double target = timer - trackSpeed * RewindSeconds;

        // From a long tile it may have fallen only after a second.
        if (trackManager.player is { isHopFailed: true } ball)
            target = Math.Min(target, trackManager.TimeOf(ball.targetBeatNo) - trackSpeed * RunUpSeconds);
        rewindTargetTime = Math.Max(target, -delayedTime);
        CurrentState = MusicState.REWIND;
    }

    /// <summary>Called once the opening report is answered.</summary>
    public void TakeScoringSetUp()
    {
        Utils.EventAsync(new GetUpdateScoreEvent(answer => scoreResponse = answer));

        if (NumberList.Parse<float>(scoreResponse?.stageMultipliers) is { Count: > 0 } stages)
            trackManager.DivideInto(stages.Count);

        // An imported song learns its maximum only from that answer.
        if (Constants.songMaxScore <= 0) Constants.songMaxScore = scoreResponse?.maxScore ?? 0;
        eachRoundScoreMultiplier = RunLimits.ScoreOfFurtherRound(Constants.songMaxScore, Constants.roundMultiplier);
    }

    IEnumerator FetchTrack(SongDetails? song)
    {
        // The previous song's document must not be taken for this one's.
        string text = "";
        Store("");

        // Only an own song may lack its document: on a guess in its place, one of the catalogue would be another song.
        bool hasDocument = song is { jsonURL.Length: > 0 }, isOwn = OwnSongs.IsOwn(song?.songId);
        for (int tries = 0; hasDocument && text == "" && tries < (isOwn ? 1 : MostTries); tries++)
        {
            if (tries > 0) yield return Wait.Seconds(1);
            yield return APIManager.instance.DownloadJSON(song!.songId, song.jsonURL, Store, true, song.lastJsonTS, song.lastSongUrlTS);
            if (!NetworkUtils.IsConnected) break;
        }
        while (audioPlayer.GetAudioClip() == null) yield return null;

        bool outOfReach = hasDocument && text == "" && !isOwn;
        if (!outOfReach && TrackDocument.IsMissing(text) && audioPlayer.GetAudioClip() is { } clip)
            yield return Background.Run(() => HeardBeats.In(clip));
        isLoaded = !outOfReach && trackManager.LoadTrack(text);
        if (!isLoaded)
        {
            Constants.ShowError(new UIPopUPEvent("Id_Pop_levelerror", "Id_Pop_failedToload", () => Hud?.OnBackButton()),
                InfoIconType.ConnectionError);
            yield break;
        }

        gm.onToneChanged?.Invoke(SongColor);
        headSetDelay = Constants.HeadSetDelayInSec;
        audioPlayer.SetSongStartPosition(trackManager.songStartPos);
        audioPlayer.SetHeadSetDelay(headSetDelay);

        void Store(string document) => Utils.EventAsync(new SetSongTrackDataEvent(text = document));
    }

    void Advance()
    {
        if (CheckGameOver())
        {
            Run(GameOver());
            return;
        }
        trackManager.CheckForMissedTile();
        double before = timer;
        timer += Time.Delta * (double)trackSpeed;
        if (Constants.endlessTrackMode)
        {
            RampSpeed();
            AnnounceRound(before);
        }

        // The song also stops for pauses that the run does not take, as while a tip shows.
        if (audioPlayer.IsHeld) songIsInStep = false;
        if (!songIsInStep && timer >= -Ahead * trackSpeed && audioPlayer.GetAudioClip() != null) StartSong();

        if (!displayedStage || timer + delayedTime <= hideTime) return;
        displayedStage = false;
        trackManager.ShowChapterNameInStrip(0);
        Utils.EventAsync(new GameStartedEvent());
    }

    void WindBack()
    {
        rewindLerp += Time.Delta / RewindSeconds;
        timer = double.Lerp(rewindStartTime, rewindTargetTime, Math.Min(rewindLerp, 1));
        if (rewindLerp < 1) return;
        CurrentState = MusicState.PLAY;
        if (tutorialTileType is ScoreMode.SingleTap or ScoreMode.DoubleTap) Hud?.ResetToolTip();
    }

    // The one way in which the song ever starts: after the intro, a pause, a rewind, and in every new round.
    void StartSong()
    {
        songIsInStep = true;
        audioPlayer.Stop();
        audioPlayer.PlaySong();
        audioPlayer.SetTime(timer);
        vSyncHandler?.Examine();
    }

    void HoldSong()
    {
        songIsInStep = false;
        audioPlayer.PauseSong();
    }

    void UpdateTrackMode(int stage)
    {
        trackMode =
            scoreResponse?.stageWiseModes is { } modes && stage < modes.Count ? (TrackMode)modes[stage] : TrackMode.ExpertPay;
        if (Constants.endlessTrackMode) trackMode = TrackMode.ExpertPay;
        if (Constants.enableCheatMode) trackMode = TrackMode.Forgive;
    }
}
