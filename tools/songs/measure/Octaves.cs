using System.Numerics;

namespace Quillon.SongTool;

/// <summary>How a song's octaves stand against each other, next to the usual balance of well-made records.</summary>
public static class Octaves
{
    public static readonly double[] Hertz = [125, 250, 500, 1000, 2000, 4000];

    /// <summary>The dB by which records are softer in each octave than in the one below.</summary>
    const double Slope = 2;

    const int Window = 8192;

    /// <summary>The dB by which each octave is louder than usual, against all six together.</summary>
    public static double[] Excess(Sound sound)
    {
        var power = new double[Window / 2];
        var bins = new Complex[Window];
        var fade = Fourier.Hann(Window);
        for (var first = 0; first + Window <= sound.Frames; first += Window / 2)
        {
            // One transform does for both sides: their power is the same in either half of the result together.
            for (var i = 0; i < Window; i++)
                bins[i] = new Complex(sound.Samples[2 * (first + i)], sound.Samples[2 * (first + i) + 1]) * fade[i];
            Fourier.Transform(bins);
            for (var i = 1; i < power.Length; i++) power[i] += Power(bins[i]) + Power(bins[^i]);
        }

        var excess = Hertz.Select((hertz, octave) => Slope * octave + 10 * Math.Log10(
            power[Bin(hertz / Math.Sqrt(2))..Bin(hertz * Math.Sqrt(2))].Sum() + 1e-14)).ToArray();
        return [.. excess.Select(level => level - excess.Average())];

        static double Power(Complex value) => value.Real * value.Real + value.Imaginary * value.Imaginary;
        static int Bin(double hertz) => (int)Math.Round(hertz * Window / Sound.Rate);
    }
}
