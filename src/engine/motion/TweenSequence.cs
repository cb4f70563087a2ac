/*
 * Maps its own progress onto a list of steps sorted by start time and gives each tween its local
 * time. Added tweens leave the running list and are driven through GoTo, while a call runs when
 * its time is first reached in a turn.
 */
namespace Kite;

/// <summary>Tweens, pauses and calls on one time line. Looped, it starts over each turn.</summary>
public sealed class TweenSequence : Tween
{
    readonly List<(float At, Tween? Tween, Action? Call)> steps = [];
    float lastAppendedAt;
    int reached, lastTurn;

    internal TweenSequence(EngineObject? target) : base(target, Ease.Linear) { }

    /// <summary>Adds a tween after all that is there.</summary>
    public TweenSequence Then(Tween tween) => Insert(lastAppendedAt = Duration, tween);

    /// <summary>Adds a tween that starts together with the last one added by <see cref="Then(Tween)"/>.</summary>
    public TweenSequence Alongside(Tween tween) => Insert(lastAppendedAt, tween);

    public TweenSequence ThenWait(float seconds)
    {
        lastAppendedAt = Duration;
        Duration += seconds;
        return this;
    }

    public TweenSequence ThenCall(Action call) => Add(Duration, null, call);

    public TweenSequence Insert(float at, Tween tween)
    {
        tween.JoinSequence();
        // Length is read now, so set delay and loops before adding: 0.2 s of delay and 2 turns of
        // 0.5 s, inserted at 1, need a Duration of 2.2.
        Duration = Math.Max(Duration, at + tween.Length);
        return Add(at, tween, null);
    }

    internal override void Rewind()
    {
        base.Rewind();
        lastTurn = 0;
        RewindSteps();
    }

    protected override void Apply(float progress, int turn)
    {
        if (turn != lastTurn)
        {
            // A frame may jump into the next turn before the last steps were reached, so the old
            // turn is played out before the rewind.
            PlayUpTo(Duration);
            RewindSteps();
            lastTurn = turn;
        }
        PlayUpTo(progress * Duration);
    }

    TweenSequence Add(float at, Tween? tween, Action? call)
    {
        // Goes behind steps with the same time, so these play in the order of adding.
        steps.Insert(steps.FindLastIndex(step => step.At <= at) + 1, (at, tween, call));
        return this;
    }

    void PlayUpTo(float seconds)
    {
        // Tweens already reached still get their new time on each pass, calls do not. A call that
        // kills the sequence stops the loop.
        for (int i = 0; i < steps.Count && steps[i].At <= seconds && !IsDone; i++)
        {
            steps[i].Tween?.GoTo(seconds - steps[i].At);
            if (i < reached) continue;
            reached = i + 1;
            steps[i].Call?.Invoke();
        }
    }

    void RewindSteps()
    {
        reached = 0;
        foreach (var step in steps) step.Tween?.Rewind();
    }
}
