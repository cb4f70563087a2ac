namespace Quillon.Art;

/// <summary>
/// The animated logo, drawn over the <see cref="Sunset"/>: the ball hops along the road while the letters spring up,
/// then leaps into the sky and comes down as the dot of the "i", which sends a wave through the word.
/// </summary>
public sealed class Logo : Element
{
    /// <summary>Seconds until all is at rest.</summary>
    public const float Length = 2.5f;

    /// <summary>Seconds until the ball has come down and the word is complete.</summary>
    public const float LandsAt = 1.9f;

    const float LeapsAt = 3 * TileRoad.Beat, LeapHeight = 520, DotRadius = 39;
    const int DotLetter = 2, Sparks = 14;

    static readonly Vector2 Origin = new((Sunset.Width - Lettering.WordWidth) / 2 - 25, 620);
    static readonly Vector2 Dot = Origin + Lettering.Dot;

    static readonly Color Light = Color.Hex(0xFFE592);

    /// <summary>Shows the finished logo from the first frame.</summary>
    public bool IsAtRest;

    Func<double, Vector2> way = null!;
    double began;

    /// <summary>The picture for the program's window.</summary>
    public static Texture Icon() => Lettering.Icon();

    // On a beat of the road, or the ball would leap off between two tiles.
    protected override void OnWake()
    {
        began = Math.Floor(Time.Now / TileRoad.Beat) * TileRoad.Beat - (IsAtRest ? 2 * Length : 0);
        way = BallAt;
    }

    protected override void Draw(Painter painter, in Brush brush)
    {
        painter.Opacity = brush.Color.Alpha / 255f;
        float time = (float)(Time.Now - began), sinceLanding = time - LandsAt;
        if (sinceLanding is > 0 and < 0.7f) DrawBurst(painter, sinceLanding / 0.7f);
        for (int i = Lettering.Letters.Length - 1; i >= 0; i--) DrawLetter(painter, i, time);

        float radius = Maths.Lerp(TileRoad.BallRadius, DotRadius, Maths.InverseLerp(LeapsAt, LandsAt, time));
        float squash = time < LeapsAt + TileRoad.Beat / 2 ? TileRoad.SquashAt(Time.Now) : Math.Max(0, Wobble(sinceLanding));
        TileRoad.DrawBall(painter, Time.Now, way, radius, squash);
    }

    /// <summary>A spring that is struck at 0: it swings between about 1 and −0.4, and is still after half a second.</summary>
    static float Wobble(float since) => since < 0 ? 0 : 1.6f * MathF.Exp(-7 * since) * MathF.Sin(20 * since);

    static void DrawLetter(Painter painter, int index, float time)
    {
        float grown = Ease.OutBack.At(Maths.Clamp01((time - 0.1f - 0.15f * index) / 0.35f));
        if (grown <= 0) return;

        var (picture, middle) = Lettering.Letters[index];
        float struck = Wobble(time - LandsAt - 0.05f * Math.Abs(index - DotLetter));
        var size = grown * new Vector2(1 + 0.06f * struck, 1 - 0.13f * struck);
        var centre = Origin + new Vector2(middle.X, middle.Y * size.Y + 50 * (1 - grown));
        painter.Stamp(picture, centre, size * new Vector2(picture.Width, picture.Height) / 2, Color.White, 0.3f * (grown - 1));
    }

    static void DrawBurst(Painter painter, float progress)
    {
        float reach = Ease.OutQuad.At(progress), left = 1 - progress;
        painter.Glow(Dot, new(520), Light.WithAlpha(0.55f * left * left));
        painter.Round(Dot, new(60 + 380 * reach), [new(0.82f, Light.WithAlpha(0)), new(1, Light.WithAlpha(0.45f * left * left))]);
        for (int i = 0; i < Sparks; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sparks + 0.2f);
            var place = Dot + new Vector2(cos, sin) * reach * (210 + 75 * (i % 3)) + new Vector2(0, 50 * progress * progress);
            painter.Glow(place, new(34 * left), Light);
            painter.Disc(place, 8 * left, Color.White);
        }
    }

    Vector2 BallAt(double moment)
    {
        float time = (float)(moment - began);
        if (time < LeapsAt) return TileRoad.BallAt(moment);
        if (time > LandsAt) return Dot + new Vector2(0, 20 * Wobble(time - LandsAt));

        float flown = Maths.InverseLerp(LeapsAt, LandsAt, time), arc = 4 * flown * (1 - flown);
        var straight = Vector2.Lerp(TileRoad.BallAt(began + LeapsAt), Dot, flown);
        return straight + arc * new Vector2(190, -LeapHeight * (0.6f + flown));
    }
}
