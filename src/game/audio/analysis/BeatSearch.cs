using System.Runtime.CompilerServices;

/// <summary>
/// Finds the beats of a clip all together: of all series of nearly even steps, the one that gathers most of what begins in the music.
/// </summary>
sealed class BeatSearch
{
    const int Rate = Onsets.Rate;

    /// <summary>Steps between beats, in frames: 200 to 55 a minute.</summary>
    const int Shortest = 30, Longest = 109, Steps = Longest - Shortest + 1;

    /// <summary>A step differs from the one before by at most so many frames, and pays for it.</summary>
    const int MostChange = 12;
    const float PriceOfChange = 95;

    /// <summary>What any other step costs, as where a film's music changes its mood.</summary>
    const float PriceOfBreak = 12;

    /// <summary>Beats a minute that people tap most readily, and what it costs to be an octave away from them.</summary>
    const float Favourite = 119, PriceOfOctave = 0.16f;

    /// <summary>What it is worth that drum and snare take turns from beat to beat.</summary>
    const float WorthOfTurns = 0.6f;

    /// <summary>The frames of a usual step. The longer one is, the fewer beats a series has, and the more each of them counts.</summary>
    const float UsualStep = 50, GrowthOfWeight = 0.38f;

    /// <summary>What begins half a beat before a beat speaks for it, in swing nearly as much a little later.</summary>
    const float WorthOfHalf = 0.4f, InSwing = 0.9f;

    /// <summary>What begins a quarter after it, or after the one before, speaks against it.</summary>
    const float PriceOfQuarter = 0.2f, PriceOfQuarterBefore = 0.1f;

    /// <summary>An attack is seen so many seconds later than it is heard.</summary>
    const double Lateness = 0.009;

    public const int FewestBeats = 8;

    /// <summary>
    /// Without an even pulse, attacks so strong or notes so clear are music. Speech has up to 2.4 and 0.37, noise 2 and 0.33: better a
    /// track for some speech than none for a song.
    /// </summary>
    const double StrongBeats = 2.6, ClearNotes = 0.355;

    readonly Onsets heard;
    readonly Accents accents;
    readonly float[] on, off, turns;
    readonly int namedTempo;

    public BeatSearch(Onsets heard, int namedTempo = 0)
    {
        (this.heard, this.namedTempo, accents) = (heard, namedTempo, new Accents(heard));
        (on, off) = (accents.Beat, accents.Any);
        turns = Smoothed([.. accents.Snare.Zip(accents.Kick, (snare, kick) => snare - kick)]);
    }

    /// <summary>The beats' seconds, ascending; none if there is no music, or fewer than eight beats of it.</summary>
    public double[] Find()
    {
        double[] found = Best();
        if (found.Length < FewestBeats) return [];
        var pulse = new Pulse(found, on.Length);
        if (!pulse.IsEven && heard.Harmony.Clarity < ClearNotes && found.Average(beat => Series.At(on, (float)beat)) < StrongBeats)
            return [];

        // Of freely played music only the beats that were found lie on notes, no place between them.
        double[] beats = pulse.IsEven ? new Metre(accents, namedTempo).Beats(pulse) : found;
        return [.. beats.Select(frame => frame / Rate - Lateness)];
    }

    /// <summary>
    /// The best series that ends at each frame with each step is the best one that ended a step before, and what this beat gathers.
    /// A beat likes something to begin on it and half a step before, and little a quarter after it: that would be the beat itself.
    /// </summary>
    // What runs once a song is never compiled anew for speed.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    double[] Best()
    {
        int length = on.Length;
        float[] scores = new float[length * Steps], bonus = Bonuses();
        var before = new sbyte[length * Steps];
        float[] weights = [.. Enumerable.Range(Shortest, Steps).Select(frames => MathF.Pow(frames / UsualStep, GrowthOfWeight))];
        var price = new float[Steps, Steps];
        for (int p = 0; p < Steps; p++)
            for (int q = 0; q < Steps; q++)
                price[p, q] = PriceOfChange * MathF.Pow(MathF.Log((float)(p + Shortest) / (q + Shortest)), 2);

        (float best, int end, int step) = (0, -1, 0);
        var tops = new float[length];
        var topSteps = new int[length];
        for (int t = 0; t < length; t++)
        {
            for (int p = 0; p < Steps; p++)
            {
                int frames = p + Shortest, last = t - frames;
                float score = 0;
                int chosen = -1;
                if (last >= 0)
                {
                    if (tops[last] - PriceOfBreak > score) (score, chosen) = (tops[last] - PriceOfBreak, topSteps[last]);
                    for (int q = Math.Max(0, p - MostChange); q <= Math.Min(Steps - 1, p + MostChange); q++)
                    {
                        float candidate = scores[last * Steps + q] - price[p, q];
                        if (candidate > score) (score, chosen) = (candidate, q);
                    }
                }
                float half = Math.Max(Series.At(off, t - frames / 2f), InSwing * Series.At(off, t - frames * 3 / 8f));
                float quarters = PriceOfQuarterBefore * Series.At(off, t - frames * 3 / 4f)
                    + PriceOfQuarter * Series.At(off, t + frames / 4f);
                score += weights[p] * (on[t] + WorthOfHalf * half - quarters) + bonus[p];
                scores[t * Steps + p] = score;
                before[t * Steps + p] = (sbyte)chosen;
                if (score > tops[t]) (tops[t], topSteps[t]) = (score, p);
                if (score > best) (best, end, step) = (score, t, p);
            }
        }

        List<double> beats = [];
        while (end >= 0)
        {
            beats.Add(Summit(end));
            int next = before[end * Steps + step];
            if (next < 0) break;
            (end, step) = (end - step - Shortest, next);
        }
        beats.Reverse();
        return [.. beats];
    }

    /// <summary>What each step is worth wherever it is taken.</summary>
    float[] Bonuses()
    {
        var bonus = new float[Steps];
        for (int p = 0; p < Steps; p++)
        {
            int frames = p + Shortest;
            float octaves = MathF.Log2(60f * Rate / frames / Favourite);
            bonus[p] = frames / UsualStep
                * (WorthOfTurns * (Likeness(2 * frames) - Likeness(frames)) - PriceOfOctave * octaves * octaves);
        }
        return bonus;
    }

    /// <summary>How well drum and snare, as they take turns, fit themselves so many frames later.</summary>
    float Likeness(int shift)
    {
        double same = 0, all = 1e-9;
        for (int t = shift; t < turns.Length; t++)
        {
            same += turns[t] * turns[t - shift];
            all += turns[t] * turns[t];
        }
        return (float)(same / all);
    }

    /// <summary>The frame's highest neighbour within two frames, and where between frames its curve has the top.</summary>
    double Summit(int frame)
    {
        int top = frame;
        for (int t = Math.Max(1, frame - 2); t <= Math.Min(on.Length - 2, frame + 2); t++)
            if (on[t] > on[top]) top = t;
        if (top < 1 || top > on.Length - 2) return frame;
        float left = on[top - 1], middle = on[top], right = on[top + 1], bend = left - 2 * middle + right;
        return bend < 0 ? top + Math.Clamp(0.5 * (left - right) / bend, -0.5, 0.5) : top;
    }

    /// <summary>Live drummers and swing miss the exact frame.</summary>
    static float[] Smoothed(float[] curve) => [.. curve.Index().Select(frame => frame.Index < 2 || frame.Index > curve.Length - 3 ? 0
        : (curve[frame.Index - 2] + curve[frame.Index + 2] + 2 * (curve[frame.Index - 1] + curve[frame.Index + 1])
            + 3 * frame.Item) / 9)];
}
