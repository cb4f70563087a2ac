namespace Kite;

/// <summary>An animation built in code. It names its nodes by path, so one clip serves every copy of a tree.</summary>
public sealed class MotionClip(float length = 0, bool loops = false)
{
    /// <summary>Seconds; it grows with the tracks and calls that are added.</summary>
    public float Length { get; private set; } = length;

    public bool Loops => loops;

    internal List<(string Path, Channel Channel, Curve Curve)> Tracks { get; } = [];

    internal List<(float Time, Action<Node> Call)> Calls { get; } = [];

    /// <summary>Drives a number of the node at a path below the player; "" is the player's own node.</summary>
    public MotionClip Track(string path, Channel channel, params CurveKey[] keys)
    {
        Tracks.Add((path, channel, new Curve(keys)));
        Length = Math.Max(Length, keys[^1].Time);
        return this;
    }

    /// <summary>Calls into a component on or above the player's node when the clip passes the time.</summary>
    public MotionClip Call<T>(float time, Action<T> call) where T : class
    {
        Calls.Add((time,
            node => call(node.InParents<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} for a timed call."))));
        Length = Math.Max(Length, time);
        return this;
    }
}
