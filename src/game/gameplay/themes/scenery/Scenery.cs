namespace Quillon;

/// <summary>
/// A flat drawing behind the road, in pixels of the picture with y down. It is drawn anew in every frame, from few triangles,
/// so all of it can take the song's colour and move with the music.
/// </summary>
public abstract class Scenery : Drawable
{
    /// <summary>Where land and sky meet. The road goes on beyond it, up into the light.</summary>
    public const float Horizon = 850;

    protected const float Width = Screen.Width, Height = Screen.Height, Middle = Width / 2;

    /// <summary>The sides of all that is seen, which is more than the picture in a wide window.</summary>
    protected static float Left => Renderer.Left;

    /// <inheritdoc cref="Left"/>
    protected static float Right => Renderer.Right;

    // The wheel is cut at this hue, so that no blend passes through it: dark yellow-green looks like mud.
    const float Olive = 75;

    /// <summary>The light that the road leads to.</summary>
    public static readonly Vector2 Light = new(Middle, 650);

    /// <summary>The hue of the darkness, in degrees: all tones lie between it and the song's.</summary>
    public float NightHue = 262;

    RunPulse? pulse;
    float songHue;

    protected float Clock => pulse?.Clock ?? 0;

    protected float Beat => pulse?.Beat ?? 0;

    protected float Bass => Voice(0);

    protected float Travel => pulse?.Travel ?? 0;

    protected float RoundAge => pulse?.RoundAge ?? float.PositiveInfinity;

    /// <summary>How far the camera has followed the ball sideways.</summary>
    protected float Sway { get; private set; }

    protected override void OnStart() => pulse = Scenes.Find<RunPulse>();

    protected sealed override void Draw(Painter painter, in Lens lens)
    {
        Sway = -lens.View.M41;

        // A song in the night's own hue would leave the picture in one colour.
        songHue = Hues.AwayFrom(Olive + Maths.Repeat(Hues.Of(Tint) - Olive, 360), NightHue, 48);
        Paint(painter);
    }

    protected abstract void Paint(Painter painter);

    protected float Voice(int index) => pulse?.Voice(index) ?? 0;

    /// <summary>A colour whose hue lies a share of the way from the night's to the song's.</summary>
    protected Color Tone(float share, float saturation, float value, float alpha = 1) =>
        Hues.ToColor(float.Lerp(NightHue, songHue, share), saturation, value).WithAlpha(alpha);

    /// <summary>A number from 0 to 1 that looks random, and is the same for the same two numbers.</summary>
    protected static float Chance(int index, int salt)
    {
        uint bits = (uint)index * 0x9E3779B1 + (uint)salt * 0x85EBCA77 + 0x165667B1;
        bits = (bits ^ bits >> 15) * 0x2C1B3C6D;
        bits = (bits ^ bits >> 12) * 0x297A2D39;
        return (bits >> 8) / 16777216f;
    }

    protected static float Chance(int index, int salt, float least, float most) => float.Lerp(least, most, Chance(index, salt));

    /// <summary>How much higher the land rises towards the edges of a wide window, to frame the road: 1 within the picture.</summary>
    protected static float Rise(float x) =>
        float.Lerp(1, 1.7f, Ease.InOutSine.At(Maths.InverseLerp(Middle, 3.5f * Middle, Math.Abs(x - Middle))));

    /// <summary>
    /// The numbers of those that are seen in an endless row. Number 0 has its middle at the start, and each reaches so far to
    /// both sides.
    /// </summary>
    protected static (int First, int End) Row(float start, float pitch, float reach = 0) =>
        ((int)MathF.Floor((Left - reach - start) / pitch) + 1, (int)MathF.Ceiling((Right + reach - start) / pitch));

    /// <summary>The numbers of things of which so many are strewn over the picture's width, and as densely beyond it.</summary>
    protected static (int First, int End) Strewn(int count) =>
        (count * (int)MathF.Floor(Left / Width), count * (int)MathF.Ceiling(Right / Width));

    /// <summary>Where the thing of that number lies.</summary>
    protected static float Strewn(int index, int count, int salt) =>
        (MathF.Floor((float)index / count) + Chance(index, salt)) * Width;

    protected static bool IsSeen(float x, float reach) => x > Left - reach && x < Right + reach;

    /// <summary>Covers all that is seen with colours that blend from one height to the next.</summary>
    protected static void Wash(Painter painter, ReadOnlySpan<(float Y, Color Color)> stops)
    {
        painter.Blend = Blend.Replace;
        for (int i = 1; i < stops.Length; i++)
        {
            var (above, below) = (stops[i - 1], stops[i]);
            painter.Box(Left, above.Y, Right, below.Y, Shade.Vertical(above.Y, above.Color, below.Y, below.Color));
        }
        painter.Blend = Blend.Normal;
    }

    /// <summary>Light around a disc, from its rim to some times its radius.</summary>
    protected static void Halo(Painter painter, Vector2 center, float radius, float reach, Color color)
    {
        float rim = 0.97f / reach;
        painter.Round(center, new(radius * reach), [new(rim, color), new(float.Lerp(rim, 1, 0.25f), color.Faded(0.5f)),
            new(float.Lerp(rim, 1, 0.58f), color.Faded(0.15f)), new(1, color.Faded(0))]);
    }

    protected void Stars(Painter painter, int count, float lowest)
    {
        for (var (i, end) = Strewn(count); i < end; i++)
        {
            var place = new Vector2(Strewn(i, count, 1) - Sway * 20, Chance(i, 2) * lowest);
            if (!IsSeen(place.X, 15)) continue;
            float shine = (0.55f + 0.25f * MathF.Sin(Clock * Chance(i, 3, 1, 3) + i) + 0.3f * Voice(i))
                * (1.1f - place.Y / lowest);
            painter.Stamp(Prizes.Spark, place, new(Chance(i, 4, 6, 15)), Color.White.Faded(shine));
        }
    }

    /// <summary>A range of soft hills that stands on the horizon.</summary>
    protected void Hills(Painter painter, int seed, float height, float length, float nearness, in Shade shade)
    {
        const float Step = Width / 60;
        int first = (int)MathF.Floor(Left / Step), last = (int)MathF.Ceiling(Right / Step);
        Span<Vector2> skyline = stackalloc Vector2[last - first + 1];
        for (int i = 0; i < skyline.Length; i++)
        {
            float x = Step * (first + i), along = (x + Sway * nearness) / length;
            float rise = 0.55f + 0.3f * MathF.Sin(along + Chance(seed, 1) * 7)
                + 0.15f * MathF.Sin(along * 2.3f + Chance(seed, 2) * 7);

            // They part in the middle, where the road passes.
            skyline[i] = new(x, Horizon - height * rise * Rise(x) * (1 - 0.6f * MathF.Exp(-MathF.Pow((x - Middle) / 260, 2))));
        }
        painter.Ridge(skyline, Horizon + 1, shade);
    }

    /// <summary>Streaks of light on water that come towards the viewer with the road, within a span around the middle.</summary>
    protected void Glints(Painter painter, int count, float span, Color color)
    {
        const float Depth = 16, Narrowest = 0.84f;

        // Beyond the span they lie thinner: there is nothing to mirror.
        float reach = Math.Max(span, (Right - Middle) / Narrowest);
        int all = Right > Width ? count + (int)(0.6f * count * (reach / span - 1)) : count;
        for (int i = 0; i < all; i++)
        {
            float aside = i < count ? Chance(i, 6, -span, span) : (i % 2 * 2 - 1) * Chance(i, 6, span, reach);
            float z = 0.9f + Maths.Repeat(Chance(i, 5) * Depth - Travel * 0.5f - Clock * 0.12f, Depth), near = 2 / z;
            var place = new Vector2(Middle + aside * (0.75f + near * 0.7f) - Sway * 400 * near, Horizon - 52 + 480 * near);
            if (!IsSeen(place.X, 300)) continue;
            float shine = (0.45f + 0.55f * Voice(i)) * Maths.InverseLerp(Depth, 12, z) * Maths.InverseLerp(0.9f, 3.5f, z);
            painter.Glow(place, new(Chance(i, 7, 40, 110) * (0.5f + near * 1.6f), 2.5f + 9 * near), color.Faded(shine));
        }
    }

    /// <summary>Specks of light that rise through a part of the picture.</summary>
    protected void Motes(Painter painter, Texture picture, int count, float top, float bottom, float size, Color color)
    {
        for (var (i, end) = Strewn(count); i < end; i++)
        {
            float t = (Chance(i, 8) + Clock * Chance(i, 9, 0.03f, 0.08f)) % 1;
            var place = new Vector2(Strewn(i, count, 10) + 26 * MathF.Sin(Clock * 0.8f + i) - Sway * 160,
                float.Lerp(bottom, top, t));
            painter.Stamp(picture, place, new(size * Chance(i, 11, 0.45f, 1) * (1 + 0.35f * Voice(i))),
                color.Faded(float.SinPi(t)));
        }
    }
}
