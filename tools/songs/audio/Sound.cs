using System.Numerics;
using System.Runtime.InteropServices;
using NLayer;

namespace Quillon.SongTool;

/// <summary>Stereo samples in memory, left and right in turn.</summary>
public sealed class Sound(float[] samples)
{
    public const int Rate = 44100;

    public float[] Samples => samples;

    public int Frames => samples.Length / 2;

    public double Seconds => (double)Frames / Rate;

    public double PeakDb => 20 * Math.Log10(samples.Max(MathF.Abs));

    public double MeanDb => 10 * Math.Log10(samples.Average(value => (double)value * value) + 1e-14);

    public static Sound Silence(double seconds) => new(new float[2 * FrameAt(seconds)]);

    public static int FrameAt(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    public static double Hertz(double key) => 440 * Math.Pow(2, (key - 69) / 12);

    /// <summary>A mono sound from its value at each time.</summary>
    public static Sound Of(double seconds, Func<double, double> wave)
    {
        var sound = Silence(seconds);
        for (var frame = 0; frame < sound.Frames; frame++)
            sound.Samples[2 * frame] = sound.Samples[2 * frame + 1] = (float)wave((double)frame / Rate);
        return sound;
    }

    public static Sound ReadRaw(string path) => new(MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(path)).ToArray());

    /// <summary>Decodes a stereo MP3 as the game does, with the encoder's delay left at its front.</summary>
    public static Sound ReadMp3(string path)
    {
        using var file = new MpegFile(path);
        var all = new List<float>();
        var block = new float[1 << 16];
        for (int read; (read = file.ReadSamples(block, 0, block.Length)) > 0;) all.AddRange(block.AsSpan(0, read));
        return new Sound([.. all]);
    }

    public void WriteRaw(string path) => File.WriteAllBytes(path, MemoryMarshal.AsBytes(samples.AsSpan()));

    public Sound Copy() => new([.. samples]);

    public Sound Cut(double from, double to) => Silence(to - from).Add(this, -from);

    public float[] Mono()
    {
        var mono = new float[Frames];
        for (var frame = 0; frame < mono.Length; frame++) mono[frame] = (samples[2 * frame] + samples[2 * frame + 1]) / 2;
        return mono;
    }

    /// <summary>Mixes another sound in; what lies outside this one is dropped.</summary>
    public Sound Add(Sound other, double atSeconds = 0, double gain = 1)
    {
        var shift = 2 * FrameAt(atSeconds);
        var end = Math.Min(other.Samples.Length, samples.Length - shift);
        for (var i = Math.Max(0, -shift); i < end; i++) samples[i + shift] += (float)gain * other.Samples[i];
        return this;
    }

    public Sound Reverse()
    {
        // In whole frames, or left and right would change places.
        MemoryMarshal.Cast<float, Vector2>(samples.AsSpan()).Reverse();
        return this;
    }

    public Sound Amplify(double decibels) => Balance(Gain(decibels), Gain(decibels));

    /// <summary>Moves the sound towards the left (-1) or the right (1) at equal power.</summary>
    public Sound Pan(double side) => Balance(Math.Sqrt(1 - side), Math.Sqrt(1 + side));

    /// <summary>Multiplies by a gain that depends on the time in seconds.</summary>
    public Sound Shape(Func<double, double> gainAt)
    {
        for (var frame = 0; frame < Frames; frame++)
        {
            var gain = (float)gainAt((double)frame / Rate);
            samples[2 * frame] *= gain;
            samples[2 * frame + 1] *= gain;
        }
        return this;
    }

    public Sound FadeOut(double seconds) => Shape(time => Math.Min(1, (Seconds - time) / seconds));

    public Sound Filter(Biquad filter)
    {
        Biquad.Channel left = new(filter), right = new(filter);
        for (var i = 0; i < samples.Length; i += 2)
            (samples[i], samples[i + 1]) = (left.Next(samples[i]), right.Next(samples[i + 1]));
        return this;
    }

    Sound Balance(double left, double right)
    {
        for (var i = 0; i < samples.Length; i++) samples[i] *= (float)(i % 2 == 0 ? left : right);
        return this;
    }
}
