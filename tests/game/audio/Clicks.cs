/*
 * Builds clips of faint noise with loud bursts at given times. Track spaces them by tempo and
 * leaves the rest to At. The fixed seed makes equal calls give equal samples.
 */
namespace Quillon.Tests;

/// <summary>Makes clips of short bursts of noise.</summary>
static class Clicks
{
    const int Rate = 44100;

    /// <summary>A click on every beat.</summary>
    public static AudioClip Track(double tempo, double seconds, int channels = 2) =>
        At(Enumerable.Range(0, (int)(seconds * tempo / 60) + 1).Select(beat => (beat * 60 / tempo, 0.8f)), seconds, channels);

    public static AudioClip At(IEnumerable<(double Second, float Level)> clicks, double seconds, int channels = 2)
    {
        var values = new float[(int)(seconds * Rate) * channels];
        var noise = new Random(1);
        for (int i = 0; i < values.Length; i++) values[i] = 0.002f * (noise.NextSingle() - 0.5f);
        foreach (var (second, level) in clicks)
        {
            // Rounding to a frame before multiplying keeps the burst starting on the first
            // channel.
            int first = (int)(second * Rate) * channels;
            // A burst lasts 1/20 s and falls to 1/e every 0.01 s. One that starts at or past the
            // end writes nothing.
            for (int i = first; i < Math.Min(values.Length, first + Rate / 20 * channels); i++)
                values[i] = level * (2 * noise.NextSingle() - 1) * MathF.Exp((first - i) / (0.01f * Rate * channels));
        }
        return new AudioClip("clicks", Pcm.From(values, channels, Rate));
    }
}
