/*
 * Paints three ranges of hills from far to near, then the lake from the horizon down, and last the
 * sun's reflection, glints and motes. Later shapes cover earlier ones, so the order matters.
 */
namespace Quillon;

/// <summary>Hills that swell with the music, behind a lake that mirrors the sun.</summary>
public sealed class SunsetLand : Scenery
{
    protected override void Paint(Painter painter)
    {
        // Sway shifts the ranges by 40, 80 and 130, the nearest most, which gives depth.
        Hills(painter, 3, 205 + 8 * Voice(3), 120, 40,
            Shade.Vertical(660, Tone(0.3f, 0.7f, 0.52f), Horizon, Tone(0.6f, 0.62f, 0.7f)));
        Hills(painter, 8, 140 + 10 * Voice(1), 105, 80, Tone(0.05f, 0.8f, 0.41f));
        Hills(painter, 5, 76 + 10 * Bass, 135, 130, Tone(0, 0.83f, 0.32f));
        Wash(painter, [(Horizon, Tone(0.3f, 0.73f, 0.48f)), (1120, Tone(0.07f, 0.81f, 0.39f)), (1450, Tone(0, 0.84f, 0.29f)),
            (Height, Tone(0, 0.84f, 0.18f))]);
        painter.Glow(new(Middle, Horizon + 40), new(560, 130), Tone(0.9f, 0.6f, 1, 0.26f + 0.14f * Beat));
        Glints(painter, 46, 470, Tone(0.9f, 0.5f, 1, 0.5f));
        Motes(painter, Prizes.Spark, 18, 900, 1750, 17, RunLook.Gold.Lit().Faded(0.75f));
    }
}
