using Lyr;
using Lyr.Audio;
using Lyr.GameEvents;
using Lyr.GameEvents.Save;
using Quillon.AppEvents;
using static Lyr.AudioChannelType;

namespace Quillon;

/// <summary>The game's one player of sound effects: it answers messages with sounds, and follows the volume settings.</summary>
public sealed partial class SFXController : Lyr.AudioController
{
    const string PlayListPath = "uiprefabs/AudioPlaylist";

    public enum SFXType
    {
        ButtonClick_1, ButtonClick_2, BeatTap_1, BeatTap_2, TileTap_1, TileTap_2, AudioSync, StarsProgress, DiamondCollected,
        SongPurchase, CoinsCollected, CollectCollectable, StarEarned1, StarEarned2, StarEarned3,
    }

    /// <summary>The sounds of the voice channel.</summary>
    public enum SpecialType
    {
        LevelComplete_1, Streak, CountDown_1, Rewind, SongSelect, DiamondsCollect, UnlockItem, ConfettiEffect, BallMiss,
        Milestone, OnDiamondCollected, OnStarCollected, NextRound, PowerUp, PowerDown,
    }

    public enum MusicType { BG1 }

    /// <summary>What began last, and when, in real time.</summary>
    (AudioChannelType Channel, int Sound, double At) last;

    /// <summary>Registers the playlist: the files of the folder "sounds", named like the members of the three lists.</summary>
    public static void RegisterContent() => Content.Register(PlayListPath, () =>
        new AudioPlayList([Channel<MusicType>("music"), Channel<SFXType>("sfx"), Channel<SpecialType>("voice")]));

    public override void Initialize() => LoadPlayList("uiprefabs", PlayListPath, loaded =>
    {
        if (!loaded)
        {
            Log.Error("Unable to load audio playlist");
            return;
        }
        SetEffectsVolume(Constants.SFXVolume);
        MusicSource?.FadeOut = FadeOut;
        ClickControl.Pressed += OnPressed;
        if (Disk.IsPlainName(SaveManager.LastPlayedSongID)) APIManager.ReadAhead(SaveManager.LastPlayedSongID);
    });

    public void PlaySFX(SFXType sound) => Play(SFX, (int)sound);

    public void PlaySpecial(SpecialType sound) => Play(Voice, (int)sound);

    public void PlayFX(AudioClip? clip, float delay = 0)
    {
        Tune(SFX);
        audioSystem?.PlayClip(SFX, clip, delay: delay);
    }

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<GameStartedEvent>(OnGameStarted, on);
        bus.Listen<OnRewindEvent>(OnRewind, on);
        bus.Listen<ResultScreenStarsEvent>(OnResultStar, on);
        bus.Listen<ResultsVFXStartEvent>(OnResults, on);
        bus.Listen<StageCompletedEvent>(Sound, on);
        bus.Listen<UpdateStreakEvent>(Sound, on);
        bus.Listen<BallMissMPFEvent>(Sound, on);
        bus.Listen<MileStoneHitMPFEvent>(Sound, on);
        bus.Listen<OnStarCollectedSFX>(Sound, on);
        bus.Listen<OnDiamondCollectedSFX>(Sound, on);
        bus.Listen<CountedEvent>(Sound, on);
        bus.Listen<RoundComingEvent>(Sound, on);
        bus.Listen<PoweredEvent>(Sound, on);
        bus.Listen<FileSelectEvent>(Sound, on);
        bus.Listen<UnlockItemEvent>(Sound, on);
        bus.Listen<SettingSyncAudioPlayEvent>(Sound, on);
        bus.Listen<SongPurchasedEvent>(Sound, on);
        bus.Listen<CoinsCollectedEvent>(Sound, on);
        bus.Listen<DiamondsCollectEvent>(Sound, on);

        bus.Listen<GetPlayFXActionEvent>(OnPlayerWanted, on);
        bus.Listen<GamePausedEvent>(OnPaused, on);
        bus.Listen<GameResumeEvent>(OnResumed, on);
        bus.Listen<StopSFXevent>(OnStopEffects, on);
        bus.Listen<StopAudioChannel>(OnStopChannel, on);
        bus.Listen<SaveManagerEventFloat>(OnPreference, on);
        ListenForMusic(bus, on);
    }

    // None is wanted before the logo has gone, and decoding them here would hold its first frames up.
    static AudioChannel Channel<T>(string name) where T : struct, Enum
    {
        string[] sounds = Enum.GetNames<T>();
        var clips = new AudioClip?[sounds.Length];
        foreach (var (index, sound) in sounds.Index())
        {
            if (Content.FileOf<AudioClip>($"sounds/{name}/{sound}") is { } file)
                Background.Run(() => AudioClip.FromFile(file), done => clips[index] = done.Result);
        }
        return new(name, clips);
    }

    void Play(AudioChannelType channel, int sound, bool loop = false, float delay = 0)
    {
        // Several rewards may land in one frame, and the same sound twice at once is only louder.
        var next = (channel, sound, Time.Real);
        if (next == last) return;
        last = next;
        Tune(channel);
        audioSystem?.Play(channel, sound, loop, delay: delay);
    }

    /// <summary>The song of an endless run gets higher as it gets faster. The effects go with it, or they would leave its key.</summary>
    void Tune(AudioChannelType channel) => SourceOf(channel)?.Pitch =
        GameManager.Instance.OrNull() is { audioController: { IsHeld: false } song } ? song.audioSource.Pitch : 1;

    AudioSource? SourceOf(AudioChannelType channel) => (audioSystem as AudioSystem)?.GetAudioSource(channel);

    void Sound(GameEvent message)
    {
        switch (message)
        {
            case StageCompletedEvent: PlaySFX(SFXType.BeatTap_2); PlaySpecial(SpecialType.LevelComplete_1); break;
            case UpdateStreakEvent: PlaySpecial(SpecialType.Streak); break;
            case BallMissMPFEvent: PlaySpecial(SpecialType.BallMiss); break;
            case MileStoneHitMPFEvent: PlaySpecial(SpecialType.Milestone); break;
            case OnStarCollectedSFX: PlaySpecial(SpecialType.OnStarCollected); break;
            case OnDiamondCollectedSFX: PlaySpecial(SpecialType.OnDiamondCollected); break;
            case CountedEvent: PlaySFX(SFXType.BeatTap_1); break;
            case RoundComingEvent coming: Play(Voice, (int)SpecialType.NextRound, delay: coming.Delay); break;
            case PoweredEvent power: PlaySpecial(power.IsOn ? SpecialType.PowerUp : SpecialType.PowerDown); break;
            case FileSelectEvent: PlaySpecial(SpecialType.SongSelect); break;
            case UnlockItemEvent: PlayFanfare(); break;
            case SettingSyncAudioPlayEvent tick: PlayTick(tick.Delay); break;
            case SongPurchasedEvent: PlaySFX(SFXType.SongPurchase); break;
            case CoinsCollectedEvent: PlaySFX(SFXType.CollectCollectable); break;
            case DiamondsCollectEvent: PlaySFX(SFXType.DiamondCollected); break;
        }
    }

    /// <summary>Who measures the sound's delay has to hear it, also with the effects switched off.</summary>
    void PlayTick(float delay)
    {
        const float Length = 0.4f;
        SetEffectsVolume(1);
        Play(SFX, (int)SFXType.AudioSync, delay: delay);
        if (Constants.SFXVolume < 1) Calls.After(Length, () => SetEffectsVolume(Constants.SFXVolume));
    }

    /// <summary>Clicks, unless what the press did has begun a sound of its own.</summary>
    void OnPressed()
    {
        if (last.At != Time.Real) PlaySFX(SFXType.ButtonClick_1);
    }

    void OnGameStarted(GameStartedEvent started)
    {
        PlaySpecial(SpecialType.CountDown_1);
        PlaySFX(SFXType.TileTap_1);
    }

    void OnRewind(OnRewindEvent rewind)
    {
        // Only the loop ends: this also comes with the results, when the run's last chord still rings.
        if (!rewind.isRewinding) SourceOf(Voice)?.Clip = null;
        else Play(Voice, (int)SpecialType.Rewind, loop: true);
    }

    void OnResultStar(ResultScreenStarsEvent star)
    {
        if (star.stars is >= 1 and <= 3) PlaySFX(SFXType.StarEarned1 + (star.stars - 1));
    }

    void OnResults(ResultsVFXStartEvent results)
    {
        if (!results.minimumScoreAcheived) return;
        PlaySpecial(SpecialType.ConfettiEffect);
        PlaySFX(SFXType.StarsProgress);
    }

    void OnPlayerWanted(GetPlayFXActionEvent wanted) => wanted.callback?.Invoke(PlayFX);

    void OnPaused(GamePausedEvent pause)
    {
        if (pause.isPaused) audioSystem?.PauseAll();
        else audioSystem?.ResumeAll();
    }

    // Else what the pause has cut off would wait for the next time that the window gets the focus, and be heard then.
    void OnResumed(GameResumeEvent resume) => audioSystem?.ResumeAll();

    void OnStopEffects(StopSFXevent stop) => audioSystem?.Stop(SFX);

    void OnStopChannel(StopAudioChannel stop) => audioSystem?.Stop(stop.audioChannel);

    void OnPreference(SaveManagerEventFloat preference)
    {
        if (preference is { IsSet: true, keyName: Constants.SFXVolumeKey }) SetEffectsVolume(preference.val);
        if (preference is { IsSet: true, keyName: Constants.MusicVolumeKey }) audioSystem?.SetVolume(Music, preference.val);
    }

    void SetEffectsVolume(float volume)
    {
        audioSystem?.SetVolume(SFX, volume);
        audioSystem?.SetVolume(Voice, volume);
    }
}
