namespace Quillon.Art;

/// <summary>
/// The picture behind the start-up and loading scenes: a road of tiles that rolls out of a low sun.
/// By default it follows the game's clock, so it goes on without a jump when the scene changes.
/// </summary>
public sealed class Sunset : Element
{
    public const float Width = 1080, Height = 1920, Horizon = 1170;

    /// <summary>How far the sun's middle comes up over the horizon at the start-up.</summary>
    public const float RestingSun = 100;

    /// <summary>Per width of the picture.</summary>
    const int StarCount = 70;

    const double CalmingSeconds = 1;

    static readonly Color Night = Color.Hex(0x150B33), Glow = Color.Hex(0xFF8A5C);

    static readonly (float Y, Color Color)[] Sky =
    [
        (0, Color.Hex(0x170B3C)), (520, Color.Hex(0x33146E)), (800, Color.Hex(0x5E1E88)),
        (1010, Color.Hex(0xB5388A)), (Horizon, Color.Hex(0xFF8A62)),
    ];

    static readonly (float Y, Color Color)[] Ground =
        [(Horizon, Color.Hex(0x64207A)), (1480, Color.Hex(0x2B1060)), (Height, Night), (2 * Height, Night)];

    static readonly Ring[] SunFace = [new(0, Color.Hex(0xFFF3C4)), new(0.65f, Color.Hex(0xFFC76B)), new(1, Color.Hex(0xFFA86A))];

    /// <summary>How much is seen of the ball that hops along the road.</summary>
    public float Ball;

    /// <summary>How much higher than at the start-up the horizon lies.</summary>
    public float Lift;

    /// <summary>How far the sun's middle comes up over the horizon.</summary>
    public float SunHeight = RestingSun;

    /// <summary>How far the view has turned aside: the hills move the other way, and the sun is too far off for that.</summary>
    public float Pan;

    public Func<double> Clock = () => Time.Now;

    /// <summary>
    /// Whether all comes to rest. Somebody may read for minutes what stands before it, and each move costs a new picture.
    /// </summary>
    public bool Rests;

    /// <summary>How far it has come to rest, from 0 to 1, and the seconds that it is behind the clock by now.</summary>
    double calm, lag;

    /// <summary>How far it is drawn to both sides. That is more than its own width where it fills a wider window.</summary>
    float left, right;

    protected override Rect? OpaqueArea => Rect.Bounds;

    protected override void OnStep()
    {
        calm = Math.Clamp(calm + (Rests ? 1 : -1) * Time.Delta / CalmingSeconds, 0, 1);
        lag += calm * Time.Delta;
    }

    protected override void Draw(Painter painter, in Brush brush)
    {
        float beside = (brush.Width - Width) / 2;
        (left, right) = (-beside, Width + beside);
        painter.Matrix = Matrix3x2.CreateTranslation(beside, 0) * painter.Matrix;

        float opacity = brush.Color.Alpha / 255f;
        painter.Opacity = opacity;

        double now = Clock() - lag;
        float time = (float)now;
        var picture = painter.Matrix;
        painter.Matrix = Matrix3x2.CreateTranslation(0, -Lift) * picture;
        DrawBands(painter, Sky);
        DrawStars(painter, time);
        DrawSun(painter, time);
        Hills.Draw(painter, left, right, Horizon, Width, height: 105, waves: 1.35f, shift: 0.62f + 0.16f * Pan, Color.Hex(0x4A1A7C));
        Hills.Draw(painter, left, right, Horizon, Width, height: 62, waves: 1.7f, shift: 0.2f + 0.28f * Pan, Color.Hex(0x2E1062));
        DrawBands(painter, Ground);
        painter.Glow(new(Width / 2, Horizon + 30), new(520, 150), Glow.WithAlpha(0.4f));

        // In a fade its tiles, of three layers each, would outlast the rest.
        painter.Opacity = opacity * opacity;
        TileRoad.Draw(painter, now);
        painter.Opacity = opacity * Ball;
        if (Ball > 0) TileRoad.DrawBall(painter, now);
        painter.Opacity = opacity;
        painter.Matrix = picture;

        // The road sinks into the dark, where the loading bar stands.
        painter.Box(left, 1620, right, 1790, Shade.Vertical(1620, Night.WithAlpha(0), 1790, Night));
        painter.Box(left, 1790, right, 2 * Height, Night);
    }

    void DrawBands(Painter painter, (float Y, Color Color)[] stops)
    {
        if (painter.Opacity == 1) painter.Blend = Blend.Replace;
        for (int i = 1; i < stops.Length; i++)
        {
            var (above, below) = (stops[i - 1], stops[i]);
            painter.Box(left, above.Y, right, below.Y, Shade.Vertical(above.Y, above.Color, below.Y, below.Color));
        }
        painter.Blend = Blend.Normal;
    }

    // Steps of two irrational lengths scatter the stars evenly without a pattern.
    void DrawStars(Painter painter, float time)
    {
        for (int i = 0; i < StarCount * (right - left) / Width; i++)
        {
            float down = i * i * 0.41421f % 1;
            var place = new Vector2(float.Lerp(left, right, i * 0.61803f % 1), down * 900);
            float twinkle = 0.65f + 0.35f * MathF.Sin(time * (1.5f + i % 4) + i);
            painter.Disc(place, 1.6f + i % 3 * 0.9f, Color.White.WithAlpha(twinkle * (1 - down) * 0.85f));
        }
    }

    void DrawSun(Painter painter, float time)
    {
        float risen = Ease.OutQuad.At(Maths.Clamp01(time / 1.9f));
        var centre = new Vector2(Width / 2, Horizon + float.Lerp(20, -SunHeight, risen));

        // In a fade it would shine through the ground.
        painter.Save();
        painter.Clip(new(left, 0, right, Horizon));
        painter.Glow(centre, new(620, 520), Glow.WithAlpha(0.6f));
        painter.Round(centre, new(215), SunFace);
        painter.Restore();
    }
}
