namespace Kite;

/// <summary>A sound in memory, ready to be played by any number of sources.</summary>
public sealed class AudioClip(string name, Pcm sound) : EngineObject
{
    static readonly Pcm Nothing = new([], 1, 44100);

    public string Name { get; set; } = name;

    /// <summary>In seconds.</summary>
    public float Length => (float)Sound.Seconds;

    /// <summary>The number of samples in each channel.</summary>
    public int Frames => Sound.Frames;

    public int Channels => Sound.Channels;

    public int Rate => Sound.Rate;

    internal Pcm Sound { get; private set; } = sound;

    /// <summary>Decodes an MP3, OGG or WAV file on the calling thread; none, and a line in the log, if it is damaged.</summary>
    /// <param name="origin">What the log calls it, if not by its name.</param>
    public static AudioClip? FromBytes(byte[] file, string name, string? origin = null) => Decode(name, origin ?? name, () => file);

    public static AudioClip? FromFile(string path) =>
        Decode(Path.GetFileNameWithoutExtension(path), path, () => File.ReadAllBytes(path));

    /// <summary>Like <see cref="FromBytes"/>, in the background. A routine can yield the task.</summary>
    public static Task<AudioClip?> Load(byte[] file, string name) => Background.Run(() => FromBytes(file, name));

    /// <summary>Like <see cref="FromFile"/>, in the background. A routine can yield the task.</summary>
    public static Task<AudioClip?> Load(string path) => Background.Run(() => FromFile(path));

    /// <summary>Reads samples from -1 to 1, channels side by side, and returns how many there were.</summary>
    public int Read(Span<float> values, int firstFrame = 0)
    {
        var samples = Sound.Samples.AsSpan(Math.Clamp(firstFrame, 0, Frames) * Channels);
        int count = Math.Min(values.Length, samples.Length);
        for (int i = 0; i < count; i++) values[i] = samples[i] / Pcm.FullScale;
        return count;
    }

    /// <summary>
    /// Brings a sound to a mean level, from 0 to 1; a quiet one only as far as its peaks allow. Nothing may play it yet.
    /// </summary>
    public void SetLevel(float mean)
    {
        const float highest = 0.9f * Pcm.FullScale;
        short[] samples = Sound.Samples;
        long power = 0;
        int peak = 1;
        foreach (short sample in samples)
        {
            power += sample * sample;
            peak = Math.Max(peak, Math.Abs((int)sample));
        }
        double change = mean * Pcm.FullScale / Math.Sqrt((double)power / samples.Length);
        if (change > 1) change = Math.Clamp(highest / peak, 1, change);
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(samples[i] * change);
    }

    /// <summary>Frees the samples. Sources that play the clip stop.</summary>
    public void Destroy()
    {
        Sound = Nothing;
        IsDestroyed = true;
    }

    static AudioClip? Decode(string name, string origin, Func<byte[]> read)
    {
        try
        {
            return new AudioClip(name, Pcm.Decoder(read()));
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"The sound {origin} cannot be read: {error.Message}");
            return null;
        }
    }
}
