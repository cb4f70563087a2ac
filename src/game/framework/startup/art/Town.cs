namespace Quillon.Art;

/// <summary>
/// Towers on both sides of the horizon, higher towards the edges, whose windows light up like the bars of an equaliser.
/// </summary>
static class Town
{
    /// <summary>All in heights of the sky.</summary>
    const float Pitch = 0.072f, Highest = 0.34f, Free = 0.42f;

    /// <param name="painter">Draws it.</param>
    /// <param name="middle">Where the towers part.</param>
    /// <param name="reach">How far it goes to either side.</param>
    /// <param name="horizon">How far down it stands.</param>
    /// <param name="color">Of the towers.</param>
    /// <param name="light">Of the searchlights and of every other window.</param>
    public static void Draw(Painter painter, float middle, float reach, float horizon, Color color, Color light)
    {
        float pitch = Pitch * horizon, free = Free * horizon;
        int count = (int)MathF.Ceiling((reach - free) / pitch);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (int i = 3; i < count; i += 7) DrawSearchlight(painter, new(middle + side * (free + i * pitch), horizon), side, light);
            for (int i = 0; i < count; i++)
            {
                int seed = 3 * i + side + 4;
                float rise = Math.Min(1, 0.5f + 0.12f * i), height = Highest * horizon * rise * (0.55f + 0.45f * Chance(seed, 0.61803f));
                DrawTower(painter, new(middle + side * (free + i * pitch), horizon), pitch, height, seed, color, light);
            }
        }
    }

    static void DrawSearchlight(Painter painter, Vector2 foot, int side, Color light)
    {
        var end = foot + foot.Y * new Vector2(0.22f * side, -0.9f);
        painter.Stroke([new(foot, 0.02f * foot.Y, light.WithAlpha(0.34f)), new(end, 0.24f * foot.Y, light.WithAlpha(0))], soft: true);
    }

    static void DrawTower(Painter painter, Vector2 foot, float pitch, float height, int seed, Color color, Color light)
    {
        const int Columns = 3;
        float half = pitch * (0.38f + 0.1f * Chance(seed, 0.7549f)), top = foot.Y - height, storey = 0.42f * pitch;
        painter.Box(foot.X - half, top, foot.X + half, foot.Y + 1, color);
        if (seed % 3 == 0) painter.Box(foot.X - half / 2, top - 0.25f * pitch, foot.X + half / 2, top + 1, color);

        var lamp = seed % 2 == 0 ? Color.Hex(0xFFD98A) : light;
        int storeys = (int)(height / storey - 0.3f), lit = (int)(storeys * (0.4f + 0.6f * Chance(seed, 0.4142f)));
        float width = 0.38f * half;
        for (int i = 0; i < Columns * lit; i++)
        {
            float x = foot.X + (i % Columns - 1) * 0.58f * half, y = top + (storeys - i / Columns - 0.5f) * storey;
            painter.Box(x - width / 2, y, x + width / 2, y + 0.45f * storey, lamp.WithAlpha(0.4f + 0.4f * Chance(seed + i, 0.3247f)));
        }
    }

    // Steps of an irrational length scatter without a pattern.
    static float Chance(int seed, float step) => seed * seed * step % 1;
}
