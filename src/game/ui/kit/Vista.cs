using Quillon.Art;

namespace Quillon.UI.Kit;

/// <summary>
/// The evening of the start-up picture in any two colours, for what has a large place to itself: something of its own, such as an
/// event's sign, stands there in the sun's place.
/// </summary>
public sealed class Vista : Element
{
    const int StarCount = 26, Beams = 16;

    /// <summary>In this light colours get dark. Mixed with the night alone, orange would turn brown.</summary>
    static readonly Color Twilight = Color.Hex(0x8C58B0);

    /// <summary>The sky's colour above, and that towards the hills, which are darker ones of it.</summary>
    public Color High = Palette.Plum, Low = Palette.Dusk;

    /// <summary>Of the corners.</summary>
    public float Radius;

    /// <summary>What words take of the height, from below. The ground is dark there.</summary>
    public float Words;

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

    protected override void Draw(Painter painter, in Brush brush)
    {
        var (width, height) = (brush.Width, brush.Height);
        float foot = height - Words, horizon = Horizon * foot, size = Size > 0 ? Size : 0.46f * Math.Min(width, foot);
        var sun = new Vector2(Middle * width, Sun * foot);
        var light = Color.Lerp(High, Color.White, 0.75f);

        painter.Opacity = brush.Alpha;
        painter.Save();
        painter.Clip(brush.Box, Radius);
        painter.Box(0, 0, width, horizon, Shade.Vertical(0, High, horizon, Color.Lerp(Low, light, 0.22f)));
        DrawStars(painter, width, horizon);
        DrawBeams(painter, sun, size, light);
        painter.Glow(sun, new(2.3f * size), light.WithAlpha(0.5f * Light));
        painter.Disc(sun, 1.02f * size, light.WithAlpha(0.14f * Light));
        painter.Disc(sun, 0.8f * size, light.WithAlpha(0.16f * Light));

        float reach = Math.Max(sun.X, width - sun.X);
        Hills.Draw(painter, sun.X - reach, sun.X + reach, horizon, horizon, 0.13f * horizon, waves: 1.6f, shift: 0.62f,
            Color.Lerp(Low, Dark(0), 0.4f));
        Hills.Draw(painter, sun.X - reach, sun.X + reach, horizon, horizon, 0.08f * horizon, waves: 1.6f, shift: 0.2f,
            Color.Lerp(Low, Dark(0), 0.85f));
        painter.Box(0, horizon, width, height, Shade.Vertical(horizon, Dark(0.2f), height, Palette.Night));
        painter.Glow(new(sun.X, horizon), new(0.6f * width, 0.05f * height), light.WithAlpha(0.35f));
        DrawRoad(painter, sun.X, horizon, foot);

        if (Words > 0) DrawFoot(painter, width, height, foot);
        painter.Restore();
    }

    void DrawFoot(Painter painter, float width, float height, float foot)
    {
        float above = foot - 0.1f * height;
        painter.Box(0, above, width, foot, Shade.Vertical(above, Dark(0.5f).WithAlpha(0), foot, Dark(0.5f)));
        painter.Box(0, foot, width, height, Shade.Vertical(foot, Dark(0.5f), height, Dark(0.7f)));
    }

    Color Dark(float night) => Color.Lerp(Color.Lerp(Low * Twilight, Palette.Plum, 0.3f), Palette.Night, night);

    void DrawBeams(Painter painter, Vector2 sun, float size, Color light)
    {
        float reach = 3.4f * size;
        for (int i = 0; i < Beams; i++)
        {
            int first = painter.Start(3, 1);
            painter.Vertex(sun, light.WithAlpha(0.16f * Light));
            for (int side = -1; side <= 1; side += 2)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.25f * side) / Beams);
                painter.Vertex(sun + reach * new Vector2(sin, -cos), light.WithAlpha(0));
            }
            painter.Triangle(first, first + 1, first + 2);
        }
    }

    // Steps of two irrational lengths scatter the stars evenly without a pattern.
    static void DrawStars(Painter painter, float width, float horizon)
    {
        for (int i = 2; i <= StarCount * width / 700; i++)
        {
            float down = i * i * 0.41421f % 1;
            var place = new Vector2(width * (i * 0.61803f % 1), horizon * (0.05f + 0.75f * down));
            painter.Disc(place, 1.5f + i % 3 * 0.9f, Color.White.WithAlpha(0.6f * (1 - down)));
        }
    }

    /// <summary>The start-up's road, so large that it ends where the words begin.</summary>
    void DrawRoad(Painter painter, float middle, float horizon, float foot)
    {
        const float Depth = 700, Flown = 0.13f;
        float scale = Math.Max((foot - horizon) / Depth, 0.3f);
        var own = painter.Matrix;
        painter.Matrix = Matrix3x2.CreateTranslation(-Sunset.Width / 2, -Sunset.Horizon) * Matrix3x2.CreateScale(scale)
            * Matrix3x2.CreateTranslation(middle, horizon) * own;
        double moment = (16 + Part) * TileRoad.Beat + Flown;
        TileRoad.Draw(painter, moment);
        TileRoad.DrawBall(painter, moment);
        painter.Matrix = own;
    }
}
