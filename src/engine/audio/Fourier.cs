using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Kite;

/// <summary>The fast Fourier transform. Any thread may use it.</summary>
public static class Fourier
{
    public const int MostValues = 16384;

    /// <summary>Cosine and sine, once around the circle.</summary>
    internal static readonly Vector2[] Circle = [.. Enumerable.Range(0, MostValues)
        .Select(i => new Vector2(float.CosPi(2f * i / MostValues), float.SinPi(2f * i / MostValues)))];

    /// <summary>By what pairs of numbers are turned. Those of the step that joins halves of n pairs stand from place n on.</summary>
    static readonly Vector128<float>[] Cosines = ForPairs(turn => new(turn.X, turn.X)), Sines = ForPairs(turn => new(turn.Y, -turn.Y));

    /// <summary>
    /// Works in place, on a power of two of complex numbers. Of two real signals in one, as real and imaginary part, the powers of
    /// <c>values[k]</c> and <c>values[^k]</c> add up to twice those of both.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Transform(Span<Vector2> values)
    {
        for (int i = 1, mirrored = 0; i < values.Length; i++)
        {
            int bit = values.Length / 2;
            for (; (mirrored & bit) != 0; bit /= 2) mirrored ^= bit;
            mirrored |= bit;
            if (i < mirrored) (values[i], values[mirrored]) = (values[mirrored], values[i]);
        }

        for (int i = 1; i < values.Length; i += 2) (values[i - 1], values[i]) = (values[i - 1] + values[i], values[i - 1] - values[i]);
        var pairs = MemoryMarshal.Cast<Vector2, Vector128<float>>(values);
        for (int half = 1; half < pairs.Length; half *= 2)
        {
            ReadOnlySpan<Vector128<float>> cosines = Cosines.AsSpan(half, half), sines = Sines.AsSpan(half, half);
            for (int first = 0; first < pairs.Length; first += 2 * half)
            {
                Span<Vector128<float>> evens = pairs.Slice(first, half), odds = pairs.Slice(first + half, half);
                for (int i = 0; i < evens.Length; i++)
                {
                    var odd = odds[i] * cosines[i] + Vector128.Shuffle(odds[i], Vector128.Create(1, 0, 3, 2)) * sines[i];
                    (evens[i], odds[i]) = (evens[i] + odd, evens[i] - odd);
                }
            }
        }
    }

    static Vector128<float>[] ForPairs(Func<Vector2, Vector2> factorOf)
    {
        var pairs = new Vector128<float>[MostValues / 2];
        var factors = MemoryMarshal.Cast<Vector128<float>, Vector2>(pairs.AsSpan());
        for (int half = 2; half < MostValues; half *= 2)
            for (int i = 0; i < half; i++) factors[half + i] = factorOf(Circle[i * (MostValues / 2 / half)]);
        return pairs;
    }
}
