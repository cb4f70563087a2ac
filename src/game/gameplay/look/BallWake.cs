namespace Quillon;

/// <summary>What follows the ball: ribbons in the air, glitter after a perfect landing, sparks along a long tile.</summary>
public sealed class BallWake : Component
{
    const float RibbonSeconds = 0.17f, Width = 2.2f * BallSkin.Radius;

    /// <summary>Holds the ribbons.</summary>
    public Node Tail = null!;

    public Particles[] Glitter = [];

    /// <summary>Takes on the colours of a ball.</summary>
    public void Follow(BallDesign design)
    {
        while (Tail.ChildCount > 0) Tail.Child(0).Destroy();
        float width = Width / design.Trail.Length;
        for (int i = 0; i < design.Trail.Length; i++)
        {
            var ribbon = Tail.AddChild("Ribbon");
            ribbon.LocalPosition = new((i - (design.Trail.Length - 1) / 2f) * 0.8f * width, 0, 0);
            ribbon.Add(new Trail
            {
                Seconds = RibbonSeconds,
                // Soft edges look thinner than they are, and neighbours melt into each other.
                Width = design.Trail.Length == 1 ? width : 1.5f * width,
                IsSoft = true,
                Color = design.Trail[i].WithAlpha(0.6f),
                EndColor = design.Glow.WithAlpha(0),
                Blend = Blend.Additive,
                SortingOrder = DrawOrder.Trails,
            });
            ribbon.Add<Slipstream>();
        }
        foreach (var particles in Glitter) design.Dress(particles);
    }
}
