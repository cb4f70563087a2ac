/*
 * Each late step sets the node's local height from a sine of real time and its sprite's opacity
 * from its depth on the road.
 */
namespace Quillon;

/// <summary>Lets a prize hover over its tile, and appear with it.</summary>
public sealed class Bobbing : Component
{
    const float Reach = 0.012f;

    public float Height;

    SpriteView view = null!;

    protected override void OnWake() => view = Node.Get<SpriteView>()!;

    protected override void OnLateStep()
    {
        float wave = (float)Math.Sin(Time.Real * 4 + Node.Position.X * 9);
        // As 1 + wave runs from 0 to 2, the prize rises at most 0.024 above Height and never dips
        // below it.
        Node.LocalPosition = Node.LocalPosition with { Y = Height + Reach * (1 + wave) };
        view.Alpha = Maths.InverseLerp(0.85f * RunLook.RoadEnd, 0.6f * RunLook.RoadEnd, Node.Position.Z);
    }
}
