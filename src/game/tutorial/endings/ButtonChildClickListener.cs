/*
 * Completes the step when one of several named buttons under a target is pressed. OnTargetFound
 * gathers the buttons and hooks CompleteAction to each, and OnExit must unhook them, or a later
 * press would still reach this listener.
 */
namespace Lyr;

/// <summary>Waits for a press of one of the named buttons below its target.</summary>
public sealed class ButtonChildClickListener : EndActionListener
{
    public TargetGUID? parentTarget;
    public List<string> childNames = [];

    List<Button> childButtons = [];

    /// <summary>
    /// One reachable button is enough; those destroyed meanwhile count as out of reach.
    /// </summary>
    internal override bool CanComplete => childButtons.Exists(button => IsInReach(button.OrNull()?.Node));

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        parentTarget = new(row.TargetID);
        childNames.Add(row.Message);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        FindTarget(parentTarget);
    }

    public override void OnTargetFound(TutorialTarget target)
    {
        // Taken once, when the target is found: a button that is hidden then is not listened to,
        // even if it appears later.
        childButtons = target.Node.AllInChildren<Button>(hiddenToo: false);
        childButtons.RemoveAll(button => !childNames.Contains(button.Node.Name));
        foreach (var button in childButtons) button.OnClick.Add(CompleteAction);
    }

    public override void OnExit()
    {
        foreach (var button in childButtons) button.OrNull()?.OnClick.Remove(CompleteAction);
        childButtons = [];
    }
}
