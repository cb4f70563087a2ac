/*
 * Makes a message box from a template on entry, fills and places it when the target is found, and
 * destroys it on exit.
 */
namespace Lyr;

/// <summary>The side of its target on which a message box stands.</summary>
public enum MessageBoxPosition { Top, TopLeft, Left, BottomLeft, Bottom, BottomRight, Right, TopRight }

/// <summary>Darkens the screen and puts a box with plain words beside the target.</summary>
public sealed class MessageAction : BaseAction
{
    public AssetID? asset;
    /// <summary>
    /// Fill leaves this alone, so an action filled from rows keeps Top, the first value.
    /// </summary>
    public MessageBoxPosition anchorPosition;
    public Vector3 offset;
    public TargetGUID? target;
    public string title = "", message = "";

    TutorialMessageBox? messageBox;

    public MessageAction() => showTint = true;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        (asset, target) = (new(row.Asset), new(row.TargetID));
        (title, message) = (row.Title, row.Message);
        offset = TutorialManager.StringToVector3(row.Offset);
    }

    public override void OnEnter()
    {
        var runner = TutorialManager.Instance;
        messageBox = runner.FindPrefabById(asset?.id)?.Make(runner.GetCanvas()!.Node).Get<TutorialMessageBox>();
        // Without a box no target is looked for, which is why OnTargetFound can count on having
        // one.
        if (messageBox is not null) FindTarget(target);
    }

    public override void OnTargetFound(TutorialTarget found)
    {
        // The words go in first, so that ResizeBox deals with the filled box.
        messageBox!.SetMessage(title, message);
        messageBox.ResizeBox(found, anchorPosition, offset.XY());
    }

    public override void OnExit()
    {
        messageBox.OrNull()?.Node.Destroy();
        messageBox = null;
    }
}
