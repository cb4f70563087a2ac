using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;
using static Lyr.AudioChannelType;

namespace Quillon;

// The start-up music: from the intro until the menu has loaded, the server's choice once that is stored.
public sealed partial class SFXController
{
    const float bgmStoppingTime = 0.2f;

    /// <summary>The start-up music plays at this share of the music setting.</summary>
    const float StartUpLevel = 0.5f;

    AudioClip? bgclip;
    string? cachebgmurl;
    bool isBGStopeed;

    void ListenForMusic(EventManager bus, bool on)
    {
        bus.Listen<LoadSceneEvent>(OnSceneWanted, on);
        bus.Listen<LoadingCompleteEvent>(OnLoadingComplete, on);
        bus.Listen<UnregisteraudioconfigEvent>(OnLobbyShown, on);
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
        if (answer is not { HasResponseSucceeded: true })
        {
            SetUpMusic(null);
            return;
        }

        var languages = LocalizationManager.Instance.CheckLanguageList(answer.gameLanguageList) ?? [];
        UserStates.Change<LanguageState>(state =>
            (state.isLanguageScreenEnabled, state.gameLanguageList) = (answer.isLanguageScreenEnabled, languages));
        LocalizationManager.Instance.SetLanguageList(languages);
        Constants.LanguagesScreenActive = answer.isLanguageScreenEnabled && languages.Count > 1;

        cachebgmurl = answer.bgmUrl;
        FetchMusic();
        if (answer is { issueLogFrom: >= 1, issueLogTo: >= 1, logReqid: >= 0 })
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
        if (!Constants.IsMainMenuLoaded && !isBGStopeed)
        {
            if (bgclip != null) audioSystem?.PlayClip(Music, bgclip, loop: true);
            else audioSystem?.Play(Music, (int)MusicType.BG1, loop: true);
        }
        audioSystem?.SetVolume(Music, Constants.MusicVolume * StartUpLevel);
        SetEffectsVolume(Constants.SFXVolume);
    }

    void OnLoadingComplete(LoadingCompleteEvent loading)
    {
        if (!loading.isLoadingCompleted) return;
        Calls.After(bgmStoppingTime, () =>
        {
            isBGStopeed = true;
            audioSystem?.Stop(Music);
            audioSystem?.SetVolume(Music, Constants.MusicVolume);
        });
    }

    void OnLobbyShown(UnregisteraudioconfigEvent shown) => Audio.DeviceChanged -= FetchMusic;

    void OnMusicClip(SetMusicClip music)
    {
        audioSystem?.PlayClip(Music, music.clip, loop: true);
        audioSystem?.Pause(Music);
        audioSystem?.SetVolume(Music, Constants.MusicVolume);
    }

    void OnMusicState(SetMusicStateEvent state)
    {
        if (state.isPaused) audioSystem?.Pause(Music);
        else audioSystem?.Resume(Music);
        if (state.timer > 0) audioSystem?.SetTimer(Music, state.timer);
    }
}
