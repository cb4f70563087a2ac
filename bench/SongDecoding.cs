namespace Quillon.Bench;

/// <summary>How long a song takes to decode, the first one with a cold compiler.</summary>
internal sealed class SongDecoding : Measurement
{
    public override void Run()
    {
        double[] times = [.. Directory.GetFiles(Path.Combine(Content.Folder, "songs"), "high.mp3", SearchOption.AllDirectories)
            .Order().Select(File.ReadAllBytes).Select(file => Milliseconds(() => Pcm.Decode(file)))];
        Report("Decoding the first song after a start", times[0], "ms", 1000);
        Report("Decoding a song, median", Median(times), "ms");
    }
}
