using System.Collections;

namespace Kite;

/// <summary>Work that is spread over frames: an enumerator that yields what it waits for (see <see cref="Wait"/>).</summary>
public sealed class Routine
{
    static readonly List<Routine> Running = [];
    static long pass;

    readonly Stack<IEnumerator> nested = [];
    readonly Component? owner;
    Wait wait = Wait.NextFrame;
    object? awaited;
    List<Routine>? followers;
    double due;
    long sinceFrame, sincePass;

    Routine(Component? owner) => this.owner = owner;

    /// <summary>True once the routine has run to its end, failed or been stopped.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Runs a routine up to its first wait. Without an owner it goes on until it ends or is stopped.</summary>
    public static Routine Start(IEnumerator steps, Component? owner = null)
    {
        var routine = new Routine(owner);
        if (owner is not null && (owner.IsDestroyed || !owner.Node.ActiveInHierarchy))
        {
            Journal.Warning($"{owner} is hidden and cannot start {steps.GetType().Name}.");
            routine.IsDone = true;
            return routine;
        }
        if (owner is not null) (owner.OwnRoutines ??= []).Add(routine);
        Running.Add(routine);
        routine.nested.Push(steps);
        routine.Resume();
        return routine;
    }

    /// <summary>Also from inside: the routine then ends at its next wait.</summary>
    public void Stop()
    {
        IsDone = true;
        owner?.OwnRoutines?.Remove(this);
    }

    internal static void ResumeAll(Wait.Moment moment)
    {
        pass++;
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            var routine = Running[i];
            if (!routine.IsDone && routine.wait.When == moment && routine.sincePass != pass) routine.Resume(ifDue: true);
        }
        if (moment == Wait.Moment.EndOfFrame) Running.RemoveAll(static routine => routine.IsDone);
    }

    bool IsDue()
    {
        if (wait.When != Wait.Moment.Frame) return true;
        if (Time.Frame == sinceFrame || !Time.HasReached(due, wait.InRealTime)) return false;
        return awaited switch
        {
            Routine other => other.IsDone,
            IWaitable waitable => waitable.IsDone,
            Task task => task.IsCompleted,
            _ => wait.Condition?.Invoke() ?? true,
        };
    }

    void Resume(bool ifDue = false)
    {
        try
        {
            if (ifDue && !IsDue()) return;
            if (RunToNextWait()) return;
        }
        catch (Exception error)
        {
            Journal.Error($"Routine of {owner?.ToString() ?? "nobody"}", error);
        }
        Stop();
        if (followers is null) return;

        // Who waited for this routine goes on in the same frame, as if it had been a part of them.
        foreach (var follower in followers)
            if (!follower.IsDone && follower.awaited == this) follower.Resume();
    }

    bool RunToNextWait()
    {
        awaited = null;
        while (!IsDone && nested.TryPeek(out var steps))
        {
            if (!steps.MoveNext()) nested.Pop();
            else if (steps.Current is IEnumerator inner) nested.Push(inner);
            else if (steps.Current is not Routine { IsDone: true }) return WaitFor(steps.Current);
        }
        return false;
    }

    bool WaitFor(object? what)
    {
        awaited = what;
        wait = what as Wait ?? Wait.NextFrame;
        due = Time.On(wait.InRealTime) + wait.Duration;
        (sinceFrame, sincePass) = (Time.Frame, pass);
        if (what is Routine other) (other.followers ??= []).Add(this);
        return true;
    }
}
