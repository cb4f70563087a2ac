/// <summary>Tells which of the even pulses in the music is its beat.</summary>
sealed class Metre(Onsets heard, float[] on, float[] off)
{
    /// <summary>Of slower beats each may be a whole bar of a waltz, in frames.</summary>
    const double SlowestStep = 60.0 * Onsets.Rate / 70;

    /// <summary>What tells a beat: that chords change on it, that low notes begin, and that anything does.</summary>
    const double Change = 1.5, Low = 0.5, Any = 0.25;

    /// <summary>By so much another place must tell more, or the beats stay where they were found.</summary>
    const double ClearlyBetter = 0.3;

    /// <summary>A fast waltz is found a bar at a time. Its other beats lie at the thirds, where little begins otherwise.</summary>
    public double[] InThree(double[] beats)
    {
        if (StepOf(beats) < SlowestStep) return beats;
        double thirds = Math.Min(Heard(1 / 3.0), Heard(2 / 3.0));
        if (thirds < Heard(0.5) - 0.1 || thirds < Math.Min(Heard(0.25), Heard(0.75)) + 0.1) return beats;
        return [.. beats.Zip(beats.Skip(1)).SelectMany(pair =>
            Enumerable.Range(0, 3).Select(third => double.Lerp(pair.First, pair.Second, third / 3.0))), beats[^1]];

        double Heard(double share) => beats.Zip(beats.Skip(1)).Average(pair =>
        {
            double place = double.Lerp(pair.First, pair.Second, share);
            return Enumerable.Range(-1, 8).Average(frame => BeatSearch.At(on, (float)place + frame));
        });
    }

    /// <summary>
    /// Syncopated music hides its beats, since more begins between them. Where chords and low notes clearly say otherwise, all beats
    /// move by a half or a quarter of their step.
    /// </summary>
    public double[] OnTheBeat(double[] beats)
    {
        double[][] places = [.. Enumerable.Range(0, 4).Select(quarter => (double[])
            [.. beats.Zip(beats.Skip(1), (before, next) => double.Lerp(before, next, quarter / 4.0))])];
        double step = StepOf(beats);
        var changes = Shares(place => heard.Harmony.ChangeAt(place, 0.9 * step));
        var lows = Shares(place => Highest(heard.Kick, place, reach: 3));
        double[] worth = [.. places.Select((each, quarter) => Change * changes[quarter] + Low * lows[quarter]
            + Any * each.Average(place => Highest(on, place, reach: 1) + 0.4 * Highest(off, place - step / 2, reach: 1)))];

        int best = Array.IndexOf(worth, worth.Max());
        return worth[best] > worth[0] + ClearlyBetter ? places[best] : beats;

        double[] Shares(Func<double, double> measure)
        {
            double[] found = [.. places.Select(each => each.Average(measure))];
            return [.. found.Select(value => value / (found.Average() + 1e-9))];
        }
    }

    static double StepOf(double[] beats) => (beats[^1] - beats[0]) / (beats.Length - 1);

    static double Highest(float[] curve, double place, int reach) =>
        Enumerable.Range(-reach, 2 * reach + 1).Max(frame => Math.Max(0, BeatSearch.At(curve, (float)place + frame)));
}
