namespace Lyr.Audio;

/// <summary>A live channel: its source, its volume and the fade that was last asked for.</summary>
public sealed class AudioChannelData(AudioSource source)
{
    public readonly AudioSource source = source;
    public float volume = 1;

    bool startFading;
    float fadeStartVolume, fadeTargetVolume, fadeSpeed, fadeElapsedTime;

    /// <summary>The speed is the share of the whole fade that passes in a second.</summary>
    public void FadeIn(float from, float to, float speed) =>
        (startFading, fadeStartVolume, fadeTargetVolume, fadeSpeed, fadeElapsedTime) = (true, from, to, speed, 0);

    public void Update()
    {
        if (!startFading || source == null) return;
        fadeElapsedTime += Time.Delta * fadeSpeed;
        source.Volume = Maths.Lerp(fadeStartVolume, fadeTargetVolume, fadeElapsedTime);
        startFading = fadeElapsedTime < 1;
    }
}
