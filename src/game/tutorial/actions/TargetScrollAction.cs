/*
 * Scrolls a tutorial target's list so that a named child comes to the middle of the viewport.
 * Entering the step starts the search for the target, and OnTargetFound does the work once there
 * is one. Without a ScrollView that has content, nothing is changed.
 */
namespace Lyr;

/// <summary>Scrolls a list until something in it is in the middle, and can hold the list there.</summary>
public sealed class TargetScrollAction : BaseAction
{
    public TargetGUID? target;
    public string childName = "";
    public bool anchorBottom, disableScroll;

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes)
    {
        target = new(row.TargetID);
        childName = attributes.GetValueOrDefault("childname", "");
        disableScroll = TutorialManager.StringToBool(attributes.GetValueOrDefault("disablescroll"));
        anchorBottom = TutorialManager.StringToBool(row.SpecialFlag);
    }

    public override void OnEnter() => FindTarget(target);

    public override void OnTargetFound(TutorialTarget found)
    {
        if (found.Node.Get<ScrollView>() is not { Content: { } content } view) return;
        if (view.Node.InChildren<Mask>()?.Node is { } viewport && found.Node.Find(childName) is { } child)
            Centre(view, content, viewport, child);
        // Set even when no child was found, and in both directions: a step without the flag turns
        // scrolling on again.
        view.Enabled = !disableScroll;
    }

    void Centre(ScrollView view, Node content, Node viewport, Node child)
    {
        // Both middles are measured in the view's own space so that they can be subtracted. A
        // child 100 to the right of the middle, with 400 of room, gives way.X = -100 and moves the
        // normalized position by +0.25.
        var way = MiddleOf(viewport, view.Node) - MiddleOf(child, view.Node);
        var room = content.Rect.Size - view.Node.Rect.Size;
        var position = view.NormalizedPosition;
        // Content no larger than the view leaves no room to scroll, and dividing by it would give
        // a useless position.
        if (view.Horizontal && room.X > 0) position.X -= way.X / room.X;
        if (view.Vertical && room.Y > 0) position.Y -= way.Y / room.Y;
        view.NormalizedPosition = view.Ends == ScrollEnds.Free ? position : Vector2.Clamp(position, Vector2.Zero, Vector2.One);

        // Comes after the clamp and moves the content by half the child's height, so that the
        // child's lower edge (anchorBottom) or upper edge, not its centre, lies at the middle.
        float shift = child.Rect.Height / 2;
        content.Rect.AnchoredPosition += new Vector2(0, anchorBottom ? shift : -shift);
    }

    static Vector2 MiddleOf(Node node, Node space) =>
        space.ToLocal(node.ToWorld(new Vector3(node.Rect.Bounds.Center, 0))).XY();
}
