namespace Kite;

public enum LoopKind
{
    Restart,
    ThereAndBack,

    /// <summary>Each turn begins where the last one ended.</summary>
    Incremental,
}

/// <summary>
/// A change over time. It plays from its making on, also while its target is hidden, and ends with the target.
/// It reads its starting value when it first moves, and it can be restarted at any time, which allocates nothing.
/// </summary>
public abstract partial class Tween : IWaitable
{
    public const int Endless = -1;

    Action? started, updated, completed, killed;
    Ease ease;
    Curve? curve;
    LoopKind loopKind;
    int turns = 1;
    float delay;
    bool hasBegun;

    protected Tween(EngineObject? target, Ease ease)
    {
        (Target, this.ease) = (target, ease);
        Enlist();
    }

    public EngineObject? Target { get; }

    /// <summary>Seconds of one turn.</summary>
    public float Duration { get; set; }

    /// <summary>True once it has completed or was killed.</summary>
    public bool IsDone { get; private set; }

    public bool IsPlaying => !IsDone && !paused;

    /// <summary>Seconds with delay and all turns.</summary>
    internal float Length => turns == Endless ? float.PositiveInfinity : delay + Duration * turns;

    /// <summary>Moves any value that can be read, written and blended. The default ease is <see cref="Ease.OutQuad"/>.</summary>
    public static ValueTween<T> To<T>(
        EngineObject? target, Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> blend) =>
        new(target, get, set, blend) { End = end, Duration = seconds };

    public static ValueTween<float> To(EngineObject? target, Func<float> get, Action<float> set, float end, float seconds) =>
        To(target, get, set, end, seconds, float.Lerp);

    public static ValueTween<Vector2> To(
        EngineObject? target, Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        To(target, get, set, end, seconds, Vector2.Lerp);

    public static ValueTween<Vector3> To(
        EngineObject? target, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        To(target, get, set, end, seconds, Vector3.Lerp);

    public static ValueTween<Color> To(EngineObject? target, Func<Color> get, Action<Color> set, Color end, float seconds) =>
        To(target, get, set, end, seconds, Color.Lerp);

    public static ValueTween<float> Between(EngineObject? target, float from, float to, float seconds, Action<float> set) =>
        To(target, () => from, set, to, seconds);

    public static TweenSequence Sequence(EngineObject? target = null) => new(target);

    public Tween Eased(Ease ease)
    {
        (this.ease, curve) = (ease, null);
        return this;
    }

    public Tween Eased(Curve curve) => With(ref this.curve, curve);

    public Tween Delayed(float seconds) => With(ref delay, seconds);

    public Tween Looped(int turns = Endless, LoopKind kind = LoopKind.Restart)
    {
        (this.turns, loopKind) = (turns, kind);
        return this;
    }

    /// <summary>Ignores the time scale.</summary>
    public Tween InRealTime() => With(ref realTime, true);

    public Tween OnStart(Action call) => With(ref started, call);

    public Tween OnUpdate(Action call) => With(ref updated, call);

    /// <summary>A tween that this call starts begins at the moment when this one ended, not at the next frame.</summary>
    public Tween OnComplete(Action call) => With(ref completed, call);

    /// <summary>Called when it is over for whatever reason, after the completion if there is one.</summary>
    public Tween OnKill(Action call) => With(ref killed, call);

    public Tween Pause() => With(ref paused, true);

    public Tween Play() => With(ref paused, false);

    /// <summary>Stops where it is, or jumps to the end and completes there.</summary>
    public void Kill(bool complete = false)
    {
        if (IsDone) return;
        if (complete && turns != Endless)
        {
            GoTo(Length);
            return;
        }
        IsDone = true;
        killed?.Invoke();
    }

    /// <summary>Plays again from the beginning, with the starting value of the first time.</summary>
    public void Restart()
    {
        Rewind();
        paused = false;
        Enlist();
    }

    /// <summary>Sets the values for a share of one turn; an incremental loop goes beyond 1.</summary>
    protected abstract void Apply(float progress, int turn);

    internal virtual void Rewind() => IsDone = hasBegun = false;

    internal void GoTo(float seconds)
    {
        if (Target is { IsDestroyed: true }) Kill();
        if (IsDone || seconds < delay) return;
        if (!hasBegun)
        {
            hasBegun = true;
            started?.Invoke();
        }

        bool atEnd = seconds + Time.Tolerance >= Length;
        float inTurns = atEnd ? turns : Duration > 0 ? (seconds - delay) / Duration : 0;
        int turn = atEnd ? turns - 1 : (int)inTurns;
        float t = loopKind == LoopKind.ThereAndBack && turn % 2 == 1 ? turn + 1 - inTurns : inTurns - turn;
        Apply((curve?.Evaluate(t) ?? ease.At(t)) + (loopKind == LoopKind.Incremental ? turn : 0), turn);
        updated?.Invoke();
        if (!atEnd || IsDone || !hasBegun) return;

        IsDone = true;
        headStart = Math.Max(0, seconds - Length);
        completed?.Invoke();
        headStart = null;
        if (IsDone) killed?.Invoke();
    }

    Tween With<T>(ref T field, T value)
    {
        field = value;
        return this;
    }
}
