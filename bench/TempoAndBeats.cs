/*
 * Compares two kinds of analysis with known answers: the tempo heard in a clip, and the rows of
 * beats generated for it. Generated clicks come first, at ten tempos in mono and stereo, then each
 * song of the catalogue against its own track. The generator is told the right tempo, while the
 * estimator gets only the clip, so an error in one does not carry over to the other.
 */
using Newtonsoft.Json.Linq;

namespace Quillon.Bench;

/// <summary>
/// What the tempo estimator and the beat detector find in click tracks, and in the catalogue's songs against their own tracks.
/// </summary>
internal sealed class TempoAndBeats : Measurement
{
    public override void Run()
    {
        for (int tempo = 70; tempo <= 160; tempo += 10)
        {
            foreach (int channels in (int[])[1, 2])
            {
                var clip = Clicks(tempo, seconds: 60, channels);
                // An empty pattern is passed, as clicks have no track of their own to start from.
                var made = new BeatDataGenerator().FallBackBeatGeneration(clip, new TilePattern(), null, tempo);
                var rows = made.FirstStage!.patterns;
                int onBeats = rows.Count(row => float.IsInteger(row.beatNo));
                Report($"Clicks at {tempo}, {(channels == 1 ? "mono" : "stereo")} (rows found: "
                    + $"{onBeats} of {tempo - 1} on beats, {rows.Count} made), tempo heard",
                    BPMCalc.AnalyzeBpm(clip), "a minute");
            }
        }

        foreach (var song in JObject.Parse(Content.Load<string>("songs/catalogue")!)["songs"]!)
        {
            var clip = Content.Load<AudioClip>($"songs/{song["id"]}/high")!;
            var truth = Json.Read<TilePattern>(Content.Load<string>($"songs/{song["id"]}/track")!);
            var stage = truth.FirstStage!;
            var made = new BeatDataGenerator().FallBackBeatGeneration(clip, truth, null, stage.tempo);

            // A made track may begin later, and count from there.
            float skipped = (made.startPosition - truth.startPosition) * stage.tempo / 60;
            // Shifts the made rows to the true track's count and rounds them to half beats. At 120
            // a minute, a start 2 seconds later skips 4 beats, so a row at 3.2 becomes 7.2 and
            // counts as 7. Rows that round to the same half beat count once.
            var found = made.FirstStage!.patterns.Select(row => MathF.Round(2 * (row.beatNo + skipped)) / 2).ToHashSet();
            float[] wholeBeats = [.. stage.patterns.Select(row => row.beatNo).Where(float.IsInteger)];
            // Only exact half beats can match here, since `found` holds nothing finer. A row at
            // 2.25 counts among those between beats, but not as found.
            int others = stage.patterns.Count(row => !float.IsInteger(row.beatNo) && found.Contains(row.beatNo));

            Report($"{song["title"]} at {stage.tempo} (rows found: {wholeBeats.Count(found.Contains)} of {wholeBeats.Length} on "
                + $"beats, {others} of {stage.patterns.Count - wholeBeats.Length} between; {found.Count} made), tempo heard",
                BPMCalc.AnalyzeBpm(clip), "a minute");
            // Each song's clip is released before the next is loaded, so decoded songs do not pile
            // up.
            clip.Destroy();
        }
    }

    /// <summary>A short burst of noise on every beat.</summary>
    static AudioClip Clicks(int tempo, int seconds, int channels)
    {
        // The burst fades to about a third in 441 samples, a hundredth of a second.
        const int Rate = 44100, Fall = Rate / 100;
        // The fixed seed gives the same noise in every run, which keeps results comparable.
        var noise = new Random(1);
        var values = new float[seconds * Rate * channels];
        for (int i = 0; i < values.Length; i++)
        {
            // Dividing by the channels first gives both sides of a stereo sample the same moment.
            // The beat's length stays a fraction, about 24054.5 samples at 110 a minute, so that
            // the clicks do not drift from the tempo.
            double sinceBeat = i / channels % (60.0 * Rate / tempo);
            values[i] = (float)((noise.NextDouble() - 0.5) * Math.Exp(-sinceBeat / Fall));
        }
        return new AudioClip("clicks", Pcm.From(values, channels, Rate));
    }
}
