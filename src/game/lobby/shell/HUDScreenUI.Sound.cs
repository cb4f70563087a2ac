namespace Quillon;

public sealed partial class HUDScreenUI
{
    const float Level = 0.6f;

    AudioClip? music;

    /// <summary>What plays is the preview of <see cref="previewsong"/>. Whoever starts one sets both.</summary>
    public bool ispreviewsong;

    public SongDetails? previewsong;

    /// <summary>The song whose card shows that it plays.</summary>
    public string? _previewCurrentSongId;

    public string? lastPlayedSongName;

    /// <summary>Set while the sound is calibrated: the music stays silent.</summary>
    public bool Dontcheckaudioconfiguration;

    /// <summary>Another sound device came meanwhile.</summary>
    public bool isDeviceChangedStatus;

    AudioSource Speaker => Node.Get<AudioSource>()!;

    /// <summary>Plays the clip in a loop, and remembers one that is no preview as the lobby's music.</summary>
    public void SetAudio(AudioClip? clip, bool isPreview)
    {
        if (!isPreview) music = clip;
        (Speaker.Clip, Speaker.Volume) = (clip, Level * Constants.MusicVolume);
        Speaker.Play();
    }

    /// <summary>Goes back to the lobby's music.</summary>
    public void ResetAudio()
    {
        if (music != null) SetAudio(music, isPreview: false);
    }

    public void Resetpreviewsong() { }

    public void PlayAudio() => Speaker.Play();

    public void StopAudio() => Speaker.Stop();

    public void PauseAudio() => Speaker.Pause();

    public void ResumeAudio() => Speaker.Resume();

    /// <summary>Loads what plays anew and goes on where it was.</summary>
    public void ReloadAudioClip() { }

    public void Reloadsongwithdelay() { }
}
