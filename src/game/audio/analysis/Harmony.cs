/// <summary>Which notes sound, whatever their octave.</summary>
sealed class Harmony
{
    const int Notes = 12;

    // In hertz. Lower notes cannot be told apart in so short a time, and higher ones are mostly overtones.
    const float Lowest = 180, Highest = 2200;

    readonly int[] notes;
    readonly float[] shares;
    readonly int first;

    /// <summary>For each frame, how loud each note was up to it, all frames together.</summary>
    readonly double[] sums;

    public Harmony(int frames, int size, int rate)
    {
        first = (int)(Lowest * size / rate) + 1;
        int last = Math.Min(size / 2, (int)(Highest * size / rate));
        (notes, shares) = (new int[last - first + 1], new float[last - first + 1]);
        for (int i = 0; i < notes.Length; i++)
        {
            double pitch = 12 * Math.Log2((double)(first + i) * rate / size / 440) + 69;
            notes[i] = (int)Math.Round(pitch) % Notes;

            // What lies between two notes could be either.
            shares[i] = (float)(1 - 2 * Math.Abs(pitch - Math.Round(pitch)));
        }
        sums = new double[(frames + 1) * Notes];
    }

    /// <summary>Adds the next frame of a spectrum that holds two channels.</summary>
    public void Add(int frame, ReadOnlySpan<Vector2> spectrum)
    {
        var now = sums.AsSpan((frame + 1) * Notes, Notes);
        sums.AsSpan(frame * Notes, Notes).CopyTo(now);
        for (int i = 0; i < notes.Length; i++)
        {
            // The root of the amplitude lets soft notes count beside loud ones.
            float power = spectrum[first + i].LengthSquared() + spectrum[^(first + i)].LengthSquared();
            now[notes[i]] += shares[i] * MathF.Sqrt(MathF.Sqrt(power));
        }
    }

    /// <summary>How loud each note is on average from one frame to another.</summary>
    public float[] Between(double from, double to)
    {
        int last = Math.Clamp((int)to, 1, sums.Length / Notes - 1), first = Math.Clamp((int)from, 0, last - 1);
        return [.. Enumerable.Range(0, Notes).Select(note => sums[last * Notes + note] - sums[first * Notes + note])
            .Select(sum => (float)(sum / (last - first)))];
    }

    /// <summary>The share of the sound around a frame that notes make up which were softer before it, or silent.</summary>
    public float NewAt(double frame)
    {
        const int Reach = Onsets.Rate / 10;
        float[] before = Between(frame - Reach, frame), after = Between(frame, frame + Reach);
        return before.Zip(after, (was, comes) => Math.Max(0, comes - was)).Sum() / (before.Sum() + after.Sum() + 1e-6f);
    }

    /// <summary>
    /// The share of the sound that the three loudest notes make up, half a second at a time. All twelve alike, as in noise, give 0.25.
    /// </summary>
    public double Clarity
    {
        get
        {
            const int Reach = Onsets.Rate / 2;
            return Enumerable.Range(0, sums.Length / Notes / Reach).Select(half => Between(half * Reach, (half + 1) * Reach))
                .Where(notes => notes.Sum() > 0).Select(notes => notes.OrderDescending().Take(3).Sum() / notes.Sum())
                .DefaultIfEmpty().Average();
        }
    }
}
