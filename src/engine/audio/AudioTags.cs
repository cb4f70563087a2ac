using System.Buffers;

namespace Kite;

/// <summary>What an MP3 file says about itself. What it leaves out is empty, or 0.</summary>
public sealed record AudioTags(string Title, string Artist, string Album, int Tempo, double Seconds, byte[] Picture)
{
    /// <summary>A larger tag is damaged, or holds a picture that nobody could show.</summary>
    const int LargestTag = 32 << 20;

    /// <summary>Bytes of sound from which the length is told. They hold at least 40 frames.</summary>
    const int Sample = 64 << 10;

    const int OldTagLength = 128;

    /// <summary>Reads the tags without decoding the sound; none, and a line in the log, if it is no MP3 file.</summary>
    /// <param name="path">Any file.</param>
    /// <param name="withPicture">The cover takes far more memory than all else.</param>
    public static AudioTags? Read(string path, bool withPicture = true)
    {
        try
        {
            using var file = File.OpenHandle(path);
            long length = RandomAccess.GetLength(file);
            var tag = new Id3Tag();
            int tagLength = Id3Tag.LengthOf(Piece(0, Id3Tag.HeaderLength));
            if (tagLength is > 0 and < LargestTag)
            {
                byte[] buffer = ArrayPool<byte>.Shared.Rent(tagLength);
                int read = RandomAccess.Read(file, buffer.AsSpan(0, tagLength), 0);
                tag.Read(buffer.AsSpan(0, read), withPicture);
                ArrayPool<byte>.Shared.Return(buffer);
            }
            tag.ReadOld(Piece(length - OldTagLength, OldTagLength));

            // Quiet beginnings take fewer bytes, so the middle says how long a file without a note of its length is.
            double seconds = Mp3Decoder.LengthOf(Piece(tagLength, Sample), Piece((length + tagLength) / 2, Sample), length - tagLength);
            if (seconds > 0) return new AudioTags(tag.Title, tag.Artist, tag.Album, tag.Tempo, seconds, tag.Picture);
            Journal.Warning($"{path} is no MP3 file");
            return null;

            byte[] Piece(long from, int most)
            {
                var bytes = new byte[Math.Clamp(length - from, 0, most)];
                return bytes[..RandomAccess.Read(file, bytes, Math.Max(0, from))];
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"The tags of {path} cannot be read: {error.Message}");
            return null;
        }
    }
}
