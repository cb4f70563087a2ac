namespace Quillon;

/// <summary>The soft shadow under the ball: it tells where the ball will come down.</summary>
public sealed class BallShadow : Drawable
{
    public Node Ball = null!;

    protected override void Draw(Painter painter, in Lens lens)
    {
        var place = Ball.Position;
        if (place.Y < 0) return;
        var color = Color.Faded(Maths.Lerp(1, 0.55f, place.Y / 0.35f));
        painter.Level(lens, place with { Y = 0 }, BallPrefabs.Radius * Maths.Lerp(1.2f, 1, place.Y / 0.35f),
            [new(0, color), new(0.55f, color.Faded(0.8f)), new(0.8f, color.Faded(0.3f)), new(1, color.Faded(0))]);

        // A shadow alone is lost on the dark road.
        var ring = Color.White.Faded(0.3f * Maths.InverseLerp(0.14f, 0.3f, place.Y));
        if (ring.A > 0)
            painter.Level(lens, place with { Y = 0 }, 0.8f * BallPrefabs.Radius, [new(0.8f, ring.Faded(0)), new(1, ring)]);
    }
}
