namespace Quillon;

/// <summary>The height of one hop over its time: a rise, a hover if the way is long, and a descent.</summary>
readonly record struct Hop(float Seconds, float Rise, float Descent, float Ground, float Peak)
{
    const float Gravity = 9.81f;

    /// <summary>Between the closest rows of a fast round the throw would not leave the ground, or even sink into it.</summary>
    const float LeastLift = 0.04f;

    /// <summary>A hop to a tile that is so far and so long away; no higher than the ceiling.</summary>
    public static Hop Plan(float seconds, float ceiling, PlayerConfiguration ball)
    {
        float launchSpeed = -ball.heightOffset / seconds + Gravity * seconds / 2;
        float peak = Math.Max(Math.Min(launchSpeed, ceiling), ball.heightOffset + LeastLift);
        float rise = Math.Min(seconds / 2, ball.timeToPeak);
        return new Hop(seconds, rise, Math.Min(seconds - rise, ball.timeToLand), ball.heightOffset, peak);
    }

    /// <summary>The height when the given share of the way is done.</summary>
    public float HeightAt(float share)
    {
        float time = share * Seconds;
        return time < Rise
            ? float.Lerp(Ground, Peak, Ease.OutSine.At(time / Rise))
            : float.Lerp(Peak, Ground, Ease.InSine.At(Maths.InverseLerp(Seconds - Descent, Seconds, time)));
    }
}
