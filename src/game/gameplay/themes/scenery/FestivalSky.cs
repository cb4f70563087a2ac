/*
 * Paints the sky, stars and fireworks first, then the flower from its halo inwards, and the
 * lanterns in front. Fireworks and lanterns keep no state: their place and age follow from Clock
 * and their index, so a burst or a rise starts anew when its fraction of a turn wraps. Pictures
 * wider to the left get more of both, placed beyond the middle part.
 */
namespace Quillon;

/// <summary>A turning flower of light among fireworks and rising lanterns.</summary>
public sealed class FestivalSky : Scenery
{
    public const float FlowerRadius = 225;

    const float FireworkSeconds = 2.3f;

    protected override void Paint(Painter painter)
    {
        Wash(painter, [(0, Tone(0, 0.86f, 0.19f)), (400, Tone(0.1f, 0.85f, 0.37f)), (660, Tone(0.45f, 0.8f, 0.56f)),
            (Horizon, Tone(0.9f, 0.72f, 0.9f))]);
        Stars(painter, 50, 560);
        // At a Left of -600 there are five: three near the flower and two further out.
        for (int i = 0, end = 3 + (int)(-Left / 300); i < end; i++) Firework(painter, i);

        float radius = FlowerRadius * (1 + 0.025f * Beat);
        Halo(painter, Light, 0.7f * radius, 2.5f, RunLook.Gold.Faded(0.6f + 0.2f * Bass));
        painter.Disc(Light, 0.6f * radius, RunLook.Gold);
        Petals(painter, 20, radius, Clock * 0.06f, Tone(0.62f, 0.7f, 0.95f), RunLook.Gold);
        // A turn of PI / 20 is half the step between 20 petals, so this ring fills the gaps of the
        // one behind it.
        Petals(painter, 20, 0.86f * radius, Clock * 0.06f + MathF.PI / 20, Color.Hex(0xFF9440), RunLook.Gold.Lit(1.5f));
        Petals(painter, 14, 0.68f * radius, Clock * -0.09f, RunLook.Gold.Lit(1.3f), RunLook.Cream);
        painter.Round(Light, new(0.42f * radius),
            [new(0, Color.Hex(0xFFFBE6)), new(0.8f, RunLook.Cream), new(1, RunLook.Gold.Lit())]);

        // First the light of all: that is a picture, and changes between pictures and figures are dear.
        int lanterns = 12 + (int)(-Left / 60);
        for (int i = 0; i < lanterns; i++) Lantern(painter, i, light: true);
        for (int i = 0; i < lanterns; i++) Lantern(painter, i, light: false);
    }

    static void Petals(Painter painter, int count, float reach, float turn, Color tip, Color root)
    {
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + MathF.Tau * i / count);
            // At its widest, 0.72 of the reach, a petal is 5.1 / count of the reach across and the
            // step there about 4.5 / count, so neighbours just overlap whatever the count.
            Vector2 along = new Vector2(cos, sin) * reach, side = new Vector2(-sin, cos) * reach * 2.55f / count;
            painter.Figure(Light, 1,
                [along, along * 0.92f + side * 0.55f, along * 0.83f + side * 0.92f, along * 0.72f + side,
                    along * 0.45f, along * 0.72f - side, along * 0.83f - side * 0.92f, along * 0.92f - side * 0.55f],
                new Shade(Light + along, tip, Light + along * 0.55f, root));
        }
    }

    void Firework(Painter painter, int index)
    {
        const int Rays = 18;
        // The whole part counts the bursts and the fraction is the age of this one. At a Clock of
        // 5.75, index 0 is at 2.5: half way through, with seed 6.
        float turns = Clock / FireworkSeconds + index / 3f, t = turns % 1;
        // Each burst has a new seed, and so a new place and colour. The first three take turns in
        // the numbers; the extra ones are moved apart by thousands.
        int seed = (int)turns * 3 + index + (index < 3 ? 0 : 1000 * index);
        float aside = index < 3 ? Chance(seed, 70, 270, 440) : Chance(seed, 70, 600, Right - Middle);
        var center = new Vector2(Middle + (seed % 2 * 2 - 1) * aside, Chance(seed, 71, 330, 560));
        // It appears within the first twentieth and starts to fade a little after half way.
        var color = Hues.ToColor(Chance(seed, 72, 160, 420), 0.55f, 1).Faded(Math.Min(1, 2.2f * (1 - t)) * Math.Min(1, 20 * t));
        // Fast at first and then slowing: at half its time it has about 94 percent of its reach.
        float reach = Chance(seed, 73, 110, 160) * (1 - MathF.Pow(1 - t, 4));
        var fall = new Vector2(0, 46 * t * t);
        Span<Vector2> tips = stackalloc Vector2[2 * Rays];
        for (int i = 0; i < tips.Length; i++)
        {
            // The 36 tips go once around the circle, long and short in turn.
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Rays + seed);
            var way = new Vector2(cos, sin) * reach * (i % 2 == 0 ? 1 : 0.62f);
            tips[i] = center + way + fall;
            painter.Stroke([new(center + way * (0.3f + 0.6f * t) + fall * 0.6f, 1, color.Faded(0)), new(tips[i], 3.5f, color)]);
        }
        // The tips were kept so that the sparks follow all strokes in one go, without changing
        // between figures and pictures at each ray.
        foreach (var tip in tips) painter.Stamp(Prizes.Spark, tip, new(15), color.Lit());
    }

    void Lantern(Painter painter, int index, bool light)
    {
        // Both passes work out the same place from index and Clock, which keeps the light on its
        // lantern. Any change to the path must hold for both.
        float t = (Chance(index, 74) + Clock * Chance(index, 75, 0.012f, 0.024f)) % 1,
            size = Chance(index, 76, 9, 19) * (1 - 0.4f * t);
        float aside = index < 12 ? Chance(index, 77, 260, 510) : Chance(index, 77, 540, Right - Middle);
        float x = Middle + (index % 2 * 2 - 1) * aside + 18 * MathF.Sin(Clock * 0.5f + index) - Sway * 70;
        var place = new Vector2(x, float.Lerp(Horizon, 200, t));
        // Full until three quarters of the way up, then falling to 0, so the return to the horizon
        // is not seen.
        float shine = Math.Min(1, 4 * (1 - t));
        if (light) painter.Glow(place, new(size * 3.4f), RunLook.Gold.Faded(shine * (0.3f + 0.3f * Voice(index))));
        else painter.Figure(place, size,
            [new(-0.55f, 1), new(-0.85f, -0.6f), new(-0.5f, -1.1f), new(0.5f, -1.1f), new(0.85f, -0.6f), new(0.55f, 1)],
            Shade.Vertical(place.Y - size, Color.Hex(0xFF7A3D, shine), place.Y + size, RunLook.Cream.Faded(shine)));
    }
}
