using System.Globalization;
using System.Text;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Kite;

/// <summary>
/// Reads ID3 tags of all versions. Damage costs what it has hit, and never more: whatever makes no sense is left out. What is
/// said twice counts the first time.
/// </summary>
sealed class Id3Tag
{
    public const int HeaderLength = 10;

    const int LongestText = 400, FrontCover = 3;

    static readonly Encoding StrictUtf8 = new UTF8Encoding(false, throwOnInvalidBytes: true);

    int version;
    int pictureKind = -1;

    public string Title { get; private set; } = "";
    public string Artist { get; private set; } = "";
    public string Album { get; private set; } = "";
    public int Tempo { get; private set; }
    public byte[] Picture { get; private set; } = [];

    /// <summary>With its header, of the tag that begins here; 0 when none does.</summary>
    public static int LengthOf(ReadOnlySpan<byte> file) =>
        file.Length >= HeaderLength && file.StartsWith("ID3"u8) ? HeaderLength + SevenBits(file[6..]) : 0;

    public void Read(ReadOnlySpan<byte> tag, bool withPicture)
    {
        if (tag.Length < HeaderLength) return;
        version = tag[3];
        int flags = tag[5];
        var rest = tag[HeaderLength..];
        if ((flags & 0x80) != 0 && version < 4) rest = Resynchronised(rest);
        if ((flags & 0x40) != 0 && version > 2 && rest.Length > 4)
            rest = rest[Math.Clamp(version == 3 ? 4 + ReadInt32BigEndian(rest) : SevenBits(rest), 0, rest.Length)..];

        int header = version == 2 ? 6 : 10;
        while (rest.Length > header && IsName(rest))
        {
            int size = SizeOf(rest);
            if (size < 0 || size > rest.Length - header) return;
            Take(rest, rest.Slice(header, size), withPicture);
            rest = rest[(header + size)..];
        }
    }

    /// <summary>The fixed fields at a file's very end stand in for what the tag at its beginning leaves out.</summary>
    public void ReadOld(ReadOnlySpan<byte> end)
    {
        if (end.Length < 128 || !end.StartsWith("TAG"u8)) return;
        if (Title == "") Title = Text(0, end.Slice(3, 30));
        if (Artist == "") Artist = Text(0, end.Slice(33, 30));
        if (Album == "") Album = Text(0, end.Slice(63, 30));
    }

    void Take(ReadOnlySpan<byte> header, ReadOnlySpan<byte> body, bool withPicture)
    {
        if (version == 3 && (header[9] & 0xC0) != 0 || version == 4 && (header[9] & 0x0C) != 0) return; // packed or encrypted
        if (version == 4 && (header[9] & 0x01) != 0 && body.Length > 4) body = body[4..];
        if (version == 4 && (header[9] & 0x02) != 0) body = Resynchronised(body);
        if (body.Length < 2) return;

        switch (Encoding.ASCII.GetString(header[..(version == 2 ? 3 : 4)]))
        {
            case "TIT2" or "TT2" when Title == "": Title = Text(body[0], body[1..]); break;
            case "TPE1" or "TP1" when Artist == "": Artist = Text(body[0], body[1..]); break;
            case "TALB" or "TAL" when Album == "": Album = Text(body[0], body[1..]); break;
            case "TBPM" or "TBP" when Tempo == 0:
                double.TryParse(Text(body[0], body[1..]), NumberStyles.Float, CultureInfo.InvariantCulture, out double tempo);
                Tempo = tempo is > 0 and < 1000 ? (int)Math.Round(tempo) : 0;
                break;
            case "APIC" or "PIC" when withPicture: TakePicture(body); break;
        }
    }

    /// <summary>Encoding, kind of file, kind of picture, a description, and then the picture.</summary>
    void TakePicture(ReadOnlySpan<byte> body)
    {
        int at = version == 2 ? 4 : 2 + body[1..].IndexOf((byte)0);
        if (at < 2 || at >= body.Length) return;
        int kind = body[at];
        var rest = body[(at + 1)..];
        int end = EndOfText(body[0], rest);
        if (end >= rest.Length || pictureKind == FrontCover || pictureKind >= 0 && kind != FrontCover) return;
        (Picture, pictureKind) = (rest[end..].ToArray(), kind);
    }

    int SizeOf(ReadOnlySpan<byte> frame)
    {
        if (version == 2) return frame[3] << 16 | frame[4] << 8 | frame[5];
        int plain = ReadInt32BigEndian(frame[4..]);
        if (version == 3) return plain;

        // Some programs write version 4 with the sizes of version 3. The right one leads to the next frame.
        int size = SevenBits(frame[4..]);
        return size != plain && !LeadsOn(frame, size) && LeadsOn(frame, plain) ? plain : size;
    }

    static bool LeadsOn(ReadOnlySpan<byte> frame, int size) =>
        size >= 0 && size <= frame.Length - 13 && IsName(frame[(10 + size)..]);

    static bool IsName(ReadOnlySpan<byte> frame) => !frame[..3].ContainsAnyExcept("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789"u8);

    /// <summary>Sizes leave out every eighth bit, so that no player takes them for sound.</summary>
    static int SevenBits(ReadOnlySpan<byte> size) =>
        (size[0] & 0x7F) << 21 | (size[1] & 0x7F) << 14 | (size[2] & 0x7F) << 7 | size[3] & 0x7F;

    /// <summary>For the same reason a 0 was put behind every 255.</summary>
    static byte[] Resynchronised(ReadOnlySpan<byte> bytes)
    {
        var plain = new byte[bytes.Length];
        int length = 0;
        for (int i = 0; i < bytes.Length; i++)
            if (bytes[i] != 0 || i == 0 || bytes[i - 1] != 0xFF) plain[length++] = bytes[i];
        return plain[..length];
    }

    /// <summary>Behind the 0, or the two, at which a text ends.</summary>
    static int EndOfText(int encoding, ReadOnlySpan<byte> bytes)
    {
        int width = encoding is 1 or 2 ? 2 : 1;
        for (int i = 0; i + width <= bytes.Length; i += width)
            if (bytes[i] == 0 && bytes[i + width - 1] == 0) return i + width;
        return bytes.Length;
    }

    static string Text(int encoding, ReadOnlySpan<byte> bytes)
    {
        // A byte-order mark of its own may stand before the text.
        bool isWide = encoding is 1 or 2;
        bool isLittle = encoding == 1 && !bytes.StartsWith((ReadOnlySpan<byte>)[0xFE, 0xFF]);
        string text = isWide ? (isLittle ? Encoding.Unicode : Encoding.BigEndianUnicode).GetString(bytes[..(bytes.Length & ~1)])
            : Narrow(bytes);

        // Several artists are parted by a 0; the first is the one to name. Line breaks and tabs part words, like spaces.
        string[] words = text.Trim('\uFEFF', '\0').Split('\0')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var clean = string.Join(' ', words).EnumerateRunes().Where(rune => !Rune.IsControl(rune) && rune != Rune.ReplacementChar);
        return string.Concat(clean.Take(LongestText)).Trim();
    }

    /// <summary>What is marked as Latin often is not; text that happens to be right UTF-8 hardly ever is anything else.</summary>
    static string Narrow(ReadOnlySpan<byte> bytes)
    {
        try
        {
            return StrictUtf8.GetString(bytes);
        }
        catch (DecoderFallbackException)
        {
            return Encoding.Latin1.GetString(bytes);
        }
    }
}
