/*
 * Paints a city from back to front: a far row of towers, a nearer one with lit windows, the
 * ground, the grid on it, the reflections and a glow along the horizon. Nothing is stored between
 * paints; each tower draws its traits again from its seed, while Voice, Beat, Clock and Travel
 * bring the movement. Later layers cover the edges of earlier ones, so the order in Paint matters.
 */
namespace Quillon;

/// <summary>Towers whose windows light up like the bars of an equaliser, above a grid of neon.</summary>
public sealed class CityLand : Scenery
{
    protected override void Paint(Painter painter)
    {
        Towers(painter, row: 0, count: 20, height: 330,
            Shade.Vertical(520, Tone(0.2f, 0.76f, 0.42f), Horizon, Tone(0.75f, 0.66f, 0.68f)));
        Towers(painter, row: 1, count: 13, height: 300,
            Shade.Vertical(560, Tone(0, 0.8f, 0.2f), Horizon, Tone(0.15f, 0.8f, 0.33f)));
        Wash(painter, [(Horizon, Tone(0.45f, 0.78f, 0.44f)), (1080, Tone(0.2f, 0.84f, 0.32f)), (Height, Tone(0, 0.84f, 0.16f))]);
        Grid(painter);
        // Row gets the same start and step as the x below, so the two must change together.
        for (var (i, end) = Row(25, 49); i < end; i++)
        {
            float length = Chance(i, 46, 60, 150) * (0.7f + 0.5f * Voice(i));
            painter.Glow(new(25 + i * 49 - Sway * 110, Horizon + 0.6f * length), new(15, length * 0.8f),
                WindowLight(i).Faded(0.24f));
        }
        painter.Glow(new(Middle, Horizon), new(900, 16), Tone(1, 0.4f, 1, 0.7f + 0.3f * Beat));
    }

    void Towers(Painter painter, int row, int count, float height, in Shade shade)
    {
        // The towers share the width plus 40 on either side, so the row runs past both edges.
        float pitch = (Width + 80) / count;
        for (var (i, end) = Row(-40 + pitch / 2, pitch, reach: pitch); i < end; i++)
        {
            // Tower 3 has seed 3 in the first row and 53 in the second, which keeps the rows from
            // looking alike.
            int seed = row * 50 + i;
            // The second row sways by 110 against 50, which makes it seem nearer. A half width of
            // 0.4 to 0.52 of the pitch leaves anything from a gap of a fifth of the pitch to a
            // slight overlap.
            float x = -40 + (i + 0.5f) * pitch - Sway * (50 + 60 * row), half = pitch * Chance(seed, 40, 0.4f, 0.52f);

            // Low in the middle, so that the moon and the far tiles stay in sight.
            float top = Horizon - height * Rise(x) * Chance(seed, 41, 0.58f, 1.08f)
                * Maths.Lerp(0.24f, 1, (Math.Abs(x - Middle) - 90) / 330);
            // The feet reach 2 below the horizon, where the ground painted later covers them, so
            // no seam shows.
            painter.Fill([new(x - half, top), new(x + half, top), new(x + half, Horizon + 2), new(x - half, Horizon + 2)], shade);
            Roof(painter, seed, new(x, top), half, shade);
            if (row == 1) Windows(painter, seed, x, half, top);
        }
    }

    void Roof(Painter painter, int seed, Vector2 top, float half, in Shade shade)
    {
        // One draw settles the shape: below 0.15 a gable, below 0.3 a slope that peaks at the
        // right edge, below 0.7 a block with a mast and a pulsing lamp, and above that a flat
        // roof.
        float kind = Chance(seed, 42);
        if (kind < 0.3f)
        {
            painter.Figure(top + Vector2.UnitY, half, [new(-1, 0), new(kind < 0.15f ? 0 : 1, -1), new(1, 0)], shade);
        }
        else if (kind < 0.7f)
        {
            painter.Box(top.X - half / 2, top.Y - 14, top.X + half / 2, top.Y + 1, shade);
            painter.Line(top, top - new Vector2(0, 52), 3, shade.At(top));
            painter.Disc(top - new Vector2(0, 52), 3.5f, RunLook.Danger.Faded(0.6f + 0.4f * MathF.Sin(Clock * 3 + seed)));
        }
    }

    void Windows(Painter painter, int seed, float x, float half, float top)
    {
        const float Storey = 19;
        // The top 12 units stay free. A tower too low for a storey skips the loop and gets only
        // its bright edge.
        int storeys = (int)((Horizon - top - 12) / Storey);
        var light = WindowLight(seed);
        float level = storeys * (0.15f + 0.9f * Voice(seed));
        for (int i = 0; i < 3 * storeys; i++)
        {
            // Windows count from the ground up, three to a storey: number 7 is the middle one of
            // storey 2, 56 above the horizon.
            float left = x + (i % 3 - 1) * half * 0.56f - 6, y = Horizon - 18 - i / 3 * Storey;
            // With 10 storeys and a voice of 0.5 the level is 6, so storeys 0 to 5 are fully lit.
            // Above it a window keeps a faint light of its own, 0.6 or 0.1.
            float shine = Math.Max(Maths.Clamp01(level - i / 3), Chance(seed * 99 + i, 43) < 0.3f ? 0.6f : 0.1f);
            painter.Box(left, y, left + 12, y + 9, light.Faded(shine * Chance(seed * 99 + i, 44, 0.6f, 1)));
        }
        painter.Line(new(x - half, top), new(x + half, top), 3, Tone(1, 0.5f, 1, 0.5f + 0.5f * Beat));
    }

    Color WindowLight(int seed) => Chance(seed, 45) < 0.55f ? Color.Hex(0xFFD98A) : Tone(1, 0.45f, 1);

    void Grid(Painter painter)
    {
        var neon = Tone(0.9f, 0.62f, 1, 0.38f + 0.25f * Beat);
        for (int i = 0; i < 14; i++)
        {
            // A line moves from z = 2.1 + i to 1.1 + i and then jumps back to where its follower
            // has just arrived, so the jump is not seen. At z = 15 the term 1265 / z is about 84,
            // which puts the line on the horizon, and the fades hide it at both ends.
            float z = 1.1f + i - Maths.Repeat(Travel, 1) + 1, y = Horizon - 84 + 1265 / z;
            painter.Line(new(Left, y), new(Right, y), 1 + 4 / z,
                neon.Faded(Maths.InverseLerp(15, 5, z) * Maths.InverseLerp(1.1f, 2.6f, z)));
        }
        int columns = Math.Max(8, (int)((Right - Middle) / 64));
        for (int i = -columns; i <= columns; i++)
        {
            // The five middle columns are left out. The first one drawn, at 3, starts 192 from the
            // middle and ends 660 from it, before the sway.
            if (Math.Abs(i) < 3) continue;
            var far = new Vector2(Middle + i * 64 - Sway * 80, Horizon);
            var near = new Vector2(Middle + Math.Sign(i) * (Math.Abs(i) - 1.5f) * 440 - Sway * 800, 1700);
            // On to the picture's foot, which they reach beside it.
            painter.Stroke([new(far, 1.5f, neon), new(near, 4, neon.Faded(0.4f)),
                new(far + 1.3f * (near - far), 5, neon.Faded(0.2f))]);
        }
    }
}
