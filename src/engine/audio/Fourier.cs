namespace Kite;

/// <summary>The fast Fourier transform. Any thread may use it.</summary>
public static class Fourier
{
    public const int MostValues = 16384;

    /// <summary>Cosine and sine, once around the circle.</summary>
    internal static readonly Vector2[] Circle = [.. Enumerable.Range(0, MostValues)
        .Select(i => new Vector2(float.CosPi(2f * i / MostValues), float.SinPi(2f * i / MostValues)))];

    /// <summary>
    /// Works in place, on a power of two of complex numbers. Of two real signals in one, as real and imaginary part, the powers of
    /// <c>values[k]</c> and <c>values[^k]</c> add up to twice those of both.
    /// </summary>
    public static void Transform(Span<Vector2> values)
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
                var turn = Circle[i * (MostValues / 2 / half)];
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
