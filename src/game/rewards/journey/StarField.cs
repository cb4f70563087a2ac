namespace Quillon;

/// <summary>Faint stars far behind the path. They pass more slowly than the path does, which gives it depth.</summary>
sealed class StarField : Element
{
    /// <summary>The share of the path's movement.</summary>
    const float Distance = 0.3f;

    /// <summary>Those of one screen. Above and beside it they come again.</summary>
    static readonly (Vector2 Place, float Radius, Color Color)[] Sky = Scatter(46);

    float height;

    /// <param name="climbed">How far the path has been climbed.</param>
    public void Follow(float climbed) => height = climbed;

    protected override void Draw(Painter painter, in Brush brush)
    {
        for (float left = 0; left < brush.Width; left += Screen.Width)
            for (float top = Distance * height % Screen.Height - Screen.Height; top < brush.Height; top += Screen.Height)
                foreach (var (place, radius, color) in Sky)
                    painter.Disc(new Vector2(left, top) + place, radius, color with { A = color.A * brush.Alpha });
    }

    static (Vector2, float, Color)[] Scatter(int count)
    {
        var dice = new Random(7);
        return [.. Enumerable.Range(0, count).Select(_ => (
            new Vector2(Screen.Width * dice.NextSingle(), Screen.Height * dice.NextSingle()),
            1.6f + 1.8f * dice.NextSingle(),
            Palette.Text.WithAlpha(0.08f + 0.2f * dice.NextSingle())))];
    }
}
