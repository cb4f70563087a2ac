/*
 * Draws one burst from the round's age alone: a warm disc, a widening ring and 26 rays, all of
 * which fade as they spread.
 */
namespace Quillon;

/// <summary>The light at the road's end bursts when the wave of a new round reaches it.</summary>
public sealed class SunBurst : Scenery
{
    const float Seconds = 1.1f;
    const int Rays = 26;

    protected override void Paint(Painter painter)
    {
        float t = (RoundAge - 0.8f * RoundWave.Seconds) / Seconds;
        // Without a pulse the age is infinite and so is t, which ends here too.
        if (t is < 0 or >= 1) return;
        painter.Blend = Blend.Additive;
        float fade = (1 - t) * (1 - t), spread = Ease.OutQuad.At(t);
        var warm = Tone(1, 0.35f, 1);
        painter.Round(Light, new(260 + 340 * spread), [new(0, warm.Faded(0.75f * fade)), new(0.4f, warm.Faded(0.4f * fade)),
            new(1, warm.Faded(0))]);
        float front = 190 + 520 * spread;
        painter.Round(Light, new(front), [new(0.86f, RunLook.Gold.Faded(0)), new(0.97f, RunLook.Cream.Faded(0.8f * fade)),
            new(1, RunLook.Gold.Faded(0))]);
        for (int i = 0; i < Rays; i++)
        {
            // Chance moves a ray only within its own 26th of the circle, so each sector of about
            // 14 degrees holds one.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + Chance(i, 50)) / Rays);
            var way = new Vector2(sin, cos);
            float reach = (150 + 640 * spread) * Chance(i, 51, 0.6f, 1.15f);
            painter.Stroke([new(Light + way * (150 + 250 * spread), 3, RunLook.Gold.Faded(0)),
                new(Light + way * reach, Chance(i, 52, 7, 17), RunLook.Cream.Faded(fade))]);
        }
    }
}
