/// <summary>
/// The time that the music keeps, as a ruler. Machines and players with a click keep an even one, and drift only slowly: the beats
/// that were found tell it exactly, even if some lie between the real ones. Others play freely.
/// </summary>
sealed class Pulse
{
    const int Rate = Onsets.Rate;

    /// <summary>The step of an even pulse, in frames: from a sixteenth to the slowest beat.</summary>
    const double Shortest = 12.5, Longest = 110;

    /// <summary>All parts of a pulse fit as well as the pulse. A shorter step must fit better by this factor.</summary>
    const double ClearlyBetter = 1.01;

    /// <summary>How well the beats around a moment keep to the step, from 0 to 1. Speech, noise and free playing reach 0.56.</summary>
    const double Even = 0.58;

    /// <summary>So many frames around a moment tell its drift; where they hold little, the whole song's steps go on.</summary>
    const double DriftsWithin = 6 * Rate, WeightOfTheWhole = 0.15;

    readonly double[] found;
    readonly double phase;

    /// <summary>For each second, by how many steps the music is late.</summary>
    readonly double[] drift;

    /// <param name="found">The beats that were found, in frames.</param>
    /// <param name="frames">The clip's length.</param>
    public Pulse(double[] found, int frames)
    {
        this.found = found;
        UsualBeat = found.Zip(found.Skip(1), (before, now) => now - before).Order().ElementAt(found.Length / 2);
        Step = BestStep();
        var whole = Sum(Step, _ => 1) / found.Length;
        phase = whole.Phase / Math.Tau * Step;
        drift = new double[frames / Rate + 2];
        List<double> fits = [];
        double late = 0;
        for (int second = 0; second < drift.Length; second++)
        {
            double Closeness(double beat) => Math.Exp(-0.5 * Math.Pow((beat - second * Rate) / DriftsWithin, 2));
            var here = Sum(Step, Closeness) / (found.Sum(Closeness) + 1e-9);
            double turn = ((here + WeightOfTheWhole * whole) / whole).Phase / Math.Tau;
            late = drift[second] = turn + Math.Round(late - turn);
            if (second * Rate >= found[0] && second * Rate <= found[^1]) fits.Add(here.Magnitude);
        }
        IsEven = fits.Count > 0 && fits.Average() >= Even;
    }

    /// <summary>Whether there is such a time. Else the rest means nothing.</summary>
    public bool IsEven { get; }

    /// <summary>Frames from mark to mark.</summary>
    public double Step { get; }

    /// <summary>Frames from beat to beat, as most of them were found.</summary>
    public double UsualBeat { get; }

    /// <summary>The marks next to the first and the last beat that was found.</summary>
    public double First => Math.Round((found[0] - phase) / Step);
    public double Last => Math.Round((found[^1] - phase) / Step);

    /// <summary>The frame of a mark, or of a place between two.</summary>
    public double FrameOf(double mark)
    {
        double frame = phase + mark * Step;
        return frame + Step * Series.Between(drift, Math.Clamp(frame / Rate, 0, drift.Length - 1));
    }

    /// <summary>
    /// The fit of the right step rises within its square divided by the length. Three tries in that width find it, finer ones its top.
    /// </summary>
    double BestStep()
    {
        (double best, double step) = (0, Longest);
        double length = found[^1] - found[0];
        for (double tried = Longest; tried > Shortest; tried -= 0.3 * tried * tried / length)
            if (Fit(tried) is var fit && fit > ClearlyBetter * best) (best, step) = (fit, tried);
        return Enumerable.Range(-30, 61).Select(i => step * (1 + i * 0.02 * step / length)).MaxBy(Fit);

        double Fit(double tried) => Sum(tried, _ => 1).Magnitude;
    }

    /// <summary>Each beat as a hand on a clock that goes round once a step: where they agree, the sum is long.</summary>
    Complex Sum(double length, Func<double, double> weight)
    {
        Complex sum = 0;
        foreach (double beat in found) sum += Complex.FromPolarCoordinates(weight(beat), Math.Tau * beat / length);
        return sum;
    }
}
