using Quillon.Journeys;

namespace Quillon.Bench;

/// <summary>The test player's run in real time: when each row is heard against when its tile crosses the landing line.</summary>
internal sealed class MusicAndTrack : Measurement
{
    public override void Run() => Journey.Play(game =>
    {
        var speaker = new DiskSpeaker();
        var timing = new RowTiming(() => speaker.FrameTime);
        Headless.Patience = 0;
        Engine.At(Phase.EndOfFrame, () => speaker.AwaitFrame());

        timing.Play(game, rounds: 2);

        var rows = timing.Compare(speaker.Stop(), speaker.FrameAt);
        foreach (var stretch in rows.GroupBy(row => row.Stretch))
            Report($"Song against tiles after {stretch.Key}, worst row", stretch.Max(row => Math.Abs(row.Song)), "ms", 10);
        Report("Landing sounds against tiles, median", Median(rows.Select(row => Math.Abs(row.Landing))), "ms", 10);
        Report("Landing sounds against tiles, worst row", rows.Max(row => Math.Abs(row.Landing)), "ms");
    });
}
