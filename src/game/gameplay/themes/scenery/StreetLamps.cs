/*
 * Draws each lamp in the two passes that Roadside makes over a stretch: PaintLight lays the glow
 * on the ground and around the lamp, then PaintThing adds the beam, the post and the bright lamp
 * itself. Both take place and colour from LampOf and NeonOf, so light and lamp stay together, and
 * Shine ties the glow to the beat.
 */
namespace Quillon;

/// <summary>Neon lamps that bend towards the road, each over its pool of light.</summary>
public sealed class StreetLamps : Roadside
{
    protected override int Count => 6;

    /// <summary>
    /// The same for every seed, so the posts of a row form a straight line.
    /// </summary>
    protected override float Distance(int seed) => 0.42f;

    const float Tall = 0.82f, Arm = 0.2f;

    float Shine => 0.6f + 0.4f * Beat;

    protected override void PaintLight(Painter painter, in Spot spot)
    {
        var neon = NeonOf(spot);
        painter.Glow(spot.At(-Arm / 2, 0), new Vector2(0.42f, 0.11f) * spot.Scale, neon.Faded(0.42f * Shine));
        painter.Glow(LampOf(spot), new Vector2(0.26f, 0.18f) * spot.Scale, neon.Faded(0.7f * Shine));
    }

    protected override void PaintThing(Painter painter, in Spot spot)
    {
        var steel = Tone(0.25f, 0.55f, 0.66f, spot.Presence);
        var neon = NeonOf(spot);
        float width = 0.024f * spot.Scale;
        var lamp = LampOf(spot);

        painter.Stroke([new(lamp, 0.12f * spot.Scale, neon.Faded(0.36f * Shine)),
            new(spot.At(-Arm, 0), 0.55f * spot.Scale, neon.Faded(0))], soft: true);
        painter.Stroke([new(spot.Foot, 1.5f * width, steel), new(spot.At(0, Tall - 0.1f), width, steel),
            new(spot.At(-0.015f, Tall - 0.045f), width, steel),
            new(spot.At(-0.05f, Tall - 0.01f), width, steel), new(spot.At(-0.1f, Tall), width, steel),
            new(spot.At(-Arm, Tall), width, steel)]);
        painter.Round(lamp, new Vector2(0.085f, 0.024f) * spot.Scale,
            [new(0, Color.White.Faded(spot.Presence)), new(1, neon.Lit())]);
    }

    static Vector2 LampOf(in Spot spot) => spot.At(-Arm, Tall - 0.012f);

    /// <summary>
    /// Seeds 0 and 1 take the song's hue, 2 and 3 the fixed colour, and so on. The last pair of
    /// twelve has the fixed colour, so the pattern runs on into the next stretch; an odd Count
    /// would break it.
    /// </summary>
    Color NeonOf(in Spot spot) =>
        (spot.Seed / 2 % 2 == 0 ? Tone(1, 0.55f, 1) : Color.Hex(0xFFD98A)).Faded(spot.Presence);
}
