/*
 * Draws one palm for each spot that Roadside hands over: a soft-edged island, a bent trunk, then
 * seven drooping leaves. Roadside chooses place, size and fade; what looks random here comes from
 * the spot's seed, so a palm keeps its shape between frames while clock and beat move it.
 */
namespace Quillon;

/// <summary>Palms on small islands, dark against the sunset.</summary>
public sealed class Palms : Roadside
{
    protected override int Count => 5;

    protected override float Distance(int seed) => Chance(seed, 20, 0.55f, 1.2f);

    protected override void PaintThing(Painter painter, in Spot spot)
    {
        var ink = Tone(0, 0.84f, Maths.Lerp(0.27f, 0.15f, spot.Scale / 300), spot.Presence);
        var rim = Tone(0.75f, 0.62f, 0.85f, 0.55f * spot.Presence);
        painter.Round(spot.Foot, new Vector2(0.46f, 0.085f) * spot.Scale, [new(0.6f, rim.Faded(0.5f)), new(1, rim.Faded(0))]);
        painter.Round(spot.At(0, 0.015f), new Vector2(0.33f, 0.06f) * spot.Scale, [new(0, ink), new(1, ink)]);

        float height = Chance(spot.Seed, 21, 0.95f, 1.45f);
        float lean = Chance(spot.Seed, 22, 0.05f, 0.3f) + 0.02f * MathF.Sin(Clock * 1.3f + spot.Seed);
        // Far palms make do with 4 points. The leaves overwrite this buffer, so the trunk must be
        // stroked before them.
        Span<StrokePoint> line = stackalloc StrokePoint[spot.IsNear ? 7 : 4];
        for (int i = 0; i < line.Length; i++)
        {
            float t = i / (line.Length - 1f);
            line[i] = new(spot.At(lean * t * t, height * t), float.Lerp(0.075f, 0.036f, t) * spot.Scale, ink);
        }
        painter.Stroke(line);

        for (int leaf = 0; leaf < 7; leaf++)
        {
            // Leaves fan out at −3 to 3 times 0.55 radians from the vertical; a beat of 1 draws
            // the outermost in from 1.65 to 1.56.
            var (sin, cos) = MathF.SinCos((leaf - 3) * (0.55f - 0.03f * Beat) + 0.05f * MathF.Sin(Clock * 2 + leaf));
            for (int i = 0; i < line.Length; i++)
            {
                float t = i / (line.Length - 1f);
                line[i] = new(spot.At(lean + 0.48f * sin * t, height + 0.48f * cos * t - 0.26f * t * t * (0.35f + Math.Abs(sin))),
                    (0.012f + 0.085f * float.SinPi(t)) * (1 - 0.3f * t) * spot.Scale, ink);
            }
            painter.Stroke(line);
        }
    }
}
