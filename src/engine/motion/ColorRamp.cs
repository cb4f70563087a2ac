/*
 * Looks up colour and opacity separately in their own key lists and joins the two, holding the end
 * values outside the keys.
 */
namespace Kite;

/// <summary>Colour and opacity from 0 to 1, each through keys of its own in rising order.</summary>
public sealed class ColorRamp
{
    /// <summary>Spreads the colours evenly.</summary>
    public ColorRamp(params Color[] colors)
    {
        // Max avoids a division by zero: one colour gets its key at 0, three get 0, 0.5 and 1.
        float gap = 1f / Math.Max(1, colors.Length - 1);
        ColorKeys = [.. colors.Select((color, i) => (i * gap, color))];
        AlphaKeys = [.. colors.Select((color, i) => (i * gap, color.A))];
    }

    public (float Time, Color Color)[] ColorKeys { get; set; }

    public (float Time, float Alpha)[] AlphaKeys { get; set; }

    public Color Evaluate(float time) =>
        Blend(ColorKeys, time, Color.White, Color.Lerp).WithAlpha(Blend(AlphaKeys, time, 1, Maths.Lerp));

    static T Blend<T>((float Time, T Value)[] keys, float time, T withoutKeys, Func<T, T, float, T> lerp)
    {
        // A time before the first key lands in the first pair, where InverseLerp clamps to 0 and
        // so gives the first value.
        for (int i = 1; i < keys.Length; i++)
            if (time <= keys[i].Time)
                return lerp(keys[i - 1].Value, keys[i].Value, Maths.InverseLerp(keys[i - 1].Time, keys[i].Time, time));
        return keys.Length > 0 ? keys[^1].Value : withoutKeys;
    }
}
