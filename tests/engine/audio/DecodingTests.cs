/*
 * Checks that Pcm.Decode gives the expected samples from MP3, Ogg and WAV data, keeps its timing
 * across damage, and fails only with InvalidDataException. The compressed sounds are fixture
 * files, while Wav builds its files in memory from Tone, the formula that the decoded samples are
 * compared with. Further tests cover the level of a clip and how Content.Load reports files it
 * can't decode.
 */
namespace Kite.Tests;

/// <summary>The fixtures last 0.3 s at 32 kHz: silence, then from 0.1 s on 1000 Hz, at 0.5 left and 0.25 right.</summary>
public class DecodingTests
{
    const int Rate = 32000, Frames = 9600, Mp3FrameBytes = 288;

    [Theory]
    [InlineData("tone.mp3")]
    [InlineData("tone.ogg")]
    [InlineData("8")]
    [InlineData("16")]
    [InlineData("24")]
    [InlineData("float")]
    public void Every_format_gives_the_sound_to_the_sample(string kind)
    {
        var sound = Pcm.Decode(kind.Contains('.') ? Fixture(kind) : Wav(kind));

        // 9600 frames are no multiple of an MP3 frame's 1152, so the padding an encoder adds must
        // have been cut off.
        Assert.Equal((Rate, 2, Frames), (sound.Rate, sound.Channels, sound.Frames));

        // One sample early or late would be 0.1 off.
        for (int i = 0; i < 2 * (Frames - 600); i++)
            Assert.InRange(sound.Samples[i] / Pcm.FullScale - Tone(i), -0.06, 0.06);
    }

    [Fact]
    public void A_long_MP3_has_no_seams_where_cores_share_it()
    {
        byte[] once = Fixture("bare.mp3");
        var sound = Pcm.Decode(Repeat(once, 301));

        // Each MP3 frame gives 1152 samples for each of two channels, so a chunk is exactly one
        // repeat of the file.
        var repeats = sound.Samples.Chunk(once.Length / Mp3FrameBytes * 1152 * 2).ToList();
        Assert.Equal(301, repeats.Count);
        // The first repeat has nothing before it and may differ. The later ones each follow the
        // same bytes, so they must equal the second to the last bit.
        Assert.All(repeats.Skip(2), repeat => Assert.True(repeat.SequenceEqual(repeats[1])));
    }

    [Theory]
    [InlineData(0x00)]
    [InlineData(0xFF)]
    public void What_follows_a_hole_in_an_MP3_stays_in_time(byte filling)
    {
        byte[] file = Repeat(Fixture("bare.mp3"), 20);
        var whole = Pcm.Decode(file);
        // The extra 7 bytes start the hole inside a frame, so the decoder has to find the next
        // header by itself and still count the lost frames.
        file.AsSpan(file.Length / 3 + 7, 5 * Mp3FrameBytes).Fill(filling);

        var holed = Pcm.Decode(file);

        Assert.Equal(whole.Frames, holed.Frames);
        // There are two samples a frame, so this index is the middle of the sound, well past the
        // hole that begins at a third.
        Assert.True(whole.Samples.AsSpan(whole.Frames).SequenceEqual(holed.Samples.AsSpan(whole.Frames)));
    }

    [Fact]
    public void Damage_is_refused_or_played_but_never_crashes()
    {
        var random = new Random(1);
        foreach (byte[] whole in new[] { Fixture("tone.mp3"), Fixture("tone.ogg"), Wav("16") })
        {
            for (int round = 0; round < 200; round++)
            {
                // Every fourth round also cuts the file short. The range makes a copy, so the
                // damage does not pile up in the original.
                byte[] file = whole[..(round % 4 == 0 ? random.Next(1, whole.Length) : whole.Length)];
                // Changes one to eight bytes, in odd rounds only among the first 64, where the
                // headers are. Cuts happen in even rounds, which draw from the shortened length,
                // so the index stays inside.
                for (int i = 0; i <= round % 8; i++)
                    file[random.Next(round % 2 == 0 ? file.Length : 64)] = (byte)random.Next(256);
                Assert.True(Record.Exception(() => Pcm.Decode(file)) is null or InvalidDataException);
            }
        }
    }

    [Theory]
    [InlineData(0.8f, 0.2f)]
    [InlineData(0.1f, 0.2f)]
    public void A_loud_and_a_quiet_sound_are_brought_to_one_level(float peak, float expected)
    {
        var clip = Speaker.Tone(440, 1, level: peak);
        // A sine with peak 0.2 has this root mean square, so a peak of 0.8 must fall and one of
        // 0.1 rise to 0.2.
        clip.SetLevel(0.2f / MathF.Sqrt(2));
        var values = new float[2 * clip.Frames];
        clip.Read(values);
        Assert.Equal(expected, values.Max(), 0.001);
    }

    [Fact]
    public void A_damaged_file_is_missing_with_one_line_that_names_it()
    {
        using var folder = new TempFolder();
        File.WriteAllBytes(folder.File("cut.mp3"), Fixture("tone.mp3")[..1800]);
        File.WriteAllText(folder.File("page.ogg"), "<html>Not found</html>");
        File.WriteAllBytes(folder.File("empty.wav"), []);
        File.WriteAllBytes(folder.File("good.wav"), Wav("16"));

        string log = Isolated.Run(() =>
        {
            Content.Folder = folder.Path;
            Assert.All(["cut", "page", "empty"], name => Assert.Null(Content.Load<AudioClip>(name)));
            Assert.Equal(0.3f, Content.Load<AudioClip>("good")!.Length);
        });

        Assert.All(["cut.mp3", "page.ogg", "empty.wav"], name => Assert.Single(log.Split('\n'), line => line.Contains(name)));
    }

    static byte[] Fixture(string name) =>
        File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "audio", "fixtures", name));

    static byte[] Repeat(byte[] file, int times) => [.. Enumerable.Repeat(file, times).SelectMany(bytes => bytes)];

    /// <summary>
    /// Takes the index of an interleaved sample: index 6400 is the left one of frame 3200, where
    /// the silence ends.
    /// </summary>
    static double Tone(int sample) =>
        sample / 2 < Rate / 10 ? 0 : (sample % 2 == 0 ? 0.5 : 0.25) * Math.Sin(Math.Tau * 1000 * (sample / 2) / Rate);

    /// <summary>
    /// The note chunk has an odd size of 1 and therefore a padding byte, so a decoder must skip
    /// unknown chunks by their padded length to find the data.
    /// </summary>
    static byte[] Wav(string kind)
    {
        int width = kind == "float" ? 4 : int.Parse(kind) / 8;
        // 8-bit samples are unsigned around 128. For the other whole-number widths the last bytes
        // of a little-endian int are its highest, so 24 bits keep the upper three.
        byte[] Sample(int i) => kind == "float" ? BitConverter.GetBytes((float)Tone(i))
            : width == 1 ? [(byte)(128 + Tone(i) * 127)]
            : BitConverter.GetBytes((int)(Tone(i) * int.MaxValue))[^width..];
        return
        [
            .. "RIFF\0\0\0\0WAVEfmt \x10\0\0\0"u8, (byte)(kind == "float" ? 3 : 1), 0, 2, 0, .. BitConverter.GetBytes(Rate),
            0, 0, 0, 0, (byte)(2 * width), 0, (byte)(8 * width), 0, .. "note\x01\0\0\0?\0"u8,
            .. "data"u8, .. BitConverter.GetBytes(2 * Frames * width), .. Enumerable.Range(0, 2 * Frames).SelectMany(Sample),
        ];
    }
}
