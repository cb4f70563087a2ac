using System.Runtime.CompilerServices;

/// <summary>
/// Where new sound begins in a clip, 100 times a second. Loudness is a poor witness: in mastered music it hardly rises at a beat,
/// and a steady pad hides the drums. So each band of a sixth of an octave is listened to by itself.
/// </summary>
sealed class Onsets
{
    /// <summary>Frames a second.</summary>
    public const int Rate = 100;

    /// <summary>What grew within so many frames is new.</summary>
    const int Lookback = 2;

    /// <summary>Seconds that the transform must cover to tell low notes apart.</summary>
    const double Window = 0.035;

    /// <summary>Makes noise about 1 in each bin, if it is as loud as the clip. What is softer hardly counts as rising.</summary>
    const float Gain = 80;

    /// <summary>In hertz. From the second on a band is a sixth of an octave.</summary>
    const double LowestBand = 30, FirstSixth = 40, HighestBand = 16000;

    // In hertz. A tone above the first may slide to the next band without counting as new.
    const float SlidingFrom = 180, KickBelow = 130, SnareFrom = 1200, SnareTo = 7000;

    // What runs once a song is never compiled anew for speed.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Onsets(AudioClip clip, Action<float>? progress = null)
    {
        int frames = (int)((long)clip.Frames * Rate / clip.Rate) + 1;
        (Rise, Bass, Kick) = (new float[frames], new float[frames], new float[frames]);
        (Growth, Snare) = (new float[frames], new float[frames]);

        int size = (int)BitOperations.RoundUpToPowerOf2((uint)(Window * clip.Rate));
        var edges = BandEdges(size, clip.Rate);
        float hertz = (float)clip.Rate / size;
        int sliding = Array.FindIndex(edges, bin => bin * hertz >= SlidingFrom);
        int kick = Array.FindIndex(edges, bin => bin * hertz >= KickBelow);
        int snare = Array.FindIndex(edges, bin => bin * hertz >= SnareFrom);
        int cymbal = Array.FindLastIndex(edges, bin => bin * hertz < SnareTo) + 1;

        Harmony = new Harmony(frames, size, clip.Rate);
        float gain = Gain / (size * Math.Max(1e-4f, Volume(clip)));
        var levels = new float[Lookback + 1][];
        for (int i = 0; i < levels.Length; i++) levels[i] = new float[edges.Length - 1];
        var samples = new float[size * clip.Channels];
        var values = new Vector2[size];
        float[] window = [.. Enumerable.Range(0, size).Select(i => 0.5f - 0.5f * float.CosPi(2f * i / size))];
        for (int t = 0; t < frames; t++)
        {
            Fill(clip, (int)((long)t * clip.Rate / Rate) - size / 2, samples, window, values);
            Fourier.Transform(values);
            Harmony.Add(t, values);
            var (now, before) = (levels[t % levels.Length], levels[(t + 1) % levels.Length]);
            for (int band = 0; band < now.Length; band++)
            {
                float power = 0;
                for (int bin = edges[band]; bin < edges[band + 1]; bin++)
                    power += values[bin].LengthSquared() + values[size - bin].LengthSquared();
                now[band] = MathF.Sqrt(power / 2) * gain;
            }
            if (t < Lookback) continue;

            for (int band = 0; band < now.Length; band++)
            {
                float was = before[band];
                if (band >= sliding)
                    was = Math.Max(was, Math.Max(before[band - 1], before[Math.Min(band + 1, now.Length - 1)]));
                if (now[band] <= was) continue;
                float rise = MathF.Log((1 + now[band]) / (1 + was)), growth = MathF.Sqrt(now[band]) - MathF.Sqrt(was);
                Rise[t] += rise;
                Growth[t] += growth;
                if (band < sliding) Bass[t] += rise;
                if (band < kick) Kick[t] += now[band] - was;
                if (band >= snare && band < cymbal) Snare[t] += growth;
            }
            if (t % 1000 == 0) progress?.Invoke((float)t / frames);
        }
    }

    /// <summary>How much began in all bands, each on its own scale; and in the low ones alone.</summary>
    public float[] Rise { get; }
    public float[] Bass { get; }

    /// <summary>How hard all of it began together: what a player takes for an accent.</summary>
    public float[] Growth { get; }

    /// <summary>The same in the bands of drums and of cymbals.</summary>
    public float[] Kick { get; }
    public float[] Snare { get; }

    public Harmony Harmony { get; }

    /// <summary>The first bins of each band, and the end. Low bands are as wide as a bin.</summary>
    static int[] BandEdges(int size, int rate)
    {
        List<int> edges = [Math.Max(1, (int)Math.Round(LowestBand * size / rate))];
        for (int step = 0; ; step++)
        {
            double hertz = FirstSixth * Math.Pow(2, step / 6.0);
            int bin = (int)Math.Round(hertz * size / rate);
            if (hertz > HighestBand || bin > size / 2) return [.. edges];
            if (bin > edges[^1]) edges.Add(bin);
        }
    }

    static float Volume(AudioClip clip)
    {
        var samples = new float[clip.Rate * clip.Channels];
        double sum = 0;
        for (int second = 0; second <= clip.Length; second++)
            foreach (float value in samples.AsSpan(0, clip.Read(samples, second * clip.Rate))) sum += value * value;
        return (float)Math.Sqrt(sum / Math.Max(1, (long)clip.Frames * clip.Channels));
    }

    /// <summary>Left and right become real and imaginary part, so that they cannot cancel out.</summary>
    static void Fill(AudioClip clip, int first, float[] samples, float[] window, Vector2[] values)
    {
        int silent = Math.Clamp(-first, 0, values.Length);
        int read = clip.Read(samples, first + silent) / clip.Channels;
        int step = clip.Channels, right = Math.Min(1, step - 1);
        Array.Clear(values);
        for (int i = 0; i < Math.Min(read, values.Length - silent); i++)
            values[i + silent] = window[i + silent] * new Vector2(samples[i * step], samples[i * step + right]);
    }
}
