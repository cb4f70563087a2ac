namespace Quillon;

/// <summary>
/// Shows on a hint card how a kind of tile is played: a short stretch of the real road, on which the player's own ball hops
/// along for ever. It is a small world of its own, seen only by its own camera.
/// </summary>
public sealed class TileDemo : Component
{
    const int Width = 768, Height = 400;

    /// <summary>Even, so that a row that comes round again is on its old side.</summary>
    const int RowCount = 4;

    /// <summary>Units a second.</summary>
    const float Speed = 1.05f;

    /// <summary>Behind the ball a row goes out of sight and comes round again.</summary>
    const float Behind = 1.5f;

    const float HopHeight = 0.3f;

    public TileShape Shape;

    /// <summary>Whether each row has a tile on either side.</summary>
    public bool InPairs;

    /// <summary>A long tile's length in beats.</summary>
    public float Length = 1;

    readonly List<(Node Root, Drawable Face, int Row, float X)> tiles = [];
    Node world = null!, ball = null!;
    Texture view = null!;
    float way;

    /// <summary>The layer that only demos are on.</summary>
    public static int Layer => Layers.Of("Demo");

    /// <summary>How far the ball rolls along a tile.</summary>
    float Ride => (Length - 1) * LongBeatView.frontTileMoveDistance * BasePlayerController.longTileDurationOffset;

    float Pitch => 1.05f + 1.4f * Ride;

    protected override void OnWake()
    {
        world = new Node("TileDemo");
        view = Texture.Paint(Width, Height, canvas => canvas.Clear());
        Node.Get<RawImage>()!.Texture = view;

        var eye = world.AddChild("Camera");
        (eye.LocalPosition, eye.LocalAngles) = (new(0, 0.95f, -1.2f), new(31, 0, 0));
        eye.Add(new Camera { FieldOfView = 36, Background = Palette.Dusk, LayerMask = 1 << Layer, Target = view });

        var tint = Content.Load<Material>("uiprefabs/Tiles/Tint")!;
        world.AddChild("Road").Add(new Road { SharedMaterial = tint, SortingOrder = DrawOrder.Road });
        for (int row = 0; row < RowCount; row++)
        {
            AddTile(row, SideOf(row), tint);
            if (InPairs) AddTile(row, -SideOf(row), tint);
        }
        AddBall();
        PutOnLayer(world);
    }

    protected override void OnEnabled() => world.Active = true;

    protected override void OnStep()
    {
        way += Speed * Time.Delta;
        int landing = (int)(way / Pitch);
        float since = way - landing * Pitch, hop = Maths.InverseLerp(Ride, Pitch, since);
        foreach (var (root, face, row, x) in tiles)
        {
            float z = Maths.Repeat(row * Pitch - way + Behind, RowCount * Pitch) - Behind;
            root.LocalPosition = new(x, 0, z);
            bool isHit = z <= 0 && x == SideOf(row);
            face.Node.Active = !isHit;
            root.Active = !isHit || z > -Ride - 0.12f;
        }
        ball.LocalPosition = new(float.Lerp(SideOf(landing), SideOf(landing + 1), Ease.InOutQuad.At(hop)),
            BallPrefabs.Radius + 4 * hop * (1 - hop) * HopHeight, 0);
        ball.Turn(Vector3.UnitX, 6);
    }

    protected override void OnDisabled() => world.OrNull()?.Active = false;

    protected override void OnDestroyed()
    {
        world.OrNull()?.Destroy();
        view.Destroy();
    }

    static float SideOf(int row) => row % 2 == 0 ? -RunLook.LaneWidth : RunLook.LaneWidth;

    static void PutOnLayer(Node node)
    {
        node.Layer = Layer;
        foreach (var child in node.Children) PutOnLayer(child);
    }

    void AddTile(int row, float x, Material tint)
    {
        var root = world.AddChild("Tile");
        var look = TileLook.Build(root, Shape, tint);
        look.EndEdge?.LocalPosition = Vector3.UnitZ * (Length - 1) * LongBeatView.frontTileMoveDistance;
        tiles.Add((root, look.Face, row, x));
    }

    void AddBall()
    {
        ball = world.AddChild("Ball");
        Template? chosen = null;
        Utils.EventAsync(new GetCurrentBallPrefab((_, skin, _) => chosen = skin));
        if (chosen is not null) chosen.Make(ball);
        else BallLook.Skin(null).SetParent(ball);
        world.AddChild("Shadow")
            .Add(new BallShadow { Ball = ball, Color = RunLook.Night.WithAlpha(0.62f), SortingOrder = DrawOrder.Shadows });
    }
}
