namespace Quillon;

/// <summary>A tile before the sun, on which a ball can be shown.</summary>
public sealed class BallStage : Element
{
    const int HillPoints = 33, CornerPoints = 6;

    static readonly Color Glow = Color.Hex(0xFF8A5C), Land = Color.Hex(0x260D55);
    static readonly Ring[] Sun = [new(0, Color.Hex(0xFFE9A8)), new(0.6f, Color.Hex(0xFFC97A)), new(1, Color.Hex(0xFFA86A))];

    /// <summary>How far the ball is above the tile, in canvas units: its shadow gets fainter.</summary>
    public float Lift;

    /// <summary>How far from both sides the land begins to fade away, for a stage that has other things beside it.</summary>
    public float Fade;

    protected override void Draw(Painter painter, in Brush brush)
    {
        float middle = brush.Width / 2, foot = brush.Height;
        var sun = new Vector2(middle, foot - 355);
        painter.Glow(sun, new(470), Glow.WithAlpha(0.5f));
        painter.Round(sun, new(262), Sun);
        // The far hill rises behind the tile alone: at the picture's edges it would be cut into wedges.
        DrawHills(painter, brush, Color.Hex(0x3A1470), 1, 0.75f, 190);
        DrawHills(painter, brush, Land, 1.4f, 0.15f, 120);
        // The ground fades into the screen's own.
        int first = painter.Start(8, 6);
        for (int i = 0; i < 4; i++)
        {
            float x = i < 2 ? i * Fade : brush.Width - (3 - i) * Fade;
            painter.Vertex(new(x, foot - 60), Fade > 0 && i is 0 or 3 ? Land.WithAlpha(0) : Land);
            painter.Vertex(new(x, foot + 60), Land.WithAlpha(0));
        }
        painter.Lace(first, 4, 2);

        Span<Vector2> outline = stackalloc Vector2[4 * CornerPoints];
        painter.Glow(new(middle, foot - 82), new(330, 130), Palette.Sky.WithAlpha(0.55f));
        painter.Fill(Slab(outline, middle, foot - 150, 1, 28), Color.Hex(0x1F5FD0));
        painter.Fill(Slab(outline, middle, foot - 150, 1, 0), Color.Hex(0xC4F3FF));
        var face = Shade.Vertical(foot - 150, Color.Hex(0x7FE9FF), foot - 30, Color.Hex(0x3F9BFF));
        painter.Fill(Slab(outline, middle, foot - 150, 0.955f, 0), face);
        float near = 1 / (1 + Lift / 120);
        var shadow = Palette.Night.WithAlpha(near);
        painter.Round(new(middle, foot - 94), new Vector2(130, 34) * (1.3f - 0.3f * near),
            [new(0, shadow.Faded(0.6f)), new(0.6f, shadow.Faded(0.4f)), new(1, shadow.Faded(0))]);
    }

    void DrawHills(Painter painter, in Brush brush, Color color, float waves, float shift, float height)
    {
        Span<Vector2> skyline = stackalloc Vector2[HillPoints];
        for (int i = 0; i < HillPoints; i++)
        {
            float along = (float)i / (HillPoints - 1);
            float swell = 0.5f + 0.5f * MathF.Sin((waves * along + shift) * MathF.Tau);
            skyline[i] = new(along * brush.Width, brush.Height - 60 - height * swell);
        }
        var clear = color.WithAlpha(0);
        const int Half = HillPoints / 2;
        painter.Ridge(skyline[..(Half + 1)], brush.Height - 59, new(new(Fade, 0), color, default, clear));
        painter.Ridge(skyline[Half..], brush.Height - 59, new(new(brush.Width - Fade, 0), color, new(brush.Width, 0), clear));
    }

    /// <summary>A rounded slab that lies before the eye, narrower at the back.</summary>
    static Span<Vector2> Slab(Span<Vector2> outline, float middle, float top, float size, float drop)
    {
        const float Back = 205, Front = 233, Depth = 120, Radius = 26;
        for (int corner = 0; corner < 4; corner++)
        {
            float x = corner is 0 or 3 ? 1 : -1, y = corner < 2 ? 1 : 0;
            for (int i = 0; i < CornerPoints; i++)
            {
                var (sin, cos) = float.SinCosPi((corner + (float)i / (CornerPoints - 1)) / 2);
                float down = y * (Depth - 2 * Radius) + Radius + sin * Radius;
                float half = float.Lerp(Back, Front, down / Depth);
                outline[corner * CornerPoints + i] = new(
                    middle + size * (x * (half - Radius) + cos * Radius), top + Depth / 2 + size * (down - Depth / 2) + drop);
            }
        }
        return outline;
    }
}
