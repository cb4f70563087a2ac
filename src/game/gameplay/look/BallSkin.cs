namespace Quillon;

/// <summary>
/// A glossy ball with spots that show it rolling. It is drawn as a disc, so a wide view does not stretch it at the picture's
/// edge.
/// </summary>
public sealed class BallSkin : Drawable
{
    public const float Radius = 0.086f;

    const float SpotSize = 0.3f;
    const int SpotCorners = 14;

    // Eight spots, turned so that none sits on the axis that the ball rolls about.
    static readonly Vector3[] Spots = [.. Enumerable.Range(0, 8).Select(i => Vector3.Transform(
        Vector3.Normalize(new((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2) - 0.5f)), Maths.FromAngles(new(0, 20, 25))))];

    public Color Light = Color.White, Dark = Color.Black;

    Drawable? body;

    // The ball's body carries the emission that the game dims.
    protected override void OnStart() => body = Node.Parent?.Get<Drawable>();

    protected override Bounds LocalBounds => new(default, new(Radius));

    protected override void Draw(Painter painter, in Lens lens)
    {
        var own = lens.For(Node);
        if (!own.Sees(default)) return;
        var center = own.Project(default);
        var scale = Node.WorldScale;
        var radii = scale.XY() * Radius * lens.Scale(Node.Position);
        float light = body?.SharedMaterial?.Emission.R ?? 1;
        Color main = Color.Scaled(light), dark = Dark.Scaled(light), bright = Light.Scaled(light);

        painter.Round(center, radii * 1.8f, [new(0.45f, main.Faded(0.42f)), new(0.7f, main.Faded(0.12f)), new(1, main.Faded(0))]);
        // A dark seam sets it off from tiles of its own colour.
        painter.Round(center, radii * 1.12f, [new(0.86f, dark.Shaded(0.3f).Faded(0.55f)), new(1, dark.Shaded(0.3f).Faded(0))]);
        painter.Round(center, radii,
            [new(0, bright.Lit(2)), new(0.24f, bright), new(0.58f, main), new(0.95f, dark), new(1, dark.Towards(main, 0.12f))],
            focus: radii * new Vector2(-0.36f, -0.44f));
        foreach (var spot in Spots)
            DrawSpot(painter, Vector3.Normalize(Vector3.TransformNormal(spot, own.View)), center, radii, bright);

        var gloss = Color.White.Faded(light);
        painter.Round(center + radii * new Vector2(-0.36f, -0.44f), radii * new Vector2(0.24f, 0.2f),
            [new(0, gloss), new(0.4f, gloss.Faded(0.8f)), new(1, gloss.Faded(0))]);
    }

    // Corners that have gone round the back stay on the rim.
    static void DrawSpot(Painter painter, Vector3 way, Vector2 center, Vector2 radii, Color color)
    {
        if (way.Z > 0) return;
        var side = Vector3.Normalize(Vector3.Cross(way, new(0.01f, 0.02f, 1)));
        var up = Vector3.Cross(way, side);
        Span<Vector2> outline = stackalloc Vector2[SpotCorners];
        for (int i = 0; i < SpotCorners; i++)
        {
            var (sin, cos) = float.SinCosPi(2f * i / SpotCorners);
            var point = Vector3.Normalize(way + (side * cos + up * sin) * SpotSize);
            outline[i] = center + (point.Z > 0 ? Vector2.Normalize(point.XY()) : point.XY()) * radii * new Vector2(1, -1);
        }
        painter.Fill(outline, color.Faded(0.42f * Maths.Clamp01(-way.Z * 2.5f)));
    }
}
