namespace Quillon;

/// <summary>The shield round the ball, for as long as it can take a fall. A part of its rim is missing for each it has taken.</summary>
public sealed class ShieldBubble : Drawable
{
    const int Points = 33;
    const float Size = 1.42f * BallPrefabs.Radius;

    public Node Ball = null!;

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (GameManager.Instance?.inputHandler?.scoreSystem is not { } scores || scores.GetShieldFillValue() is not (> 0 and var left))
            return;
        var place = Ball.Position;
        var center = lens.Project(place);
        float radius = Size * lens.Scale(place) * (1 + 0.03f * MathF.Sin(4 * (float)Time.Now));
        var color = PowerUpsHandler.ColorOf(Constants.SelectedShield);
        painter.Round(center, new(radius), [new(0, color.Faded(0)), new(0.7f, color.Faded(0.08f)), new(1, color.Faded(0.4f))]);

        Span<StrokePoint> rim = stackalloc StrokePoint[Points];
        for (int i = 0; i < Points; i++)
        {
            var (sin, cos) = float.SinCosPi(2 * left * i / (Points - 1));
            rim[i] = new(center + radius * new Vector2(sin, -cos), 0.065f * radius, color.Lit(1.6f));
        }
        painter.Stroke(rim);
        painter.Round(center + radius * new Vector2(-0.42f, -0.6f), radius * new Vector2(0.26f, 0.14f),
            [new(0, Color.White.WithAlpha(0.75f)), new(1, Color.White.WithAlpha(0))]);
    }
}
