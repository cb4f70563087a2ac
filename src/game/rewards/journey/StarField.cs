using Quillon.Art;

namespace Quillon;

/// <summary>Faint stars far behind the path. They pass more slowly than the path does, which gives it depth.</summary>
sealed class StarField : Element
{
    /// <summary>The share of the path's movement.</summary>
    const float Distance = 0.3f;

    /// <summary>So many portrait screens of stars stand side by side before the first comes again.</summary>
    const int Screens = 5;

    /// <summary>Those of one such sky. Above and beside it they come again.</summary>
    static readonly (Vector2 Place, float Radius, Color Color)[] Sky = Scatter(46);

    float height;

    /// <param name="climbed">How far the path has been climbed.</param>
    public void Follow(float climbed) => height = climbed;

    protected override void Draw(Painter painter, in Brush brush)
    {
        for (float left = 0; left < brush.Width; left += Screens * Screen.Width)
            for (float top = Distance * height % Screen.Height - Screen.Height; top < brush.Height; top += Screen.Height)
                foreach (var (place, radius, color) in Sky)
                    if (left + place.X < brush.Width)
                        painter.Disc(new Vector2(left, top) + place, radius, color with { A = color.A * brush.Alpha });
        if (Page.IsWide) DrawGround(painter, brush.Width, Screen.Height);
    }

    /// <summary>A path that lies on its side leads through a land.</summary>
    static void DrawGround(Painter painter, float width, float foot)
    {
        // The hills meet above the button that stands in their valley. The far ones are too high to sink behind the near ones.
        const float Rise = 250;
        float horizon = foot - Rise;
        var dusk = Color.Hex(0x9A3AAE);
        var ground = Color.Hex(0x3E1C66);
        painter.Box(0, foot - 900, width, foot, Shade.Vertical(foot - 900, dusk.WithAlpha(0), foot, dusk.WithAlpha(0.5f)));
        painter.Glow(new(width / 2, horizon), new(0.4f * width, 400), Palette.Pink.WithAlpha(0.4f));
        Hills.Draw(painter, 0, width, horizon, 2300, 430, waves: 1.6f, shift: 0.62f, Color.Hex(0x522479));
        Hills.Draw(painter, 0, width, horizon, 2300, 160, waves: 1.6f, shift: 0.2f, ground);
        painter.Box(0, horizon, width, foot, Shade.Vertical(horizon, ground, foot, Palette.Night));
    }

    static (Vector2, float, Color)[] Scatter(int count)
    {
        var dice = new Random(7);
        return [.. Enumerable.Range(0, Screens * count).Select(i => (
            new Vector2(Screen.Width * (i / count + dice.NextSingle()), Screen.Height * dice.NextSingle()),
            1.6f + 1.8f * dice.NextSingle(),
            Palette.Text.WithAlpha(0.08f + 0.2f * dice.NextSingle())))];
    }
}
