using System.Runtime.Intrinsics;

namespace Kite;

/// <summary>Decoded sound: 16-bit samples, the channels of each frame side by side.</summary>
public sealed record Pcm(short[] Samples, int Channels, int Rate)
{
    /// <summary>The sample that stands for 1.</summary>
    public const float FullScale = 32768;

    /// <summary>Half an hour of stereo at 48 kHz. A few kilobytes of a forged file could otherwise ask for gigabytes.</summary>
    const long MostSamples = 30 * 60 * 48000 * 2;

    /// <summary>What clips are decoded by. Tests that need the same song a hundred times put a store before it.</summary>
    internal static Func<byte[], Pcm> Decoder { get; set; } = Decode;

    public int Frames => Samples.Length / Channels;

    public double Seconds => (double)Frames / Rate;

    /// <summary>Decodes an MP3, OGG or WAV file, told apart by its content. Any thread may call it.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such file, or a damaged one.</exception>
    public static Pcm Decode(byte[] file)
    {
        var sound = file.AsSpan().StartsWith("RIFF"u8) ? WavDecoder.Decode(file)
            : file.AsSpan().StartsWith("OggS"u8) ? OggDecoder.Decode(file)
            : Mp3Decoder.Decode(file);
        return sound.Frames > 0 ? sound : throw new InvalidDataException("it holds no sound");
    }

    /// <summary>Makes a sound of values between -1 and 1; what lies beyond is clipped.</summary>
    public static Pcm From(ReadOnlySpan<float> values, int channels, int rate)
    {
        var sound = Silence(values.Length / channels, channels, rate);
        Quantize(values[..sound.Samples.Length], sound.Samples);
        return sound;
    }

    internal static Pcm Silence(long frames, int channels, int rate)
    {
        if (channels is < 1 or > 8 || rate is < 1000 or > 768000)
            throw new InvalidDataException($"{channels} channels at {rate} Hz cannot be played");
        if (frames < 0 || frames > MostSamples / channels) throw new InvalidDataException("it is too long");
        return new Pcm(new short[frames * channels], channels, rate);
    }

    // Eight at a time: a song has six million values.
    internal static void Quantize(ReadOnlySpan<float> values, Span<short> samples)
    {
        int i = 0;
        for (; i <= values.Length - Vector128<short>.Count; i += Vector128<short>.Count)
            Vector128.NarrowWithSaturation(Whole(values[i..]), Whole(values[(i + Vector128<int>.Count)..])).CopyTo(samples[i..]);
        for (; i < values.Length; i++)
            samples[i] = Quantize(values[i]);

        static Vector128<int> Whole(ReadOnlySpan<float> values) =>
            Vector128.ConvertToInt32(Vector128.Round(Vector128.Create(values) * FullScale));
    }

    internal static short Quantize(float value) => (short)Math.Clamp((int)MathF.Round(value * FullScale), -32768, 32767);
}
