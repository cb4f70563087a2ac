using NLayer;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Kite;

/// <summary>
/// Decodes MPEG audio on several cores. Each frame has its fixed place in the result, so a damaged one is a short silence and
/// all that follows stays in time.
/// </summary>
static class Mp3Decoder
{
    /// <summary>Every decoder's output is this many samples late; an encoder's note names only the encoder's own delay.</summary>
    const int DecoderDelay = 529;

    /// <summary>A frame's data may begin 511 bytes before it, and it overlaps the frame before, which is no better.</summary>
    const int RunUpFrames = 32;

    const int LeastFramesPerCore = 256;

    /// <summary>The other half draws: where there is no graphics card, frames came late while a song was decoded.</summary>
    static readonly int Cores = Math.Max(1, Environment.ProcessorCount / 2);

    const int FramesThatProveSync = 3;

    /// <summary>Bytes that hold at least 40 frames, and those that are read at once when all frames are counted.</summary>
    const int Sample = 64 << 10, Stretch = 1 << 20;

    /// <summary>What the encoder noted in a first, silent frame: the number of frames, and the samples that it added.</summary>
    readonly record struct EncoderNote(int Frames, int Before, int After);

    public static Pcm Decode(byte[] file)
    {
        var frames = FindFrames(file);
        if (frames is not [{ } first, ..]) throw new InvalidDataException("it is no MP3, OGG or WAV file");
        if (ReadNote(first.MainData) is { } note) frames.RemoveAt(0);
        else note = default;
        if (frames.Count(frame => frame != null) < 0.9 * Math.Max(note.Frames, frames.Count))
            throw new InvalidDataException("a large part of the MP3 file is missing");

        long length = (long)frames.Count * first.SampleCount - note.Before - note.After;
        var sound = Pcm.Silence(Math.Max(0, length), first.Channels, first.SampleRate);
        int parts = Math.Clamp(frames.Count / LeastFramesPerCore, 1, Cores);
        Parallel.For(0, parts, part =>
            DecodePart(frames, frames.Count * part / parts, frames.Count * (part + 1) / parts, note.Before, sound));
        return sound;
    }

    /// <summary>Tells a file's seconds without decoding it; 0 if it holds no sound.</summary>
    /// <param name="piece">Reads so many bytes from a place on, or those that are there.</param>
    /// <param name="start">Where the tags end.</param>
    /// <param name="end">The file's length.</param>
    public static double LengthOf(Func<long, int, byte[]> piece, long start, long end)
    {
        var frames = FindFrames(piece(start, Sample));
        if (frames is not [{ } first, ..]) return 0;
        if (ReadNote(first.MainData) is { Frames: > 0 } note)
            return note.Frames * first.Seconds - (double)(note.Before + note.After) / first.SampleRate;

        // Quiet beginnings and ends may have the lowest of several bit rates all the time.
        for (int third = 1; third <= 3; third++)
            frames.AddRange(FindFrames(piece(start + Math.Max(0, end - start - Sample) * third / 3, Sample)));
        var sound = frames.OfType<Mp3Frame>().Where(first.IsLike).ToList();
        if (sound.TrueForAll(frame => frame.BitRate == first.BitRate))
            return (end - start) / sound.Average(frame => frame.FrameLength) * first.Seconds;

        double seconds = 0;
        for (long at = start; at < end;)
        {
            var found = FindFrames(piece(at, Stretch));
            seconds += found.Count * first.Seconds;
            at += found.Count > 0 ? found[^1]!.End : Stretch;
        }
        return seconds;
    }

    static void DecodePart(List<Mp3Frame?> frames, int from, int to, int skipped, Pcm sound)
    {
        var decoder = new MpegFrameDecoder();
        var values = new float[2 * 1152];
        for (int index = Math.Max(0, from - RunUpFrames); index < to; index++)
        {
            var frame = frames[index]?.Copy();
            int count = frame == null ? -1 : TryDecode(decoder, frame, values);
            if (count < 0) decoder = new MpegFrameDecoder();
            if (count <= 0 || index < from) continue;

            int place = (index * frame!.SampleCount - skipped) * sound.Channels;
            int start = Math.Max(0, -place), end = Math.Min(count, sound.Samples.Length - place);
            if (start < end) Pcm.Quantize(values.AsSpan(start..end), sound.Samples.AsSpan(place + start));
        }
    }

    static int TryDecode(MpegFrameDecoder decoder, Mp3Frame frame, float[] values)
    {
        try
        {
            return decoder.DecodeFrame(frame, values, 0);
        }
        catch (Exception)
        {
            // The library answers damage with whatever it happens to trip over.
            return -1;
        }
    }

    /// <summary>The file's frames in order, with none in the place of each that was lost.</summary>
    static List<Mp3Frame?> FindFrames(byte[] file)
    {
        var frames = new List<Mp3Frame?>();
        Mp3Frame? first = null, last = null;
        for (int at = 0; at < file.Length;)
        {
            var frame = Mp3Frame.At(file, at);
            if (frame == null || !frame.IsLike(first ?? frame) || at != last?.End && !IsInSync(file, frame))
            {
                at += last == null ? Math.Max(1, Id3Tag.LengthOf(file.AsSpan(at))) : 1;
                continue;
            }
            if (last != null && at > last.End)
            {
                double usualLength = (double)(last.End - first!.Start) / frames.Count;
                frames.AddRange(new Mp3Frame?[(int)Math.Round((at - last.End) / usualLength)]);
            }
            frames.Add(last = frame);
            first ??= frame;
            at = frame.End;
        }
        return frames;
    }

    // Any data holds bytes that look like a header, but hardly a chain of them.
    static bool IsInSync(byte[] file, Mp3Frame frame)
    {
        for (int i = 0; i < FramesThatProveSync && frame.End < file.Length; i++)
        {
            if (Mp3Frame.At(file, frame.End) is not { } next || !next.IsLike(frame)) return false;
            frame = next;
        }
        return true;
    }

    static EncoderNote? ReadNote(ReadOnlySpan<byte> data)
    {
        if (data.Length < 12 || !data.StartsWith("Xing"u8) && !data.StartsWith("Info"u8)) return null;
        int has = data[7];
        int frames = (has & 1) != 0 ? ReadInt32BigEndian(data[8..]) : 0;

        // Behind the optional frame count, byte count, seek table and quality stand 21 bytes about the encoder.
        int at = 8 + (has & 1) * 4 + (has >> 1 & 1) * 4 + (has >> 2 & 1) * 100 + (has >> 3 & 1) * 4;
        if (data.Length < at + 25 || data[at] == 0) return new EncoderNote(frames, 0, 0);
        uint added = ReadUInt32BigEndian(data[(at + 21)..]);
        return new EncoderNote(frames, (int)(added >> 20) + DecoderDelay, Math.Max(0, (int)(added >> 8 & 0xFFF) - DecoderDelay));
    }
}
