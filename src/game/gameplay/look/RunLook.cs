namespace Quillon;

/// <summary>What all parts of the run's picture agree on: the view, the order of drawing and the colours.</summary>
public static class RunLook
{
    public const float LaneWidth = 0.31f;

    /// <summary>How far from its middle the road ends.</summary>
    public const float RoadEdge = 1.5f * LaneWidth + 0.012f;

    /// <summary>The tiles' faces are at height 0; the road lies under their feet.</summary>
    public const float RoadLevel = -0.05f;

    /// <summary>Depths at which the road has left even the widest view at the bottom, and fades into the sky.</summary>
    public const float RoadStart = -0.9f, RoadEnd = 10;

    const float BallHue = 22;

    public static readonly Color Night = Color.Hex(0x150B33);
    public static readonly Color Gold = Color.Hex(0xFFB22E);
    public static readonly Color Cream = Color.Hex(0xFFF2C2);
    public static readonly Color Mint = Color.Hex(0x2EE6C5);
    public static readonly Color Danger = Color.Hex(0xFF5468);

    /// <summary>High and near with a wide view: tiles keep their shape, and the road ends below the score.</summary>
    public static Camera AddCamera(Node node)
    {
        node.Tag = Camera.MainTag;
        node.LocalPosition = new(0, 1.05f, -1.1f);
        node.LocalAngles = new(20, 0, 0);
        return node.Add(new Camera
        {
            FieldOfView = 75,
            Background = Night,
            LayerMask = ~(1 << Layers.Interface | 1 << TileDemo.Layer),
        });
    }

    /// <summary>The hue at full brightness and candy strength: a song's second colour is often too dark to land on.</summary>
    public static Color Vivid(this Color color)
    {
        float most = Math.Max(color.R, Math.Max(color.G, color.B)), least = Math.Min(color.R, Math.Min(color.G, color.B));
        if (most - least < 0.02f) return new(0.8f, 0.8f, 0.9f, color.A);

        // Pure blue is the darkest hue, and nearly the road's: it gives way to sky blue or orchid, and keeps more white.
        float saturation = float.Lerp(1 - least / most, 0.8f, 0.6f) - 0.08f * Maths.Clamp01((color.B - color.G) / (most - least));
        // Orange is left to the ball, which must stand out from every tile: it gives way to pink, or to gold. That is nearer,
        // since yellow would look acid.
        float hue = Hues.Of(color);
        hue = Hues.AwayFrom(hue, BallHue, hue > BallHue ? 12 : 28, brink: 1.5f);
        hue = Hues.AwayFrom(hue, 240, 17);
        return Hues.ToColor(hue, saturation, 1).WithAlpha(color.A);
    }

    /// <summary>
    /// A run's colours, in turns. One that would look like the one before it is moved on along the wheel: a change must be seen.
    /// </summary>
    public static Color[] ToldApart(Color[] colors)
    {
        const float Least = 45, Step = 65;
        for (int i = 1; i < colors.Length; i++)
        {
            float before = Hues.Of(colors[i - 1].Vivid());
            if (Math.Abs(Hues.Turn(before, Hues.Of(colors[i].Vivid()))) < Least) colors[i] = Hues.ToColor(before + Step, 0.7f, 1);
        }
        return colors;
    }

    /// <summary>
    /// The colour in the light: blue turns to cyan and orange to yellow, where white would only make them pale.
    /// </summary>
    public static Color Lit(this Color color, float strength = 2.4f) => new(
        1 - MathF.Pow(1 - color.R, strength), 1 - MathF.Pow(1 - color.G, strength), 1 - MathF.Pow(1 - color.B, strength),
            color.A);

    /// <summary>The colour in the shade: darker and fuller.</summary>
    public static Color Shaded(this Color color, float light = 0.76f) =>
        new Color(MathF.Pow(color.R, 1.5f), MathF.Pow(color.G, 1.5f), MathF.Pow(color.B, 1.5f), color.A).Scaled(light);

    public static Color Faded(this Color color, float share) => color.WithAlpha(color.A * share);

    public static Color Towards(this Color color, Color other, float share) => Color.Lerp(color, other.WithAlpha(color.A), share);
}
