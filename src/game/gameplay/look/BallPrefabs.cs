namespace Quillon;

/// <summary>
/// A ball whose painting turns with it while the light stays. It is drawn as a disc, so a wide view does not stretch it at the
/// picture's edge. Its poles lie to the left and the right: the axis that it rolls about.
/// </summary>
public sealed class BallPrefabs : Drawable
{
    public const float Radius = 0.086f;

    const int Columns = 24, Rows = 12, LargeMapWidth = 1024;

    /// <summary>The corners of the painting's mesh, and where each lies on the map, in shares of it.</summary>
    static readonly (Vector3 Way, Vector2 Place)[] Mesh =
    [
        .. from row in Enumerable.Range(0, Rows + 1)
           from column in Enumerable.Range(0, Columns + 1)
           select Corner((float)column / Columns, (float)row / Rows),
    ];

    // In shares of the radius: where the light falls on it.
    static readonly Vector2 Lamp = new(-0.36f, -0.44f);

    [Copied]
    public BallDesign Design = BallDesign.Of(null);

    Texture? largeMap;
    Drawable? body;

    // The ball's body carries the emission that the game dims.
    protected override void OnStart() => body = Node.Parent?.Get<Drawable>();

    protected override void OnDestroyed() => largeMap?.Destroy();

    protected override Bounds LocalBounds => new(default, new(Radius));

    /// <summary>Draws a ball of any design, turned as the matrix turns its points towards the eye.</summary>
    /// <param name="light">1 in play, less while a run is paused.</param>
    public static void Draw(
        Painter painter, BallDesign design, Texture map, in Matrix4x4 view, Vector2 center, Vector2 radii, float light = 1)
    {
        // A planet needs room for its ring.
        if (design.Ring is not null) radii *= 0.84f;
        var glow = design.Glow.Scaled(light);
        // Its shade has something of its own colour, or it would look dusty.
        var dark = RunLook.Night.Towards(glow.Shaded(0.42f), 0.72f);

        painter.Round(center, radii * 1.8f, [new(0.45f, glow.Faded(0.42f)), new(0.7f, glow.Faded(0.12f)), new(1, glow.Faded(0))]);
        // A dark seam sets it off from tiles of its own colour.
        painter.Round(center, radii * 1.1f, [new(0.88f, dark.Faded(0.4f)), new(1, dark.Faded(0))]);
        if (design.Ring is { } far) DrawRing(painter, center, radii, far.Scaled(0.7f * light), inFront: false);
        DrawPainting(painter, map, view, center, radii, Color.White.Scaled(light).WithAlpha(1));

        painter.Round(center, radii,
            [new(0, dark.Faded(0)), new(0.45f, dark.Faded(0)), new(0.8f, dark.Faded(0.16f)), new(1, dark.Faded(0.55f))],
            focus: radii * Lamp);
        // The road throws the ball's own colour back at it from below.
        painter.Round(center - 0.62f * radii * Lamp, radii * 0.6f, [new(0, glow.Lit().Faded(0.34f)), new(1, glow.Faded(0))]);
        // It ends in an edge that is seen: else it would have fewer corners, and lie now inside and now outside the painting's.
        painter.Round(center, radii * 1.012f, [new(0.95f, dark.Faded(0)), new(0.985f, dark.Faded(0.6f)), new(1, dark.Faded(0.6f))]);
        var gloss = Color.White.Faded(light);
        painter.Round(center + 0.8f * radii * Lamp, radii * 0.56f, [new(0, gloss.Faded(0.5f)), new(1, gloss.Faded(0))]);
        painter.Round(center + radii * Lamp, radii * new Vector2(0.24f, 0.2f),
            [new(0, gloss), new(0.4f, gloss.Faded(0.8f)), new(1, gloss.Faded(0))]);
        if (design.Ring is { } near) DrawRing(painter, center, radii, near.Scaled(light), inFront: true);
    }

    /// <summary>Gets a painting of its own that is sharper, for a ball that is shown large.</summary>
    public void Sharpen() => Background.Run(() => Design.PaintMap(LargeMapWidth), painted =>
    {
        largeMap = painted.Result;
        if (this == null) largeMap.Destroy();
    });

    protected override void Draw(Painter painter, in Lens lens)
    {
        var own = lens.For(Node);
        if (!own.Sees(default) || (largeMap ?? Design.Map) is not { } map) return;
        var radii = Node.WorldScale.XY() * Radius * lens.Scale(Node.Position);
        Draw(painter, Design, map, own.View, own.Project(default), radii,
            light: body?.SharedMaterial?.Emission.R ?? 1);
    }

    static (Vector3, Vector2) Corner(float around, float down)
    {
        var (sin, cos) = float.SinCosPi(2 * around);
        var (wide, high) = float.SinCosPi(down);
        return (new(high, wide * sin, wide * cos), new(around, down));
    }

    static void DrawPainting(Painter painter, Texture map, in Matrix4x4 view, Vector2 center, Vector2 radii, Color tint)
    {
        var size = new Vector2(map.Width, map.Height);
        // The map goes once round the ball.
        int halved = Texture.HalvingsFor(map.Width, MathF.Tau * radii.X / painter.Pixel);
        int first = painter.Start(Mesh.Length, 2 * Rows * Columns, map, halved);
        Span<bool> isBehind = stackalloc bool[Mesh.Length];
        for (int i = 0; i < Mesh.Length; i++)
        {
            var seen = Vector3.Normalize(Vector3.TransformNormal(Mesh[i].Way, view));
            isBehind[i] = seen.Z > 0;
            // What has gone round the back stays on the rim.
            var place = isBehind[i] ? Vector2.Normalize(seen.XY()) : seen.XY();
            painter.Vertex(center + place * radii * new Vector2(1, -1), tint, Mesh[i].Place * size);
        }
        for (int row = 0; row < Rows; row++)
        {
            for (int i = row * (Columns + 1), end = i + Columns; i < end; i++)
            {
                int below = i + Columns + 1;
                if (!isBehind[i] || !isBehind[i + 1] || !isBehind[below] || !isBehind[below + 1])
                    painter.Quad(first + i, first + i + 1, first + below + 1, first + below);
            }
        }
    }

    /// <summary>Half of a ring that leans, and does not roll with the ball.</summary>
    static void DrawRing(Painter painter, Vector2 center, Vector2 radii, Color color, bool inFront)
    {
        const int Points = 17;
        const float Lean = -0.3f, Far = 1.42f, Flat = 0.3f;
        Span<StrokePoint> line = stackalloc StrokePoint[Points];
        var (leanSin, leanCos) = MathF.SinCos(Lean);
        for (int i = 0; i < Points; i++)
        {
            var (sin, cos) = float.SinCosPi((float)i / (Points - 1));
            float x = Far * cos, y = Flat * (inFront ? sin : -sin);
            var place = center + radii * new Vector2(x * leanCos - y * leanSin, x * leanSin + y * leanCos);
            line[i] = new(place, radii.X * float.Lerp(0.06f, 0.15f, sin), color);
        }
        painter.Stroke(line);
    }
}
