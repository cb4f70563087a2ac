namespace Quillon;

/// <summary>On the slider of the steering: a small ball follows the handle as fast as the real one follows the hand.</summary>
sealed class FollowingBall : Component
{
    const float Size = 40;

    /// <summary>The share of the way that is made up in a second, at a sensitivity of 1.</summary>
    const float FollowRate = 5;

    Slider slider = null!;
    Node ball = null!;
    float place;

    protected override void OnWake()
    {
        slider = Node.Get<Slider>()!;
        var face = slider.Handle!.Parent!.Box("Ball", Color.White, Picture.Round);
        face.Fill = ShapeFill.Diagonal(Palette.Gold, Palette.Coral);
        ball = face.Node;
        place = slider.Fraction;
    }

    protected override void OnLateStep()
    {
        float way = slider.Fraction - place;
        place = MathF.Abs(way) < 0.001f ? slider.Fraction : place + way * Maths.Clamp01(FollowRate * slider.Value * Time.Delta);
        ball.Rect.Set(new(place, 0.5f), new(place, 0.5f), new(0.5f), default, new(Size));
    }
}
