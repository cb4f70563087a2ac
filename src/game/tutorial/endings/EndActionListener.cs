namespace Lyr;

/// <summary>
/// Watches for one thing that ends a step. This one watches for nothing: its step lasts until a screen ends the tutorial.
/// </summary>
public class EndActionListener : TutorialAction
{
    /// <summary>The step to which this listener leads, if not to the one that follows anyway.</summary>
    public string overrideStateId = "";

    public bool IsCompleted { get; private set; }

    /// <summary>Whether what it watches for can happen right now.</summary>
    internal virtual bool CanComplete => true;

    public override void OnEnter() => IsCompleted = false;

    public virtual void CompleteAction() => IsCompleted = true;

    /// <summary>Whether something can be seen and, if it is a button, pressed.</summary>
    private protected static bool IsInReach(Node? node) =>
        node != null && node.ActiveInHierarchy && node.Get<Button>() is not { IsUsable: false };
}
