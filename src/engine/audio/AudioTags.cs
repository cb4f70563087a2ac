using System.Buffers;

namespace Kite;

/// <summary>What an MP3 file says about itself. What it leaves out is empty, or 0.</summary>
public sealed record AudioTags(string Title, string Artist, string Album, int Tempo, double Seconds, byte[] Picture)
{
    /// <summary>A larger tag is damaged, or holds a picture that nobody could show.</summary>
    const int LargestTag = 32 << 20;

    const int OldTagLength = 128;

    /// <summary>Reads the tags without decoding the sound; none, and mostly a line in the log, if it is no MP3 file.</summary>
    /// <param name="path">Whatever has such a name.</param>
    /// <param name="withPicture">The cover takes far more memory than all else.</param>
    public static AudioTags? Read(string path, bool withPicture = true)
    {
        try
        {
            if (!Disk.HasContent(path)) return null;
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, 0);
            return Read(file, path, withPicture);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"The tags of {path} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>The same for a file that need not lie on the disk.</summary>
    /// <param name="file">It must be seekable.</param>
    /// <param name="name">Only for the log.</param>
    /// <param name="withPicture">The cover takes far more memory than all else.</param>
    public static AudioTags? Read(Stream file, string name, bool withPicture = true)
    {
        long length = file.Length, start = 0;
        var tag = new Id3Tag();

        // Some programs put a tag of their own before the one that is there.
        while (Id3Tag.LengthOf(Piece(start, Id3Tag.HeaderLength)) is > 0 and var tagLength)
        {
            if (tagLength < LargestTag)
            {
                byte[] buffer = ArrayPool<byte>.Shared.Rent(tagLength);
                file.Position = start;
                int read = file.ReadAtLeast(buffer.AsSpan(0, tagLength), tagLength, throwOnEndOfStream: false);
                tag.Read(buffer.AsSpan(0, read), withPicture);
                ArrayPool<byte>.Shared.Return(buffer);
            }
            start += tagLength;
        }
        tag.ReadOld(Piece(length - OldTagLength, OldTagLength));

        double seconds = Mp3Decoder.LengthOf(Piece, start, length);
        if (seconds > 0) return new AudioTags(tag.Title, tag.Artist, tag.Album, tag.Tempo, seconds, tag.Picture);
        Journal.Warning($"{name} is no MP3 file");
        return null;

        byte[] Piece(long from, int most)
        {
            var bytes = new byte[Math.Clamp(length - from, 0, most)];
            file.Position = Math.Max(0, from);
            return bytes[..file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false)];
        }
    }
}
