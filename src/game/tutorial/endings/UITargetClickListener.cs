using Lyr.GameEvents;

namespace Lyr;

/// <summary>
/// Waits for a press on a part of the interface, or for one anywhere while that part is there. What is explained can be pressed
/// like at any other time, and may lead away.
/// </summary>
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
        Utils.EM.AddListener<UIManagerScreenChanged>(OnScreen);
    }

    public override void OnExit() => Utils.EM.RemoveListener<UIManagerScreenChanged>(OnScreen);

    public override void OnTargetFound(TutorialTarget found) => targetObject = found;

    public override void Update()
    {
        if (!Input.PointerReleased || !CanComplete) return;
        if (ignoreRaycastOnTarget || Pointers.Under(Input.PointerPosition) is [var front, ..] && front.Node == targetObject!.Node)
            CompleteAction();
    }

    /// <summary>Where the target went with its screen, what is left of the tour explains a screen that the player has gone from.</summary>
    void OnScreen(UIManagerScreenChanged change)
    {
        if (targetObject is not null && !CanComplete) TutorialManager.Instance.ForceEndTutorial();
    }
}
