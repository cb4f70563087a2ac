/*
 * Paints the sky from back to front: colour bands, stars, the sun with its halo, then clouds and
 * birds, which may pass before it. Sun and halo share one radius, so both swell with the beat.
 * Clouds and birds have no stored positions: the clock moves them, and they wrap round outside the
 * view.
 */
namespace Quillon;

/// <summary>A low sun in a sky of three bands, with the first stars, long clouds and birds.</summary>
public sealed class SunsetSky : Scenery
{
    public const float SunRadius = 205;

    protected override void Paint(Painter painter)
    {
        // Used for the last two stops, so the lowest 40 pixels above the horizon keep one even
        // colour.
        var dusk = Tone(1, 0.58f, 0.98f).Towards(Color.Hex(0xFFA060), 0.6f);
        Wash(painter, [(0, Tone(0, 0.84f, 0.26f)), (400, Tone(0.08f, 0.81f, 0.49f)), (560, Tone(0.3f, 0.73f, 0.54f)),
            (690, Tone(0.65f, 0.68f, 0.74f)), (Horizon - 40, dusk), (Horizon, dusk)]);
        Stars(painter, 46, 520);

        float radius = SunRadius * (1 + 0.022f * Beat);
        var rim = Color.Hex(0xFFA86B).Towards(Tone(1, 0.55f, 1), 0.25f);
        Halo(painter, Light, radius, 1.9f, rim.Faded(0.42f + 0.16f * Bass));
        painter.Round(Light, new(radius),
            [new(0, Color.Hex(0xFFF4C4)), new(0.3f, Color.Hex(0xFFE7A6)), new(0.72f, Color.Hex(0xFFC76E)), new(1, rim)]);

        for (int i = 0; i < 6; i++) Cloud(painter, i);
        for (int i = 0; i < 5; i++) Bird(painter, i);
    }

    void Cloud(Painter painter, int index)
    {
        // The widest cloud reaches 245 pixels from its middle (120 aside, 113 half length, 12
        // cap), so a reach of 250 hides its coming and going.
        const float Pitch = Width + 500, Reach = 250;
        float start = index * 590 % Pitch + Clock * Chance(index, 31, 5, 12) - Sway * 50 - Reach;
        for (var (i, end) = Row(start, Pitch, Reach); i < end; i++)
        {
            // No two of them lie at the same height.
            int look = index + 6 * i;
            float length = Chance(look, 30, 170, 300);
            float x = start + i * Pitch, y = 430 + index * 52 + 38 * MathF.Sin(2.4f * i);

            // They thin out before the sun, where the far tiles must be seen.
            var color = Tone(0.45f + index * 0.11f, 0.5f, 0.8f + index * 0.04f,
                0.42f * Maths.InverseLerp(170, 380, Math.Abs(x - Middle)));
            Capsule(painter, new(x, y), length, 12, color);
            // The offset of 24 is twice the radius, so the shorter strip just touches the long
            // one.
            Capsule(painter, new(x + length * Chance(look, 32, -0.4f, 0.4f), y + (Chance(look, 33) < 0.6f ? -24 : 24)),
                length * Chance(look, 34, 0.3f, 0.75f), 12, color);
        }
    }

    static void Capsule(Painter painter, Vector2 center, float length, float radius, Color color)
    {
        // Seven points run down the right cap; their mirror images through the centre run up the
        // left one, so the outline goes round once without crossing. The full width is the length
        // plus twice the radius.
        Span<Vector2> outline = stackalloc Vector2[14];
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = float.SinCosPi(i / 6f);
            var corner = new Vector2(length / 2 + sin * radius, -cos * radius);
            (outline[i], outline[i + 7]) = (center + corner, center - corner);
        }
        painter.Fill(outline, color);
    }

    void Bird(Painter painter, int index)
    {
        // The path is a picture's width longer than the view, so the flock stays away for a while
        // before it starts again left of the edge. Birds trail 40 pixels apart and fan out in
        // height by 0, 11, −22, 33 and −44.
        var place = new Vector2(Left + Maths.Repeat(Clock * 34 + 260, Right - Left + Width) - 60 - index * 40,
            520 + (index % 2 * 2 - 1) * index * 11);
        float flap = 7 * MathF.Sin(Clock * 7 + index * 1.3f);
        var ink = Tone(0.05f, 0.8f, 0.27f);
        painter.Stroke([new(place + new Vector2(-17, -flap), 1, ink), new(place + new Vector2(-8, -4 - flap / 3), 3.5f, ink),
            new(place, 4, ink),
            new(place + new Vector2(8, -4 - flap / 3), 3.5f, ink), new(place + new Vector2(17, -flap), 1, ink)]);
    }
}
