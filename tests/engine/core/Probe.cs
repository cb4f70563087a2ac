/*
 * Gives the tests one running record of events. Hook overrides and callbacks that call Note append
 * to the same static list, so their entries stand in the order in which they happened, and Take
 * joins and empties it.
 */
namespace Kite.Tests;

/// <summary>Writes down which of its hooks ran, as "name:hook".</summary>
public class Probe : Component
{
    static readonly List<string> Seen = [];

    /// <summary>
    /// Step, physics and late hooks are noted only when this is set; the other hooks are noted
    /// regardless.
    /// </summary>
    public bool NotesSteps;

    /// <summary>What has happened since the last call.</summary>
    public static string Take()
    {
        string all = string.Join(' ', Seen);
        Seen.Clear();
        return all;
    }

    public static void Note(string what) => Seen.Add(what);

    public static Probe On(string name, Node? parent = null) => new Node(name, parent).Add<Probe>();

    protected override void OnWake() => Hook("wake");

    protected override void OnEnabled() => Hook("enable");

    protected override void OnStart() => Hook("start");

    protected internal override void OnStep() => Step("step");

    protected internal override void OnPhysicsStep() => Step("physics");

    protected internal override void OnLateStep() => Step("late");

    protected override void OnDisabled() => Hook("disable");

    protected override void OnDestroyed() => Hook("destroy");

    protected internal override void OnQuitting() => Hook("quit");

    /// <summary>
    /// Reads the name when the hook runs, so a template's copy reports as root(Clone).
    /// </summary>
    void Hook(string hook) => Note($"{Node.Name}:{hook}");

    void Step(string hook)
    {
        if (NotesSteps) Hook(hook);
    }
}
