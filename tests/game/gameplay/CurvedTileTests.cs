/*
 * Plays a finger tracing a curved line seen from above and checks when the tile loses points,
 * changes material and is collected. The line, tile, mesh generator and collider sit on one node,
 * and ground positions are turned into screen points through the camera.
 */
namespace Quillon.Tests;

public class CurvedTileTests
{
    [Fact]
    public void A_finger_that_follows_the_line_collects_the_tile_once() => Isolated.Run(() =>
    {
        // The camera hangs 5 above the ground and looks straight down, so a touch maps directly to
        // x and z.
        var eye = new Node { Tag = Camera.MainTag, LocalPosition = new(0, 5, 2), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        Material rest = new(), traced = new();
        var line = new Node().Add(new LineView { Width = 0.05f });
        var tile = line.Node.Add(new DeluxeTile
        {
            lineRenderer = line,
            touchOffset = 0.05f,
            materials = [rest, traced],
            testEnable = true,
        });
        line.Node.Add(new MeshGenrator { lineRenderer = line });
        int collected = 0;
        tile.OnCollected += _ => collected++;
        Headless.Step(2);
        Assert.Equal(5, tile.Points.Count);
        // Seen from one unit above, the nearest point of the collider has height 0, so the touch
        // surface lies flat on the ground.
        Assert.Equal(0, line.Node.Get<MeshCollider>()!.ClosestPoint(new(0, 1, 1)).Y);

        // Far beside the line nothing happens, and letting go undoes nothing.
        Headless.Press(OnScreen(1, 1));
        Headless.Step(3);
        Assert.Equal((5, rest), (tile.Points.Count, line.SharedMaterial));
        Follow(0.85f, 1.7f);
        Assert.Equal((4, traced), (tile.Points.Count, line.SharedMaterial));
        // Letting go brings back the resting material but not the point already traced.
        Headless.Release(OnScreen(0, 1.7f));
        Headless.Step(2);
        Assert.Equal((4, rest), (tile.Points.Count, line.SharedMaterial));

        // The finger goes on where it left off. Reaching the end collects the tile once and
        // switches its node off.
        Headless.Press(OnScreen(0, 1.7f));
        Follow(1.7f, 3.2f);
        Assert.Equal((1, false), (collected, tile.Node.Active));

        void Follow(float from, float to)
        {
            for (float z = from; z < to; z += 0.01f)
            {
                // The sideways shift follows the line's bend between z = 1.925 and 2.475: at z =
                // 2.2 it is half of 0.31. Small steps with a frame each keep the finger close to
                // the line, since touchOffset is only 0.05.
                Headless.Move(OnScreen(Maths.InverseLerp(1.925f, 2.475f, z) * 0.31f, z));
                Headless.Step();
            }
        }

        Vector2 OnScreen(float x, float z) => eye.WorldToScreen(new(x, 0, z)).XY();
    });
}
