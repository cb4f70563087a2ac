/*
 * Paints a lamp or a lotus at each spot, chosen by the seed, and sets a flame on either. Sizes are
 * in parts of the spot's scale, so near and far ones keep their proportions. Leaf gives the shape
 * of both flame and petal; Beat raises the flame and widens its glow.
 */
namespace Quillon;

/// <summary>Oil lamps and lotus flowers that float by, their flames leaping with the beat.</summary>
public sealed class FloatingLamps : Roadside
{
    protected override int Count => 11;

    protected override float Distance(int seed) => Chance(seed, 20, 0.14f, 0.95f);

    protected override void PaintLight(Painter painter, in Spot spot)
    {
        var gold = RunLook.Gold.Faded(spot.Presence);
        painter.Glow(spot.At(0, -0.06f), new Vector2(0.3f, 0.13f) * spot.Scale, gold.Faded(0.36f));
        painter.Glow(spot.At(0, 0.15f), new Vector2(0.3f + 0.06f * Beat) * spot.Scale, gold.Faded(0.42f));
    }

    protected override void PaintThing(Painter painter, in Spot spot)
    {
        // A copy of the spot with a bobbing foot carries bowl, lotus and flame, so they move as
        // one.
        var afloat = spot with { Foot = spot.At(0, 0.008f * MathF.Sin(Clock * 2 + spot.Seed)) };
        var gold = RunLook.Gold.Faded(spot.Presence);
        if (spot.Seed % 3 == 0) Lotus(painter, afloat);
        else Bowl(painter, afloat);

        // The flame comes after its holder, to stand in front of it. It is 0.16 high at rest and
        // 0.205 at a full beat, and only its tip sways.
        float height = 0.16f + 0.045f * Beat, lean = 0.012f * MathF.Sin(Clock * 9 + spot.Seed * 3);
        Leaf(painter, afloat.At(0, 0.07f), afloat.At(lean, 0.07f + height), 0.3f, gold, Color.White.Faded(spot.Presence));
    }

    static void Bowl(Painter painter, in Spot spot)
    {
        Span<Vector2> outline = stackalloc Vector2[11];
        // The lower half of an ellipse, from the right rim at (0.13, 0.075) through the bottom at
        // (0, -0.015) to the left rim. Closing the outline gives the straight edge on top.
        for (int i = 0; i < outline.Length; i++)
            outline[i] = spot.At(0.13f * float.CosPi(i / 10f), 0.075f - 0.09f * float.SinPi(i / 10f));
        painter.Fill(outline,
            Shade.Vertical(outline[0].Y, Color.Hex(0xE8662E, spot.Presence), spot.Foot.Y, Color.Hex(0x7A1F33, spot.Presence)));
        // As wide as the rim, this ellipse covers the straight edge and makes the bowl look open.
        painter.Round(spot.At(0, 0.075f), new Vector2(0.13f, 0.026f) * spot.Scale,
            [new(0, RunLook.Cream.Faded(spot.Presence)), new(1, Color.Hex(0xFF9E3D, spot.Presence))]);
    }

    void Lotus(Painter painter, in Spot spot)
    {
        // From the outermost pair to the innermost, so that the middle petals lie in front.
        foreach (float angle in (ReadOnlySpan<float>)[-1.35f, 1.35f, -0.85f, 0.85f, -0.4f, 0.4f])
        {
            var (sin, cos) = MathF.SinCos(angle);
            Leaf(painter, spot.Foot, spot.At(0.21f * sin, 0.18f * cos), 0.26f, Tone(0.5f, 0.36f, 1, spot.Presence),
                Tone(0.5f, 0.8f, 0.8f, spot.Presence));
        }
    }

    // Round at its root and pointed at its tip, like a flame or a petal.
    static void Leaf(Painter painter, Vector2 root, Vector2 tip, float plumpness, Color tipColor, Color rootColor)
    {
        // A quarter turn of the length, scaled, so the width grows with the length: a plumpness of
        // 0.3 makes the leaf 0.6 of its length across at its widest.
        Vector2 along = tip - root, side = new Vector2(-along.Y, along.X) * plumpness;
        painter.Figure(root, 1,
            [default, along * 0.1f + side * 0.65f, along * 0.32f + side, along * 0.62f + side * 0.68f,
                along, along * 0.62f - side * 0.68f, along * 0.32f - side, along * 0.1f - side * 0.65f],
            new Shade(root, rootColor, tip, tipColor));
    }
}
