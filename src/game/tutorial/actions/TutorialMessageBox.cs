using System.Collections;

namespace Lyr;

/// <summary>A box with a title and a message, as large as its words need, held at the overlay's lower left corner.</summary>
public sealed class TutorialMessageBox : Component
{
    const int Order = 101;

    /// <summary>What the box is larger than its message, as shares of the screen.</summary>
    static readonly Vector2 Border = new(0.2f, 0.1f);

    public Label messageText = null!, titleText = null!;

    Canvas Overlay => field ??= Node.InParents<Canvas>()!.Root;

    public void SetMessage(string title, string message) => (titleText.Text, messageText.Text) = (title, message);

    public void ResizeBox(TutorialTarget target, MessageBoxPosition side, Vector2 offset) =>
        Run(ModifySize(target, side, offset));

    protected override void OnWake()
    {
        _ = Overlay;
        Node.Add(new Canvas { OverridesOrder = true, Order = Order });
    }

    // The message has its size only when this frame has been laid out.
    IEnumerator ModifySize(TutorialTarget target, MessageBoxPosition side, Vector2 offset)
    {
        yield return Wait.EndOfFrame;
        if (target == null) yield break;
        var rect = Node.Rect;
        rect.Size = messageText.Node.Rect.Size + Border * Overlay.Node.Rect.Size;
        var box = target.IsUI ? target.Node.ScreenBox() : SeenBox(target.Node);
        var (middle, size) = (box.Center / Overlay.Scale, box.Size / Overlay.Scale);
        rect.AnchoredPosition = middle + Direction(side) * (rect.Size + size) / 2 + offset;
    }

    static Vector2 Direction(MessageBoxPosition side) => side switch
    {
        MessageBoxPosition.Top => new(0, 1),
        MessageBoxPosition.TopLeft => new(-1, 1),
        MessageBoxPosition.Left => new(-1, 0),
        MessageBoxPosition.BottomLeft => new(-1, -1),
        MessageBoxPosition.Bottom => new(0, -1),
        MessageBoxPosition.BottomRight => new(1, -1),
        MessageBoxPosition.Right => new(1, 0),
        MessageBoxPosition.TopRight => new(1, 1),
        _ => Vector2.Zero,
    };

    /// <summary>Where a thing of the world is seen, in pixels.</summary>
    static Rect SeenBox(Node node)
    {
        if (Camera.Main is not { } eye) return default;
        if (node.Get<MeshView>() is not { } mesh) return new Rect(eye.WorldToScreen(node.Position).XY(), Vector2.Zero);
        var (a, b) = (eye.WorldToScreen(mesh.Bounds.Min).XY(), eye.WorldToScreen(mesh.Bounds.Max).XY());
        return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
    }
}
