/*
 * Works out the road and the ball from the time alone and keeps nothing between calls, so a scene
 * that asks with the same time gets the same picture. Split turns the time into a beat and the
 * part of it that has passed, LaneOf gives the beat its lane, and Project brings lane and depth
 * onto the screen. Draw and BallAt both go through these three, which is why the ball meets a tile
 * at each landing. A caller may also give DrawBall a way of its own, as the logo does for its
 * leap.
 */
namespace Quillon.Art;

/// <summary>
/// The road of the <see cref="Sunset"/>: a tile comes under the ball at every beat. Depth 1 is where the ball lands.
/// </summary>
static class TileRoad
{
    public const float Beat = 0.4f, BallRadius = 66;

    /// <summary>Whenever so many seconds are full, the ball lands in the middle: every fourth of the lanes is that one.</summary>
    public const float MiddleEvery = 4 * Beat;

    const float LandingDrop = 400, LaneWidth = 250, Spacing = 0.52f, HopHeight = 190;
    const float Nearest = 0.35f, HalfWidth = 108, HalfDepth = 0.135f, Thickness = 24;
    const int Rows = 11, MostCornerPoints = 5;

    /// <summary>
    /// Entries 0 and 4 must stay 0, or the ball would not land in the middle at every MiddleEvery.
    /// The row repeats after 8 beats.
    /// </summary>
    static readonly int[] Lanes = [0, -1, 1, 0, 0, 1, 0, -1];
    static readonly Color[] Tints = [Color.Hex(0x4CC3FF), Color.Hex(0xFF5C9A), Color.Hex(0x4CC3FF), Color.Hex(0xFFC83D)];

    static readonly Ring[] BallFace =
    [
        new(0, Color.Hex(0xFFFBE6)), new(0.3f, Color.Hex(0xFFD873)),
        new(0.7f, Color.Hex(0xFF9440)), new(1, Color.Hex(0xEC4437)),
    ];

    public static void Draw(Painter painter, double time)
    {
        var (beat, phase) = Split(time);
        // So far off that it all but meets the horizon: 400 / 400 puts it 1 below. The road's four
        // edges run together there.
        var far = Project(0, 400);
        painter.Patch(far, far, Project(1.5f, Nearest), Project(-1.5f, Nearest), Color.White.WithAlpha(0.06f));
        for (float edge = -1.5f; edge < 2; edge++) painter.Line(far, Project(edge, Nearest), 3, Color.White.WithAlpha(0.13f));

        // From far to near, so that a nearer tile covers those behind it.
        for (int row = Rows - 1; row >= 0; row--)
        {
            // At the end of a beat row 1 has come to depth 1, where it goes on as row 0 of the
            // next beat. Its number, beat + row, stays the same, and so do its lane and tint.
            float depth = 1 + (row - phase) * Spacing;
            // A new tile fades in over its first three beats at the far end. The one under the
            // ball fades out between depth 0.56 and 0.48, the last part of its beat, before it
            // drops out of the rows.
            float fade = Maths.Clamp01((Rows - 1 - row + phase) / 3) * Maths.InverseLerp(0.48f, 0.56f, depth);
            DrawTile(painter, beat + row, depth, fade, flash: row == 0 ? 1 - phase : 0);
        }
    }

    /// <summary>The ground on both sides of the road, in squares as wide as its lanes.</summary>
    /// <param name="painter">Draws it.</param>
    /// <param name="reach">How far it goes from the road's middle.</param>
    public static void DrawField(Painter painter, float reach)
    {
        const float Far = 8;
        const int Squares = 9;
        var light = Color.Hex(0xE08CFF);
        // Enough lines to fill the reach at depth 2, a quarter of Far, where a lane is 125 wide: a
        // reach of 1000 needs 8, so the last edge is 9.5.
        float most = 1.5f + MathF.Ceiling(reach * Far / LaneWidth / 4);
        for (float edge = 2.5f; edge <= most; edge++)
        {
            foreach (float side in (ReadOnlySpan<float>)[-edge, edge])
            {
                painter.Stroke([new(Project(side, Far), 1, light.WithAlpha(0)), new(Project(side, 3), 2, light.WithAlpha(0.2f)),
                    new(Project(side, Nearest), 4, light.WithAlpha(0.3f))]);
            }
        }
        for (int i = 0; i < Squares; i++)
        {
            // Spaced like the tiles but without the phase, so this ground stands still.
            float depth = Nearest + 0.2f + i * Spacing, alpha = 0.32f * (1 - (float)i / Squares);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var beside = Project(side * 1.5f, depth);
                painter.Line(beside, beside with { X = Sunset.Width / 2 + side * reach }, 1 + 2 / depth, light.WithAlpha(alpha));
            }
        }
    }

    /// <summary>The middle of the hopping ball.</summary>
    public static Vector2 BallAt(double time)
    {
        var (beat, phase) = Split(time);
        float lane = float.Lerp(LaneOf(beat), LaneOf(beat + 1), Ease.InOutSine.At(phase));
        // The hop is a parabola: 0 at both landings and 190 at half a beat. The radius is taken
        // off so that the ball's lowest point, not its middle, touches the road.
        return Project(lane, 1) - new Vector2(0, BallRadius + HopHeight * 4 * phase * (1 - phase));
    }

    public static void DrawBall(Painter painter, double time) => DrawBall(painter, time, BallAt, BallRadius, SquashAt(time));

    /// <summary>How flat the hopping ball is pressed, from 0 to 1.</summary>
    public static float SquashAt(double time) => Maths.Clamp01(1 - Split(time).Phase / 0.18f);

    /// <summary>Draws the ball on its way, with a trail along the places where it has just been.</summary>
    public static void DrawBall(Painter painter, double time, Func<double, Vector2> way, float radius, float squash)
    {
        Span<StrokePoint> trail = stackalloc StrokePoint[14];
        for (int i = 0; i < trail.Length; i++)
        {
            float left = 1 - (float)i / (trail.Length - 1);
            // Looks back up to 13 × 0.011, about 0.14 seconds, so the way must also answer for
            // moments before the given one.
            trail[i] = new StrokePoint(way(time - i * 0.011), 1.9f * radius * left, Color.Hex(0xFFC07A, 0.6f * left));
        }
        painter.Stroke(trail, soft: true);

        var radii = radius * new Vector2(1 + 0.18f * squash, 1 - 0.22f * squash);
        // Moves the middle down by what the height has lost, so a pressed ball stays on the
        // ground: at radius 66 and squash 1 that is about 14.5.
        var centre = way(time) + new Vector2(0, radius - radii.Y);
        painter.Glow(centre, new(2.3f * radius), Color.Hex(0xFF9440, 0.55f));
        painter.Round(centre, radii, BallFace, focus: radii * new Vector2(-0.36f, -0.42f));
    }

    static (int Beat, float Phase) Split(double time)
    {
        // A time below 0 counts as 0, since a negative beat would give a negative index into the
        // lanes and tints.
        double beats = Math.Max(time, 0) / Beat;
        return ((int)beats, (float)(beats % 1));
    }

    static int LaneOf(int beat) => Lanes[beat % Lanes.Length];

    /// <summary>
    /// Depth must be above 0. Lane 1 lies at (790, 1570) at depth 1 and at (665, 1370) at depth 2.
    /// </summary>
    static Vector2 Project(float lane, float depth) =>
        new(Sunset.Width / 2 + lane * LaneWidth / depth, Sunset.Horizon + LandingDrop / depth);

    static void DrawTile(Painter painter, int beat, float depth, float alpha, float flash)
    {
        if (alpha <= 0) return;
        var tint = Tints[beat % Tints.Length].WithAlpha(alpha);
        var white = Color.White.WithAlpha(alpha);
        var middle = Project(LaneOf(beat), depth);
        painter.Glow(middle, new Vector2(230, 130) / depth, tint.WithAlpha(alpha * (0.4f + 0.5f * flash)));

        // A far one is too small for many.
        int cornerPoints = Math.Clamp((int)MathF.Sqrt(HalfWidth / depth / painter.Pixel), 3, MostCornerPoints);
        // At most 20 points. The lower bound of 3 for a corner also matters to Outline, which
        // divides by one less than that.
        Span<Vector2> outline = stackalloc Vector2[4 * cornerPoints];
        Outline(outline, LaneOf(beat), depth, size: 1, drop: Thickness / depth);
        painter.Fill(outline, tint.Scaled(0.55f));
        Outline(outline, LaneOf(beat), depth, size: 1, drop: 0);
        painter.Fill(outline, Color.Lerp(tint, white, 0.6f));
        Outline(outline, LaneOf(beat), depth, size: 0.91f, drop: 0);
        // About half the tile's height on the screen: at depth 1 it goes from 400 / 1.135 to 400 /
        // 0.865 below the horizon, which is 110.
        float reach = 55 / (depth * depth);
        painter.Fill(outline, Shade.Vertical(
            middle.Y - reach, Color.Lerp(tint, white, 0.35f + 0.5f * flash),
            middle.Y + reach, Color.Lerp(tint, white, 0.6f * flash)));
    }

    // A rounded square on the ground, in perspective.
    static void Outline(Span<Vector2> points, int lane, float depth, float size, float drop)
    {
        const float Rounding = 0.42f;
        int cornerPoints = points.Length / 4;
        for (int i = 0; i < points.Length; i++)
        {
            int corner = i / cornerPoints;
            // Each corner turns a quarter circle, both ends included, and the straight sides come
            // from joining one corner's end to the next one's start. With 5 points, the first
            // corner goes from (1, 0.58) to (0.58, 1).
            var (sin, cos) = MathF.SinCos((corner + i % cornerPoints / (cornerPoints - 1f)) * MathF.PI / 2);
            var side = new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            var point = size * (side * (1 - Rounding) + new Vector2(cos, sin) * Rounding);
            // The drop is added after the projection, so it is in screen units and the caller has
            // to shrink it with the depth.
            points[i] = Project(lane + point.X * HalfWidth / LaneWidth, depth + point.Y * HalfDepth) + new Vector2(0, drop);
        }
    }
}
