namespace Kite;

/// <summary>Converts between the screen (pixels, origin bottom left) and the nodes of a canvas.</summary>
public static class CanvasSpace
{
    /// <summary>Where a point of the node's own space is drawn; without a point, its pivot.</summary>
    public static Vector2 ToScreen(this Node node, Vector2 local = default) => Vector2.Transform(local, ScreenMatrix(node));

    /// <summary>The point of the node's own space that is drawn at a screen position.</summary>
    public static Vector2 FromScreen(this Node node, Vector2 screen) =>
        Matrix3x2.Invert(ScreenMatrix(node), out var inverse) ? Vector2.Transform(screen, inverse) : default;

    /// <summary>The upright box on the screen that holds the node's rectangle.</summary>
    public static Rect ScreenBox(this Node node) => node.Rect.Bounds.Through(ScreenMatrix(node));

    /// <summary>The smallest upright box that holds this one after the transformation.</summary>
    internal static Rect Through(this Rect box, in Matrix3x2 matrix)
    {
        var half = Vector2.Abs(box.Size / 2);
        var reach = Vector2.Abs(matrix.X) * half.X + Vector2.Abs(matrix.Y) * half.Y;
        return new Rect(Vector2.Transform(box.Center, matrix) - reach, 2 * reach);
    }

    /// <summary>The node's place in its parent as seen from the front.</summary>
    internal static Matrix3x2 FlatMatrix(Node node)
    {
        var m = node.LocalToParent;
        return new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
    }

    internal static Matrix3x2 ScreenMatrix(Node node)
    {
        if (node.Get<Canvas>() is { IsRoot: true } root)
            return Matrix3x2.CreateScale(root.Scale) * Matrix3x2.CreateTranslation(Screen.Size * node.Rect.Pivot);
        return node.Parent is { } parent ? FlatMatrix(node) * ScreenMatrix(parent) : FlatMatrix(node);
    }
}
