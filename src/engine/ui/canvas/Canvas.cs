namespace Kite;

/// <summary>
/// The root of a tree of drawn elements, which it scales to the screen. Below another canvas it can give its part of the
/// tree an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    internal static readonly List<Canvas> Live = [];

    (Vector3, Quaternion, float, Matrix4x4) placed;

    /// <summary>The camera that draws the canvas; without one it is drawn over everything.</summary>
    public Camera? Camera;

    /// <summary>Higher orders are drawn later and pressed first, among all canvases of a camera.</summary>
    public int Order;

    /// <summary>Whether a nested canvas is sorted by its <see cref="Order"/>; it then leaves the masks above it too.</summary>
    public bool OverridesOrder;

    public bool TakesPointer = true;

    /// <summary>The screen size for which the layout was made.</summary>
    public Vector2 ReferenceSize = new(1080, 1920);

    /// <summary>0 fits the reference width to the screen, 1 the reference height; between them both count.</summary>
    public float MatchHeight;

    /// <summary>How many world units high a camera's canvas is: it stands where the camera sees just that much.</summary>
    public float WorldHeight = 100;

    /// <summary>The outermost canvas, whose camera and scale count for this one.</summary>
    public Canvas Root => Node.Parent?.InParents<Canvas>() is { } outer ? outer.Root : this;

    /// <summary>Screen pixels per canvas unit.</summary>
    public float Scale
    {
        get
        {
            var root = Root;
            var ratio = Screen.Size / root.ReferenceSize;
            return MathF.Pow(ratio.X, 1 - root.MatchHeight) * MathF.Pow(ratio.Y, root.MatchHeight);
        }
    }

    internal bool IsRoot => Node.Parent?.InParents<Canvas>() is null;

    /// <summary>Places all canvases and brings every layout up to date, as happens before each picture.</summary>
    public static void RefreshAll()
    {
        foreach (var canvas in Live) canvas.FitToScreen();
        Layout.Update();
    }

    protected override void OnEnabled()
    {
        CanvasRenderer.Install();
        Live.Add(this);
        FitToScreen();
    }

    protected override void OnDisabled() => Live.Remove(this);

    /// <summary>Puts the canvas where its camera sees it fill the screen, so that world positions of elements are true.</summary>
    void FitToScreen()
    {
        if (!IsRoot) return;

        var rect = Node.Rect;
        float scale = Scale;
        var position = new Vector3(Screen.Size / 2, 0);
        var rotation = Quaternion.Identity;
        if (rect.Size != Screen.Size / scale) rect.Size = Screen.Size / scale;
        if (Camera != null)
        {
            position = Camera.ScreenToWorld(position with { Z = WorldHeight / Camera.HeightAt(1) });
            rotation = Camera.Node.Rotation;
            scale *= WorldHeight / Screen.Height;
        }

        // Every write makes the whole tree work out its world places again.
        if (placed == (position, rotation, scale, Node.LocalToWorld)) return;
        Node.Position = position;
        Node.Rotation = rotation;
        Node.LocalScale = new Vector3(scale) / (Node.Parent?.WorldScale ?? Vector3.One);
        placed = (position, rotation, scale, Node.LocalToWorld);
    }
}
