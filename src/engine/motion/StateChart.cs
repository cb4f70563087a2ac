namespace Kite;

/// <summary>The states of an <see cref="Animator"/> and the ways between them. The first state is where it starts.</summary>
public sealed class StateChart
{
    internal OrderedDictionary<string, MotionClip> States { get; } = [];

    internal List<Transition> Transitions { get; } = [];

    public StateChart State(string name, MotionClip? clip = null)
    {
        States[name] = clip ?? new MotionClip();
        return this;
    }

    /// <summary>A state that the trigger of the same name leads to from anywhere.</summary>
    public StateChart Triggered(string name, MotionClip clip, float fade = 0) =>
        State(name, clip).OnTrigger(name, name, fade: fade);

    public StateChart OnTrigger(string trigger, string to, string? from = null, float fade = 0) =>
        Add(new Transition(from, to, fade, animator => animator.TakeTrigger(trigger)));

    /// <summary>
    /// Leads to a state, from one other or from all, while a condition on the animator's bools and floats holds.
    /// </summary>
    public StateChart When(Func<Animator, bool> condition, string to, string? from = null, float fade = 0) =>
        Add(new Transition(from, to, fade, animator => animator.State != to && condition(animator)));

    StateChart Add(Transition transition)
    {
        Transitions.Add(transition);
        return this;
    }

    internal sealed record Transition(string? From, string To, float Fade, Func<Animator, bool> IsOpen);
}
