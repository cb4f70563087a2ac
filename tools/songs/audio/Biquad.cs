/*
 * Works out the coefficients of common audio filters for the sample rate of Sound, and runs them
 * over samples. A Biquad is a plain value that many can share, while a Channel divides it by A0
 * and remembers the samples gone by. So each audio channel needs a Channel of its own, fed in
 * order.
 */
using System.Runtime.CompilerServices;

namespace Quillon.SongTool;

/// <summary>A second-order filter, by its coefficients.</summary>
public readonly record struct Biquad(double B0, double B1, double B2, double A0, double A1, double A2)
{
    const double Flat = 0.7071;

    public static Biquad LowPass(double hertz)
    {
        var (cos, alpha) = Angle(hertz, Flat);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Biquad HighPass(double hertz, double q = Flat)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Biquad BandPass(double hertz, double q)
    {
        var (cos, alpha) = Angle(hertz, q);
        return new(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Biquad HighShelf(double hertz, double decibels)
    {
        var (cos, alpha) = Angle(hertz, Flat);
        // This is the square root of the gain, which the shelf applies twice over: 6 dB gives a =
        // 1.41, and the highest tones come out about 2 times as strong.
        var a = Math.Pow(10, decibels / 40);
        var (plus, minus, slope) = (a + 1, a - 1, 2 * Math.Sqrt(a) * alpha);
        return new(
            a * (plus + minus * cos + slope), -2 * a * (minus + plus * cos), a * (plus + minus * cos - slope),
            plus - minus * cos + slope, 2 * (minus - plus * cos), plus - minus * cos - slope);
    }

    static (double Cos, double Alpha) Angle(double hertz, double q)
    {
        var (sin, cos) = Math.SinCos(Math.Tau * hertz / Sound.Rate);
        return (cos, sin / (2 * q));
    }

    /// <summary>The filter at work on one channel.</summary>
    public struct Channel(Biquad by)
    {
        readonly double b0 = by.B0 / by.A0, b1 = by.B1 / by.A0, b2 = by.B2 / by.A0, a1 = by.A1 / by.A0, a2 = by.A2 / by.A0;
        /// <summary>
        /// Next changes these two, so a copy of the struct goes on with a state of its own.
        /// </summary>
        double near, far;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Next(float sample)
        {
            // The tiny offset keeps the state out of the denormal numbers, which are a hundred times slower.
            var input = sample + 1e-15;
            var output = b0 * input + near;
            near = b1 * input - a1 * output + far;
            far = b2 * input - a2 * output;
            // Cuts off what the offset alone leaves behind, so silence ends in exact zeros.
            return Math.Abs(output) < 1e-12 ? 0 : (float)output;
        }
    }
}
