namespace Kite;

/// <summary>
/// Plays the clips of a <see cref="StateChart"/>. Hidden, it forgets state and parameters and so starts over when shown.
/// </summary>
public sealed class Animator : MotionPlayer
{
    readonly Dictionary<string, float> parameters = [];
    readonly HashSet<string> triggers = [];

    public StateChart? Chart
    {
        get;
        set
        {
            field = value;
            if (ActiveAndEnabled) Restart();
        }
    }

    /// <summary>The state that is playing or fading in; empty before the first.</summary>
    public string State { get; private set; } = "";

    /// <summary>Turns of the state's clip so far: 1 at its end, and more after it.</summary>
    public float NormalizedTime => Current?.Turns ?? 0;

    public float StateLength => Current?.Clip.Length ?? 0;

    public bool IsInTransition => Current?.IsFadingIn ?? false;

    /// <summary>A transition is named after the state that it leads to.</summary>
    public bool IsInTransitionNamed(string name) => IsInTransition && State == name;

    /// <summary>A trigger waits until a transition uses it up.</summary>
    public void SetTrigger(string name) => triggers.Add(name);

    public void SetBool(string name, bool value) => parameters[name] = value ? 1 : 0;

    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetFloat(string name, float value) => parameters[name] = value;

    public float GetFloat(string name) => parameters.GetValueOrDefault(name);

    public void Play(string state, float normalizedTime = 0) => Enter(state, 0, normalizedTime);

    public void CrossFade(string state, float seconds) => Enter(state, seconds, 0);

    public void Restart()
    {
        if (Chart is { States.Count: > 0 }) Play(Chart.States.GetAt(0).Key);
        else (Current, State) = (null, "");
    }

    internal bool TakeTrigger(string name) => triggers.Remove(name);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Current is null) Restart();
    }

    // Switching the component off only holds it; hiding the node resets it.
    protected override void OnDisabled()
    {
        if (Node.ActiveInHierarchy) return;
        (Current, State) = (null, "");
        parameters.Clear();
        triggers.Clear();
    }

    private protected override void Advance(float seconds)
    {
        if (Chart is null) return;
        foreach (var transition in Chart.Transitions)
        {
            if ((transition.From ?? State) != State || !transition.IsOpen(this)) continue;
            CrossFade(transition.To, transition.Fade);
            break;
        }
        Current?.Advance(seconds);
    }

    void Enter(string state, float fade, float normalizedTime)
    {
        if (Chart?.States.GetValueOrDefault(state) is not { } clip)
        {
            Journal.Warning($"{this} has no state \"{state}\".");
            return;
        }
        State = state;
        Begin(clip, fade, normalizedTime);
    }
}
