namespace Lyr.Audio;

/// <summary>Plays the sounds of a playlist on its channels. A channel without clips does nothing and reads as 0.</summary>
public interface IAudioSystem
{
    void Initialize();

    /// <summary>Advances the channels' fades.</summary>
    void Update();

    bool IsPlaying(AudioChannelType channel);

    /// <summary>
    /// A loop becomes the channel's own clip; anything else is played over it after the delay, and ends the loop.
    /// </summary>
    void PlayClip(AudioChannelType channel, AudioClip? clip, bool loop = false, float fadeSpeed = 0, float delay = 0);

    void Play(AudioChannelType channel, int index, bool loop = false, float fadeSpeed = 0, float delay = 0);

    void Pause(AudioChannelType channel);

    void Resume(AudioChannelType channel);

    void Stop(AudioChannelType channel);

    void SetVolume(AudioChannelType channel, float volume);

    float GetVolume(AudioChannelType channel);

    void SetMasterVolume(float percent);

    float GetMasterVolume();

    void PauseAll();

    void ResumeAll();

    void StopAll();

    /// <summary>Seeks the channel's own clip.</summary>
    void SetTimer(AudioChannelType channel, float seconds);

    float GetTimer(AudioChannelType channel);
}
