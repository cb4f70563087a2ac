namespace Quillon.SongTool;

/// <summary>Finds attacks in audio: the moments at which the energy jumps most, summed over octave bands.</summary>
public sealed class Onsets
{
    /// <summary>Seconds to each side in which an attack is looked for; four times the error that a row may have.</summary>
    const double Search = 0.04;

    const int Hop = 22;
    const int Before = 40, After = 16;

    /// <summary>For each band the energy up to each hop, so that any window's energy is one subtraction.</summary>
    readonly double[][] totals;

    public Onsets(Sound sound)
    {
        var mono = sound.Mono();
        totals = [.. ((double[])[400, 800, 1600, 3200, 6400, 11000]).Select(hertz => RunningEnergy(mono, hertz))];
    }

    /// <summary>Seconds by which the strongest attack near a time comes after it.</summary>
    public double Lateness(double seconds)
    {
        var first = Sound.FrameAt(seconds - Search) / Hop;
        var strongest = Enumerable.Range(first, Sound.FrameAt(2 * Search) / Hop).MaxBy(Jump);
        return (double)strongest * Hop / Sound.Rate - seconds;
    }

    double Jump(int hop) => totals.Sum(total => Math.Log(
        ((total[hop + After] - total[hop]) / After + 1e-5) / ((total[hop] - total[hop - Before]) / Before + 1e-5)));

    static double[] RunningEnergy(float[] mono, double hertz)
    {
        var filter = Biquad.BandPass(hertz, 1.4);
        Biquad.Channel once = new(filter), twice = new(filter);
        var total = new double[mono.Length / Hop + 1];
        for (var hop = 1; hop < total.Length; hop++)
        {
            total[hop] = total[hop - 1];
            foreach (var sample in mono.AsSpan((hop - 1) * Hop, Hop))
            {
                var heard = twice.Next(once.Next(sample));
                total[hop] += heard * heard;
            }
        }
        return total;
    }
}
