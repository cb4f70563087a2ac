using System.Numerics;

namespace Quillon.SongTool;

public static class Fourier
{
    const int MostValues = 8192;

    /// <summary>Half the way around the circle, clockwise.</summary>
    static readonly Complex[] Turns = [.. Enumerable.Range(0, MostValues / 2)
        .Select(k => Complex.FromPolarCoordinates(1, -Math.PI * k / (MostValues / 2)))];

    /// <summary>Hann's window: it fades a piece of a sound in and out, so that its ends do not sound.</summary>
    public static double[] Hann(int length) =>
        [.. Enumerable.Range(0, length).Select(i => Math.Pow(Math.Sin(Math.PI * i / length), 2))];

    /// <summary>The fast Fourier transform, in place.</summary>
    public static void Transform(Complex[] values)
    {
        for (int i = 1, mirrored = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (mirrored & bit) != 0; bit >>= 1) mirrored ^= bit;
            mirrored |= bit;
            if (i < mirrored) (values[i], values[mirrored]) = (values[mirrored], values[i]);
        }
        for (var half = 1; half < values.Length; half *= 2)
        {
            for (var first = 0; first < values.Length; first += 2 * half)
            {
                for (var k = 0; k < half; k++)
                {
                    var (even, odd) = (values[first + k], Turns[k * (Turns.Length / half)] * values[first + k + half]);
                    (values[first + k], values[first + k + half]) = (even + odd, even - odd);
                }
            }
        }
    }
}
