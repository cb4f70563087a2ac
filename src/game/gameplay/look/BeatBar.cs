namespace Quillon;

/// <summary>
/// A bar of light that lies beside the road, as long as its node is wide. "_ColorLerp" of its material lightens the
/// song's colour, and "_Alpha" makes it denser.
/// </summary>
public sealed class BeatBar : Drawable
{
    public const string ColorLerp = "_ColorLerp", Brightness = "_Alpha";

    const float Longest = 0.15f;

    protected override Bounds LocalBounds => new(new(0.5f, 0, 0), new(0.5f, 0.5f, 0));

    protected override void Draw(Painter painter, in Lens lens)
    {
        var (place, scale) = (Node.Position, Node.LocalScale);

        // High bands are a hundred times weaker than low ones, and should still be seen to move.
        float level = MathF.Sqrt(scale.X), end = place.X + Math.Sign(place.X) * (0.022f + Longest * level);
        var color = Tint.Vivid().Lit(1 + 0.6f * SharedMaterial!.GetFloat(ColorLerp))
            .Faded((0.35f + 0.6f * level + 0.15f * SharedMaterial.GetFloat(Brightness)) * Maths.InverseLerp(3, 0.6f, place.Z));
        float near = place.Z - scale.Y / 2, far = place.Z + scale.Y / 2;
        painter.Fill([lens.Project(place.X, place.Y, near), lens.Project(place.X, place.Y, far), lens.Project(end, place.Y, far),
            lens.Project(end, place.Y, near)],
            new Shade(lens.Project(place), color, lens.Project(place with { X = end }), color.Faded(0)));
    }
}
