/*
 * Layers the night sky, stars, searchlights and moon in that order, so that the beams pass behind
 * the moon. The moon's radius swells with the beat, and its halo and craters are measured by it,
 * so they grow along.
 */
namespace Quillon;

/// <summary>A full moon over the glow of a city, crossed by searchlights.</summary>
public sealed class CitySky : Scenery
{
    public const float MoonRadius = 190;

    /// <summary>
    /// X and Y are the place and Z the radius, in parts of the moon's radius. The length of XY plus
    /// Z must stay below 1, or a crater spills over the rim.
    /// </summary>
    static readonly Vector3[] Craters = [new(-0.48f, -0.36f, 0.2f), new(0.36f, -0.56f, 0.12f), new(0.6f, -0.08f, 0.17f),
        new(-0.1f, -0.72f, 0.07f), new(-0.66f, 0.16f, 0.1f), new(0.08f, -0.36f, 0.06f)];

    protected override void Paint(Painter painter)
    {
        Wash(painter, [(0, Tone(0, 0.84f, 0.16f)), (380, Tone(0.1f, 0.82f, 0.36f)), (640, Tone(0.5f, 0.76f, 0.6f)),
            (Horizon, Tone(1, 0.6f, 0.95f))]);
        Stars(painter, 70, 600);
        for (var (i, end) = Row(90, 300); i < end; i++) Searchlight(painter, i);

        float radius = MoonRadius * (1 + 0.018f * Beat);
        var rim = Tone(0.8f, 0.26f, 1);
        Halo(painter, Light, radius, 1.8f, Tone(0.9f, 0.42f, 1, 0.45f + 0.15f * Bass));
        painter.Round(Light, new(radius), [new(0, Color.Hex(0xFFFBEF)), new(0.6f, Tone(0.8f, 0.1f, 1)), new(1, rim)],
            new(-50, -60));
        foreach (var crater in Craters)
            painter.Disc(Light + crater.XY() * radius, crater.Z * radius, Tone(0.4f, 0.4f, 0.85f, 0.2f));
    }

    void Searchlight(Painter painter, int index)
    {
        var foot = new Vector2(90 + index * 300 - Sway * 60, Horizon);
        // Beams 0 to 3 lean by -0.21, -0.07, 0.07 and 0.21, outwards from the middle. The clamp
        // keeps those further out from tipping over.
        float lean = 0.14f * Math.Clamp(index - 1.5f, -1.5f, 1.5f);
        var (sin, cos) = MathF.SinCos(lean + 0.36f * MathF.Sin(Clock * 0.5f + index * 2.1f));
        var color = Tone(1, 0.35f, 1, 0.26f + 0.24f * Voice(index + 1));
        painter.Stroke([new(foot, 16, color), new(foot + new Vector2(sin, -cos) * 760, 170, color.Faded(0))], soft: true);
    }
}
