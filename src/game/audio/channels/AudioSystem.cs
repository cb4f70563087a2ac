/*
 * Plays clips through one source per channel, all of them added to a single node, so Initialize
 * has to run before SetPlayList. The number of the channel type is the index both into the channel
 * array and into the playlist's entries. A channel whose entry has no clips stays null, and calls
 * for it do nothing or return null, false or 0. Play finds a clip by its index and hands it to
 * PlayClip, while Update only moves the fades on.
 */
namespace Lyr.Audio;

/// <summary>One source for each channel of a playlist, on a node that outlives the scenes.</summary>
public sealed class AudioSystem : IAudioSystem
{
    readonly AudioChannelData?[] channels = new AudioChannelData[Enum.GetValues<AudioChannelType>().Length];
    Node audioGo = null!;
    AudioPlayList? currentPlayList;
    float masterVolume = 1;

    /// <summary>
    /// Leaves out the null entries, so the loops over all channels need no check of their own.
    /// </summary>
    IEnumerable<AudioChannelData> LiveChannels => channels.OfType<AudioChannelData>();

    public void Initialize()
    {
        audioGo = new Node("AudioSystem");
        audioGo.KeepAcrossScenes();
    }

    public void SetPlayList(AudioPlayList playList)
    {
        currentPlayList = playList;
        // The shorter of the two lengths is the limit: with two entries in the playlist, Voice, at
        // index 2, gets no source.
        for (int i = 0; i < Math.Min(channels.Length, playList.audioChannels.Length); i++)
            if (playList.audioChannels[i].clipsInfo.Length > 0) channels[i] = new AudioChannelData(audioGo.Add<AudioSource>());
    }

    /// <summary>
    /// An index outside the list gives null, which PlayClip ignores.
    /// </summary>
    public AudioClip? GetAudioClip(AudioChannelType channel, int index) =>
        currentPlayList?.audioChannels.ElementAtOrDefault((int)channel)?.clipsInfo.ElementAtOrDefault(index);

    public AudioChannelData? GetChannelData(AudioChannelType channel) => channels.ElementAtOrDefault((int)channel);

    public AudioSource? GetAudioSource(AudioChannelType channel) => GetChannelData(channel)?.source.OrNull();

    public void Update()
    {
        foreach (var channel in channels) channel?.Update();
    }

    public bool IsPlaying(AudioChannelType channel) => GetAudioSource(channel) is { IsPlaying: true };

    public void PlayClip(AudioChannelType channel, AudioClip? clip, bool loop = false, float fadeSpeed = 0, float delay = 0)
    {
        if (clip == null || GetChannelData(channel) is not { } data || data.source == null) return;
        data.source.Loop = loop;
        if (loop)
        {
            data.source.Clip = clip;
            data.source.Position = 0;
            data.source.Play();
        }
        else
        {
            data.source.PlayOneShot(clip, masterVolume, delay);
        }
        // The source's volume changes only from the next Update on. At a speed of 0.5 the fade is
        // over after 2 seconds; at 0 none is started, and the source keeps its volume.
        if (fadeSpeed > 0) data.FadeIn(0, ApplyMasterVolume(data.volume), fadeSpeed);
    }

    public void Play(AudioChannelType channel, int index, bool loop = false, float fadeSpeed = 0, float delay = 0) =>
        PlayClip(channel, GetAudioClip(channel, index), loop, fadeSpeed, delay);

    public void Pause(AudioChannelType channel) => GetAudioSource(channel)?.Pause();

    public void Resume(AudioChannelType channel) => GetAudioSource(channel)?.Resume();

    public void Stop(AudioChannelType channel) => GetAudioSource(channel)?.Stop();

    public void SetVolume(AudioChannelType channel, float volume)
    {
        // Stores the volume and sets the source at once, but a fade that is still running writes
        // the source's volume again at the next Update.
        if (GetChannelData(channel) is { } data) data.source.Volume = data.volume = volume;
    }

    /// <summary>
    /// Reads the stored volume, which a fade leaves alone, not the level that the source has at the
    /// moment.
    /// </summary>
    public float GetVolume(AudioChannelType channel) => GetChannelData(channel)?.volume ?? 0;

    /// <summary>Scales the channels' stored volumes, not their sources.</summary>
    public void SetMasterVolume(float percent)
    {
        masterVolume = percent;
        foreach (var channel in LiveChannels) channel.volume = ApplyMasterVolume(channel.volume);
    }

    public float GetMasterVolume() => masterVolume;

    /// <summary>Takes both the master level and the volume as percentages.</summary>
    public float ApplyMasterVolume(float volume) => masterVolume / 100 * volume / 100;

    public void PauseAll()
    {
        foreach (var channel in LiveChannels) channel.source.Pause();
    }

    public void ResumeAll()
    {
        foreach (var channel in LiveChannels) channel.source.Resume();
    }

    public void StopAll()
    {
        foreach (var channel in LiveChannels) channel.source.Stop();
    }

    public void SetTimer(AudioChannelType channel, float seconds) => GetAudioSource(channel)?.Position = seconds;

    public float GetTimer(AudioChannelType channel) => (float)(GetAudioSource(channel)?.Position ?? 0);
}
