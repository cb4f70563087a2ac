namespace Kite;

/// <summary>A value that a curve passes through, and the ease that leads to it.</summary>
public readonly record struct CurveKey(float Time, float Value, Ease Ease = Ease.InOutSine)
{
    public static implicit operator CurveKey((float Time, float Value) key) => new(key.Time, key.Value);

    public static implicit operator CurveKey((float Time, float Value, Ease Ease) key) => new(key.Time, key.Value, key.Ease);
}

/// <summary>
/// A value over time, through keys in rising order: <c>new Curve((0, 0), (0.2f, 1, Ease.OutBack))</c>. It is flat beyond its
/// ends.
/// </summary>
public sealed class Curve(params CurveKey[] keys)
{
    public static Curve Between(float from, float to, float seconds = 1, Ease ease = Ease.Linear) =>
        new((0, from), (seconds, to, ease));

    public float Evaluate(float time)
    {
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            var (before, key) = (keys[i - 1], keys[i]);
            if (time < key.Time)
                return float.Lerp(before.Value, key.Value, key.Ease.At(Maths.InverseLerp(before.Time, key.Time, time)));
        }
        return keys[^1].Value;
    }
}
