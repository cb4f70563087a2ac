/// <summary>Puts a piece of scenery at a fixed place in the world, wherever its theme is made.</summary>
public sealed class TajMahalGradient : Component
{
    public Vector3 position, rotation, scale = Vector3.One;
    public Node gradient = null!;

    protected override void OnWake() => (gradient.Position, gradient.Angles, gradient.LocalScale) = (position, rotation, scale);
}
