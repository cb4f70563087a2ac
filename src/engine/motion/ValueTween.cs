namespace Kite;

/// <summary>A tween of one value, from where it stands to an end.</summary>
public sealed class ValueTween<T>(EngineObject? target, Func<T> get, Action<T> set, Func<T, T, float, T> blend)
    : Tween(target, Ease.OutQuad)
{
    T start = default!;
    bool hasStart;

    public required T End { get; set; }

    /// <summary>Plays again, from where the value stands now to a new end.</summary>
    public void Redirect(T end, float seconds)
    {
        (End, Duration, hasStart) = (end, seconds, false);
        Restart();
    }

    protected override void Apply(float progress, int turn)
    {
        if (!hasStart) (start, hasStart) = (get(), true);
        set(progress == 1 ? End : blend(start, End, progress));
    }
}
