/*
 * Checks what AudioTags.Read finds in an MP3: its texts, tempo, picture and length. Tests build
 * tags byte by byte with Tag, Plain and SevenBits, and Read writes them to a temporary file, with
 * real sound behind them unless told otherwise. The expected length shows that tag bytes are not
 * taken for sound. Damaged files, files without sound and pipes must neither throw nor block.
 */
using System.Diagnostics;
using System.Text;

namespace Kite.Tests;

public class TagTests
{
    static readonly byte[] Jpeg = [0xFF, 0xD8, 0xFF, 0xE0, 1, 2, 0xFF, 0, 3];

    static readonly byte[] Sound = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "audio", "fixtures", "bare.mp3"));

    [Theory]
    [InlineData("2.2")]
    [InlineData("2.3")]
    [InlineData("2.3 unsynchronised")]
    [InlineData("2.4")]
    [InlineData("2.4 with the sizes of 2.3")]
    public void Tags_of_all_versions_are_read(string kind)
    {
        int version = kind[2] - '0';
        bool isShort = version == 2, isUnsynchronised = kind.EndsWith("unsynchronised");
        // The 200 bytes of the second frame tell the two ways of writing sizes apart: plainly they
        // end in 0, 200, in seven bits in 1, 72. A reader that picks the wrong way loses its place
        // and misses the frames behind it. The zeros at the end are padding.
        byte[] body =
        [
            .. Frame(isShort ? "TT2" : "TIT2", [1, 0xFF, 0xFE, .. Encoding.Unicode.GetBytes("Río जल 水"), 0, 0]),
            .. Frame(isShort ? "TCM" : "TCOM", new byte[200]),
            .. Frame(isShort ? "PIC" : "APIC", [0, .. isShort ? "JPG"u8 : "image/jpeg\0"u8, 3, .. "cover\0"u8, .. Jpeg]),
            .. Frame(isShort ? "TP1" : "TPE1", [3, .. "Анна\0Other"u8]),
            .. Frame(isShort ? "TBP" : "TBPM", [0, .. "127.6"u8]),
            .. new byte[64],
        ];
        // Done after the frames are built, so their sizes count the bytes before the zeros were
        // put in, while Tag counts them after.
        if (isUnsynchronised) body = [.. body.SelectMany(value => value == 0xFF ? new byte[] { 0xFF, 0 } : [value])];

        var tags = Read(Tag(version, isUnsynchronised ? 0x80 : 0, body));

        // Only the first of several artists is taken, and 127.6 is rounded to 128.
        Assert.Equal(("Río जल 水", "Анна", 128), (tags!.Title, tags.Artist, tags.Tempo));
        Assert.Equal(Jpeg, tags.Picture);
        Assert.InRange(tags.Seconds, 0.25, 0.45);

        // Version 2.2 has names of three letters, sizes of three bytes and no flags. Later ones
        // have four, four and two bytes of flags.
        byte[] Frame(string name, byte[] content) =>
        [
            .. Encoding.ASCII.GetBytes(name),
            .. isShort ? Plain(content.Length)[1..] : kind == "2.4" ? SevenBits(content.Length) : Plain(content.Length),
            .. isShort ? Array.Empty<byte>() : [0, 0],
            .. content,
        ];
    }

    [Fact]
    public async Task Nobody_waits_for_a_pipe_that_is_called_like_a_song()
    {
        if (OperatingSystem.IsWindows()) return;
        using var folder = new TempFolder();
        string pipe = folder.File("pipe.mp3"), link = folder.File("link.mp3"), song = folder.File("song.mp3");
        // Opening a pipe that nobody writes to blocks its reader. The reading therefore runs in a
        // task with a time limit, so a reader that waits fails the test instead of hanging it.
        Process.Start("mkfifo", pipe).WaitForExit();
        File.CreateSymbolicLink(link, pipe);
        File.WriteAllBytes(song, Sound);

        var reading = Task.Run(() => new[] { pipe, link, song }.Select(path => AudioTags.Read(path) is not null).ToArray());
        bool[] isSong = await reading.WaitAsync(TimeSpan.FromSeconds(20));
        Assert.Equal([false, false, true], isSong);
    }

    [Fact]
    public void What_is_marked_as_Latin_may_be_UTF8_and_the_old_tag_fills_the_gaps()
    {
        // The old tag is the last 128 bytes of a file: its mark, the title from byte 3 and the
        // artist from byte 33.
        byte[] old = new byte[128];
        "TAGOld title"u8.CopyTo(old);
        "Beyoncé"u8.CopyTo(old.AsSpan(33));
        // The size 13 counts the encoding byte and 12 bytes of text, as é takes two. That byte is
        // 0, for Latin, though the text is UTF-8. The line break and the tab should each come out
        // as one space.
        byte[] title = [.. "TIT2\0\0\0\x0D\0\0\0"u8, .. "Café\r\nde\tla"u8];

        Assert.True(Read([.. Tag(3, 0, title), .. Sound, .. old]) is { Title: "Café de la", Artist: "Beyoncé", Album: "" });
        Assert.True(Read([.. Sound, .. old]) is { Title: "Old title" });
        Assert.True(Read(Sound) is { Title: "", Tempo: 0, Picture: [] });
    }

    [Fact]
    public void A_second_tag_adds_what_the_first_leaves_out()
    {
        byte[] first = Tag(3, 0, [.. "TIT2\0\0\0\x06\0\0\0"u8, .. "Newer"u8]);
        byte[] second = Tag(4, 0, [.. "TIT2\0\0\0\x06\0\0\0"u8, .. "Older"u8, .. "TPE1\0\0\0\x05\0\0\0"u8, .. "Anna"u8]);
        byte[] file = [.. first, .. second, .. Sound];

        Assert.True(Read(file) is { Title: "Newer", Artist: "Anna", Seconds: > 0.25 and < 0.45 });
        // Decoding must skip both tags as well, or the sound would be longer or shorter than
        // without them.
        Assert.Equal(AudioClip.FromBytes(Sound, "one")!.Frames, AudioClip.FromBytes(file, "two")!.Frames);
    }

    /// <summary>Frames of 32 and 128 kbit/s, 44.1 kHz, one channel.</summary>
    [Theory]
    [InlineData(2000, 0)]
    [InlineData(0, 2000)]
    [InlineData(1000, 5000)]
    [InlineData(6000, 200)]
    public void The_length_is_right_however_the_bit_rate_changes(int low, int high)
    {
        // A frame takes 144 times the bit rate divided by the sample rate: 104 bytes at 32 kbit/s
        // and 417 at 128, header of 4 included.
        byte[] quiet = [0xFF, 0xFB, 0x10, 0xC4, .. new byte[100]], loud = [0xFF, 0xFB, 0x90, 0xC4, .. new byte[413]];
        byte[] file = [.. Enumerable.Repeat(quiet, low).Concat(Enumerable.Repeat(loud, high)).SelectMany(frame => frame)];

        // A guess from the first frame's bit rate would be far off in the mixed cases. Only the
        // number of frames counts: 6000 of them last 156.7 s.
        Assert.Equal((low + high) * 1152 / 44100.0, Read(file, alone: true)!.Seconds, tolerance: 0.1);
    }

    [Fact]
    public void Only_sound_counts_and_damage_never_crashes()
    {
        byte[] whole = [.. Tag(4, 0, [.. "TIT2\0\0\0\x05\0\0\0Tone"u8, .. "APIC\0\0\x01\0\0\0"u8, .. new byte[300]]), .. Sound];
        foreach (byte[] other in new byte[][] { [], "no sound"u8.ToArray(), Tag(3, 0, new byte[50]), [.. "RIFF"u8, .. new byte[5000]] })
            Assert.Null(Read(other, alone: true));

        var random = new Random(1);
        for (int round = 0; round < 500; round++)
        {
            // Unlike a cut at one byte or more, this one may leave nothing, so the loop below
            // checks the length before it draws an index.
            byte[] file = whole[..(round % 4 == 0 ? random.Next(whole.Length) : whole.Length)];
            for (int i = 0; i <= round % 8 && file.Length > 0; i++) file[random.Next(Math.Min(file.Length, 64))] = (byte)random.Next(256);
            // The result does not matter here: an exception is what would fail the test.
            Read(file, alone: true);
        }
    }

    /// <summary>
    /// Puts the sound behind the given bytes unless they contain it already. With alone set, the
    /// file is exactly what was given.
    /// </summary>
    static AudioTags? Read(byte[] file, bool alone = false)
    {
        using var folder = new TempFolder();
        File.WriteAllBytes(folder.File("song.mp3"), alone || file.AsSpan().IndexOf(Sound) >= 0 ? file : [.. file, .. Sound]);
        return AudioTags.Read(folder.File("song.mp3"));
    }

    /// <summary>
    /// The tag's own size is written in seven bits in all versions, whatever its frames use, and
    /// leaves out the ten bytes of this header.
    /// </summary>
    static byte[] Tag(int version, int flags, byte[] body) =>
        [.. "ID3"u8, (byte)version, 0, (byte)flags, .. SevenBits(body.Length), .. body];

    static byte[] Plain(int size) => [(byte)(size >> 24), (byte)(size >> 16), (byte)(size >> 8), (byte)size];

    static byte[] SevenBits(int size) =>
        [(byte)(size >> 21 & 0x7F), (byte)(size >> 14 & 0x7F), (byte)(size >> 7 & 0x7F), (byte)(size & 0x7F)];
}
