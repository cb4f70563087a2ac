namespace Quillon;

/// <summary>
/// A bar of light that lies beside the road, from its node's origin to x = 1. "_ColorLerp" of its material turns it from the
/// song's colour to gold, and "_Alpha" makes it brighter.
/// </summary>
public sealed class BeatBar : Drawable
{
    public const string ColorLerp = "_ColorLerp", Brightness = "_Alpha";

    protected override Bounds LocalBounds => new(new(0.5f, 0, 0), new(0.5f, 0.5f, 0));

    protected override void Draw(Painter painter, in Lens lens)
    {
        var own = lens.For(Node);
        if (Node.LocalScale.X < 0.004f) return;
        var color = Tint.Vivid().Towards(RunLook.Gold, SharedMaterial!.GetFloat(ColorLerp)).Lit(1.6f)
            .Faded((0.5f + 0.35f * SharedMaterial.GetFloat(Brightness)) * Maths.InverseLerp(3, 1, Node.Position.Z));
        painter.Fill([own.Project(0, -0.5f, 0), own.Project(0, 0.5f, 0), own.Project(1, 0.5f, 0), own.Project(1, -0.5f, 0)],
            new Shade(own.Project(0, 0, 0), color, own.Project(1, 0, 0), color.Faded(0.15f)));
    }
}
