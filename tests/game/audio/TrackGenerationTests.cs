/*
 * Checks how a clip of sound becomes a playable track: the tempo is measured, beats are heard,
 * rows are laid on them, and a track document is kept, trimmed or replaced. Most clips come from
 * Clicks, built from click times in seconds and loudness, so the right rows are known beforehand.
 * Beats turn into seconds as beat * 60 / tempo, and a row's beatNo counts from the track's
 * startPosition.
 */
namespace Quillon.Tests;

public class TrackGenerationTests
{
    const string Rows = """[{"beatNo":2,"tileData":[0,1,0],"additionalData":null},{"beatNo":3,"tileData":[1,0,0]}]""";

    [Fact]
    public void The_tempo_of_click_tracks_is_found() => Isolated.Run(() =>
    {
        for (int tempo = 70; tempo <= 160; tempo += 10)
        {
            Assert.Equal(tempo, BPMCalc.AnalyzeBpm(Clicks.Track(tempo, 40, channels: 1)));

            // Bare clicks fit half and twice their tempo as well.
            Assert.Contains(BPMCalc.AnalyzeBpm(Clicks.Track(tempo, 40, channels: 2)), new[] { tempo, tempo / 2, tempo * 2 });
        }
        Assert.Equal(-1, BPMCalc.AnalyzeBpm(null));
        // Clips without a beat get 60, a tempo that can still be divided by, where a missing clip
        // gives -1. The lengths are nothing, about 2 ms and one second.
        foreach (int frames in new[] { 0, 100, 44100 })
            Assert.Equal(60, BPMCalc.AnalyzeBpm(new AudioClip("silence", new Pcm(new short[frames], 1, 44100))));
    });

    [Fact]
    public void Noise_and_babble_have_no_beat() => Isolated.Run(() =>
    {
        var random = new Random(1);
        short[] noise = [.. Enumerable.Range(0, 40 * 22050).Select(_ => (short)random.Next(-9000, 9000))];
        // The lambda adds to this variable, so the query must run just once, which the spread into
        // an array ensures. Gaps lie between 0.08 and 0.48 s, on average 0.28, so 150 clicks take
        // about 42 of the 45 seconds.
        double second = 0;
        var babble = Clicks.At([.. Enumerable.Range(0, 150).Select(_ => (second += 0.08 + 0.4 * random.NextDouble(), 0.5f))], 45);

        Assert.Equal((0, 0), (HeardBeats.In(new AudioClip("noise", new Pcm(noise, 1, 22050))).Count, HeardBeats.In(babble).Count));
        // The counterpart to the zeros above: 40 s at tempo 104 hold 40 * 104 / 60 = 69.3 beats,
        // so a few may be missed but none invented.
        Assert.InRange(HeardBeats.Listen(Clicks.Track(104, 40), null, namedTempo: 104).Count, 65, 70);
    });

    [Theory]
    [InlineData(1, 120, 0)]
    [InlineData(2, 97, 0)]
    [InlineData(2, 150, 1.3)]
    public void Rows_lie_on_the_clicks_to_the_very_end(int channels, int tempo, double start) => Isolated.Run(() =>
    {
        // Each eighth beat has only a note that comes clearly late, and there is one loud off-beat in each half. The clip ends within a
        // beat.
        float[] beats = [.. Enumerable.Range(1, 119).Where(beat => beat % 8 != 0).Select(beat => (float)beat), 18.5f, 106.5f];
        var clicks = beats.Select(beat => (start + beat * 60.0 / tempo, float.IsInteger(beat) ? 0.2f : 0.9f));
        var late = Enumerable.Range(1, 14).Select(eight => (start + eight * 8 * 60.0 / tempo + 0.055, 0.2f));
        var clip = Clicks.At(clicks.Concat(late), start + 120.9 * 60 / tempo, channels);
        // The same generator makes another track first, so anything it kept from that call would
        // spoil the second result.
        var generator = new BeatDataGenerator();
        generator.FallBackBeatGeneration(Clicks.Track(90, 10), new TilePattern(), null, 90);

        var track = generator.FallBackBeatGeneration(clip, new TilePattern { startPosition = (float)start }, null, tempo);

        // Beats 8, 16 and so on up to 112 must have no row, since their notes come 55 ms late.
        // Sorting is needed because the two half beats stand at the end of the array.
        Assert.Equal(beats.Order(), track.FirstStage!.patterns.Select(row => row.beatNo));
    });

    [Fact]
    public void A_part_that_comes_again_gets_its_rows_again_and_silence_gets_none() => Isolated.Run(() =>
    {
        // Ten seconds of nothing, then a verse, a refrain and the verse, each of 32 beats with off-beats of its own.
        const int Silence = 10, Part = 32;
        float[][] offbeats = [[3.5f, 6.5f], [0.5f, 4.5f], [3.5f, 6.5f]];
        // An off-beat comes out before its beat, 3.5 before 3, hence the sorting in the last
        // assertion.
        var beats = Enumerable.Range(0, 3 * Part).SelectMany(beat =>
            offbeats[beat / Part].Where(off => (int)off == beat % 8).Select(_ => beat + 0.5f).Append(beat));
        var clip = Clicks.At(beats.Select(beat => (Silence + beat / 2.0, 0.7f)), Silence + 3 * Part / 2.0 + 5);

        var track = new BeatDataGenerator().FallBackBeatGeneration(clip, new TilePattern(), null, 120);

        var rows = track.FirstStage!.patterns;
        float first = rows[0].beatNo;
        // At tempo 120 a beat lasts half a second. The first row must fall on the first click at
        // 10 s, and its number between 3 and 4 puts the track's start 1.5 to 2 s earlier.
        Assert.Equal(Silence, track.startPosition + first / 2, 0.02);
        Assert.InRange(first, 3, 4);
        Assert.Equal(beats.Order(), rows.Select(row => row.beatNo - first));
    });

    [Theory]
    [InlineData(0.5)]
    [InlineData(0.667)]
    public void Between_beats_the_strongest_places_get_the_rows(double half) => Isolated.Run(() =>
    {
        // Something begins in each half of a beat, and hard in two of eight; later in two others, though all else comes again.
        const int Tempo = 90, Beats = 96;
        // Beat 10 is strong, as 10 % 8 = 2, but beat 50 is not, though it leaves the same
        // remainder: it lies in the second half.
        int[] Strong(int beat) => beat < Beats / 2 ? [2, 5] : [1, 6];
        var clicks = Enumerable.Range(0, Beats).SelectMany(beat => new (double Beat, float Loudness)[]
            { (beat, 0.6f), (beat + half, Strong(beat).Contains(beat % 8) ? 0.7f : 0.1f) });
        var clip = Clicks.At(clicks.Select(click => (0.5 + click.Beat * 60 / Tempo, click.Loudness)), Beats * 60.0 / Tempo + 1);

        var track = new BeatDataGenerator().FallBackBeatGeneration(clip, new TilePattern { startPosition = 0.5f }, null, Tempo);

        float[] between = [.. track.FirstStage!.patterns.Select(row => row.beatNo).Where(beat => !float.IsInteger(beat))];
        Assert.All(between, beat => Assert.Equal(half, beat % 1, 0.001));
        // Rows are demanded at the strong places and not forbidden at the weak ones. The cast
        // drops the fraction, so a row at 10.5 serves beat 10.
        Assert.All(Enumerable.Range(0, Beats), beat =>
            Assert.True(!Strong(beat).Contains(beat % 8) || between.Any(row => (int)row == beat)));
    });

    [Fact]
    public void The_run_begins_with_the_drums_before_the_song() => Isolated.Run(() =>
    {
        // Three hits in eight beats, and from the 34th beat on all of them.
        var beats = Enumerable.Range(2, 128).Where(beat => beat >= 34 || beat % 8 is 0 or 2 or 4);
        var clip = Clicks.At(beats.Select(beat => (beat / 2.0, 0.8f)), 70);

        var track = new BeatDataGenerator().FallBackBeatGeneration(clip, new TilePattern(), null, 120);

        // Beat 2 sounds at 1 s and must have the first row. Starting with the full pattern at beat
        // 34 would give 17 s.
        Assert.Equal(1, track.startPosition + track.FirstStage!.patterns[0].beatNo / 2, 0.02);
    });

    [Fact]
    public void Nobody_wins_by_holding_still() => Isolated.Run(() =>
    {
        // The last is a loop of few beats, and with this seed its first round leads nowhere.
        var loop = Enumerable.Range(0, 315).Where(beat => beat < 34 || beat % 8 is 0 or 2 or 4);
        (AudioClip Clip, int Seed)[] songs =
            [(Clicks.Track(100, 120), 1), (Clicks.Track(176, 120), 1), (Clicks.At(loop.Select(beat => (beat / 2.0, 0.8f)), 160), 137)];
        foreach (var (clip, seed) in songs)
        {
            // Seeding anew for each song keeps its result independent of the songs before it.
            Dice.Seed(seed);
            // The windows below start at row 50 and span 40 rows, so a track needs more than 90
            // rows to be checked.
            var rows = new BeatDataGenerator().FallBackBeatGeneration(clip, new TilePattern(), null, BPMCalc.AnalyzeBpm(clip))
                .FirstStage!.patterns;

            // Offsets count in roads, and a ball held still covers half of one. The track begins easily.
            for (int i = 50; i + 40 < rows.Count; i++)
                Assert.True(rows.Skip(i).Take(40).Max(row => row.offset) - rows.Skip(i).Take(40).Min(row => row.offset) > 0.505);
        }
    });

    [Fact]
    public void The_track_widens_and_gets_its_special_tiles() => Isolated.Run(() =>
    {
        var rows = new BeatDataGenerator().FallBackBeatGeneration(Clicks.Track(120, 51.1), new TilePattern(), null, 120)
            .FirstStage!.patterns;
        int[] Having(float code) => [.. rows.Index().Where(row => row.Item.tileData.Contains(code)).Select(row => row.Index)];

        Assert.Equal(101, rows.Count);
        // Code -1 stands at each twentieth row, but not at row 0 nor at row 100, the last one.
        Assert.Equal([20, 40, 60, 80], Having(-1));
        Assert.InRange(Having(-2).Length, 8, 20);
        Assert.InRange(Having(-3).Length, 8, 20);
        Assert.All(Having(-2).Concat(Having(-3)), index => Assert.True(index > 10));
        Assert.All(Having(-2), index => Assert.Equal(rows[index].offset > 0 ? [-2, 1, 0] : [0, 1, -2], rows[index].tileData));
        // The permitted offset grows from 0.15 and reaches its cap at beat 75, as 0.15 + 0.006 *
        // 75 = 0.6. The 1e-6 allows for float rounding.
        Assert.All(rows, row => Assert.InRange(Math.Abs(row.offset), 0, Math.Min(0.6, 0.15 + 0.006 * row.beatNo) + 1e-6));
        Assert.Contains(rows, row => Math.Abs(row.offset) > 0.4);
    });

    [Fact]
    public void Every_text_gives_a_track_that_can_be_played() => Isolated.Run(() =>
    {
        static string Document(string app = "An Ostravi game", string rows = Rows, string tempo = "90") => $$"""
            {"app":"{{app}}","startPosition":0.5,"status":1,
             "rowPatterns":[{"chapterName":"One","tempo":{{tempo}},"patterns":{{rows}}}]}
            """;
        var clip = Clicks.Track(110, 40);
        // Reads the variable `clip` at the time of the call, so the short clip assigned further
        // down applies to the last assertion.
        TilePattern Choose(string text) => TrackDocument.Choose(text, clip, null)!;
        string builtIn = Json.Write(Json.Read<TilePattern>(Content.Load<string>("uiprefabs/ToolTips/Roots_Hop_V02")!));

        // Tempo 90 shows that the document was kept, as the clip has 110. A null additionalData
        // must arrive as an empty list.
        Assert.True(Choose(Document()).FirstStage is { tempo: 90, patterns: [{ additionalData: [] }, { beatNo: 3 }] });
        Assert.True(Choose("").FirstStage is { tempo: 110, patterns.Count: > 60 });
        // At tempo 90, beat 60 falls at 0.5 + 60 * 60 / 90 = 40.5 s, after the end of the 40 s
        // clip, so that row is dropped and the other stays.
        Assert.True(Choose(Document(rows: Rows.Replace(":3", ":60"))).FirstStage is { patterns: [{ beatNo: 2 }] });

        // These can be read, but their rows give way to others at tempo 120, neither the
        // document's 90 nor the clip's 110, while startPosition and chapterName survive. The first
        // has good rows and is replaced for its app alone. Beat 1e9 costs the whole set, where 60
        // above cost one row.
        string[] replaced =
        [
            Document(app: "ostravi"), Document(rows: "[]"), Document(rows: "null"), Document(rows: "[null]"),
            Document(tempo: "0"),
            Document(rows: Rows.Replace("[1,0,0]", "[1,0]")), Document(rows: Rows.Replace(":3", ":1")),
            Document(rows: Rows.Replace(":3", ":1e9")), Document(rows: Rows.Replace("1", "0")),
        ];
        Assert.All(replaced, text => Assert.True(Choose(text) is
        {
            app: "Ostravi", startPosition: 0.5f, FirstStage: { chapterName: "One", tempo: 120, tileGap: 1, patterns.Count: > 10 },
        }));

        string[] unreadable = [Document()[..80], "<html>", "[1]", "null", "{}", """{"rowPatterns":[null]}"""];
        Assert.All(unreadable, text => Assert.Equal(builtIn, Json.Write(Choose(text))));

        // Both rows now lie behind the end of the clip, the first at 0.5 + 2 * 60 / 90 = 1.83 s,
        // so even a readable document gives way to the built-in track.
        clip = Clicks.Track(140, 0.4);
        Assert.Equal(builtIn, Json.Write(Choose(Document(app: ""))));
    });
}
