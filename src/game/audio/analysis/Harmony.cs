/// <summary>Which notes sound, whatever their octave. Where they change, a chord begins, and chords begin on beats.</summary>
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
            float power = spectrum[first + i].LengthSquared() + spectrum[^(first + i)].LengthSquared();
            now[notes[i]] += shares[i] * MathF.Sqrt(MathF.Sqrt(power));
        }
    }

    /// <summary>How unlike the notes after a moment are to those before it, from 0 to 1.</summary>
    /// <param name="frame">The moment.</param>
    /// <param name="reach">How many frames on either side count.</param>
    public double ChangeAt(double frame, double reach)
    {
        int middle = (int)Math.Round(frame), from = middle - (int)reach, to = middle + (int)reach;
        if (from < 0 || to >= sums.Length / Notes) return 0;
        double both = 0, before = 1e-9, after = 1e-9;
        for (int note = 0; note < Notes; note++)
        {
            double was = sums[middle * Notes + note] - sums[from * Notes + note];
            double comes = sums[to * Notes + note] - sums[middle * Notes + note];
            (both, before, after) = (both + was * comes, before + was * was, after + comes * comes);
        }
        return 1 - both / Math.Sqrt(before * after);
    }
}
