/*
 * Walks the file's chunks to find the format and then the data, and converts each value to 16
 * bits. Without a data chunk the sound has no frames, which Pcm.Decode rejects.
 */
using static System.Buffers.Binary.BinaryPrimitives;

namespace Kite;

/// <summary>Reads uncompressed WAV files: whole numbers of 8 to 32 bits, or floats.</summary>
static class WavDecoder
{
    const int WholeNumbers = 1, Floats = 3, Extensible = 0xFFFE;

    public static Pcm Decode(ReadOnlySpan<byte> file)
    {
        var format = Chunk(file, "fmt "u8);
        if (format.Length < 16) throw new InvalidDataException("the WAV file names no format");
        int encoding = ReadUInt16LittleEndian(format);
        // The extensible format keeps the real encoding in the first two bytes of its sub-format,
        // at offset 24.
        if (encoding == Extensible && format.Length >= 26) encoding = ReadUInt16LittleEndian(format[24..]);
        int channels = ReadUInt16LittleEndian(format[2..]);
        int bits = ReadUInt16LittleEndian(format[14..]);
        if (channels == 0 || (encoding, bits) is not ((WholeNumbers, 8 or 16 or 24 or 32) or (Floats, 32)))
            throw new InvalidDataException($"WAV encoding {encoding} with {bits} bits and {channels} channels is not supported");

        var data = Chunk(file, "data"u8);
        int width = bits / 8;
        // Both divisions round down, so an incomplete last frame is dropped: 10 bytes of 16-bit
        // stereo give 2 frames.
        var sound = Pcm.Silence(data.Length / width / channels, channels, ReadInt32LittleEndian(format[4..]));
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            var bytes = data.Slice(i * width, width);
            // Bytes are unsigned around 128, so 128 becomes 0 and 255 becomes 32512; of wider
            // whole numbers the last two bytes are the highest 16 bits.
            sound.Samples[i] = encoding == Floats ? Pcm.Quantize(ReadSingleLittleEndian(bytes))
                : width == 1 ? (short)((bytes[0] - 128) << 8)
                : ReadInt16LittleEndian(bytes[^2..]);
        }
        return sound;
    }

    static ReadOnlySpan<byte> Chunk(ReadOnlySpan<byte> file, ReadOnlySpan<byte> name)
    {
        for (int at = 12; at + 8 <= file.Length;)
        {
            // Programs that write to a pipe cannot know the size, and give the largest.
            int size = (int)Math.Min(ReadUInt32LittleEndian(file[(at + 4)..]), file.Length - at - 8);
            if (file[at..].StartsWith(name)) return file.Slice(at + 8, size);
            // Chunks are padded to even lengths: one of 5 bytes at 12 puts the next at 26.
            at += 8 + size + size % 2;
        }
        return default;
    }
}
