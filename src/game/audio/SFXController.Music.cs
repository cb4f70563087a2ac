using System.Collections;
using Lyr;
using Lyr.Audio;
using Lyr.GameEvents;
using Quillon.AppEvents;
using static Lyr.AudioChannelType;

namespace Quillon;

// All music outside of runs comes from one channel, so that each piece gives way to the next. It begins with the start-up music, the
// server's choice once that is stored, and goes on with the song at which the lobby opens.
public sealed partial class SFXController
{
    /// <summary>The game's own.</summary>
    public const string Theme = $"sounds/music/{nameof(MusicType.BG1)}";

    const float FadeIn = 0.1f, FadeOut = 0.25f;

    /// <summary>Music comes up more slowly below the logo's last chord, or a fanfare.</summary>
    const float FadeInBelow = 0.8f;

    /// <summary>
    /// Seconds before its end at which a song begins anew: its last chord has died away, and what follows leads into the next round
    /// of an endless run.
    /// </summary>
    const float Outro = 0.9f;

    /// <summary>The start-up music plays at this share of the music setting.</summary>
    const float StartUpLevel = 0.5f;

    AudioClip? bgclip;
    string? cachebgmurl;

    /// <summary>The menu has loaded, and no start-up music begins any more.</summary>
    bool isBGStopeed;

    AudioSource? MusicSource => SourceOf(Music);

    /// <summary>
    /// Lets a song of the catalogue fade over its own start, since there is silence at both ends of it. The start-up music was made
    /// to loop, and a player's own song may sound to its end.
    /// </summary>
    public override void Update()
    {
        if (MusicSource is not { IsPlaying: true, Clip: { } song } music || !SongIds.IsOfCatalogue(song.Name)) return;
        if (music.Position < song.Length - Outro) return;
        music.Stop();
        music.FadeIn = FadeIn;
        music.Play();
    }

    void ListenForMusic(EventManager bus, bool on)
    {
        bus.Listen<LoadSceneEvent>(OnSceneWanted, on);
        bus.Listen<LoadingCompleteEvent>(OnLoadingComplete, on);
        bus.Listen<UnregisteraudioconfigEvent>(OnLobbyShown, on);
        bus.Listen<GetMusicSourceEvent>(OnMusicWanted, on);
        bus.Listen<SetMusicClip>(OnMusicClip, on);
        bus.Listen<SetMusicStateEvent>(OnMusicState, on);
    }

    void OnSceneWanted(LoadSceneEvent load)
    {
        if (nameof(SceneType.Intro).Equals(load.sceneName, StringComparison.OrdinalIgnoreCase))
            Utils.EventAsync(new StartCoroutineEvent(RequestBGM()));
    }

    IEnumerator RequestBGM()
    {
        yield return Wait.Until(() => AppNetController.IsRemoteUrlFetched);
        Audio.DeviceChanged -= FetchMusic;
        Audio.DeviceChanged += FetchMusic;
        Constants.CallApi<BGMResponce>(new BGMRequest { attributes = [new Attributes("DeviceId", Device.Id)] }, OnMusicAnswer);
    }

    void OnMusicAnswer(BGMResponce? answer)
    {
        if (!answer.Succeeded)
        {
            SetUpMusic(null);
            return;
        }

        var languages = LocalizationManager.Instance.CheckLanguageList(answer.gameLanguageList) ?? [];
        UserStates.Change<LanguageState>(state =>
            (state.isLanguageScreenEnabled, state.gameLanguageList) = (answer.isLanguageScreenEnabled, languages));
        LocalizationManager.Instance.SetLanguageList(languages);

        cachebgmurl = answer.bgmUrl;
        FetchMusic();
        if (answer is { IsOffline: false, issueLogFrom: >= 1, issueLogTo: >= 1, logReqid: >= 0 })
            CheckAndSaveLogFile(answer.issueLogFrom, answer.issueLogTo, answer.logReqid);
    }

    void FetchMusic()
    {
        if (APIManager.instance == null) SetUpMusic(null);
        else Utils.EventAsync(new StartCoroutineEvent(APIManager.instance.RequestBGM(cachebgmurl, SetUpMusic)));
    }

    void SetUpMusic(AudioClip? downloaded)
    {
        if (downloaded != null) bgclip = downloaded;
        SetEffectsVolume(Constants.SFXVolume);
        if (Constants.IsMainMenuLoaded || isBGStopeed) return;
        MusicSource?.FadeIn = FadeInBelow;
        audioSystem?.SetVolume(Music, Constants.MusicVolume * StartUpLevel);
        audioSystem?.PlayClip(Music, bgclip ?? (audioSystem as AudioSystem)?.GetAudioClip(Music, (int)MusicType.BG1), loop: true);
    }

    void OnLoadingComplete(LoadingCompleteEvent loading) => isBGStopeed |= loading.isLoadingCompleted;

    void OnLobbyShown(UnregisteraudioconfigEvent shown) => Audio.DeviceChanged -= FetchMusic;

    void OnMusicWanted(GetMusicSourceEvent wanted)
    {
        if (MusicSource is { } source) wanted.callback(source);
    }

    void OnMusicClip(SetMusicClip music)
    {
        // The same song may have been read twice, and goes on.
        if (MusicSource is { IsPlaying: true, Clip: { } playing } && playing.Name == music.clip?.Name) return;
        MusicSource?.FadeIn = audioSystem?.IsPlaying(Voice) == true ? FadeInBelow : FadeIn;
        audioSystem?.PlayClip(Music, music.clip, loop: true);
        audioSystem?.Pause(Music);

        // Only now: the start-up music dies away at its own level.
        audioSystem?.SetVolume(Music, Constants.MusicVolume);
    }

    /// <summary>Music that plays already dips under it, and comes up again as slowly as a song that begins below it.</summary>
    void PlayFanfare()
    {
        PlaySpecial(SpecialType.UnlockItem);
        if (MusicSource is not { IsPlaying: true } music) return;
        music.FadeIn = FadeInBelow;
        music.Pause();
        music.Resume();
    }

    void OnMusicState(SetMusicStateEvent state)
    {
        if (state.isPaused) audioSystem?.Pause(Music);
        else audioSystem?.Resume(Music);
        if (state.timer > 0) audioSystem?.SetTimer(Music, state.timer);
    }
}
