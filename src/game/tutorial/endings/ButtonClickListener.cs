/*
 * Completes the step when the button on the target's own node is pressed. OnEnter looks for the
 * target, OnTargetFound hooks CompleteAction to its button and shows the hand, and OnExit unhooks
 * it again.
 */
namespace Lyr;

/// <summary>Waits for a press of its target's button.</summary>
public sealed class ButtonClickListener : EndActionListener
{
    public TargetGUID? buttonTarget;

    Button? buttonObject;

    /// <summary>
    /// False until the target is found, and also when its node has no button, because IsInReach
    /// refuses null.
    /// </summary>
    internal override bool CanComplete => IsInReach(buttonObject.OrNull()?.Node);

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) =>
        buttonTarget = new(row.TargetID);

    public override void OnEnter()
    {
        base.OnEnter();
        FindTarget(buttonTarget);
    }

    public override void OnTargetFound(TutorialTarget target)
    {
        buttonObject = target.Node.Get<Button>();
        buttonObject?.OnClick.Add(CompleteAction);
        TutorialManager.Instance.GetCanvas()!.Marks.ShowHand();
    }

    public override void OnExit()
    {
        buttonObject.OrNull()?.OnClick.Remove(CompleteAction);
        buttonObject = null;
    }
}
