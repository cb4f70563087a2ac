using System.Numerics;

namespace Quillon.SongTool;

public static class Fourier
{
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
            for (var k = 0; k < half; k++)
            {
                var turn = Complex.FromPolarCoordinates(1, -Math.PI * k / half);
                for (var i = k; i < values.Length; i += 2 * half)
                    (values[i], values[i + half]) = (values[i] + turn * values[i + half], values[i] - turn * values[i + half]);
            }
        }
    }
}
