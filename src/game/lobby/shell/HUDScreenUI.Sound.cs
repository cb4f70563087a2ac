namespace Quillon;

public sealed partial class HUDScreenUI
{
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

    /// <summary>Plays the clip in a loop, and remembers one that is no preview as the lobby's music.</summary>
    public void SetAudio(AudioClip? clip, bool isPreview) { }

    /// <summary>Goes back to the lobby's music.</summary>
    public void ResetAudio() { }

    public void Resetpreviewsong() { }

    public void PlayAudio() { }

    public void StopAudio() { }

    public void PauseAudio() { }

    public void ResumeAudio() { }

    /// <summary>Loads what plays anew and goes on where it was.</summary>
    public void ReloadAudioClip() { }

    public void Reloadsongwithdelay() { }
}
