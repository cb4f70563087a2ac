namespace Kite;

/// <summary>Delayed calls. They run in the order of their due times, equal ones in the order of asking.</summary>
public static class Calls
{
    static readonly List<DelayedCall> Waiting = [];

    /// <summary>A call that belongs to no component and so outlives every scene.</summary>
    public static DelayedCall After(float seconds, Action call, bool realTime = false) =>
        Add(new DelayedCall(null, call, seconds, null, realTime));

    internal static DelayedCall Add(DelayedCall call)
    {
        Waiting.Add(call);
        return call;
    }

    internal static void Cancel(Component owner, Action? method)
    {
        foreach (var call in Waiting)
            if (ReferenceEquals(call.Owner, owner) && (method is null || call.Call == method)) call.Cancel();
    }

    internal static void RunDue()
    {
        while (MostOverdue() is { } call) call.Fire();
        Waiting.RemoveAll(static call => !call.IsPending);
    }

    static DelayedCall? MostOverdue()
    {
        DelayedCall? found = null;
        foreach (var call in Waiting)
            if (call.IsDue && (found is null || call.Lateness > found.Lateness + Time.Tolerance)) found = call;
        return found;
    }
}
