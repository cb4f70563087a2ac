using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.GameEvents.Save;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The song of a run. It follows the run's clock, which seeks it, and plays as far ahead of the track as the headset is late.
/// </summary>
public sealed partial class AudioController : Component
{
    /// <summary>Seconds in which the song dies away and comes up around a pause. It is started as long before its first beat.</summary>
    const float Fade = 0.1f;

    GameManager gm = null!;
    AudioClip? currentClip;
    float startPosition, headSetDelay;

    public AudioSource audioSource => field ??= Node.GetOrAdd<AudioSource>();

    /// <summary>The song was paused and has not been played since.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>The song's second at track time 0. During the headset's delay a faster song gets further.</summary>
    double Offset => startPosition + (double)headSetDelay * audioSource.Pitch;

    public void Initialize(GameManager manager)
    {
        gm = manager;
        Constants.IsInPlayArea = true;
        NetworkUtils.StopCheck = true;
        audioSource.KeepsTime = true;
        audioSource.FadeIn = audioSource.FadeOut = Fade;
    }

    protected override void OnEnabled() => Listen(on: true);

    protected override void OnDisabled() => Listen(on: false);

    // Also for a run that never reached its results: or a lost connection would never be found again.
    protected override void OnDestroyed() => NetworkUtils.StopCheck = false;

    public void SetSongStartPosition(float seconds) => startPosition = seconds;

    public void SetHeadSetDelay(float seconds) => headSetDelay = seconds;

    /// <summary>Seeks the song to a track time, which holds for this frame: the clock must already have advanced.</summary>
    public void SetTime(double time)
    {
        audioSource.Position = time + Offset;
        Log.Print($"time :{time} , headesetdelay {headSetDelay} ,startposition{startPosition},"
            + $"audioSource.time{audioSource.Position}");
    }

    /// <summary>The track time at which the song stands.</summary>
    public float GetTimeElapsed() => (float)(audioSource.Position - Offset);

    /// <summary>None while the song is being loaded.</summary>
    public AudioClip? GetAudioClip() => audioSource.Clip.OrNull();

    /// <summary>Takes the clip with which <see cref="PlaySong"/> will start.</summary>
    public void GetClip(AudioClip? clip) => currentClip = clip;

    public void PlaySong()
    {
        if (!audioSource.IsPlaying) InitializeAudioAndPlay(currentClip);
    }

    public void InitializeAudioAndPlay(AudioClip? clip)
    {
        if (clip == null) return;
        audioSource.Clip = clip;
        audioSource.Volume = Constants.MusicVolume;
        audioSource.Play();
        IsHeld = false;
    }

    public void PauseSong()
    {
        audioSource.Pause();
        IsHeld = true;
    }

    /// <summary>Plays on from where the song stands, at the volume that it has.</summary>
    public void ResumeSong()
    {
        audioSource.Play();
        IsHeld = false;
        Log.Print($"time after play -----{audioSource.Position}");
    }

    public void Stop()
    {
        Log.Print("Stop gettiiiig called");
        audioSource.Stop();
    }

    public void ChangeAudioPitch(float pitch)
    {
        double before = Offset;
        audioSource.Pitch = pitch;
        if (Offset != before) audioSource.Position += Offset - before;
    }

    /// <summary>Plays what belongs to no run: it goes on while the player is on his way elsewhere, until the next run begins.</summary>
    public static void PlayAsMusic(AudioClip? clip)
    {
        if (clip == null) return;
        Utils.EventAsync(new SetMusicClip(clip));
        Utils.EventAsync(new SetMusicStateEvent(isPaused: false, timer: 0));
    }

    public IEnumerator SongCompleted()
    {
        audioSource.Volume = 0;
        yield return null;
    }

    /// <summary>Loads the current song's clip; during a run that pauses the run, and the song keeps its place.</summary>
    public void ReloadAudioClip(bool onstart)
    {
        AllowResume(false);
        if (!onstart) Utils.EventAsync(new GamePausedEvent(isPaused: true, internetAvailable: true));

        // The source keeps the place while it has no clip, so that a seek in the meantime is not lost.
        APIManager.instance.ReleaseAudioClip(audioSource.Clip);
        Exchange(null);
        Utils.EventAsync(new GetCurrentSongEvent(song => Run(APIManager.instance.GetSongURLS(song?.songId, OnClipLoaded,
            songurl: song?.jsonURL, songClipTimeStamp: song?.lastSongUrlTS ?? 0, jsonTimeStamp: song?.lastJsonTS ?? 0))));
    }

    public void OnBackButton() => Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true, 0.5f));

    void Listen(bool on)
    {
        Utils.EM.Listen<SceneHandlerCompleteEvent>(OnSceneReady, on);
        Utils.EM.Listen<GamePausedEvent>(PauseAudio, on);
        Utils.EM.Listen<FirstimeLAunchedEvent>(FirstimeLAunch, on);
        Utils.EM.Listen<SaveManagerEventFloat>(OnVolumeChanged, on);
        if (on) Audio.DeviceChanged += OnDeviceChanged;
        else Audio.DeviceChanged -= OnDeviceChanged;
    }

    void OnSceneReady(SceneHandlerCompleteEvent ready) => ReloadAudioClip(onstart: true);

    void OnVolumeChanged(SaveManagerEventFloat setting)
    {
        if (setting is { IsSet: true, keyName: Constants.MusicVolumeKey })
            (audioSource.Volume, audioSource.Mute) = (setting.val, setting.val == 0);
    }

    void OnDeviceChanged()
    {
        if (gm is not { gameMode: GameModes.Completed }) ReloadAudioClip(onstart: false);
    }

    void PauseAudio(GamePausedEvent pause)
    {
        if (pause.isPaused) PauseSong();
    }

    void FirstimeLAunch(FirstimeLAunchedEvent launched)
    {
        audioSource.Mute = Constants.MusicVolume == 0;

        // The song has been heard until now, and begins anew with the track.
        Utils.EventAsync(new StopAudioChannel(AudioChannelType.Music));
    }

    void OnClipLoaded(AudioClip? clip)
    {
        // A download outlives the scene that asked for it.
        if (IsDestroyed) return;
        Exchange(clip);
        AllowResume(true);
    }

    void Exchange(AudioClip? clip)
    {
        double position = audioSource.Position;
        audioSource.Clip = currentClip = clip;
        audioSource.Position = position;

        // Another clip stops the source. After two changes of device the second comes when the run is going again.
        IsHeld = true;
    }

    static void AllowResume(bool allowed) => GameHUDScreen.Instance.OrNull()?.Resumebutton.OrNull()?.Interactable = allowed;
}
