namespace Quillon;

/// <summary>The visible parts of a tile, each on a node of its own, for the tile's view to show, hide and move.</summary>
/// <param name="Face">The slab; while it is hidden, a white-hot one shows in its place.</param>
/// <param name="Highlight">A spot of light on the middle, where a landing is perfect.</param>
/// <param name="LongLine">The sign that tells the kind of tile.</param>
/// <param name="Label">Lies on the tile; hidden.</param>
/// <param name="Stars">The middle star and the two at its sides; hidden.</param>
/// <param name="Middle">The stretched part of a long tile.</param>
/// <param name="EndEdge">The far end of a long tile: the slab reaches as far as the ball rides.</param>
public sealed record TileLook(Drawable Face, Drawable Highlight, Drawable? LongLine, WorldLabel Label, List<Node> Stars,
    Node? Middle, Node? EndEdge)
{
    public static Sprite GemSprite => Prizes.Gem;

    /// <summary>Builds a tile's looks below its root, in the colour of a material that all tiles share.</summary>
    public static TileLook Build(Node root, TileShape shape, Material songTint)
    {
        var (middle, end) = shape == TileShape.Long ? (root.AddChild("Middle"), root.AddChild("EndEdge")) : (null, null);
        var face = root.AddChild("Face").Add(new TileSlab { Shape = shape, EndEdge = end, SharedMaterial = songTint });
        var hit = root.AddChild("Hit").Add(new TileSlab
        {
            Shape = shape,
            EndEdge = end,
            SharedMaterial = songTint,
            Cover = face
        });
        var highlight = Mark("Highlight", TileMark.Sign.Spot, shape == TileShape.Decoy ? Color.Clear : Color.White);
        var white = Color.White.WithAlpha(0.85f);
        var line = shape == TileShape.Long ? Mark("LongLine", TileMark.Sign.Chevrons, white) : null;
        if (shape == TileShape.Moving) Mark("Arrows", TileMark.Sign.Arrows, white);
        if (shape == TileShape.Decoy) Mark("Cross", TileMark.Sign.Cross, RunLook.Danger);
        if (shape == TileShape.Start) Mark("Touch", TileMark.Sign.Touch, Color.White);
        List<Node> stars = [Star(root, 0, 0.2f), Star(root, -0.1f, 0.16f), Star(root, 0.1f, 0.16f)];
        return new(face, highlight, line, Caption(root), stars, middle, end);

        TileMark Mark(string name, TileMark.Sign sign, Color color) =>
            root.AddChild(name).Add(new TileMark { Kind = sign, Slab = hit, Color = color, SortingOrder = DrawOrder.TileMarks });
    }

    public static Node Ripple(TileShape shape, Material songTint)
    {
        var ripple = shape == TileShape.Wide
            ? new Ripple { Kind = Quillon.Ripple.Form.WideTile, Reach = 0.2f, Color = RunLook.Gold }
            : new Ripple { SharedMaterial = songTint };
        ripple.SortingOrder = DrawOrder.Ripples;
        return new Node("Ripple").Add(ripple).Node;
    }

    /// <summary>Builds the ring of a landing on its root, and returns the second ring that a perfect landing adds.</summary>
    public static Node TapRing(Node root)
    {
        root.Add(Ring(0.07f, Color.White.WithAlpha(0.45f)));
        return root.AddChild("MiniRing").Add(Ring(0.2f, RunLook.Gold)).Node;

        static Ripple Ring(float reach, Color color) =>
            new() { Kind = Quillon.Ripple.Form.Ring, Reach = reach, Color = color, SortingOrder = DrawOrder.Ripples };
    }

    /// <summary>Builds a gem's model below a view that sits 0.08 under its tile's face.</summary>
    public static SpriteView Gem(Node root) => Prize(root.AddChild("Model"), Prizes.Gem, 0.22f, height: 0.08f);

    static WorldLabel Caption(Node root)
    {
        var node = root.AddChild("Label");
        node.Active = false;
        node.LocalPosition = new(0, 0.002f, 0);
        node.LocalAngles = new(70, 0, 0);
        return node.Add(new WorldLabel
        {
            FontSize = 0.15f,
            MaxWidth = 0.22f,
            Color = RunLook.Night.WithAlpha(0.8f),
            SortingOrder = DrawOrder.TileMarks,
        });
    }

    static Node Star(Node root, float x, float size)
    {
        var star = root.AddChild("Star");
        star.Active = false;
        star.LocalPosition = new(x, 0, x == 0 ? -0.01f : 0.02f);
        return Prize(star, Prizes.Star, size, height: 0).Node;
    }

    static SpriteView Prize(Node node, Sprite sprite, float size, float height)
    {
        var view = node.Add(new SpriteView
        {
            Sprite = sprite,
            Size = new(size),
            FacesCamera = true,
            SortingOrder = DrawOrder.Prizes
        });
        node.Add(new Bobbing { Height = height });
        return view;
    }
}
