/*
 * Enabling the component notes the time and how far the run has travelled; Draw then works out
 * everything from these two, so no state changes from frame to frame. A ring spreads around the
 * node, while the tile forms leave a glowing outline that slides along with the road. After 0.45
 * seconds Draw returns at once, until the next time it is enabled.
 */
namespace Quillon;

/// <summary>What spreads from a tile that was landed on. It plays once each time it is shown.</summary>
public sealed class Ripple : Drawable
{
    public enum Form { Tile, WideTile, Ring }

    const float Seconds = 0.45f;

    public Form Kind;

    /// <summary>How far it spreads.</summary>
    public float Reach = 0.08f;

    RunPulse? pulse;
    double shownAt;
    /// <summary>
    /// Subtracted from the current travel, this tells how far the road has moved on since the
    /// landing.
    /// </summary>
    float travelWhenShown;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Looked up once and kept; while there is none, travel counts as 0 and the afterglow stays
        // where it began.
        pulse ??= Scenes.Find<RunPulse>();
        (shownAt, travelWhenShown) = (Time.Real, pulse?.Travel ?? 0);
    }

    protected override void Draw(Painter painter, in Lens lens)
    {
        float t = (float)(Time.Real - shownAt) / Seconds;
        if (t >= 1) return;
        // Spreads fast and then slows down: halfway through, at t = 0.5, it has reached 1 - 0.125
        // = 0.875 of Reach.
        float spread = Reach * (1 - MathF.Pow(1 - t, 3));
        var color = (SharedMaterial is null ? Color : Tint.Vivid()).Faded(1 - t);
        painter.Blend = Blend.Additive;
        // The ring's colour is faded a second time, so that it dims faster than the afterglow,
        // while its thickness shrinks from 0.062 to 0.012.
        if (Kind == Form.Ring) DrawRing(painter, lens.For(Node), 0.1f + spread, color.Faded(1 - t), 0.012f + 0.05f * (1 - t));
        else DrawAfterglow(painter, lens.For(Node), spread, color);
    }

    /// <summary>
    /// Thickness is a share of the radius, not a length: at 0.05 the light begins at 0.75 of the
    /// radius and is strongest from 0.965 to the rim.
    /// </summary>
    static void DrawRing(Painter painter, in Lens own, float radius, Color color, float thickness) => painter.Level(own, default,
        radius, [new(1 - 5 * thickness, color.Faded(0)), new(1 - thickness, color.Faded(0.4f)), new(1 - 0.7f * thickness, color),
        new(1, color)]);

    // The tile itself is gone almost at once: its light goes on down the road in its place.
    void DrawAfterglow(Painter painter, in Lens own, float spread, Color color)
    {
        float width = TileSlab.WidthOf(Kind == Form.Tile ? TileShape.Normal : TileShape.Wide);
        // The rectangle's y is depth along the road, so growing travel moves the area towards the
        // viewer, starting centred on the node.
        var area = new Rect(-width / 2, travelWhenShown - (pulse?.Travel ?? 0) - TileSlab.Length / 2, width, TileSlab.Length);
        if (area.Bottom - spread < RunLook.RoadStart - 0.15f) return;

        Span<Vector2> room = stackalloc Vector2[Outlines.Room];
        // The sixth power lets the filling vanish well before the outlines: at an alpha of 0.5
        // only about 0.016 of it is left.
        painter.Fill(Outlines.Rounded(room, own, area, TileSlab.Corner, 0, Outlines.MostCornerPoints),
            color.Faded(0.6f * MathF.Pow(color.A, 6)));
        // Must come before the next call, which overwrites the same room with the grown outline.
        // Seven points on each of four corners fill the room completely, so it can be passed
        // whole.
        painter.Loop(room, 7, color.Lit());
        painter.Loop(Outlines.Rounded(room, own, area.Grown(spread), TileSlab.Corner + spread, 0, Outlines.MostCornerPoints),
            3 + 8 * color.A, color.Faded(0.8f * color.A));
    }
}
