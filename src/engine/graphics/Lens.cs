namespace Kite;

/// <summary>How points of the world fall onto a canvas, whose y runs down.</summary>
/// <param name="View">From the world to the eye's own space: x right, y up, z ahead.</param>
/// <param name="Focal">Pixels that one unit covers at depth 1; 0 for a view without perspective, a pixel to a unit.</param>
/// <param name="Center">Where the line of sight meets the canvas.</param>
public readonly record struct Lens(Matrix4x4 View, float Focal, Vector2 Center)
{
    /// <summary>Nothing nearer to the eye than this is drawn.</summary>
    public const float Near = 0.05f;

    /// <summary>The same view of points that are given in an object's own space.</summary>
    public Lens For(Node node) => this with { View = node.LocalToWorld * View };

    public float Depth(Vector3 point) => Vector3.Transform(point, View).Z;

    public bool Sees(Vector3 point) => Focal == 0 || Depth(point) >= Near;

    /// <summary>Pixels that one unit of the point's own space covers there, measured sideways.</summary>
    public float Scale(Vector3 point) => Zoom(Depth(point)) * new Vector3(View.M11, View.M12, View.M13).Length();

    public Vector2 Project(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        return Center + new Vector2(seen.X, -seen.Y) * Zoom(seen.Z);
    }

    public Vector2 Project(float x, float y, float z) => Project(new(x, y, z));

    float Zoom(float depth) => Focal == 0 ? 1 : Focal / Math.Max(depth, Near);
}
