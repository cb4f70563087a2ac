/// <summary>
/// Finds the parts of a song that come again, as a refrain does. The hand recognises them, and wants its tiles at the same moments.
/// </summary>
static class Repeats
{
    /// <summary>Beats that a part has at least, and beats until its return. What comes back sooner is the groove.</summary>
    const int Shortest = 16, Soonest = 32;

    /// <summary>How alike the two must be, from 0 to 1. A louder return, or one with more players, is a new part.</summary>
    const float Alike = 0.88f;

    /// <summary>Of two as alike, the later one is the original: else a groove would lead to the same few beats for minutes.</summary>
    const float ClearlyMore = 0.03f;

    /// <summary>Places in a beat at which the attacks are compared.</summary>
    const int Places = 4;

    /// <summary>For each beat the earlier one that sounds like it, or itself.</summary>
    /// <param name="heard">The music.</param>
    /// <param name="beats">The beats' frames.</param>
    public static int[] Originals(Onsets heard, double[] beats)
    {
        int[] originals = [.. Enumerable.Range(0, beats.Length)];
        float[][] notes = ToUsualLength([.. beats.Zip(beats.Skip(1), heard.Harmony.Between)]);
        float[][] attacks = ToUsualLength([.. beats.Zip(beats.Skip(1), (from, to) => Attacks(heard.Rise, from, to))]);
        var best = new float[beats.Length];
        for (int later = Soonest; later <= notes.Length - Shortest; later++)
        {
            float sum = 0;
            var likeness = new float[notes.Length];
            for (int beat = later; beat < notes.Length; beat++)
            {
                likeness[beat] = (Likeness(notes[beat], notes[beat - later]) + Likeness(attacks[beat], attacks[beat - later])) / 2;
                sum += likeness[beat] - (beat - Shortest >= later ? likeness[beat - Shortest] : 0);
                float mean = sum / Shortest;
                if (beat - later < Shortest - 1 || mean < Alike) continue;
                for (int each = beat - Shortest + 1; each <= beat; each++)
                    if (mean > best[each] + ClearlyMore) (best[each], originals[each]) = (mean, each - later);
            }
        }
        return originals;
    }

    static float[] Attacks(float[] curve, double from, double to) => [.. Enumerable.Range(0, Places)
        .Select(place => double.Lerp(from, to, (double)place / Places)).Select(frame => Series.Highest(curve, frame - 2, frame + 3))];

    static float[][] ToUsualLength(float[][] all)
    {
        float usual = MathF.Sqrt(all.Select(each => each.Sum(value => value * value)).DefaultIfEmpty().Average()) + 1e-6f;
        return [.. all.Select(each => (float[])[.. each.Select(value => value / usual)])];
    }

    /// <summary>1 for the same, 0 for nothing in common; also less for the same at another loudness.</summary>
    static float Likeness(float[] a, float[] b)
    {
        float apart = 0, both = 1e-6f;
        for (int i = 0; i < a.Length; i++) (apart, both) = (apart + (a[i] - b[i]) * (a[i] - b[i]), both + a[i] * a[i] + b[i] * b[i]);
        return 1 - apart / both;
    }
}
