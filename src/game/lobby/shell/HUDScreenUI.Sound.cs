using Quillon.AppEvents;

namespace Quillon;

// What the menu plays: the current song, or the preview of the song that the player looks at. It goes on behind the curtain until
// the player begins the run.
public sealed partial class HUDScreenUI
{
    const float ReloadDelay = 0.5f;

    /// <summary>What plays is the preview of <see cref="previewsong"/>.</summary>
    public bool ispreviewsong;

    public SongDetails? previewsong;

    /// <summary>The song whose card shows that it plays.</summary>
    public string? _previewCurrentSongId;

    public string? lastPlayedSongName;

    /// <summary>Set while the sound is calibrated: the music stays silent.</summary>
    public bool Dontcheckaudioconfiguration;

    /// <summary>Another sound device came meanwhile.</summary>
    public bool isDeviceChangedStatus;

    /// <summary>Plays the clip in a loop. One that is no preview is the lobby's own music.</summary>
    public void SetAudio(AudioClip? clip, bool isPreview)
    {
        if (clip == null) return;
        lastPlayedSongName = clip.Name.Split('.')[0];
        if (!isPreview) Resetpreviewsong();
        ShowLoadingBar(false);
        StartMusic(clip);
    }

    /// <summary>Plays a song that the player looks at, in place of what plays.</summary>
    public void Preview(SongDetails song, AudioClip? clip)
    {
        if (clip == null) return;
        (ispreviewsong, previewsong) = (true, song);
        SetAudio(clip, isPreview: true);
    }

    /// <summary>Ends a preview and goes back to the lobby's music, the current song, unless a run is about to begin.</summary>
    public void ResetAudio()
    {
        Resetpreviewsong();
        if (Constants.isGamePlayBtnClicked) return;
        SongDetails? song = null;
        Utils.EventAsync(new GetCurrentSongEvent(current => song = current));
        if (audioSource.IsPlaying && audioSource.Clip?.Name == song?.songId) return;
        StopAudio();

        // One that is not on the device is fetched by the lobby when it opens.
        if (song is null || !APIManager.instance.GetClipStatus(song.songId)) return;
        APIManager.instance.Run(APIManager.instance.GetSongURLS(song.songId, clip =>
        {
            // The player may listen to the next preview by now.
            if (clip == null || this == null || ispreviewsong) return;
            SetAudio(clip, isPreview: false);
            AudioSpect.Instance.OrNull()?.Note(song);
        }, songClipTimeStamp: song.lastSongUrlTS, quiet: true));
    }

    public void Resetpreviewsong() => (previewsong, ispreviewsong) = (null, false);

    public void PlayAudio() => audioSource.Play();

    public void StopAudio() => audioSource.Stop();

    public void PauseAudio() => audioSource.Pause();

    public void ResumeAudio()
    {
        if (!Dontcheckaudioconfiguration) audioSource.Resume();
    }

    /// <summary>Loads what plays anew and goes on where it was.</summary>
    public void ReloadAudioClip()
    {
        double position = audioSource.Position;
        APIManager.instance.ReleaseAudioClip(audioSource.Clip);
        audioSource.Clip = null;

        var song = previewsong;
        if (!ispreviewsong) Utils.EventAsync(new GetCurrentSongEvent(current => song = current));
        if (song is null || (!ispreviewsong && APIManager.instance.isSongUrlProcessing != "")) return;
        Run(APIManager.instance.GetSongURLS(song.songId, clip =>
        {
            // Another song may have been chosen while this one was on its way.
            if (clip == null || audioSource == null || audioSource.Clip != null) return;
            if (!ispreviewsong) Utils.EventAsync(new SetLoadedClipEvent(song.songId, clip));
            StartMusic(clip);
            audioSource.Position = position;
        }, songurl: song.jsonURL));
    }

    public void Reloadsongwithdelay() => After(ReloadDelay, ReloadAudioClip);

    void StartMusic(AudioClip clip)
    {
        Utils.EventAsync(new SetMusicClip(clip));
        if (!Dontcheckaudioconfiguration) audioSource.Play();
    }

    void Onaudioconfigchanged()
    {
        isDeviceChangedStatus = true;
        if (Dontcheckaudioconfiguration) return;
        ReloadAudioClip();
        MainMenuUIScreen.instance.OrNull()?.CheckBluetoothStatusAndPlayerPrefs();
    }
}
