using SkiaSharp;

namespace Quillon;

/// <summary>Faint stars far behind the path. They pass more slowly than the path does, which gives it depth.</summary>
sealed class StarField : Component
{
    const int Width = 540, Height = 960, Stars = 46;

    /// <summary>The share of the path's movement.</summary>
    const float Distance = 0.3f;

    Node sky = null!;
    Texture? picture;

    public static StarField AddTo(Node screen)
    {
        var node = screen.AddChild("Stars").Stretch();
        return node.Add(new StarField { sky = node.AddChild("Sky").Band(Anchor.Bottom, 0, 2 * Screen.Height) });
    }

    /// <param name="height">How far the path has been climbed.</param>
    public void Follow(float height) => sky.Rect.AnchoredPosition = new Vector2(0, -Distance * height % Screen.Height);

    protected override void OnWake()
    {
        picture = Texture.Paint(Width, Height, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            var dice = new Random(7);
            for (int i = 0; i < Stars; i++)
            {
                paint.Color = Palette.Text.WithAlpha(0.08f + 0.2f * dice.NextSingle()).ToSkia();
                canvas.DrawCircle(Width * dice.NextSingle(), Height * dice.NextSingle(), 0.8f + 0.9f * dice.NextSingle(), paint);
            }
        });
        // The outer ones are for a wide window.
        for (int column = -2; column <= 2; column++)
            foreach (var half in (Anchor[])[Anchor.BottomLeft, Anchor.TopLeft])
                sky.AddChild($"{half}{column}").Place(half, column * Screen.Width, 0, Screen.Width, Screen.Height)
                    .Add(new RawImage { Texture = picture });
    }

    protected override void OnDestroyed() => picture.OrNull()?.Destroy();
}
