namespace Kite;

/// <summary>
/// Shows a mesh with its material's colour, emission and base map. Triangles that face away are left out, which is all the
/// sorting that a convex mesh needs.
/// </summary>
public sealed class MeshView : Drawable
{
    const float Ambient = 0.45f;

    // In the eye's space, so that a thing is lit the same wherever it stands: from the upper left, behind the viewer.
    static readonly Vector3 TowardsLight = Vector3.Normalize(new(-0.45f, 0.65f, -0.6f));

    public Mesh? Mesh;

    protected override Bounds LocalBounds => Mesh?.Bounds ?? default;

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (Mesh is not { } mesh) return;
        var own = lens.For(Node);
        var tint = Tint;
        var picture = mesh.Uv is null ? null : SharedMaterial?.GetTexture(Material.BaseMapName);
        var emission = SharedMaterial?.Emission ?? default;
        Span<Vector2> places = stackalloc Vector2[3];

        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var corners = mesh.Triangles.AsSpan(i, 3);
            bool isSeen = true;
            for (int k = 0; k < 3; k++)
            {
                isSeen &= own.Sees(mesh.Vertices[corners[k]]);
                places[k] = own.Project(mesh.Vertices[corners[k]]);
            }
            if (!isSeen || Vector2.Cross(places[1] - places[0], places[2] - places[0]) <= 0) continue;

            int first = painter.Start(3, 1, picture);
            for (int k = 0; k < 3; k++)
            {
                int index = corners[k];
                float light = mesh.Normals is null ? 1 : Light(Vector3.TransformNormal(mesh.Normals[index], own.View));
                var color = new Color(tint.R * light + emission.R, tint.G * light + emission.G, tint.B * light + emission.B,
                    tint.A);
                var texel = picture is null ? default
                    : new Vector2(mesh.Uv![index].X * picture.Width, (1 - mesh.Uv[index].Y) * picture.Height);
                painter.Vertex(places[k], own.Focal == 0 ? color : Fog.Over(color, own.Depth(mesh.Vertices[index]), Node), texel);
            }
            painter.Triangle(first, first + 1, first + 2);
        }
    }

    static float Light(Vector3 normal) =>
        Ambient + (1 - Ambient) * Math.Max(0, Vector3.Dot(Vector3.Normalize(normal), TowardsLight));
}
