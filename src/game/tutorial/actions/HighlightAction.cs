/*
 * Raises its targets above the tint and marks them, until OnExit puts them back. Fill collects the
 * targets row by row, OnEnter looks for them, and OnTargetFound raises each one as it turns up.
 */
namespace Lyr;

/// <summary>Darkens all but its targets.</summary>
public sealed class HighlightAction : BaseAction
{
    public List<TargetGUID> targetIds = [];
    public bool disableAllButons;

    /// <summary>Of a thing of the world, the direct children are raised with it.</summary>
    public bool applyLayerToChildren = true;

    readonly List<RaisedTarget> highlightableObjects = [];

    public HighlightAction() => showTint = true;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        targetIds.Add(new(row.TargetID));
        // Targets add up over the rows, but both flags are those of the last row.
        disableAllButons = TutorialManager.StringToBool(row.DisableAllButtons);
        applyLayerToChildren = TutorialManager.StringToBool(row.SpecialFlag);
    }

    public override void OnEnter() => FindTargets([.. targetIds.Distinct()]);

    public override void OnTargetFound(TutorialTarget target)
    {
        IEnumerable<Node> parts = applyLayerToChildren ? target.Node.Children.Prepend(target.Node) : [target.Node];
        var button = target.Node.Get<Button>();
        // Only a button on the target itself is passed on to be disabled, not those of its
        // children.
        highlightableObjects.Add(new(target, RaisedTarget.Order, parts, disableAllButons && button is not null ? [button] : []));
        TutorialManager.Instance.GetCanvas()!.Marks.PointAt(target.Node);
    }

    public override void OnExit()
    {
        RaisedTarget.PutBack(highlightableObjects);
        TutorialManager.Instance.GetCanvas()!.Marks.Hide();
    }
}
