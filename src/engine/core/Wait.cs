namespace Kite;

/// <summary>Something that a routine can wait for by yielding it.</summary>
public interface IWaitable
{
    /// <summary>Asked once a frame.</summary>
    bool IsDone { get; }
}

/// <summary>
/// What a routine yields. It may also yield null (the next frame), another enumerator (run as a part of it),
/// a <see cref="Routine"/>, a <see cref="Task"/> or any <see cref="IWaitable"/>.
/// </summary>
public sealed class Wait
{
    public static readonly Wait NextFrame = new(Moment.Frame);
    public static readonly Wait EndOfFrame = new(Moment.EndOfFrame);
    public static readonly Wait PhysicsStep = new(Moment.PhysicsStep);

    Wait(Moment moment) => When = moment;

    internal enum Moment { Frame, PhysicsStep, EndOfFrame }

    internal Moment When { get; }

    internal float Duration { get; private init; }

    internal bool InRealTime { get; private init; }

    internal Func<bool>? Condition { get; private init; }

    /// <summary>
    /// Seconds of game time, which stands still while the time scale is 0. A wait can be kept and yielded again.
    /// </summary>
    public static Wait Seconds(float seconds) => new(Moment.Frame) { Duration = seconds };

    public static Wait RealSeconds(float seconds) => new(Moment.Frame) { Duration = seconds, InRealTime = true };

    /// <summary>Tested once a frame, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new(Moment.Frame) { Condition = condition };
}
