/*
 * Draws the arms first, then bells laid inside each other, each brighter than the last, so that
 * the arms seem to come from under the hem. A radius above 100 makes it a great one, with more
 * arms and points, a frill, an inner light and dots along the dome; smaller ones stop after two
 * bells. The caller supplies push and clock, as nothing is kept here.
 */
namespace Quillon;

/// <summary>A glowing bell with a frilled hem and trailing arms.</summary>
static class Jellyfish
{
    /// <summary>The place is the middle of the hem. A push from 0 to 1 draws the bell together.</summary>
    public static void Draw(Painter painter, Vector2 place, float radius, Color color, float push, float clock)
    {
        // At a full push the bell is 4 percent narrower and 5 percent taller.
        var size = new Vector2(1 - 0.04f * push, 1 + 0.05f * push) * radius;
        bool isGreat = radius > 100;
        int arms = isGreat ? 12 : 4;
        Span<StrokePoint> arm = stackalloc StrokePoint[isGreat ? 14 : 8];
        for (int a = 0; a < arms; a++)
        {
            // Spreads the arms evenly within the hem: four of them stand at -0.75, -0.25, 0.25 and
            // 0.75.
            float across = (a + 0.5f) / arms * 2 - 1;
            for (int i = 0; i < arm.Length; i++)
            {
                float t = i / (arm.Length - 1f), wave = MathF.Sin(t * 7 - clock * 2.2f + a * 1.7f) * (isGreat ? 0.06f : 0.2f);
                // The wave grows with t, so an arm stays fixed at the hem, thins to 0.3 of its
                // width and nearly vanishes. Those of a small one are longer for its size, 2.6
                // radii against 0.95.
                arm[i] = new(place + size * new Vector2(across * (0.88f + 0.2f * t) + wave * t, t * (isGreat ? 0.95f : 2.6f)),
                    (1 - 0.7f * t) * (isGreat ? 6 + a % 2 * 7 : 4), color.Lit(1.6f).Faded(0.8f - 0.75f * t));
            }
            painter.Stroke(arm);
        }

        Bell(painter, place, size, isGreat,
            Shade.Vertical(place.Y - radius, color.Lit(1.3f), place.Y, color.Towards(Color.Hex(0x9A5CFF), 0.6f)));
        Bell(painter, place, size * new Vector2(0.8f, 0.86f), isGreat,
            Shade.Vertical(place.Y - radius, color.Lit(2.6f), place.Y + radius / 8, color.Lit(1.5f).Faded(0.3f)));
        if (!isGreat) return;

        Bell(painter, place, size * new Vector2(0.5f, 0.68f), isGreat, color.Lit(4).Faded(0.55f));
        painter.Glow(place - new Vector2(0, 0.22f * radius), size * new Vector2(0.85f, 0.8f),
            RunLook.Cream.Faded(0.85f + 0.15f * push));
        for (int i = 0; i < 13; i++)
        {
            // Dividing by 14 puts the 13 dots between the ends of the arc and leaves the hem's
            // corners free.
            var (sin, cos) = float.SinCosPi((i + 1) / 14f);
            painter.Disc(place + size * new Vector2(cos * 0.9f, -sin * 0.93f), 5.5f,
                Color.White.Faded(0.6f + 0.4f * MathF.Sin(clock * 4 - i)));
        }
    }

    static void Bell(Painter painter, Vector2 place, Vector2 size, bool isFine, in Shade shade)
    {
        // The outline is one ring: the dome from left to right over the top, then the hem back
        // from right to left. Turning either part round would make it cross itself.
        int dome = isFine ? 32 : 10, hem = isFine ? 48 : 8;
        Span<Vector2> outline = stackalloc Vector2[dome + hem];
        for (int i = 0; i < dome; i++)
        {
            var (sin, cos) = float.SinCosPi(i / (dome - 1f));
            outline[i] = place + size * new Vector2(-cos, -sin);
        }
        for (int i = 0; i < hem; i++)
        {
            // This t leaves out 0 and 1, where the dome already has its corners. The absolute sine
            // gives seven scallops, which need the finer hem to look round.
            float t = (i + 1f) / (hem + 1), frill = isFine ? 0.055f * Math.Abs(float.SinPi(7 * t)) : 0;
            outline[dome + i] = place + size
                * new Vector2(float.CosPi(t) * 0.35f + (1 - 2 * t) * 0.65f, 0.14f * MathF.Sqrt(float.SinPi(t)) + frill);
        }
        painter.Fill(outline, shade);
    }
}
