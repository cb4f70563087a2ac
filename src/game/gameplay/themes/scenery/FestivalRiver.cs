/*
 * Washes the water from the horizon down, then lays gold reflections on it that stretch with the
 * music, and glints and motes on top.
 */
namespace Quillon;

/// <summary>A dark river that mirrors the lamps of its banks.</summary>
public sealed class FestivalRiver : Scenery
{
    protected override void Paint(Painter painter)
    {
        Wash(painter, [(Horizon, Tone(0.4f, 0.8f, 0.44f)), (1120, Tone(0.12f, 0.85f, 0.31f)), (Height, Tone(0, 0.86f, 0.14f))]);
        for (var (i, end) = Row(27, 54); i < end; i++)
        {
            // The start of 27 and step of 54 given to Row must match the x below.
            float length = Chance(i, 90, 50, 120) * (0.75f + 0.4f * Voice(i));
            painter.Glow(new(27 + i * 54 - Sway * 100, Horizon + 0.7f * length), new(16, length), RunLook.Gold.Faded(0.24f));
        }
        Glints(painter, 44, 520, RunLook.Gold.Lit(1.4f).Faded(0.42f));
        Motes(painter, Prizes.Twinkle, 20, 820, 1750, 15, RunLook.Gold.Lit().Faded(0.8f));
    }
}
