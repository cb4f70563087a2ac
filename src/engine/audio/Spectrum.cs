namespace Kite;

/// <summary>The Fourier transform behind <see cref="AudioSource.ReadSpectrum"/>. For the main thread only.</summary>
static class Spectrum
{
    const int FewestBands = 64, MostBands = 8192, MostFrames = 2 * MostBands;

    /// <summary>What the Blackman window leaves of a steady signal.</summary>
    const float WindowGain = 0.42f;

    static readonly Vector2[] Workspace = new Vector2[MostFrames];

    /// <summary>Cosine and sine, once around the circle.</summary>
    static readonly Vector2[] Circle = [.. Enumerable.Range(0, MostFrames)
        .Select(i => new Vector2(float.CosPi(2f * i / MostFrames), float.SinPi(2f * i / MostFrames)))];

    /// <summary>Silent frames, as many as the measurement needs.</summary>
    public static Span<Vector2> FramesFor(int bands)
    {
        if (bands is < FewestBands or > MostBands || !int.IsPow2(bands))
            throw new ArgumentException($"A spectrum has a power of two from {FewestBands} to {MostBands} bands, not {bands}.");
        var frames = Workspace.AsSpan(0, 2 * bands);
        frames.Clear();
        return frames;
    }

    /// <summary>Works in place: the frames' two channels become real and imaginary part.</summary>
    public static void Measure(Span<Vector2> frames, float gain, Span<float> bands)
    {
        int stride = MostFrames / frames.Length;
        for (int i = 0; i < frames.Length; i++)
        {
            float window = WindowGain - 0.5f * Circle[i * stride].X + 0.08f * Circle[2 * i * stride % MostFrames].X;
            frames[i] = new Vector2(frames[i].X * window, 0);
        }
        Transform(frames);
        for (int i = 0; i < bands.Length; i++) bands[i] = frames[i].Length() * gain / (WindowGain * bands.Length);
    }

    static void Transform(Span<Vector2> values)
    {
        for (int i = 1, mirrored = 0; i < values.Length; i++)
        {
            int bit = values.Length / 2;
            for (; (mirrored & bit) != 0; bit /= 2) mirrored ^= bit;
            mirrored |= bit;
            if (i < mirrored) (values[i], values[mirrored]) = (values[mirrored], values[i]);
        }

        for (int half = 1; half < values.Length; half *= 2)
        {
            for (int i = 0; i < half; i++)
            {
                var turn = Circle[i * (MostBands / half)];
                for (int even = i; even < values.Length; even += 2 * half)
                {
                    var odd = values[even + half];
                    odd = new Vector2(odd.X * turn.X + odd.Y * turn.Y, odd.Y * turn.X - odd.X * turn.Y);
                    values[even + half] = values[even] - odd;
                    values[even] += odd;
                }
            }
        }
    }
}
