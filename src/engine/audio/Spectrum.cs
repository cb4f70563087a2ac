namespace Kite;

/// <summary>The measurement behind <see cref="AudioSource.ReadSpectrum"/>. For the main thread only.</summary>
static class Spectrum
{
    const int FewestBands = 64, MostBands = Fourier.MostValues / 2;

    /// <summary>What the Blackman window leaves of a steady signal.</summary>
    const float WindowGain = 0.42f;

    static readonly Vector2[] Workspace = new Vector2[Fourier.MostValues];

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
        int stride = Fourier.MostValues / frames.Length;
        for (int i = 0; i < frames.Length; i++)
        {
            float window = WindowGain - 0.5f * Fourier.Circle[i * stride].X
                + 0.08f * Fourier.Circle[2 * i * stride % Fourier.MostValues].X;
            frames[i] = new Vector2(frames[i].X * window, 0);
        }
        Fourier.Transform(frames);
        for (int i = 0; i < bands.Length; i++) bands[i] = frames[i].Length() * gain / (WindowGain * bands.Length);
    }
}
