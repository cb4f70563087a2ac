/// <summary>
/// How far what begins stands out from the ten seconds on either side, frame by frame, so that quiet passages count as much as loud
/// ones. The unit is the usual spread.
/// </summary>
sealed class Accents
{
    const int Reach = 10 * Onsets.Rate;

    /// <summary>The first attack so many times as hard as the average is the first note.</summary>
    const float HardEnough = 2;

    /// <summary>This share of the whole song's spread is added, so that silence does not count as much as music.</summary>
    const float OfTheWhole = 0.2f;

    public Accents(Onsets heard)
    {
        (Any, Kick, Snare) = (Flattened(heard.Rise), Flattened(heard.Kick), Flattened(heard.Snare));
        float[] bass = Flattened(heard.Bass), growth = Flattened(heard.Growth);
        Beat = [.. Any.Select((any, t) => 0.54f * any + 0.14f * bass[t] + 0.07f * Kick[t] + 0.25f * growth[t])];
        float hard = HardEnough * heard.Growth.Average();
        FirstNote = Array.FindIndex(heard.Growth, attack => attack > hard);
    }

    /// <summary>
    /// What marks a beat: most of all that much begins together, and low notes more than others. The shares were fitted to pieces whose
    /// beats are known, as the weights of the search were.
    /// </summary>
    public float[] Beat { get; }

    public float[] Any { get; }
    public float[] Kick { get; }
    public float[] Snare { get; }

    /// <summary>Its frame.</summary>
    public int FirstNote { get; }

    static float[] Flattened(float[] curve)
    {
        double[] sums = new double[curve.Length + 1], squares = new double[curve.Length + 1];
        for (int t = 0; t < curve.Length; t++)
        {
            sums[t + 1] = sums[t] + curve[t];
            squares[t + 1] = squares[t] + curve[t] * curve[t];
        }
        float whole = Spread(0, curve.Length);
        var flat = new float[curve.Length];
        for (int t = 0; t < curve.Length; t++)
        {
            int from = Math.Max(0, t - Reach), to = Math.Min(curve.Length, t + Reach);
            flat[t] = (curve[t] - (float)((sums[to] - sums[from]) / (to - from))) / (Spread(from, to) + OfTheWhole * whole + 1e-6f);
        }
        return flat;

        float Spread(int from, int to)
        {
            double mean = (sums[to] - sums[from]) / (to - from);
            return (float)Math.Sqrt(Math.Max(0, (squares[to] - squares[from]) / (to - from) - mean * mean));
        }
    }
}
