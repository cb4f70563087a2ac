/*
 * Paints the patterns of the balls on a map of 360 by 180 units, which the caller's canvas must be
 * scaled to hold. Each public painting covers the whole map first and then lays figures over it,
 * so the order of the calls decides what hides what. Scatter moves the origin to each place it
 * picks, and the drawing it is given works around (0, 0). Random numbers start from fixed seeds,
 * so a design comes out the same each time. The internal figures and paints also serve the spark
 * textures.
 */
using SkiaSharp;

namespace Quillon;

/// <summary>
/// What balls are painted with. The canvas is a map: x are degrees round the ball, y degrees from pole to pole. All is drawn
/// in flat colours, since light and shade are added when the ball is shown.
/// </summary>
static class BallPaint
{
    const float Around = 360, Height = 180;

    /// <summary>
    /// Spans -1 to 1 across with its tip down the map, so the size that Figure scales by is half
    /// the heart's width: 15 makes it 30 wide.
    /// </summary>
    static readonly SKPath Heart = SKPath.ParseSvgPathData("M0 .95C-.4 .55-1 .15-1-.35C-1-.7-.75-.9-.5-.9C-.3-.9-.1-.8 0-.55"
        + "C.1-.8 .3-.9 .5-.9C.75-.9 1-.7 1-.35C1 .15 .4 .55 0 .95Z");

    public static void Dots(SKCanvas map)
    {
        Ground(map, 0xFFB347, 0xFF8A2E);
        Scatter(map, 14, (spot, _) => spot.DrawCircle(0, 0, 13, Ink(0xFFF0C2)));
    }

    /// <summary>Plates of rock swim on what glows between them.</summary>
    public static void Lava(SKCanvas map)
    {
        Ground(map, 0xFFE14D, 0xFF5A1F, 0xFFE14D);
        var random = new Random(5);
        Scatter(map, 34, (spot, _) =>
        {
            // Corners lie 1/7 of a turn apart, about 0.143, and stray by less than 0.06, so they
            // keep their order and the edge cannot cross itself. The array holds the random
            // results, so the inner plate below shrinks the same corners.
            Vector2[] edge = [.. from i in Enumerable.Range(0, 7)
                                 let turn = i / 7f + 0.06f * random.NextSingle()
                                 select Way(turn) * (15 + 4 * random.NextSingle())];
            Polygon(spot, Ink(0x8F1A12), edge);
            Polygon(spot, Ink(0x3A1420), [.. edge.Select(corner => 0.86f * corner)]);
        });
    }

    public static void Candy(SKCanvas map)
    {
        const int Stripes = 6;
        const float Width = Around / Stripes, Twist = 150;
        map.Clear(SKColors.White);
        // The stripes move 150 to the right on their way down, so some must start left of the map:
        // at i = -3 the wide one covers -180 to -146.4 at the top, but -30 to 3.6 at the bottom.
        // Six whole stripes go round, so the pattern meets itself at the edge.
        for (int i = -3; i < Stripes; i++)
        {
            Stripe(0x1FD3B3, i * Width, 0.56f * Width);
            Stripe(0xFF6F8E, (i + 0.7f) * Width, 0.12f * Width);
        }

        void Stripe(uint color, float x, float width) =>
            Polygon(map, Ink(color), [new(x, 0), new(x + width, 0), new(x + width + Twist, Height), new(x + Twist, Height)]);
    }

    public static void Clouds(SKCanvas map)
    {
        Ground(map, 0x2F8FFF, 0x6CC6FF, 0x2F8FFF);
        Scatter(map, 9, (spot, _) =>
        {
            // The bluish puffs are all drawn first and 3 lower, so they show only as a shaded rim
            // under the white cloud, not between its puffs.
            foreach (var (color, lift) in ((uint, float)[])[(0xBFE3FF, 3), (0xFFFFFF, 0)])
                foreach (var (x, y, radius) in ((float, float, float)[])[(-15, 3, 8), (-4, -3, 11), (9, 0, 10), (19, 4, 6)])
                    spot.DrawCircle(x, y + lift, radius, Ink(color));
        });
    }

    public static void Hearts(SKCanvas map)
    {
        Ground(map, 0xFF8FB8, 0xF0437E);
        Scatter(map, 16, (spot, i) => Figure(spot, Heart, i % 3 == 0 ? 15 : 11, i % 2 == 0 ? 0xFFFFFFu : 0xFFC4DAu));
    }

    public static void Segments(SKCanvas map)
    {
        uint[] colors = [0xFF5468, 0xFFFFFF, 0xFFD23D, 0xFFFFFF, 0x3F9BFF, 0xFFFFFF];
        float width = Around / colors.Length;
        for (int i = 0; i < colors.Length; i++) map.DrawRect(i * width, 0, width, Height, Ink(colors[i]));
        Caps(map, 20, 0xFFFFFF);
    }

    public static void Melon(SKCanvas map)
    {
        Ground(map, 0x8BE36A, 0x5CC94F, 0x8BE36A);
        for (int stripe = 0; stripe < 9; stripe++)
        {
            using var builder = new SKPathBuilder();
            float x = (stripe + 0.5f) * Around / 9;
            builder.MoveTo(x, 0);
            // The stripe's number shifts the wave, so neighbours do not bend together. The first
            // stripe centres on x = 20 and reaches at most 4 + 6.5 to a side, so it stays clear of
            // the map's edge and needs no second copy there.
            for (int y = 4; y <= Height; y += 4) builder.LineTo(x + 4 * MathF.Sin(0.35f * y + stripe), y);
            using var path = builder.Detach();
            map.DrawPath(path, Line(0x1F8A45, 13));
            map.DrawPath(path, Line(0x146B38, 5));
        }
        Caps(map, 7, 0x7A5A2E);
    }

    public static void Fur(SKCanvas map)
    {
        Ground(map, 0xFFD79A, 0xF2A23C, 0xFFD79A);
        Scatter(map, 30, (spot, i) =>
        {
            spot.RotateDegrees(i * 67);
            spot.DrawOval(0, 0, 8, 7, Ink(0xC56A1E));
            foreach (int part in (int[])[0, 1, 2])
                spot.DrawArc(new SKRect(-9, -8, 9, 8), part * 120, 84, false, Line(0x3B1B10, 5));
        });
    }

    public static void Record(SKCanvas map)
    {
        map.Clear(Hex(0x17131F));
        for (float y = 44; y <= Height - 44; y += 4.6f) map.DrawRect(0, y, Around, 1.3f, Ink(0x3A3348));
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4))
        {
            // Where the light catches the grooves.
            var sheen = Ink(0xFFFFFF, 0.34f);
            sheen.MaskFilter = blur;
            for (int x = 60; x < Around; x += 120) map.DrawRect(x, 0, 14, Height, sheen);
        }
        // These go from large to small, as each covers the middle of the one before; they also
        // hide the ends of the sheen. The marks drawn last, at 32 to 40, lie in the ring left
        // between 30 and 42, at one pole only.
        Caps(map, 42, 0xFF6A4D);
        Caps(map, 30, 0xFFD23D);
        Caps(map, 7, 0x17131F);
        for (int i = 0; i < 6; i++) map.DrawRect(i * 60, 32, 24, 8, Ink(0xFFE9D0));
    }

    public static void Ice(SKCanvas map)
    {
        Ground(map, 0xE9FBFF, 0x8FDCFF, 0xE9FBFF);
        Scatter(map, 26, (spot, i) =>
        {
            spot.RotateDegrees(i * 108);
            Polygon(spot, Ink(0xFFFFFF, 0.35f), [Way(0) * 20, Way(0.3f) * 17, Way(0.7f) * 19]);
        });
        Scatter(map, 12, (spot, _) => Snowflake(spot, 14, Line(0x2F9BE0, 2.6f)));
    }

    public static void Grid(SKCanvas map)
    {
        Ground(map, 0x1A0B3D, 0x0B0520);
        // Wide faint lines go under narrow bright ones, pass by pass, so the grid seems to glow.
        foreach (var (width, alpha) in ((float, float)[])[(9, 0.22f), (5, 0.4f), (2.2f, 1)])
        {
            for (int x = 0; x <= Around; x += 30) map.DrawLine(x, 12, x, Height - 12, Line(0x21E6FF, width, alpha));
            for (int y = 30; y < Height; y += 30) map.DrawLine(0, y, Around, y, Line(0xFF3DC8, width, alpha));
        }
        Caps(map, 12, 0xFF3DC8);
    }

    public static void Mirrors(SKCanvas map)
    {
        const float Size = 12;
        uint[] colors = [0xFFFFFF, 0xE4E9F7, 0xB9C3DD, 0x8E9AC0, 0xD7C6FF, 0xBFF3FF, 0xFFD3EA, 0xF4F7FF, 0x9FADD2];
        var random = new Random(3);
        map.Clear(Hex(0x4A4F72));
        for (float y = 0; y < Height; y += Size)
        {
            // Rows near the poles are shorter on the ball and get fewer tiles: 30 at the equator,
            // but round(3.14) = 3 at y = 0. The gap grows with the tile, from 1.3 at a width of 12
            // to 13 at 120, so it looks about as thin everywhere.
            int count = Math.Max(3, (int)MathF.Round(Around / Size * MathF.Sin((y + Size / 2) / Height * MathF.PI)));
            float width = Around / count, gap = 1.3f * width / Size;
            for (int i = 0; i < count; i++)
                map.DrawRect(i * width + gap / 2, y + 0.65f, width - gap, Size - 1.3f, Ink(colors[random.Next(colors.Length)]));
        }
    }

    public static void Planet(SKCanvas map)
    {
        uint[] bands = [0xC98A5A, 0xE8B27C, 0xFFD9A6, 0xF0BC84, 0xFFE6C2, 0xDF9C66, 0xFFD39C, 0xE3A873, 0xC98A5A];
        float height = Height / bands.Length;
        // Each band is 1 taller than its share of 20 and the next covers the excess, so no gap
        // shows between them.
        for (int i = 0; i < bands.Length; i++) map.DrawRect(0, i * height, Around, height + 1, Ink(bands[i]));
        Scatter(map, 15, (spot, i) =>
        {
            spot.DrawOval(0, 0, 15, 6, Ink(i % 3 == 0 ? 0xB5653Fu : 0xFFF0DCu));
            spot.DrawOval(1, 0, 9, 3, Ink(i % 3 == 0 ? 0xE58A5Au : 0xF0BC84u));
        });
    }

    public static void Nebula(SKCanvas map)
    {
        Ground(map, 0x2A1070, 0x120638, 0x2A1070);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
        uint[] clouds = [0xFF4FB8, 0x4D7DFF, 0xA64DFF, 0x24C9E8];
        Scatter(map, 13, (spot, i) =>
        {
            spot.RotateDegrees(i * 40);
            var ink = Ink(clouds[i % clouds.Length], 0.75f);
            ink.MaskFilter = blur;
            spot.DrawOval(0, 0, 26, 10, ink);
        });
        Scatter(map, 90, (spot, i) =>
            spot.DrawCircle(i % 5, i % 7, i % 9 == 0 ? 2.6f : 1.2f, Ink(i % 4 == 0 ? 0xFFE7A8u : 0xFFFFFFu)));
    }

    public static void Stars(SKCanvas map)
    {
        Ground(map, 0xFFE067, 0xF5A81C, 0xFFE067);
        Scatter(map, 14, (spot, _) =>
        {
            Span<Vector2> room = stackalloc Vector2[10];
            Polygon(spot, Ink(0xB86A08), Outlines.Star(room, new(1.5f, 2.5f), 16, 0.5f).ToArray());
            Polygon(spot, Ink(0xFFF6CF), Outlines.Star(room, default, 15, 0.5f).ToArray());
        });
    }

    internal static void Figure(SKCanvas canvas, SKPath path, float size, uint color)
    {
        canvas.Save();
        canvas.Scale(size);
        canvas.DrawPath(path, Ink(color));
        canvas.Restore();
    }

    internal static void DrawHeart(SKCanvas canvas, float size, uint color) => Figure(canvas, Heart, size, color);

    internal static void Snowflake(SKCanvas canvas, float size, SKPaint line)
    {
        for (int arm = 0; arm < 6; arm++)
        {
            canvas.Save();
            canvas.RotateDegrees(60 * arm);
            canvas.DrawLine(0, 0, 0, -size, line);
            canvas.DrawLine(0, -0.55f * size, 0.3f * size, -0.85f * size, line);
            canvas.DrawLine(0, -0.55f * size, -0.3f * size, -0.85f * size, line);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Makes a new paint at every call, so a caller may change what it gets, as Record and Nebula
    /// do with the mask filter.
    /// </summary>
    internal static SKPaint Ink(uint color, float alpha = 1) =>
        new() { Color = Color.Hex(color, alpha).ToSkia(), IsAntialias = true };

    internal static SKPaint Line(uint color, float width, float alpha = 1)
    {
        var ink = Ink(color, alpha);
        (ink.Style, ink.StrokeWidth, ink.StrokeCap) = (SKPaintStyle.Stroke, width, SKStrokeCap.Round);
        return ink;
    }

    /// <summary>A blend from pole to pole.</summary>
    static void Ground(SKCanvas map, params uint[] colors)
    {
        // Without positions the colours spread evenly: of three, the second lies on the equator.
        // The blend runs only down the map, so its left and right edges match.
        using var shader = SKShader.CreateLinearGradient(
            default, new(0, Height), Array.ConvertAll(colors, Hex), SKShaderTileMode.Clamp);
        using var ink = new SKPaint { Shader = shader };
        map.DrawRect(0, 0, Around, Height, ink);
    }

    /// <summary>
    /// Draws something at places that are spread evenly over the ball, as large everywhere: a map is stretched towards the poles.
    /// </summary>
    static void Scatter(SKCanvas map, int count, Action<SKCanvas, int> draw)
    {
        const float GoldenAngle = 137.508f, Overlap = 60;
        for (int i = 0; i < count; i++)
        {
            // Equal steps of the cosine cut the ball into equal areas: of 14 places, the first
            // lies acos(1 - 1/14), about 22 degrees, from the pole.
            float x = i * GoldenAngle % Around, fromPole = MathF.Acos(1 - (2 * i + 1f) / count);
            // What lies across the map's edge shows at both ends.
            foreach (float turn in (float[])[0, x < Overlap ? Around : x > Around - Overlap ? -Around : float.NaN])
            {
                // NaN marks a place that needs no second copy. One at x = 20 does, and is drawn
                // again at 380 with the same index.
                if (float.IsNaN(turn)) continue;
                map.Save();
                map.Translate(x + turn, fromPole * Height / MathF.PI);
                // A row of the map shrinks on the ball by the sine, so figures are widened by its
                // inverse. The floor of 0.25 limits that to four times: the first of 90 places,
                // 8.5 degrees from the pole, would otherwise get 6.7.
                map.Scale(1 / Math.Max(0.25f, MathF.Sin(fromPole)), 1);
                draw(map, i);
                map.Restore();
            }
        }
    }

    /// <summary>
    /// A strip along the map's top or bottom closes into a round cap on the ball, with the height
    /// as its radius in degrees.
    /// </summary>
    static void Caps(SKCanvas map, float height, uint color)
    {
        map.DrawRect(0, 0, Around, height, Ink(color));
        map.DrawRect(0, Height - height, Around, height, Ink(color));
    }

    static void Polygon(SKCanvas map, SKPaint ink, Vector2[] corners)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(Array.ConvertAll(corners, corner => new SKPoint(corner.X, corner.Y)));
        using var path = builder.Detach();
        map.DrawPath(path, ink);
    }

    /// <summary>
    /// Turns count from 0 to 1, starting to the right; y grows down the map, so 0.25 gives (0, 1),
    /// straight down.
    /// </summary>
    static Vector2 Way(float turn)
    {
        var (sin, cos) = float.SinCosPi(2 * turn);
        return new(cos, sin);
    }

    static SKColor Hex(uint color) => Color.Hex(color).ToSkia();
}
