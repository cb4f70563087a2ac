namespace Quillon;

/// <summary>What follows the ball: ribbons in the air, glitter after a perfect landing, sparks along a long tile.</summary>
public sealed class BallWake : Component
{
    const float RibbonSeconds = 0.24f, Width = 2.3f * BallPrefabs.Radius;

    /// <summary>Holds the ribbons.</summary>
    public Node Tail = null!;

    public Particles[] Glitter = [];

    /// <summary>Takes on the colours of a ball.</summary>
    public void Follow(BallDesign design)
    {
        while (Tail.ChildCount > 0) Tail.Child(0).Destroy();
        bool isOne = design.Trail.Length == 1;
        float width = Width / design.Trail.Length;
        for (int i = 0; i < design.Trail.Length; i++)
        {
            var ribbon = Tail.AddChild("Ribbon");
            ribbon.LocalPosition = new((i - (design.Trail.Length - 1) / 2f) * 0.8f * width, 0, 0);
            ribbon.Add(new Trail
            {
                Seconds = RibbonSeconds,
                Width = width,
                IsSoft = isOne,
                Color = design.Trail[i].WithAlpha(isOne ? 0.6f : 0.8f),
                EndColor = (isOne ? design.Glow : design.Trail[i]).WithAlpha(0),
                Blend = Blend.Additive,
                SortingOrder = DrawOrder.Trails,
            });
            ribbon.Add<Slipstream>();
        }
        foreach (var particles in Glitter) design.Dress(particles);
    }
}
