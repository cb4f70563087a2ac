/*
 * Completes the step when the pointer is released over a target in the world. Each Update casts a
 * ray from the chosen camera through the pointer and compares what it hits with the target.
 */
namespace Lyr;

/// <summary>Waits for a press on a thing of the world.</summary>
public sealed class Target3DClickListener : EndActionListener
{
    public TargetGUID? target, camera;

    Camera? targetCamera;
    TutorialTarget? targetObject;

    internal override bool CanComplete => IsInReach(targetObject.OrNull()?.Node);

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) =>
        (target, camera) = (new(row.TargetID), new(row.CameraID));

    public override void OnEnter()
    {
        base.OnEnter();
        (targetCamera, targetObject) = (Camera.Main, null);
        // Sought only after the reset above, so that a target found at once is not wiped again.
        FindTarget(target);
        FindTarget(camera);
    }

    public override void OnTargetFound(TutorialTarget found)
    {
        // Both searches answer here and are told apart by their ids. Without a Camera on the found
        // node, the main camera taken in OnEnter stays in use.
        if (found.UniqueID == camera?.id) targetCamera = found.Node.Get<Camera>() ?? targetCamera;
        if (found.UniqueID == target?.id) targetObject = found;
    }

    public override void Update()
    {
        if (!Input.PointerReleased || targetObject == null || targetObject.IsUI || targetCamera == null) return;
        var ray = targetCamera.ScreenToRay(Input.PointerPosition);
        // The node that is hit must be the target's own; a hit on one of its children does not
        // count.
        if (Physics.CastRay(ray, Layers.All) is { } hit && hit.Node == targetObject.Node) CompleteAction();
    }
}
