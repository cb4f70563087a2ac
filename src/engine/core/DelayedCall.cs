namespace Kite;

/// <summary>A call that is waiting for its time.</summary>
public sealed class DelayedCall
{
    readonly float? period;
    readonly bool realTime;
    double due;
    double? pausedAt;
    long sinceFrame = Time.Frame;

    internal DelayedCall(Component? owner, Action call, float seconds, float? period, bool realTime)
    {
        (Owner, Call, this.period, this.realTime) = (owner, call, period, realTime);
        due = Time.On(realTime) + seconds;
    }

    public bool IsPending { get => field && Owner is not { IsDestroyed: true }; private set; } = true;

    internal Component? Owner { get; }

    internal Action Call { get; }

    internal bool IsDue => IsPending && pausedAt is null && Time.Frame > sinceFrame && Time.HasReached(due, realTime);

    /// <summary>Seconds since the call fell due.</summary>
    internal double Lateness => Time.On(realTime) - due;

    public void Cancel() => IsPending = false;

    public void Pause() => pausedAt ??= Time.On(realTime);

    public void Resume()
    {
        due += Time.On(realTime) - pausedAt ?? 0;
        pausedAt = null;
    }

    internal void Fire()
    {
        sinceFrame = Time.Frame;
        // A repeating call keeps its beat, but does not make up for the turns that a long frame swallowed.
        if (period is { } seconds) due = Lateness < seconds ? due + seconds : Time.On(realTime) + seconds;
        else IsPending = false;

        try
        {
            Call();
        }
        catch (Exception error)
        {
            Journal.Error($"Delayed call of {Owner?.ToString() ?? "nobody"}", error);
        }
    }
}
