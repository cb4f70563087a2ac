using Newtonsoft.Json.Linq;

namespace Quillon.Bench;

/// <summary>What the tempo estimator and the beat detector find in the catalogue's songs, against their own tracks.</summary>
internal sealed class TempoAndBeats : Measurement
{
    public override void Run()
    {
        foreach (var song in JObject.Parse(Content.Load<string>("songs/catalogue")!)["songs"]!)
        {
            var clip = Content.Load<AudioClip>($"songs/{song["id"]}/high")!;
            var truth = Json.Read<TilePattern>(Content.Load<string>($"songs/{song["id"]}/track")!);
            var stage = truth.FirstStage!;
            var found = new BeatDataGenerator().FallBackBeatGeneration(clip, truth, null, stage.tempo).FirstStage!.patterns
                .Select(row => row.beatNo).ToHashSet();
            float[] wholeBeats = [.. stage.patterns.Select(row => row.beatNo).Where(float.IsInteger)];
            int others = stage.patterns.Count(row => !float.IsInteger(row.beatNo) && found.Contains(row.beatNo));

            Report($"{song["title"]} at {stage.tempo} (rows found: {wholeBeats.Count(found.Contains)} of {wholeBeats.Length} on "
                + $"beats, {others} of {stage.patterns.Count - wholeBeats.Length} between; {found.Count} made), tempo heard",
                BPMCalc.AnalyzeBpm(clip), "a minute");
            clip.Destroy();
        }
    }
}
