/*
 * Sets whether each found target is active, and on exit gives each node back its former state.
 */
namespace Lyr;

/// <summary>Shows some things and hides others.</summary>
public sealed class EnableTargetAction : BaseAction
{
    public List<TargetGUID> enableTargetsList = [], disableTargetList = [];

    readonly Dictionary<Node, bool> former = [];

    /// <summary>
    /// Each row adds one target to one of the two lists.
    /// </summary>
    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) =>
        (TutorialManager.StringToBool(row.EnableTarget) ? enableTargetsList : disableTargetList).Add(new(row.TargetID));

    public override void OnEnter()
    {
        FindTargets(enableTargetsList);
        FindTargets(disableTargetList);
    }

    public override void OnTargetFound(TutorialTarget target)
    {
        // Only the state before the first change is kept.
        former.TryAdd(target.Node, target.Node.Active);
        // A target in both lists is shown.
        target.Node.Active = enableTargetsList.Exists(enabled => enabled.id == target.UniqueID);
    }

    public override void OnExit()
    {
        foreach (var (node, active) in former)
            if (node != null) node.Active = active;
        former.Clear();
    }
}
