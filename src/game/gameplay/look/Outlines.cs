namespace Quillon;

/// <summary>Outlines that several drawings share. Each fills the room it is given and returns the part that it used.</summary>
static class Outlines
{
    public const int MostCornerPoints = 7;
    public const int Room = 4 * MostCornerPoints;

    /// <summary>A rectangle with round corners that lies level at a height; its y counts along the road.</summary>
    public static Span<Vector2> Rounded(Span<Vector2> room, in Lens lens, Rect area, float radius, float height, int cornerPoints)
    {
        for (int corner = 0; corner < 4; corner++)
        {
            float x = corner is 0 or 3 ? area.Right - radius : area.Left + radius;
            float z = corner < 2 ? area.Top - radius : area.Bottom + radius;
            for (int i = 0; i < cornerPoints; i++)
            {
                var (sin, cos) = float.SinCosPi((corner + (float)i / (cornerPoints - 1)) / 2);
                room[corner * cornerPoints + i] = lens.Project(x + cos * radius, height, z + sin * radius);
            }
        }
        return room[..(4 * cornerPoints)];
    }

    /// <summary>A star with half as many tips as there is room, the first pointing up when it is not turned.</summary>
    public static Span<Vector2> Star(Span<Vector2> room, Vector2 center, float radius, float waist, float turn = 0)
    {
        for (int i = 0; i < room.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(turn + MathF.Tau * i / room.Length);
            room[i] = center + new Vector2(sin, -cos) * radius * (i % 2 == 0 ? 1 : waist);
        }
        return room;
    }

    /// <summary>Fills an outline that is given around an origin, at a scale.</summary>
    public static void Figure(this Painter painter, Vector2 origin, float scale, ReadOnlySpan<Vector2> outline, in Shade shade)
    {
        Span<Vector2> placed = stackalloc Vector2[outline.Length];
        for (int i = 0; i < outline.Length; i++) placed[i] = origin + outline[i] * scale;
        painter.Fill(placed, shade);
    }

    /// <summary>Draws a circle that lies level.</summary>
    public static void Level(this Painter painter, in Lens lens, Vector3 center, float radius, ReadOnlySpan<Ring> rings)
    {
        Vector2 far = lens.Project(center + radius * Vector3.UnitZ), near = lens.Project(center - radius * Vector3.UnitZ);
        painter.Round((far + near) / 2, new(radius * lens.Scale(center), (near.Y - far.Y) / 2), rings);
    }

    /// <summary>Draws a closed outline as a line.</summary>
    public static void Loop(this Painter painter, ReadOnlySpan<Vector2> outline, float width, Color color, bool soft = false)
    {
        // It begins and ends in the middle of a side, where the two ends meet straight.
        Span<StrokePoint> line = stackalloc StrokePoint[outline.Length + 2];
        line[0] = line[^1] = new((outline[0] + outline[^1]) / 2, width, color);
        for (int i = 0; i < outline.Length; i++) line[i + 1] = new(outline[i], width, color);
        painter.Stroke(line, soft);
    }
}
