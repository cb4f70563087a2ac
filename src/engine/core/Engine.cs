namespace Kite;

/// <summary>The order of a frame, and the notices that concern the whole program. A host drives it.</summary>
public static class Engine
{
    const int MostPhysicsSteps = 12;

    static readonly CancellationTokenSource Quitting = new();
    static readonly List<Action>[] Modules = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
    static double physicsDebt;

    public static event Action<bool>? FocusChanged;

    public static event Action<bool>? MinimisedChanged;

    public static bool HasFocus { get; private set; } = true;

    /// <summary>The host ends the program after the frame in which this became true.</summary>
    public static bool IsQuitRequested { get; private set; }

    /// <summary>Cancelled when the program is about to end.</summary>
    public static CancellationToken QuitToken => Quitting.Token;

    public static void At(Phase phase, Action work) => Modules[(int)phase].Add(work);

    public static void Quit()
    {
        IsQuitRequested = true;
        Quitting.Cancel();
    }

    /// <summary>Ends the program in some seconds, which its last words to a server need to get on their way.</summary>
    public static void QuitAfter(float seconds)
    {
        Quitting.Cancel();
        Calls.After(seconds, Quit, realTime: true);
    }

    /// <summary>Runs one frame that stands for the given seconds.</summary>
    public static void Step(double elapsed = 1.0 / 60, Action? draw = null)
    {
        Time.Advance(elapsed);
        Background.HandOver();
        Run(Phase.Input);
        Run(Phase.Pointer);
        Scenes.AdvanceLoads();

        Steps.StartNewcomers();
        Steps.Frame.Run();
        Routine.ResumeAll(Wait.Moment.Frame);
        Calls.RunDue();
        Run(Phase.Tweens);
        Run(Phase.Animators);
        Run(Phase.Particles);

        // What was made since the steps starts now, so that it is never drawn before it has.
        Steps.StartNewcomers();
        StepPhysics();
        Run(Phase.Layout);
        Steps.Late.Run();
        Graveyard.Empty();

        Run(Phase.Layout);
        draw?.Invoke();
        Routine.ResumeAll(Wait.Moment.EndOfFrame);
        Run(Phase.EndOfFrame);
    }

    public static void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus) return;
        HasFocus = hasFocus;
        TellAll(component => component.OnFocusChanged(hasFocus));
        Guarded(() => FocusChanged?.Invoke(hasFocus));
    }

    public static void SetMinimised(bool minimised) => Guarded(() => MinimisedChanged?.Invoke(minimised));

    /// <summary>Runs all quit hooks, then destroys the scene, then what outlives scenes, the oldest last.</summary>
    public static void Shutdown()
    {
        TellAll(component => component.OnQuitting());
        Scenes.DestroyContents();
        foreach (var root in Scenes.Roots.Reverse()) root.DestroyNow();
        Run(Phase.Shutdown);
    }

    /// <summary>Runs foreign code whose failure must not end the frame.</summary>
    internal static void Guarded(Action? work)
    {
        try
        {
            work?.Invoke();
        }
        catch (Exception error)
        {
            Journal.Error($"{work!.Method.DeclaringType?.Name}.{work.Method.Name}", error);
        }
    }

    static void Run(Phase phase)
    {
        var modules = Modules[(int)phase];
        for (int i = 0; i < modules.Count; i++) Guarded(modules[i]);
    }

    static void TellAll(Action<Component> hook)
    {
        foreach (var component in Scenes.FindAll<Component>())
            if (component.ActiveAndEnabled) component.Guarded(hook);
    }

    static void StepPhysics()
    {
        // A frame of about normal length gets exactly one step: with a plain debt, jitter gives none and then two.
        double frames = Time.Delta / Time.FixedStep;
        physicsDebt += frames is > 0.5 and < 1.5 ? 1 : Math.Min(frames, MostPhysicsSteps);
        for (; physicsDebt >= 1; physicsDebt--)
        {
            Steps.Physics.Run();
            Routine.ResumeAll(Wait.Moment.PhysicsStep);
        }
    }
}
