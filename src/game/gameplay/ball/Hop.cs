namespace Quillon;

/// <summary>
/// The height of one hop over its time: a rise, a hover if the way is long, and a descent. A ball that would hover for very
/// long bounces with the song's beat instead, low at first.
/// </summary>
readonly record struct Hop(float Seconds, float Beats, float Rise, float Descent, float Ground, float Peak)
{
    const float Gravity = 9.81f;

    /// <summary>Between the closest rows of a fast round the throw would not leave the ground, or even sink into it.</summary>
    const float LeastLift = 0.04f;

    /// <summary>Seconds from which on a hop is split into bounces.</summary>
    const float LongestHover = 1.2f;

    /// <summary>Faster than this, in seconds, it would tremble: then every second beat will do.</summary>
    const float ShortestBounce = 0.36f;

    /// <summary>The shares of a bounce's height at which it turns in mid-air, and of the full height that the first has.</summary>
    const float Dip = 0.35f, FirstBounce = 0.5f;

    /// <summary>A hop to a tile that is so far and so long away; no higher than the ceiling.</summary>
    public static Hop Plan(float seconds, float beats, float ceiling, PlayerConfiguration ball)
    {
        float launchSpeed = -ball.heightOffset / seconds + Gravity * seconds / 2;
        float peak = Math.Max(Math.Min(launchSpeed, ceiling), ball.heightOffset + LeastLift);
        float rise = Math.Min(seconds / 2, ball.timeToPeak);
        if (seconds / beats < ShortestBounce) beats /= 2;
        return new Hop(seconds, beats, rise, Math.Min(seconds - rise, ball.timeToLand), ball.heightOffset, peak);
    }

    /// <summary>The height when the given share of the way is done.</summary>
    public float HeightAt(float share)
    {
        if (Seconds > LongestHover && Beats > 1.5f) return float.Lerp(Ground, Peak, Bounce(share));
        float time = share * Seconds;
        return time < Rise
            ? float.Lerp(Ground, Peak, Ease.OutSine.At(time / Rise))
            : float.Lerp(Peak, Ground, Ease.InSine.At(Maths.InverseLerp(Seconds - Descent, Seconds, time)));
    }

    // Counted back from the landing, which is on the beat. What is left over makes the first bounce longer or shorter.
    float Bounce(float share)
    {
        int first = (int)MathF.Round(Beats) - 1;
        float left = Beats * (1 - share);
        int bounce = Math.Min((int)left, first);
        float length = bounce == first ? Beats - first : 1, done = 1 - (left - bounce) / length;

        float foot = float.Lerp(bounce == first ? 0 : Dip, bounce == 0 ? 0 : Dip, done);
        return float.Lerp(foot, 1, 4 * done * (1 - done)) * float.Lerp(FirstBounce, 1, share);
    }
}
