namespace Quillon;

/// <summary>One stretch of the things that pass on both sides of the road.</summary>
public abstract class Roadside : Scenery
{
    public const float Length = 16;

    // The land has a perspective of its own: it ends at the horizon, where the road is still this far from the middle.
    const float HalfRoadAtHorizon = 150, Focal = 1100, EyeHeight = 1.15f, EyeDistance = 2;

    // A stretch is taken away when its origin is one and a half lengths behind: its far end must have passed by then.
    const float Lead = 0.4f * Length;

    // What passes the eye leaves the picture by its side, but a very wide one not in time: there it fades at the very last.
    const float Leaving = -1.65f, Gone = -1.85f;

    /// <summary>
    /// Where one sees more than the picture, the things stand in further rows, so far apart. These have gaps, and every other one
    /// is shifted, so that nobody sees rows.
    /// </summary>
    const int FurtherRows = 3;
    const float RowDistance = 1.7f, Gaps = 0.35f;

    /// <summary>Things on each side of one stretch.</summary>
    protected abstract int Count { get; }

    /// <summary>Draws one thing, which stands on the land.</summary>
    protected abstract void PaintThing(Painter painter, in Spot spot);

    /// <summary>
    /// Draws the light around a thing. That of all things comes first: each change between light, which is a picture, and plain
    /// figures costs as much as hundreds of triangles.
    /// </summary>
    protected virtual void PaintLight(Painter painter, in Spot spot) { }

    /// <summary>How far a thing stands from the road's edge.</summary>
    protected virtual float Distance(int seed) => Chance(seed, 20, 0.3f, 1.1f);

    protected sealed override void Paint(Painter painter)
    {
        Paint(painter, light: true);
        Paint(painter, light: false);
    }

    void Paint(Painter painter, bool light)
    {
        for (int seed = 2 * Count - 1; seed >= 0; seed--)
        {
            float z = Node.Position.Z + Lead + Length * seed / (2 * Count);
            float presence = Math.Min(Maths.InverseLerp(0.9f * Length, 0.6f * Length, z), Maths.InverseLerp(Gone, Leaving, z));
            if (presence == 0) continue;

            float scale = Focal / (z + EyeDistance);
            for (int row = Left < 0 ? FurtherRows : 0; row >= 0; row--)
            {
                int look = seed + 2 * Count * row;
                if (row > 0 && Chance(look, 23) < Gaps) continue;
                float side = (seed + row) % 2 * 2 - 1, away = 0.45f + Distance(look) + row * RowDistance;
                var foot = new Vector2(Middle + side * (HalfRoadAtHorizon + away * scale) - Sway * scale,
                    Horizon - 50 + EyeHeight * scale);
                if (!IsSeen(foot.X, 0.7f * scale)) continue;
                var spot = new Spot(foot, scale, side, look, presence);
                if (light) PaintLight(painter, spot);
                else PaintThing(painter, spot);
            }
        }
    }

    /// <summary>
    /// Where a thing stands, and the pixels that one unit covers there. The side is −1 on the left and 1 on the right.
    /// </summary>
    protected readonly record struct Spot(Vector2 Foot, float Scale, float Side, int Seed, float Presence)
    {
        /// <summary>What is not is too small for detail to be seen.</summary>
        public bool IsNear => Scale > 150;

        /// <summary>A point of the thing: units away from the road, and up.</summary>
        public Vector2 At(float outwards, float up) => Foot + new Vector2(outwards * Side, -up) * Scale;
    }
}
