using SkiaSharp;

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

    /// <summary>A canvas matrix for drawing flat things, with y down, into the plane z = 0.</summary>
    public SKMatrix Plane()
    {
        var (m, c) = (View, Center);
        if (Focal == 0) return new(m.M11, -m.M21, c.X + m.M41, -m.M12, m.M22, c.Y - m.M42, 0, 0, 1);
        return new(
            Focal * m.M11 + c.X * m.M13, -Focal * m.M21 - c.X * m.M23, Focal * m.M41 + c.X * m.M43,
            -Focal * m.M12 + c.Y * m.M13, Focal * m.M22 - c.Y * m.M23, -Focal * m.M42 + c.Y * m.M43,
            m.M13, -m.M23, m.M43);
    }

    float Zoom(float depth) => Focal == 0 ? 1 : Focal / Math.Max(depth, Near);
}
