namespace Lyr;

/// <summary>Waits for a press on a part of the interface, or for one anywhere while that part is there.</summary>
public sealed class UITargetClickListener : EndActionListener
{
    public TargetGUID? target;
    public bool ignoreRaycastOnTarget;

    TutorialTarget? targetObject;

    internal override bool CanComplete => targetObject.OrNull() is { IsUI: true, Node.ActiveInHierarchy: true };

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        target = new(row.TargetID);
        ignoreRaycastOnTarget = TutorialManager.StringToBool(row.SpecialFlag);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        targetObject = null;
        FindTarget(target);
    }

    public override void OnTargetFound(TutorialTarget found) => targetObject = found;

    public override void Update()
    {
        if (!Input.PointerReleased || !CanComplete) return;
        if (ignoreRaycastOnTarget || Pointers.Under(Input.PointerPosition) is [var front, ..] && front.Node == targetObject!.Node)
            CompleteAction();
    }
}
