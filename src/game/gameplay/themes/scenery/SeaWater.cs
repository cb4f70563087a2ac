/*
 * Paints the water above the horizon from back to front: colour, shafts of light, a whale, thirty
 * fish, then the glowing jellyfish and its followers. Positions are worked out anew from clock and
 * index, so nothing is stored between frames. Shafts and fish sit in endless rows, of which Row
 * picks the numbers in view.
 */
namespace Quillon;

/// <summary>Deep water with shafts of light and shoals, and a great jellyfish that pulses with the beat.</summary>
public sealed class SeaWater : Scenery
{
    public const float BellRadius = 215;

    protected override void Paint(Painter painter)
    {
        Wash(painter, [(0, Tone(0, 0.9f, 0.3f)), (380, Tone(0.1f, 0.9f, 0.46f)), (660, Tone(0.35f, 0.84f, 0.62f)),
            (Horizon, Tone(0.65f, 0.68f, 0.8f))]);
        for (var (i, end) = Row(170, 215); i < end; i++)
        {
            var top = new Vector2(170 + i * 215 + 30 * MathF.Sin(Clock * 0.3f + i), -20);
            var color = Tone(0.2f, 0.45f, 1, 0.15f + 0.14f * Voice(i + 2));
            // The foot fades to nothing and spreads the shafts apart: a top at 170 leads to −43,
            // one at 1000 to 970.
            painter.Stroke([new(top, 70, color), new(new(top.X * 1.22f - 250, 660), Chance(i, 50, 130, 210), color.Faded(0))],
                soft: true);
        }

        // The nose goes from 300 right of the view to 500 left of it. The body trails some 350
        // pixels behind, so the jump back happens out of sight.
        Whale(painter, new(Right + 300 - Maths.Repeat(Clock * 17 + 420, Right - Left + 800), 500 + 14 * MathF.Sin(Clock * 0.4f)));
        for (int i = 0; i < 30; i++) Fish(painter, i);
        painter.Glow(Light, new(430, 380), Color.Hex(0xD98CFF, 0.7f + 0.3f * Bass));
        Jellyfish.Draw(painter, Light + new Vector2(0, 25), BellRadius, Color.Hex(0xF75FC6), Beat, Clock);
        for (int i = 0, end = 4 + 2 * (int)(-Left / 330); i < end; i++) Follower(painter, i);
    }

    /// <summary>A small jellyfish. Four have places in the picture; beyond it they are strewn, the largest at the edges.</summary>
    void Follower(Painter painter, int index)
    {
        // The first four stand at 90, 200, 875 and 990. From 4 on, even numbers go left and odd
        // ones right: 4 and 5 start from 660 off the middle.
        var place = index < 4
            ? new Vector2(index < 2 ? 90 + index * 110 : 760 + (index - 1) * 115, 520 + index % 2 * 110)
            : new(Middle + (index % 2 * 2 - 1) * (index / 2 * 330 + Chance(index, 55, -60, 140)), Chance(index, 56, 330, 640));
        Jellyfish.Draw(painter, place + new Vector2(0, 24 * MathF.Sin(Clock * 0.6f + index * 2)),
            Chance(index, 51, 26, 44) * Rise(place.X), Tone(0.55f + 0.15f * (index % 4), 0.45f, 1).Faded(0.8f), Voice(index + 1),
            Clock + index);
    }

    void Whale(Painter painter, Vector2 nose)
    {
        ReadOnlySpan<float> girth = [8, 46, 70, 82, 86, 84, 77, 66, 53, 39, 26, 16, 11];
        var ink = Tone(0.15f, 0.92f, 0.36f);
        Span<StrokePoint> body = stackalloc StrokePoint[girth.Length];
        // The square of i keeps the nose steady and lets the tail swing most: the last point, 12,
        // moves between 0 and 35 pixels above the nose.
        for (int i = 0; i < body.Length; i++)
            body[i] = new(nose + new Vector2(i * i * 1.1f + i * 12, i * i * 0.12f * (MathF.Sin(Clock * 0.9f - i * 0.25f) - 1)),
                girth[i], ink);
        painter.Stroke(body);
        // The fluke hangs on the last body point, so it can only be drawn once the loop has placed
        // that.
        painter.Figure(body[^1].Place, 1, [new(-14, 0), new(22, -30), new(52, -38), new(24, 0), new(48, 30), new(18, 24)], ink);
        painter.Figure(nose, 1, [new(80, 24), new(122, 24), new(146, 76), new(104, 58)], ink);
    }

    void Fish(Painter painter, int index)
    {
        // Even fish swim left around a height of 500, odd ones right around 660.
        float way = index % 2 * 2 - 1, size = Chance(index, 52, 9, 15);
        // The pitch is the picture's width plus the reach on both sides, so in a window no wider
        // than the picture one copy of a fish leaves as the next comes in.
        const float Pitch = Width + 500, Reach = 250;
        float start = way * Clock * 42 + Chance(index, 53) * 260 + (way > 0 ? 260 : 1050) - Reach;
        var color = Tone(0.7f, 0.4f, 1, 0.4f + 0.4f * Voice(index));
        var along = new Vector2(way * size, 0);
        for (var (i, end) = Row(start, Pitch, Reach); i < end; i++)
        {
            float x = start + i * Pitch;
            var place = new Vector2(x - Sway * 60, (way > 0 ? 660 : 500) + Chance(index, 54, -44, 44) + 26 * MathF.Sin(x / 130));
            painter.Stroke([new(place + along, 1, color), new(place + along * 0.3f, size * 0.75f, color),
                new(place - along * 0.8f, 2, color),
                new(place - along * 1.4f + new Vector2(0, 2 * MathF.Sin(Clock * 9 + index)), size * 0.7f, color)]);
        }
    }
}
