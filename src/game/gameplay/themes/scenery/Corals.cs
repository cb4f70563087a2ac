/*
 * Draws each roadside spot as kelp or as an anemone, decided by its seed alone, so that PaintLight
 * and PaintThing agree without sharing any state. The anemone's glow and arms take their colour
 * from the same ColorOf. Near spots get more points to a stroke than far ones.
 */
namespace Quillon;

/// <summary>Tall kelp, and anemones whose tips glow with the music.</summary>
public sealed class Corals : Roadside
{
    protected override int Count => 8;

    protected override void PaintLight(Painter painter, in Spot spot)
    {
        if (IsKelp(spot)) return;
        painter.Glow(spot.At(0, 0.16f), new Vector2(0.46f, 0.36f) * spot.Scale,
            ColorOf(spot).Faded(0.22f + 0.25f * Voice(spot.Seed)));
    }

    protected override void PaintThing(Painter painter, in Spot spot)
    {
        if (IsKelp(spot)) Kelp(painter, spot);
        else Anemone(painter, spot);
        // The rock comes last and hides the roots where the blades or arms meet.
        var rock = Tone(0, 0.88f, 0.2f, spot.Presence);
        painter.Round(spot.Foot, new Vector2(0.17f, 0.055f) * spot.Scale,
            [new(0, Tone(0.2f, 0.8f, 0.42f, spot.Presence)), new(1, rock)],
            new(0, -0.04f * spot.Scale));
    }

    void Kelp(Painter painter, in Spot spot)
    {
        // One buffer serves all three blades, so each must be stroked before the next is filled
        // in.
        Span<StrokePoint> blade = stackalloc StrokePoint[spot.IsNear ? 12 : 6];
        for (int b = -1; b <= 1; b++)
        {
            float height = Chance(spot.Seed + b, 61, 0.65f, 1.15f);
            for (int i = 0; i < blade.Length; i++)
            {
                // The wave is multiplied by t, which holds the root still while the tip swings
                // furthest.
                float t = i / (blade.Length - 1f), wave = 0.07f * t * MathF.Sin(t * 7 - Clock * 2 + b * 2 + spot.Seed);
                blade[i] = new(spot.At(b * (0.05f + 0.1f * t) + wave, height * t),
                    0.075f * MathF.Sqrt(float.SinPi(0.1f + 0.899f * t)) * spot.Scale,
                    Hues.ToColor(190 - 35 * t, 0.85f, 0.26f + 0.5f * t).Faded(spot.Presence));
            }
            painter.Stroke(blade);
        }
    }

    static bool IsKelp(in Spot spot) => spot.Seed % 3 == 0;

    Color ColorOf(in Spot anemone)
    {
        var color = anemone.Seed % 3 == 1 ? Tone(1, 0.6f, 1) : Hues.ToColor(Chance(anemone.Seed, 62, 310, 380), 0.58f, 1);
        return color.Faded(anemone.Presence);
    }

    void Anemone(Painter painter, in Spot spot)
    {
        const int Arms = 7;
        var color = ColorOf(spot);
        float level = Voice(spot.Seed), length = 0.3f + 0.04f * level;
        Span<StrokePoint> arm = stackalloc StrokePoint[spot.IsNear ? 5 : 2];
        for (int a = 0; a < Arms; a++)
        {
            // The seven arms fan out from -0.9 to 0.9 radians before the swaying, and every second
            // one is a fifth shorter.
            float fan = (a - Arms / 2) * 0.3f + 0.12f * MathF.Sin(Clock * 1.8f + a + spot.Seed),
                reach = length * (1 - 0.2f * (a % 2));
            for (int i = 0; i < arm.Length; i++)
            {
                float t = i / (arm.Length - 1f);
                // The angle grows from 0.6 of the fan at the root to 1.1 at the tip, so the arms
                // curl outwards.
                var (sin, cos) = MathF.SinCos(fan * (0.6f + 0.5f * t));
                arm[i] = new(spot.At(sin * reach * t, cos * reach * t), 0.034f * spot.Scale,
                    Color.Lerp(color.Shaded(0.45f), color, t));
            }
            painter.Stroke(arm);
            if (spot.IsNear) painter.Disc(arm[^1].Place, 0.024f * spot.Scale, color.Lit(2 + 3 * level));
        }
    }
}
