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

    /// <summary>Beats a minute that people tap most readily.</summary>
    const float Favourite = 119;

    /// <summary>An attack is seen so many seconds later than it is heard.</summary>
    const double Lateness = 0.009;

    /// <summary>An even grid is preferred if it gathers this share of what the free series does.</summary>
    const float GridShare = 0.85f;
    const double GridTolerance = 0.012;

    /// <summary>How much more a grid is worth on which the whole free series lies.</summary>
    const double WorthOfFree = 0.1;

    const int FewestBeats = 8;

    /// <summary>How strong the beats of any music are, and those of music that takes its time. Noise has 1.4, speech up to 1.9.</summary>
    const float WeakestBeat = 1.5f, WeakestFree = 2.8f;

    /// <summary>The usual change from step to step, as a share: up to 0.055 in lively music, and from 0.06 on in speech.</summary>
    const double MostEven = 0.059;

    /// <summary>What it is worth, for each beat, that the file names this tempo. It decides between half and double.</summary>
    const float WorthOfName = 0.5f, NameTolerance = 0.04f;

    readonly Onsets heard;
    readonly float[] on, off, turns;
    readonly int namedTempo;

    public BeatSearch(Onsets heard, int namedTempo = 0)
    {
        (this.heard, this.namedTempo) = (heard, namedTempo);
        float[] rise = Flattened(heard.Rise), bass = Flattened(heard.Bass), kick = Flattened(heard.Kick),
            growth = Flattened(heard.Growth), snare = Flattened(heard.Snare);
        off = rise;
        on = new float[rise.Length];
        turns = new float[rise.Length];
        for (int t = 0; t < on.Length; t++)
        {
            on[t] = 0.54f * rise[t] + 0.14f * bass[t] + 0.07f * kick[t] + 0.25f * growth[t];
            turns[t] = snare[t] - kick[t];
        }
        turns = Smoothed(turns);
    }

    /// <summary>The beats' seconds, ascending; none if fewer than eight can be told apart.</summary>
    public double[] Find()
    {
        double[] beats = Best();
        if (beats.Length < FewestBeats || IsGuess(beats)) return [];
        var metre = new Metre(heard, on, off);
        beats = metre.InThree(beats);
        return [.. metre.OnTheBeat(Grid(beats) ?? beats).Select(frame => frame / Rate - Lateness)];
    }

    /// <summary>
    /// Whether there is no beat, as in speech and noise. Some series gathers the most there too, but it stumbles from one chance to
    /// the next. Music that speeds up and slows down does so as well, and its attacks are far stronger.
    /// </summary>
    bool IsGuess(double[] beats)
    {
        double[] steps = [.. beats.Zip(beats.Skip(1), (before, now) => Math.Log(now - before))];
        double stumbling = steps.Zip(steps.Skip(1), (before, now) => Math.Abs(now - before)).Average();
        double strength = beats.Average(beat => At(on, (float)beat));
        return strength < WeakestBeat || strength < WeakestFree && stumbling > MostEven;
    }

    /// <summary>
    /// The best series that ends at each frame with each step is the best one that ended a step before, and what this beat gathers.
    /// A beat likes something to begin on it and half a step before, and little a quarter after it: that would be the beat itself.
    /// </summary>
    double[] Best()
    {
        int length = on.Length;
        float[] scores = new float[length * Steps], bonus = Bonuses();
        var before = new sbyte[length * Steps];
        float[] weights = [.. Enumerable.Range(Shortest, Steps).Select(frames => MathF.Pow(frames / 50f, 0.38f))];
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
                float half = Math.Max(At(off, t - frames / 2f), 0.9f * At(off, t - frames * 3 / 8f));
                float quarters = 0.1f * At(off, t - frames * 3 / 4f) + 0.2f * At(off, t + frames / 4f);
                score += weights[p] * (on[t] + 0.4f * half - quarters) + bonus[p];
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
            bonus[p] = frames / 50f * (0.6f * (Likeness(2 * frames) - Likeness(frames)) - 0.16f * octaves * octaves);
            if (namedTempo <= 0) continue;
            float off = MathF.Log2(60f * Rate / frames / namedTempo) / NameTolerance;
            bonus[p] += frames / 50f * WorthOfName * MathF.Exp(-off * off);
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

    /// <summary>The even beats that explain the music nearly as well, since machines play evenly to the end; else none.</summary>
    double[]? Grid(double[] beats)
    {
        double[] steps = [.. beats.Zip(beats.Skip(1), (a, b) => b - a).Order()];
        double usual = steps[steps.Length / 2], first = beats[0], last = beats[^1];
        double gathered = beats.Sum(beat => At(on, (float)beat));

        (double best, double bestWorth, double bestStep, double bestPhase) = (0, 0, 0, 0);
        double finest = 1.0 / Math.Max(1, (last - first) / usual);
        for (double step = usual * (1 - GridTolerance); step <= usual * (1 + GridTolerance); step += finest)
        {
            for (double phase = first - step / 2; phase < first + step / 2; phase++)
            {
                double sum = 0;
                for (double t = phase; t <= last + step / 2; t += step) sum += At(on, (float)t);

                // Off-beats can gather as much. The free series has heard more than that, if not everywhere.
                double near = beats.Count(beat => Math.Abs(Math.IEEERemainder(beat - phase, step)) < step / 5);
                double worth = sum * (1 + WorthOfFree * near / beats.Length);
                if (worth > bestWorth) (best, bestWorth, bestStep, bestPhase) = (sum, worth, step, phase);
            }
        }
        if (best < GridShare * gathered) return null;

        // A line through the attacks near the grid, the strong ones first.
        double weight = 0, x = 0, y = 0, xx = 0, xy = 0;
        int count = (int)((last + bestStep / 2 - bestPhase) / bestStep) + 1;
        for (int n = 0; n < count; n++)
        {
            int frame = (int)Math.Round(bestPhase + n * bestStep);
            if (frame < 0 || frame >= on.Length) continue;
            double top = Summit(frame), w = Math.Max(0, At(on, (float)top));
            (weight, x, y, xx, xy) = (weight + w, x + w * n, y + w * top, xx + w * n * n, xy + w * n * top);
        }
        double slope = (weight * xy - x * y) / (weight * xx - x * x), start = (y - slope * x) / weight;
        return [.. Enumerable.Range(0, count).Select(n => start + n * slope).Where(t => t >= 0 && t < on.Length)];
    }

    /// <summary>Live drummers and swing miss the exact frame.</summary>
    static float[] Smoothed(float[] curve) => [.. curve.Index().Select(frame => frame.Index < 2 || frame.Index > curve.Length - 3 ? 0
        : (curve[frame.Index - 2] + curve[frame.Index + 2] + 2 * (curve[frame.Index - 1] + curve[frame.Index + 1])
            + 3 * frame.Item) / 9)];

    /// <summary>The curve's height between two frames; 0 beyond its ends.</summary>
    internal static float At(float[] curve, float frame)
    {
        int before = (int)MathF.Floor(frame);
        if (before < 0 || before >= curve.Length - 1) return 0;
        return Maths.Lerp(curve[before], curve[before + 1], frame - before);
    }

    /// <summary>Measured against the ten seconds on either side, so that quiet passages count as much as loud ones.</summary>
    static float[] Flattened(float[] curve)
    {
        const int Reach = 10 * Rate;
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
            flat[t] = (curve[t] - (float)((sums[to] - sums[from]) / (to - from))) / (Spread(from, to) + 0.2f * whole + 1e-6f);
        }
        return flat;

        float Spread(int from, int to)
        {
            double mean = (sums[to] - sums[from]) / (to - from);
            return (float)Math.Sqrt(Math.Max(0, (squares[to] - squares[from]) / (to - from) - mean * mean));
        }
    }
}
