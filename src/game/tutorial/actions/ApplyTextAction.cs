/*
 * Changes a label's text once the target is found, and puts the former words back on exit.
 */
namespace Lyr;

/// <summary>Gives a label other words.</summary>
public sealed class ApplyTextAction : BaseAction
{
    public TargetGUID? targetTextObject;
    public string childName = "", text = "";

    readonly Dictionary<Label, string> former = [];

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        targetTextObject = new(row.TargetID);
        text = row.Message;
        childName = attributes.GetValueOrDefault("childname", "");
    }

    public override void OnEnter() => FindTarget(targetTextObject);

    public override void OnTargetFound(TutorialTarget target)
    {
        if (FindChild(target.Node, childName)?.Get<Label>() is not { } label) return;
        // If the target is found again, the label already shows the new text; TryAdd keeps the
        // words from before the first change.
        former.TryAdd(label, label.Text);
        label.Text = text;
    }

    public override void OnExit()
    {
        // A label destroyed meanwhile is passed over.
        foreach (var (label, words) in former)
            if (label != null) label.Text = words;
        former.Clear();
    }
}
