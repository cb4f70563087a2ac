/*
 * Makes small white textures, each painted when it is first read and then kept in its property's
 * own field. Later readers share that one texture, so none of them may destroy it. Draw moves the
 * origin to the middle, which gives the shapes coordinates from -32 to 32.
 */
using SkiaSharp;

namespace Quillon;

/// <summary>What flies off some of the balls, in white: the ball gives it its colours.</summary>
static class BallSparks
{
    const int Size = 64;
    const uint White = 0xFFFFFF;

    public static Texture Heart => field ??= Draw(canvas => BallPaint.DrawHeart(canvas, 25, White));

    public static Texture Drop => field ??= Draw(canvas => canvas.DrawOval(0, 0, 13, 24, BallPaint.Ink(White)));

    public static Texture Scrap => field ??= Draw(canvas => canvas.DrawRect(-13, -8, 26, 16, BallPaint.Ink(White)));

    /// <summary>
    /// Arms of 26 and half the stroke's width of 5 reach 28.5 from the middle, within the 32 there
    /// are.
    /// </summary>
    public static Texture Flake => field ??= Draw(canvas => BallPaint.Snowflake(canvas, 26, BallPaint.Line(White, 5)));

    public static Texture Paw => field ??= Draw(canvas =>
    {
        canvas.DrawOval(0, 10, 15, 12, BallPaint.Ink(White));
        foreach (var (x, y) in ((float, float)[])[(-19, -3), (-8, -15), (8, -15), (19, -3)])
            canvas.DrawOval(x, y, 6, 8, BallPaint.Ink(White));
    });

    public static Texture Note => field ??= Draw(canvas =>
    {
        canvas.DrawOval(-8, 16, 11, 8, BallPaint.Ink(White));
        canvas.DrawLine(1, 15, 1, -22, BallPaint.Line(White, 5));
        canvas.DrawLine(1, -22, 15, -10, BallPaint.Line(White, 7));
    });

    static Texture Draw(Action<SKCanvas> draw) => Texture.Paint(Size, Size, canvas =>
    {
        canvas.Translate(Size / 2, Size / 2);
        draw(canvas);
    });
}
