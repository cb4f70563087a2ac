/*
 * Builds two banks of buildings outwards from the middle, each with its dome and lit arches, then
 * a low wall along their feet and a string of lights on it. Style shifts which places are towers
 * and which draws give the heights, so each value has its own skyline. Stone, arches and lights
 * all carry Alpha; a new part must do so too, or it would stay when the palace fades.
 */
namespace Quillon;

/// <summary>
/// Domed halls and towers on both banks, with lamps in their arches. Its alpha lets one style give way to the next.
/// </summary>
public sealed class Palace : Scenery
{
    // The half width of an onion dome, from its foot to its tip.
    static readonly float[] Dome = [0.8f, 0.96f, 1, 0.95f, 0.8f, 0.54f, 0.24f, 0.07f, 0.02f];

    /// <summary>Each number gives another row of buildings.</summary>
    public int Style;

    protected override void Paint(Painter painter)
    {
        var stone = Shade.Vertical(560, Tone(0.05f, 0.84f, 0.22f, Alpha), Horizon, Tone(0.3f, 0.82f, 0.36f, Alpha));
        // Two buildings to each place, one on either side. A Left of -164 adds two places, and so
        // four buildings, to the usual ten.
        for (int i = 0, end = 10 + 2 * (int)MathF.Ceiling(-Left / 82); i < end; i++)
        {
            // Within the picture they rise evenly on both sides, beyond it they stand as it comes.
            int place = i / 2, look = place < 5 ? place : i, size = place < 5 ? place : 1 + (int)(4 * Chance(i, 85));
            // Even numbers stand on the left and odd ones on the right, 180 from the middle and
            // then every 82.
            float x = Middle + (i % 2 * 2 - 1) * (180 + place * 82) - Sway * 100;
            // Within the picture halls and towers alternate: an even Style has its towers at
            // places 1 and 3, an odd one at 0, 2 and 4.
            bool isTower = place < 5 ? (place + Style) % 2 == 1 : Chance(i, 86 + Style) < 0.4f;
            float half = isTower ? 15 : 36 + size * 5;
            // Both buildings of an inner place share the same look and size, which gives them the
            // same draw for their height.
            float height = ((isTower ? 96 : 44) + size * Chance(look, 80 + Style, 18, 34)) * Rise(x);
            Building(painter, new(x, Horizon - height), half, stone);
            Arches(painter, i, new(x, Horizon - height), isTower ? 1 : 3, half);
        }
        painter.Box(Left, Horizon - 30, Right, Horizon + 1, stone);
        for (var (i, end) = Row(-10, 25, reach: 30); i < end; i++)
            painter.Stamp(Prizes.Spark, new(i * 25 - 10 - Sway * 100, Horizon - 31), new(11),
                RunLook.Gold.Lit().Faded(Alpha * (0.55f + 0.45f * Voice(i))));
    }

    static void Building(Painter painter, Vector2 eaves, float half, in Shade stone)
    {
        painter.Fill([new(eaves.X - half, eaves.Y), new(eaves.X + half, eaves.Y), new(eaves.X + half, Horizon),
            new(eaves.X - half, Horizon)], stone);
        painter.Line(eaves - new Vector2(half + 7, 0), eaves + new Vector2(half + 7, 0), 6, stone.At(eaves));

        // A tower's half width of 15 would give a radius of about 12; the minimum of 19 lets its
        // dome bulge over the walls.
        float radius = Math.Max(half * 0.82f, 19);
        Span<Vector2> outline = stackalloc Vector2[2 * Dome.Length];
        // Fills the outline from both ends at once, left side from the front and right side from
        // the back, so that the ring goes up one side and down the other.
        for (int i = 0; i < Dome.Length; i++)
        {
            float rise = -1.75f * radius * i / (Dome.Length - 1);
            (outline[i], outline[^(i + 1)]) =
                (eaves + new Vector2(-Dome[i] * radius, rise), eaves + new Vector2(Dome[i] * radius, rise));
        }
        painter.Fill(outline, stone);
        painter.Line(eaves, eaves - new Vector2(0, 1.75f * radius + 14), 2.5f, stone.At(eaves));
    }

    void Arches(Painter painter, int seed, Vector2 eaves, int columns, float half)
    {
        // An arch is 25 high and starts more than 56 above the horizon, so it ends above the wall,
        // which rises to 30. Low halls may get no arches.
        for (float y = eaves.Y + 14; y < Horizon - 56; y += 42)
        {
            for (int column = 0; column < columns; column++)
            {
                // Three columns stand at -0.6, 0 and 0.6 of the half width; a single one stands in
                // the middle.
                var top = new Vector2(eaves.X + (column - (columns - 1) / 2f) * half * 0.6f, y);
                float shine = Alpha * (0.5f + 0.5f * Voice(seed + column + (int)y));
                painter.Figure(top, 1, [new(0, 0), new(6.5f, 8), new(6.5f, 25), new(-6.5f, 25), new(-6.5f, 8)],
                    Shade.Vertical(y, RunLook.Gold.Faded(shine), y + 25, RunLook.Cream.Faded(shine)));
            }
        }
    }
}
