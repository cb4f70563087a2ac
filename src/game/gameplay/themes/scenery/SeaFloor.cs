/*
 * Paints from back to front, as later shapes cover earlier ones: far hills, weed, the near reef,
 * sand with glints, and bubbles over it all. The weed is rooted on the horizon line, so the near
 * reef must follow it to hide the roots. The bubble picture is painted once and kept for later
 * frames.
 */
namespace Quillon;

/// <summary>Reefs with weed on them, rippling light on the sand, and rising bubbles.</summary>
public sealed class SeaFloor : Scenery
{
    static Texture Bubble => field ??= Texture.Paint(48, 48, canvas =>
    {
        using var ink = new SkiaSharp.SKPaint { IsAntialias = true, Color = Color.White.Faded(0.14f).ToSkia() };
        canvas.DrawCircle(24, 24, 21, ink);
        ink.Color = Color.White.ToSkia();
        canvas.DrawCircle(16, 16, 4, ink);
        (ink.IsStroke, ink.StrokeWidth) = (true, 2.5f);
        canvas.DrawCircle(24, 24, 21, ink);
    });

    protected override void Paint(Painter painter)
    {
        Hills(painter, 11, 190, 62, 50, Shade.Vertical(680, Tone(0.1f, 0.88f, 0.45f), Horizon, Tone(0.4f, 0.8f, 0.6f)));
        var reef = Tone(0, 0.9f, 0.31f);
        // Blades come in pairs, 31 pixels further out each time: 22 reach 520 from the middle, and
        // each 31 pixels seen beyond the left edge add a pair.
        for (int i = 0, end = 22 + 2 * (int)(-Left / 31); i < end; i++) Weed(painter, i, reef);
        Hills(painter, 4, 92, 48, 110, reef);
        Wash(painter, [(Horizon, Tone(0.3f, 0.86f, 0.47f)), (1120, Tone(0.05f, 0.9f, 0.33f)), (Height, Tone(0, 0.9f, 0.14f))]);
        Glints(painter, 56, 560, Tone(0.5f, 0.5f, 1, 0.42f));
        Motes(painter, Bubble, 26, 250, 1800, 17, Tone(0.3f, 0.25f, 1, 0.5f));
    }

    void Weed(Painter painter, int index, Color color)
    {
        float away = 210 + index / 2 * 31;
        float height = Chance(index, 60, 0.5f, 1) * (Math.Min(away, Middle) * Rise(Middle + away) * 0.42f + 26 * Voice(index));
        Span<StrokePoint> blade = stackalloc StrokePoint[6];
        for (int i = 0; i < blade.Length; i++)
        {
            // The swing grows from 0 at the root, which stays put, while the width shrinks from 15
            // to 0 at the tip.
            float t = i / 5f,
                x = Middle + (index % 2 * 2 - 1) * away - Sway * 110 + 13 * t * MathF.Sin(t * 5 - Clock * 1.6f + index);
            blade[i] = new(new(x, Horizon - height * t), 15 * (1 - t * t), color);
        }
        painter.Stroke(blade);
    }
}
