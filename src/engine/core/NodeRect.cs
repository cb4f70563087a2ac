namespace Kite;

/// <summary>
/// An interface element's rectangle, held between two anchors in its parent's rectangle: (0, 0) is the lower left,
/// (1, 1) the upper right. Size and position are always up to date.
/// </summary>
public sealed class NodeRect
{
    static readonly Vector2 Middle = new(0.5f);

    Vector2 anchorMin = Middle, anchorMax = Middle, pivot = Middle;
    Vector2 anchoredPosition;
    Vector2 extraSize = new(100);

    internal NodeRect(Node node)
    {
        Node = node;
        Bounds = new Rect(-pivot * extraSize, extraSize);
    }

    /// <summary>Raised when a rectangle's size or pivot changed, after its children have followed.</summary>
    internal static event Action<NodeRect>? Resized;

    public Node Node { get; }

    /// <summary>The rectangle in the node's own space, whose origin is the pivot.</summary>
    public Rect Bounds { get; private set; }

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point that the node is placed by, scales from and turns about, as a share of the size.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>Where the pivot lies, measured from the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Change(ref anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than the area between its anchors: its size where they coincide.</summary>
    public Vector2 ExtraSize { get => extraSize; set => Change(ref extraSize, value); }

    public Vector2 Size { get => Bounds.Size; set => ExtraSize = value - AnchorArea.Size; }

    public float Width { get => Bounds.Width; set => Size = new Vector2(value, Height); }

    public float Height { get => Bounds.Height; set => Size = new Vector2(Width, value); }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin { get => anchoredPosition - extraSize * pivot; set => SetOffsets(value, OffsetMax); }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax { get => OffsetMin + extraSize; set => SetOffsets(OffsetMin, value); }

    Rect AnchorArea
    {
        get
        {
            var parent = Node.Parent is { HasRect: true } node ? node.Rect.Bounds : default;
            return new Rect(parent.Min + parent.Size * anchorMin, parent.Size * (anchorMax - anchorMin));
        }
    }

    /// <summary>Sets everything at once, which costs one pass over the children instead of five.</summary>
    public void Set(Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 anchoredPosition, Vector2 extraSize)
    {
        (this.anchorMin, this.anchorMax, this.pivot) = (anchorMin, anchorMax, pivot);
        (this.anchoredPosition, this.extraSize) = (anchoredPosition, extraSize);
        Arrange();
    }

    public void SetOffsets(Vector2 min, Vector2 max) => Set(anchorMin, anchorMax, pivot, min + (max - min) * pivot, max - min);

    /// <summary>Fills the parent, less a margin on each side.</summary>
    public void Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        SetOffsets(new Vector2(left, bottom), new Vector2(-right, -top));
    }

    /// <summary>Writes the four corners in world space: lower left, upper left, upper right, lower right.</summary>
    public void WorldCorners(Span<Vector3> corners)
    {
        corners[0] = Node.ToWorld(new Vector3(Bounds.Left, Bounds.Bottom, 0));
        corners[1] = Node.ToWorld(new Vector3(Bounds.Left, Bounds.Top, 0));
        corners[2] = Node.ToWorld(new Vector3(Bounds.Right, Bounds.Top, 0));
        corners[3] = Node.ToWorld(new Vector3(Bounds.Right, Bounds.Bottom, 0));
    }

    internal void Arrange()
    {
        var area = AnchorArea;
        Node.Place(new Vector3(area.Min + area.Size * pivot + anchoredPosition, Node.LocalPosition.Z));

        var size = area.Size + extraSize;
        var bounds = new Rect(-pivot * size, size);
        if (bounds == Bounds) return;
        Bounds = bounds;
        ArrangeChildren();
        Resized?.Invoke(this);
    }

    internal void ArrangeChildren()
    {
        for (int i = 0; i < Node.ChildCount; i++)
            if (Node.Child(i).HasRect) Node.Child(i).Rect.Arrange();
    }

    /// <summary>Takes over a position that was given to the node itself.</summary>
    internal void FollowNode()
    {
        var area = AnchorArea;
        anchoredPosition = Node.LocalPosition.XY() - (area.Min + area.Size * pivot);
    }

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Arrange();
    }
}
