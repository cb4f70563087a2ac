/// <summary>
/// Tells which places on the pulse are the beats. Every length and every start is tried, and the one taken that sounds most like
/// beats.
/// </summary>
sealed class Metre(Accents accents, int namedTempo)
{
    /// <summary>Frames from beat to beat: the tempos that a track can have.</summary>
    const double Shortest = 60 * Onsets.Rate / (BPMCalc.MAX_BPM + 0.5), Longest = 60 * Onsets.Rate / (BPMCalc.MIN_BPM - 0.5);

    /// <summary>Beats to a step of the pulse, or steps to a beat; also three for two, and four for three.</summary>
    static readonly double[] Ratios = [1 / 3.0, 1 / 2.0, 2 / 3.0, 3 / 4.0, 1, 4 / 3.0, 3 / 2.0, 2, 8 / 3.0, 3, 4, 6];

    /// <summary>So many starts are tried within a beat, which holds the halves, thirds and quarters.</summary>
    const int Starts = 12;

    /// <summary>More than this tells no more, as where there are only clicks.</summary>
    const double Loudest = 3;

    /// <summary>What it is worth that the file names this tempo, give or take a share. It decides between half and double.</summary>
    const double WorthOfName = 3, NameTolerance = 0.03;

    /// <summary>The beats' frames, ascending; none if there are too few.</summary>
    public double[] Beats(Pulse pulse)
    {
        (double best, double[] beats) = (double.MinValue, []);
        foreach (double ratio in Ratios.Where(ratio => ratio * pulse.Step is > Shortest and < Longest))
        {
            for (int start = 0; start < Starts; start++)
            {
                double[] tried = [.. Places(pulse, pulse.First + ratio * start / Starts, ratio)];
                if (tried.Length < BeatSearch.FewestBeats) continue;
                double worth = Worth(tried, ratio * pulse.Step, pulse.UsualBeat);
                if (worth > best) (best, beats) = (worth, tried);
            }
        }
        return beats;
    }

    IEnumerable<double> Places(Pulse pulse, double start, double ratio)
    {
        for (double mark = start - ratio; mark <= pulse.Last + ratio / 2; mark += ratio)
            if (mark > pulse.First - ratio / 2 && pulse.FrameOf(mark) is var frame && frame >= 0 && frame < accents.Beat.Length - 1)
                yield return frame;
    }

    /// <summary>
    /// How much places sound like beats. The weights were fitted to 138 pieces whose beats are known, and each trait makes more of
    /// them come out right.
    /// </summary>
    /// <param name="places">The frames.</param>
    /// <param name="length">From one place to the next.</param>
    /// <param name="usual">The same among the beats that were found.</param>
    double Worth(double[] places, double length, double usual)
    {
        double[] kicks = Heard(accents.Kick, 0, 3);
        double toFirstNote = places.Min(place => Math.Abs(place - accents.FirstNote)) / length;
        bool isNamed = namedTempo > 0 && Math.Abs(60 * Onsets.Rate / length / namedTempo - 1) < NameTolerance;

        return 2.3 * Heard(accents.Beat, 0, 1).Average()                           // Much begins on a beat,
            + 1.3 * Heard(accents.Any, 1 / 2.0, 1).Average()                       // and something halfway to the next,
            - 2.2 * Heard(accents.Beat, 1 / 3.0, 1).Average()                      // but little after a third.
            + 1.3 * (kicks.Average() - Heard(accents.Kick, 1 / 2.0, 3).Average())  // Low notes prefer the beat to the half,
            + 2.0 * (Enumerable.Range(0, 4).Max(first => Every(4, first, kicks)) - kicks.Average()) // and the bar's first beat most.
            + 1.6 * Math.Cos(Math.Tau * toFirstNote)                               // Most songs begin on a beat.
            - 2.4 * Math.Log2(length)                                              // If all is alike, people count the faster beat,
            - 2.4 * Math.Abs(Math.Log2(length / usual))                            // or the one that was found.
            + (isNamed ? WorthOfName : 0);

        double[] Heard(float[] curve, double share, int reach) => [.. places.Select(place => Math.Round(place + share * length))
            .Select(frame => Math.Min(Loudest, Series.Highest(curve, frame - reach, frame + reach)))];
    }

    static double Every(int count, int first, double[] values)
    {
        (double sum, int counted) = (0, 0);
        for (int i = first; i < values.Length; i += count) (sum, counted) = (sum + values[i], counted + 1);
        return sum / Math.Max(1, counted);
    }
}
