namespace Kite;

/// <summary>
/// How a sound comes up or dies away: its level stood at <paramref name="Start"/> at the moment <paramref name="Since"/>, and
/// changes by <paramref name="Slope"/> a second until it is full or gone. Without a slope the sound is heard in full.
/// </summary>
readonly record struct Fade(double Since, float Start, float Slope)
{
    public static Fade In(double now, float seconds) => seconds > 0 ? new(now, 0, 1 / seconds) : default;

    public float At(double moment) => Slope == 0 ? 1 : (float)Math.Clamp(Start + Slope * (moment - Since), 0, 1);

    public bool IsOutAt(double moment) => Slope < 0 && At(moment) <= 0;

    /// <summary>Dies away from the present level.</summary>
    public Fade Out(double now, float seconds) => new(now, At(now), -Math.Max(At(now), 0.001f) / seconds);
}
