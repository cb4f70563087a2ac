using System.Runtime.InteropServices;

namespace Kite;

/// <summary>A line through points of its object's space, with a width in that space.</summary>
public sealed class LineView : Drawable
{
    static readonly List<StrokePoint> Stroke = [];

    public List<Vector3> Points = [];
    public float Width = 0.1f;

    /// <summary>How wide a soft light around the line is; 0 for none.</summary>
    public float Halo;

    /// <summary>The distance from the camera at which the line has faded away; it never does at 0.</summary>
    public float Reach;

    protected override Bounds LocalBounds => Bounds.Around(CollectionsMarshal.AsSpan(Points));

    /// <summary>The line as a ribbon that lies flat, for a collider or a mesh view.</summary>
    public Mesh ToMesh() => Points.Count < 2 ? new([], []) : Mesh.Sheet(1, Points.Count - 1, uv =>
    {
        int i = (int)MathF.Round(uv.Y * (Points.Count - 1));
        var along = Points[Math.Min(i + 1, Points.Count - 1)] - Points[Math.Max(i - 1, 0)];
        return Points[i] + Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along)) * (uv.X - 0.5f) * Width;
    });

    protected override void Draw(Painter painter, in Lens lens)
    {
        var own = lens.For(Node);
        for (int i = 0; i < Points.Count; i++)
        {
            bool isSeen = own.Sees(Points[i]);
            if (i > 0 && isSeen != own.Sees(Points[i - 1]))
            {
                float before = own.Depth(Points[i - 1]);
                Add(own, Vector3.Lerp(Points[i - 1], Points[i], (Lens.Near - before) / (own.Depth(Points[i]) - before)));
            }
            if (isSeen) Add(own, Points[i]);
            if (isSeen && i < Points.Count - 1) continue;
            var line = CollectionsMarshal.AsSpan(Stroke);
            if (Halo > 0) DrawHalo(painter, line);
            painter.Stroke(line);
            Stroke.Clear();
        }
    }

    void DrawHalo(Painter painter, Span<StrokePoint> line)
    {
        const float Strength = 0.45f;
        float wider = Halo / Width;
        foreach (ref var point in line)
            point = new(point.Place, point.Width * wider, point.Color.WithAlpha(point.Color.A * Strength));
        painter.Stroke(line, soft: true);
        foreach (ref var point in line)
            point = new(point.Place, point.Width / wider, point.Color.WithAlpha(point.Color.A / Strength));
    }

    void Add(in Lens own, Vector3 point)
    {
        float depth = own.Depth(point);
        var color = Fog.Over(Tint, depth, Node);
        if (Reach > 0) color = color.WithAlpha(color.A * Maths.InverseLerp(Reach, 0, depth));
        Stroke.Add(new(own.Project(point), Width * own.Scale(point), color));
    }
}
