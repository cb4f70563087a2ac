namespace Quillon.SongTool;

/// <summary>The drums that the sound font lacks: a club kick, the noise drums of old consoles, a riser and the tabla.</summary>
public static class Percussion
{
    /// <summary>The tabla is tuned to the tonic of the two songs that use it, C.</summary>
    static readonly double TablaHertz = Sound.Hertz(60);

    public static bool Makes(Drum drum) =>
        drum is Drum.Thump or Drum.NoiseSnare or Drum.NoiseHat or Drum.Riser or Drum.Ke or Drum.Na or Drum.Tin or Drum.Ge;

    /// <summary>One stroke; only the riser minds the length.</summary>
    public static Sound Play(Drum drum, double seconds, Random random) => (drum switch
    {
        Drum.Thump => Sound.Of(0.3, t => Math.Tanh(1.8 * Slide(t, 190, 50, 0.022) * Math.Exp(-t / 0.09)))
            .Add(Noise(random, 0.004, 3000), gain: 0.7),
        Drum.NoiseSnare => Noise(random, 0.045, 3200)
            .Add(Sound.Of(0.2, t => 0.3 * Slide(t, 330, 180, 0.015) * Math.Exp(-t / 0.03))),
        Drum.NoiseHat => Noise(random, 0.012, 9000),
        Drum.Riser => Sweep(random, seconds, 400, 7000).Shape(t => Math.Pow(t / seconds, 2)),
        Drum.Ke => Noise(random, 0.01, 1100),

        // The loaded skin of a tabla rings in whole multiples; a stroke on the rim damps the lowest of them.
        Drum.Na => Ring(TablaHertz, 0.13, (2, 0.7), (3, 1), (4, 0.55), (5, 0.35), (7, 0.12))
            .Add(Noise(random, 0.005, 3000), gain: 3.5),
        Drum.Tin => Ring(TablaHertz, 0.16, (1, 1), (2, 0.5), (3, 0.25)).Add(Noise(random, 0.004, 2500), gain: 2),

        // The heel of the hand presses the bass drum's pitch up after the stroke.
        Drum.Ge => Sound.Of(0.6, t => Math.Tanh(1.5 * Slide(t, 72, 98, 0.1) * Math.Exp(-t / 0.16)))
            .Add(Noise(random, 0.005, 700), gain: 0.8),
        _ => throw new ArgumentOutOfRangeException(nameof(drum), drum, "This drum comes from the sound font."),
    }).FadeOut(0.02);

    /// <summary>A struck thing: partials, as multiples of the pitch, of which the higher ones die sooner.</summary>
    public static Sound Ring(double hertz, double decay, params (double Multiple, double Level)[] partials) =>
        Sound.Of(6 * decay, t => Math.Min(1, t / 0.001) * partials.Sum(partial => partial.Level
            * Math.Sin(Math.Tau * hertz * partial.Multiple * t) * Math.Exp(-t * Math.Sqrt(partial.Multiple) / decay)));

    /// <summary>A burst of noise around a frequency.</summary>
    public static Sound Noise(Random random, double decay, double hertz) =>
        Sound.Of(0.02 + 6 * decay, t => (2 * random.NextDouble() - 1) * Math.Exp(-t / decay)).Filter(Biquad.BandPass(hertz, 0.6));

    /// <summary>Noise whose colour moves from one frequency to another.</summary>
    public static Sound Sweep(Random random, double seconds, double from, double to)
    {
        var filter = new SweptFilter();
        return Sound.Of(seconds, t =>
            filter.Next(2 * random.NextDouble() - 1, from * Math.Pow(to / from, t / seconds), 0.6).Band);
    }

    /// <summary>A sine whose frequency settles from one value on another with the given time constant.</summary>
    public static double Slide(double time, double from, double to, double settle) =>
        Math.Sin(Math.Tau * (to * time + (from - to) * settle * (1 - Math.Exp(-time / settle))));
}
