/*
 * Draws one sign flat on the tile's face, in the space of its own node. The slab supplies the
 * fade, the extent and, through its cover, whether the tile's face still shows. Angular signs are
 * three-point strokes from Bend, round ones are level discs.
 */
namespace Quillon;

/// <summary>A sign on a tile's face that says what to do with the tile.</summary>
public sealed class TileMark : Drawable
{
    public enum Sign { Spot, Chevrons, Arrows, Cross, Touch }

    public Sign Kind;
    public TileSlab Slab = null!;

    protected override void Draw(Painter painter, in Lens lens)
    {
        var color = Color.Faded(Slab.Presence);
        if (color.A == 0) return;
        var own = lens.For(Node);
        switch (Kind)
        {
            case Sign.Spot:
                painter.Level(own, default, 0.075f, [new(0, color.Faded(0.3f)), new(1, color.Faded(0))]);
                break;
            case Sign.Chevrons:
                // Steps start at the tile's middle, not its near end, so chevrons stay put while
                // that end is cut off. With an area from 0.2 to 0.85, those at 0 and 0.16 are
                // skipped, and 0.32, 0.48 and 0.64 are drawn.
                for (float z = 0; z < Slab.Area.Top - 0.09f; z += 0.16f)
                    if (z > Slab.Area.Bottom)
                        Bend(painter, own, new(-0.06f, z - 0.03f), new(0, z + 0.03f), new(0.06f, z - 0.03f), color);
                break;
            case Sign.Arrows:
                Bend(painter, own, new(-0.04f, -0.06f), new(-0.085f, 0), new(-0.04f, 0.06f), color);
                Bend(painter, own, new(0.04f, -0.06f), new(0.085f, 0), new(0.04f, 0.06f), color);
                break;
            case Sign.Cross:
                Bend(painter, own, new(-0.055f, -0.065f), default, new(0.055f, 0.065f), color);
                Bend(painter, own, new(0.055f, -0.065f), default, new(-0.055f, 0.065f), color);
                break;
            // Once the face is hidden, the sign turns into a dark tick that keeps only the alpha
            // of its colour.
            case Sign.Touch when Slab.Cover is { ActiveAndEnabled: false }:
                Bend(painter, own, new(-0.065f, 0), new(-0.018f, -0.058f), new(0.07f, 0.07f),
                    RunLook.Night.Faded(0.8f * color.A));
                break;
            case Sign.Touch:
                // Runs from 0 to 1 every 1.1 seconds. At 0.5 the ring has grown from 0.04 to
                // 0.0775 and is at half strength.
                float t = (float)(Time.Real % 1.1 / 1.1);
                var wave = color.Faded(1 - t);
                painter.Level(own, default, 0.036f, [new(0, color), new(1, color)]);
                painter.Level(own, default, 0.04f + 0.075f * t, [new(0.82f, wave.Faded(0)), new(0.88f, wave), new(1, wave)]);
                break;
        }
    }

    static void Bend(Painter painter, in Lens own, Vector2 from, Vector2 over, Vector2 to, Color color)
    {
        // One width, measured at the depth of the middle point, serves the whole stroke. Y of the
        // points is Z on the tile.
        float width = 0.019f * own.Scale(new(0, 0, over.Y));
        painter.Stroke([new(own.Project(from.X, 0, from.Y), width, color), new(own.Project(over.X, 0, over.Y), width, color),
            new(own.Project(to.X, 0, to.Y), width, color)]);
    }
}
