/*
 * Drops rays and spheres onto colliders and asks which one they meet, how far down, and whether a
 * query sees a moved, relayered or switched-off collider at once. Both tests build their own scene
 * inside Isolated.Run.
 */
namespace Kite.Tests;

public class PhysicsTests
{
    [Theory]
    [InlineData("box", 0.4f, 0, 4.5f)]
    [InlineData("box", 0.6f, 0, null)]
    [InlineData("box", 0.8f, 0.5f, 4.1f)]
    [InlineData("sphere", 0, 0, 4.5f)]
    [InlineData("sphere", 0.6f, 0.5f, 4.2f)]
    [InlineData("sphere", 0.51f, 0, null)]
    [InlineData("mesh", 0.4f, 0, 5f)]
    [InlineData("mesh", 0.8f, 0.5f, 4.6f)]
    [InlineData("mesh", 0.6f, 0.05f, null)]
    public void A_cast_stops_where_it_touches(string shape, float x, float radius, float? distance) => Isolated.Run(() =>
    {
        new Node().Add<Collider>(shape switch
        {
            "box" => new BoxCollider(),
            "sphere" => new SphereCollider(),
            _ => new MeshCollider { Mesh = Mesh.Ground(1, 1) },
        });
        // The distance is how far the sphere's centre travels. For the box at x 0.8 with radius
        // 0.5, the edge lies 0.3 aside, so the centre stops sqrt(0.25 - 0.09) = 0.4 above the top
        // at 0.5: 5 - 0.9 = 4.1.
        var hit = Physics.CastSphere(new(new(x, 5, 0), -Vector3.UnitY), radius, Layers.All);
        Assert.Equal(distance, hit is { } met ? MathF.Round(met.Distance, 3) : null);
    });

    [Fact]
    public void Colliders_follow_their_nodes_at_once_and_count_by_layer_and_switch() => Isolated.Run(() =>
    {
        var track = new Node();
        var near = new Node(parent: track) { Layer = Layers.Of("Tile") }.Add(new BoxCollider { Size = new(1, 0.1f, 4) });
        var far = new Node { Position = new(0, -3, 0) }.Add<BoxCollider>();
        var down = new Ray(new(0, 5, 0), -Vector3.UnitY);
        Assert.Same(near, Physics.CastRay(down, Layers.All)?.Collider);
        Assert.Same(far, Physics.CastRay(down, Layers.Mask("Default"))?.Collider);
        // A reach of 4 ends at y 1, above both boxes.
        Assert.Null(Physics.CastRay(down, Layers.All, reach: 4));

        List<Collider> found = [];
        Physics.OverlapSphere(new(1.9f, 0.1f, 0), 0.06f, Layers.All, found);
        Assert.Empty(found);
        // The box is 4 long on Z, so x 1.9 lies outside it until this quarter turn of the parent
        // swings the long side onto X, where it reaches 2. No frame is stepped before the next
        // query.
        track.Angles = new(0, 90, 0);
        Physics.OverlapSphere(new(1.9f, 0.1f, 0), 0.06f, Layers.All, found);
        Assert.Equal([near], found);
        Assert.Equal(4, near.Bounds.Size.X, 4);

        near.Enabled = false;
        Assert.Same(far, Physics.CastRay(down, Layers.All)?.Collider);
    });
}
