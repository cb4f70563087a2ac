/*
 * Projects a lane's four corners, at road level, through the main camera into this node's space at
 * each drawing, so that the light follows the camera.
 */
namespace Quillon;

/// <summary>Light on one lane of the road, from the player's feet to the horizon.</summary>
sealed class LaneGlow : Element
{
    const float Near = -0.45f, Far = 8;

    static readonly Color Light = Color.Hex(0x5AB8FF);

    public int Strip;

    protected override void Draw(Painter painter, in Brush brush)
    {
        if (Camera.Main is not { } eye) return;
        // Strip 1 spans −0.5 to 0.5 lane widths, the middle lane around x = 0.
        float left = (Strip - 1.5f) * RunLook.LaneWidth, right = left + RunLook.LaneWidth;
        Vector2 farLeft = Seen(left, Far), nearLeft = Seen(left, Near);
        // Swings between 0.35 and 0.55, about once a second.
        float strength = 0.45f + 0.1f * MathF.Sin(6 * (float)Time.Now);
        painter.Blend = Blend.Additive;
        painter.Patch(farLeft, Seen(right, Far), Seen(right, Near), nearLeft,
            Shade.Vertical(farLeft.Y, Light.WithAlpha(0), nearLeft.Y, Light.WithAlpha(strength)));

        // Measured from the node's top left corner, with y growing downwards.
        Vector2 Seen(float x, float z)
        {
            var place = Node.FromScreen(eye.WorldToScreen(new Vector3(x, RunLook.RoadLevel, z)).XY());
            return new(place.X - Node.Rect.Bounds.Left, Node.Rect.Bounds.Top - place.Y);
        }
    }
}
