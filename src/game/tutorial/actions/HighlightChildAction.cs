/*
 * Raises chosen nodes below one target, and puts them back on exit. Each row adds a path, while
 * the target and the button flag come from the last row.
 */
namespace Lyr;

/// <summary>Darkens all but some things below its target, the later ones in front.</summary>
public sealed class HighlightChildAction : BaseAction
{
    public TargetGUID? parentTarget;
    public bool disableAllButons;
    public List<string> childNames = [];

    readonly List<RaisedTarget> highlightableObjects = [];

    public HighlightChildAction() => showTint = true;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        parentTarget = new(row.TargetID);
        disableAllButons = TutorialManager.StringToBool(row.DisableAllButtons);
        childNames.Add(row.Message);
    }

    public override void OnEnter() => FindTarget(parentTarget);

    public override void OnTargetFound(TutorialTarget target)
    {
        // A path that leads nowhere is dropped, and a node reached by two paths is raised once.
        var children = childNames.Select(path => FindChild(target.Node, path)).OfType<Node>().Distinct();
        foreach (var child in children.ToList())
        {
            // The count grows with each child, so the third gets Order + 2 and lies in front of
            // the second.
            int order = RaisedTarget.Order + highlightableObjects.Count;
            IEnumerable<Button> buttons = disableAllButons ? child.AllInChildren<Button>(hiddenToo: false) : [];
            highlightableObjects.Add(new(child.GetOrAdd<TutorialTarget>(), order, [child], buttons));
        }
    }

    public override void OnExit() => RaisedTarget.PutBack(highlightableObjects);
}
