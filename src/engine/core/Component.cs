using System.Collections;

namespace Kite;

/// <summary>What a node does or shows. An error in a hook is logged and stops neither other components nor the frame.</summary>
public abstract class Component : EngineObject
{
    bool enabled = true;
    bool awake, started, dying;

    public Node Node { get; private set; } = null!;

    /// <summary>Switches this component alone: its steps stop, its routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Node is null) return;
            Node.NoteStructure(Node);
            Refresh();
        }
    }

    /// <summary>True between <see cref="OnEnabled"/> and <see cref="OnDisabled"/>.</summary>
    public bool ActiveAndEnabled { get; private set; }

    internal ComponentKind Traits => field ??= ComponentKind.Of(GetType());

    /// <summary>Where the component stands in each <see cref="StepList"/> while it is stepped.</summary>
    internal StepList.Slots Slots;

    internal List<Routine>? OwnRoutines { get; set; }

    bool IsShown => Node.ActiveInHierarchy && !Node.IsUnderConstruction && !dying;

    /// <summary>Once, when the node is first active, whether or not the component is enabled.</summary>
    protected virtual void OnWake() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, before the first step. For a start that waits: <c>OnStart() => Run(…)</c>.</summary>
    protected virtual void OnStart() { }

    /// <summary>Every frame, in the order that <see cref="StepOrderAttribute"/> gives.</summary>
    protected internal virtual void OnStep() { }

    protected internal virtual void OnPhysicsStep() { }

    /// <summary>Every frame, after routines, tweens, the physics step and layout.</summary>
    protected internal virtual void OnLateStep() { }

    protected virtual void OnDisabled() { }

    /// <summary>Once, if the component ever woke.</summary>
    protected virtual void OnDestroyed() { }

    protected internal virtual void OnFocusChanged(bool hasFocus) { }

    /// <summary>Before the program ends, while everything still exists.</summary>
    protected internal virtual void OnQuitting() { }

    /// <summary>On a copy before it wakes, for whatever the copier does not bring along by itself.</summary>
    protected internal virtual void OnCopied(Component original, Copier copier) { }

    /// <summary>Runs a routine up to its first wait. It ends when the node is hidden; on a hidden node it never starts.</summary>
    public Routine Run(IEnumerator steps) => Routine.Start(steps, this);

    public void StopRoutines()
    {
        while (OwnRoutines is [.., var last]) last.Stop();
    }

    /// <summary>Calls after some seconds of game time, never in this frame. Hiding does not cancel it, destroying does.</summary>
    public DelayedCall After(float seconds, Action call) =>
        Calls.Add(new DelayedCall(this, call, seconds, null, realTime: false));

    public DelayedCall AfterRealTime(float seconds, Action call) =>
        Calls.Add(new DelayedCall(this, call, seconds, null, realTime: true));

    public DelayedCall Every(float period, Action call, float firstAfter = 0) =>
        Calls.Add(new DelayedCall(this, call, firstAfter, period, realTime: false));

    /// <summary>Cancels this component's delayed calls of one method, or all of them.</summary>
    public void CancelCalls(Action? call = null) => Calls.Cancel(this, call);

    /// <summary>Takes the component off its node before this frame is drawn.</summary>
    public void Remove() => Graveyard.Add(this);

    public void RemoveNow()
    {
        RunDestroyHook();
        Node.Forget(this);
        MarkDestroyed();
    }

    public override string ToString() => $"{GetType().Name} on {Node?.Path}";

    internal void AttachTo(Node node)
    {
        if (Node is not null) throw new InvalidOperationException($"{this} cannot be added a second time.");
        Node = node;
    }

    internal void Wake()
    {
        if (awake || !IsShown) return;
        awake = true;
        Guarded(static c => c.OnWake());
    }

    /// <summary>Runs the hook that brings the component in line with its own flag and its node's.</summary>
    internal void Refresh()
    {
        Wake();
        bool wanted = enabled && IsShown;
        if (wanted != ActiveAndEnabled)
        {
            ActiveAndEnabled = wanted;
            if (wanted) Enable();
            else Disable();
        }
        if (!IsShown) StopRoutines();
    }

    internal void StartIfNew()
    {
        if (started || !ActiveAndEnabled) return;
        started = true;
        Steps.Join(this);
        Guarded(static c => c.OnStart());
    }

    internal void RunDestroyHook()
    {
        if (dying) return;
        dying = true;
        Refresh();
        if (awake) Guarded(static c => c.OnDestroyed());
    }

    internal void MarkDestroyed() => IsDestroyed = true;

    internal void Guarded(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception error)
        {
            Journal.Error(ToString(), error);
        }
    }

    void Enable()
    {
        if (started) Steps.Join(this);
        else Steps.AwaitStart(this);
        Guarded(static c => c.OnEnabled());
    }

    void Disable()
    {
        if (started) Steps.Leave(this);
        Guarded(static c => c.OnDisabled());
    }
}
