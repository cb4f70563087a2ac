using Quillon.Art;
using SkiaSharp;

namespace Quillon.UI.Kit;

/// <summary>
/// The evening of the start-up picture in any two colours, for what has a large place to itself: something of its own, such as an
/// event's sign, stands there in the sun's place.
/// </summary>
public sealed class Vista : Element
{
    const int StarCount = 26, Beams = 16;

    /// <summary>How far the beams go, in radii of the sun.</summary>
    const float BeamReach = 3.4f;

    /// <summary>In this light colours get dark. Mixed with the night alone, orange would turn brown.</summary>
    static readonly Color Twilight = Color.Hex(0x8C58B0);

    /// <summary>
    /// The sky's colour above, and that towards the hills, which are darker ones of it. These go with the pages' own ground.
    /// </summary>
    public Color High = Color.Hex(0x3E1A82), Low = Color.Hex(0xA03CB4);

    /// <summary>Of the corners.</summary>
    public float Radius;

    /// <summary>What words take of the height, from below. The ground is dark there, and has no road if they reach the horizon.</summary>
    public float Words;

    /// <summary>What words take from above. There are no stars behind them.</summary>
    public float Head;

    /// <summary>Where the sun's middle and the horizon lie, as shares of what the words leave, from the top.</summary>
    public float Sun = 0.5f, Horizon = 0.78f;

    /// <summary>The same from the left, for a picture that goes on behind the tabs.</summary>
    public float Middle = 0.5f;

    /// <summary>The sun's radius in canvas units; without one it suits the picture.</summary>
    public float Size;

    /// <summary>How bright the sun is. Before a faint one, things can be seen that have colours of their own.</summary>
    public float Light = 1;

    /// <summary>Which part of the road it shows: pictures side by side should differ.</summary>
    public int Part;

    protected override Rect? OpaqueArea => Rect.Bounds.Grown(-0.3f * Radius - 2);

    /// <summary>A round clip has its price at every pixel, so only the corners pay it.</summary>
    protected override void Draw(Painter painter, in Brush brush)
    {
        var (width, height) = (brush.Width, brush.Height);
        painter.Opacity = brush.Alpha;
        if (Radius > 0)
        {
            foreach (float top in (ReadOnlySpan<float>)[0, height - Radius])
            {
                DrawPart(painter, brush, new(0, top, Radius, top + Radius), Radius);
                DrawPart(painter, brush, new(Radius, top, width - Radius, top + Radius), 0);
                DrawPart(painter, brush, new(width - Radius, top, width, top + Radius), Radius);
            }
        }
        DrawPart(painter, brush, new(0, Radius, width, height - Radius), 0);
    }

    void DrawPart(Painter painter, in Brush brush, SKRect part, float radius)
    {
        var (width, height) = (brush.Width, brush.Height);
        float foot = height - Words, horizon = Horizon * foot, size = Size > 0 ? Size : 0.46f * Math.Min(width, foot);
        var sun = new Vector2(Middle * width, Sun * foot);
        var light = Color.Lerp(High, Color.White, 0.75f);

        painter.Save();
        painter.Clip(part);
        if (radius > 0) painter.Clip(brush.Box, radius);
        if (part.Top < horizon)
        {
            painter.Box(0, 0, width, horizon, Shade.Vertical(0, High, horizon, Color.Lerp(Low, light, 0.22f)));
            DrawStars(painter, part, width, horizon);
            DrawSun(painter, part, sun, size, horizon, light);
        }
        if (part.Bottom > horizon && part.Top < foot) DrawGround(painter, sun.X, width, horizon, foot, light);
        if (part.Bottom > foot) painter.Box(0, foot, width, height, Shade.Vertical(foot, Dark(0.5f), height, Dark(0.7f)));
        painter.Restore();
    }

    void DrawGround(Painter painter, float middle, float width, float horizon, float foot, Color light)
    {
        float reach = Math.Max(middle, width - middle);
        Hills.Draw(painter, middle - reach, middle + reach, horizon, horizon, 0.13f * horizon, waves: 1.6f, shift: 0.62f,
            Color.Lerp(Low, Dark(0), 0.4f));
        // A wide one has room for more at its sides than hills.
        if (FillsWindow) Town.Draw(painter, middle, reach, horizon, Color.Lerp(Low, Dark(0), 0.55f), light);
        Hills.Draw(painter, middle - reach, middle + reach, horizon, horizon, 0.08f * horizon, waves: 1.6f, shift: 0.2f,
            Color.Lerp(Low, Dark(0), 0.85f));
        painter.Box(0, horizon, width, foot, Shade.Vertical(horizon, Dark(0.2f), foot, Dark(0.5f)));
        painter.Glow(new(middle, horizon), new(0.6f * width, 0.05f * foot), light.WithAlpha(0.35f));
        if (foot > horizon) DrawRoad(painter, middle, reach, horizon, foot);

        // The road fades away before the words, and before an edge. Beyond that of the window it may go on.
        if (FillsWindow) return;
        float end = foot - 0.4f * (foot - horizon), side = foot - horizon;
        painter.Box(middle - side, end, middle + side, foot, Shade.Vertical(end, Dark(0.5f).WithAlpha(0), foot, Dark(0.5f)));
    }

    /// <summary>Two discs, a glow and beams, all in one sheet: each by itself would cover most of the sky once more.</summary>
    void DrawSun(Painter painter, SKRect part, Vector2 sun, float size, float horizon, Color light)
    {
        const int Ways = 2 * Beams;
        ReadOnlySpan<float> radii = [0, 0.4f, 0.8f, 0.81f, 1.02f, 1.03f, 1.6f, 2.3f, BeamReach];
        for (int sector = 0; sector < Ways; sector++)
        {
            // Every other sector is a beam, and has both its edges to itself.
            Vector2 before = Way(sector - 0.5f), after = Way(sector + 0.5f);
            if (!Meets(part, [sun, Place(before, BeamReach), Place(after, BeamReach)])) continue;
            int first = painter.Start(2 * radii.Length, 2 * (radii.Length - 1));
            foreach (var way in (ReadOnlySpan<Vector2>)[before, after])
                foreach (float radius in radii)
                    painter.Vertex(Place(way, radius), light.WithAlpha(Light * Brightness(radius, isBeam: sector % 2 == 0)));
            painter.Lace(first, 2, radii.Length);
        }

        static Vector2 Way(float sector)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * sector / Ways);
            return new(sin, -cos);
        }

        // Above the horizon.
        Vector2 Place(Vector2 way, float radius) =>
            sun + Math.Min(radius * size, way.Y > 0 ? (horizon + 2 - sun.Y) / way.Y : float.MaxValue) * way;
    }

    static float Brightness(float radius, bool isBeam)
    {
        float glow = 0.5f * MathF.Pow(Maths.Clamp01(1 - radius / 2.3f), 1.6f), beam = isBeam ? 0.16f * (1 - radius / BeamReach) : 0;
        float discs = (radius <= 0.8f ? 0.16f : 0) + (radius <= 1.02f ? 0.14f : 0);
        return 1 - (1 - glow) * (1 - beam) * (1 - discs);
    }

    /// <summary>
    /// Whether anything between the points can lie in a part. What does not would only be clipped, and was half of all triangles.
    /// </summary>
    static bool Meets(SKRect part, ReadOnlySpan<Vector2> points)
    {
        Vector2 least = points[0], most = points[0];
        foreach (var point in points) (least, most) = (Vector2.Min(least, point), Vector2.Max(most, point));
        return least.X < part.Right && most.X > part.Left && least.Y < part.Bottom && most.Y > part.Top;
    }

    Color Dark(float night) => Color.Lerp(Color.Lerp(Low * Twilight, Palette.Plum, 0.3f), Palette.Night, night);

    // Steps of two irrational lengths scatter the stars evenly without a pattern.
    void DrawStars(Painter painter, SKRect part, float width, float horizon)
    {
        float top = Math.Max(Head, 0.17f * horizon), height = 0.8f * horizon - top;
        for (int i = 2; i <= StarCount * width / 700; i++)
        {
            float down = i * i * 0.41421f % 1;
            var place = new Vector2(width * (i * 0.61803f % 1), top + height * down);
            float radius = 1.5f + i % 3 * 0.9f;
            Vector2 reach = new(radius + 1);
            if (Meets(part, [place - reach, place + reach])) painter.Disc(place, radius, Color.White.WithAlpha(0.6f * (1 - down)));
        }
    }

    /// <summary>The start-up's road, so large that it ends where the words begin.</summary>
    void DrawRoad(Painter painter, float middle, float reach, float horizon, float foot)
    {
        const float Depth = 700, Flown = 0.13f;
        float scale = Math.Max((foot - horizon) / Depth, 0.3f);
        var own = painter.Matrix;
        painter.Matrix = Matrix3x2.CreateTranslation(-Sunset.Width / 2, -Sunset.Horizon) * Matrix3x2.CreateScale(scale)
            * Matrix3x2.CreateTranslation(middle, horizon) * own;
        double moment = (16 + Part) * TileRoad.Beat + Flown;
        if (FillsWindow) TileRoad.DrawField(painter, reach / scale);
        TileRoad.Draw(painter, moment);
        TileRoad.DrawBall(painter, moment);
        painter.Matrix = own;
    }
}
