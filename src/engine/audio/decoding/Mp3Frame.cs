using NLayer;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Kite;

/// <summary>One frame of an MPEG audio file: what its header says, and a reader of the bits behind the header.</summary>
sealed class Mp3Frame : IMpegFrame
{
    static readonly int[] Rates = [44100, 48000, 32000];

    // Kilobits a second by index: layers 1, 2 and 3 of version 1, then layer 1 and layers 2 and 3 of the later versions.
    static readonly int[][] BitRates =
    [
        [0, 32, 64, 96, 128, 160, 192, 224, 256, 288, 320, 352, 384, 416, 448],
        [0, 32, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 384],
        [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320],
        [0, 32, 48, 56, 64, 80, 96, 112, 128, 144, 160, 176, 192, 224, 256],
        [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
    ];

    readonly byte[] file;
    readonly uint header;
    int at, held, bodyEnd;
    ulong bits;

    Mp3Frame(byte[] file, int start, uint header) => (this.file, Start, this.header) = (file, start, header);

    public int Start { get; }
    public int End => Start + FrameLength;
    public int Channels => ChannelMode == MpegChannelMode.Mono ? 1 : 2;

    public MpegVersion Version =>
        Field(19, 2) switch { 3 => MpegVersion.Version1, 2 => MpegVersion.Version2, _ => MpegVersion.Version25 };

    public MpegLayer Layer => (MpegLayer)(4 - Field(17, 2));
    public bool HasCrc => Field(16, 1) == 0;
    public int BitRateIndex => Field(12, 4);
    public int SampleRateIndex => Field(10, 2);
    public MpegChannelMode ChannelMode => (MpegChannelMode)Field(6, 2);
    public int ChannelModeExtension => Field(4, 2);
    public bool IsCopyrighted => Field(3, 1) == 1;
    public bool IsCorrupted => false;
    public int SampleRate => Rates[SampleRateIndex] / (IsFirstVersion ? 1 : Version == MpegVersion.Version2 ? 2 : 4);
    public int BitRate => 1000 * BitRates[IsFirstVersion ? (int)Layer - 1 : Layer == MpegLayer.LayerI ? 3 : 4][BitRateIndex];
    public int SampleCount => Layer == MpegLayer.LayerI ? 384 : Layer == MpegLayer.LayerII || IsFirstVersion ? 1152 : 576;

    public double Seconds => (double)SampleCount / SampleRate;

    public int FrameLength => Layer == MpegLayer.LayerI
        ? (12 * BitRate / SampleRate + Field(9, 1)) * 4
        : SampleCount / 8 * BitRate / SampleRate + Field(9, 1);

    /// <summary>What follows the side information: in a file's first frame, encoders leave their notes here.</summary>
    public ReadOnlySpan<byte> MainData =>
        file.AsSpan(Math.Min(End, Start + 4 + (IsFirstVersion ? Channels == 1 ? 17 : 32 : Channels == 1 ? 9 : 17))..End);

    bool IsFirstVersion => Version == MpegVersion.Version1;

    /// <summary>The frame that begins at this byte and ends within the file, if there is one.</summary>
    public static Mp3Frame? At(byte[] file, int start)
    {
        if (start + 4 > file.Length || file[start] != 0xFF || file[start + 1] < 0xE0) return null;
        var frame = new Mp3Frame(file, start, ReadUInt32BigEndian(file.AsSpan(start)));
        bool reserved = frame.Field(19, 2) == 1 || frame.Field(17, 2) == 0 || frame.BitRateIndex is 0 or 15
            || frame.SampleRateIndex == 3;
        return reserved || frame.End > file.Length ? null : frame;
    }

    public bool IsLike(Mp3Frame other) => SampleRate == other.SampleRate && Layer == other.Layer && Channels == other.Channels;

    /// <summary>A reader of its own, for another thread.</summary>
    public Mp3Frame Copy() => new(file, Start, header);

    public void Reset() => (at, bodyEnd, held) = (Start + (HasCrc ? 6 : 4), End, 0);

    public int ReadBits(int bitCount)
    {
        for (; held < bitCount; held += 8)
        {
            if (at >= bodyEnd) return -1;
            bits = bits << 8 | file[at++];
        }
        held -= bitCount;
        return (int)(bits >> held & (1UL << bitCount) - 1);
    }

    int Field(int lowestBit, int width) => (int)(header >> lowestBit) & (1 << width) - 1;
}
