namespace Quillon;

/// <summary>
/// Colours by their angle on the colour wheel. Blends along the wheel stay clean where straight ones turn grey.
/// </summary>
static class Hues
{
    public static float Of(Color color) =>
        float.RadiansToDegrees(MathF.Atan2(MathF.Sqrt(3) * (color.G - color.B), 2 * color.R - color.G - color.B));

    /// <summary>The shorter way from one hue to another, from −180 to 180 degrees.</summary>
    public static float Turn(float from, float to) => Maths.Repeat(to - from + 180, 360) - 180;

    /// <summary>Pushes a hue up to so many degrees away from another. It has no jump, since colours change gradually.</summary>
    /// <param name="hue">The hue to push.</param>
    /// <param name="other">The hue to keep free.</param>
    /// <param name="degrees">The strongest push.</param>
    /// <param name="brink">So near to the other hue the push weakens, to turn to the other side.</param>
    public static float AwayFrom(float hue, float other, float degrees, float brink = 5)
    {
        float turn = Turn(other, hue);
        return hue + degrees * MathF.Tanh(turn / brink) * MathF.Exp(-turn * turn / (4 * degrees * degrees));
    }

    /// <summary>A colour's hue, but red in place of gold.</summary>
    public static float AwayFromGold(Color color) => AwayFrom(Of(color), other: 50, degrees: 40, brink: 2);

    public static Color ToColor(float hue, float saturation, float value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(int sector)
        {
            float k = Maths.Repeat(sector + hue / 60, 6);
            return value * (1 - saturation * Maths.Clamp01(Math.Min(k, 4 - k)));
        }
    }
}
