using SkiaSharp;

namespace Kite;

/// <summary>
/// Fills what the picture leaves free of the window: with the picture's own edges, mirrored, blurred and darker outwards.
/// It remembers nothing from frame to frame, so it is right however seldom the picture is drawn.
/// </summary>
internal sealed unsafe class Sides
{
    /// <summary>The share of the picture that is mirrored outwards.</summary>
    const float Mirrored = 0.16f;

    /// <summary>The blur: the edge counts as so few cells, along it and away from it, and of each a few pixels are looked at.</summary>
    const int Along = 11, Away = 3, Looks = 8;

    /// <summary>Each cell is drawn as so many steps.</summary>
    const int Steps = 4;

    /// <summary>What is left of the light at the edge, and at the window's.</summary>
    static readonly Vector3 Near = new(0.56f, 0.52f, 0.62f), Far = new(0.2f, 0.17f, 0.28f);

    readonly Painter painter = new();
    readonly Vector3[] cells = new Vector3[Along * Away];
    uint[] pixels = [];

    /// <summary>Call it when the picture stands in the window's surface.</summary>
    public void Fill(SKSurface window, Fit fit)
    {
        var (area, size) = (fit.Area, fit.Surface);
        painter.Begin(window.Canvas, isBare: true);
        painter.Blend = Blend.Replace;
        Vector2 down = new(0, area.Height), right = new(area.Width, 0);
        float deep = Mirrored * area.Width;
        Fill(window, new(area.Left, area.Top), new(-area.Left, 0), down, deep);
        Fill(window, new(area.Right, area.Top), new(size.Width - area.Right, 0), down, deep);
        Fill(window, new(area.Left, area.Top), new(0, -area.Top), right, deep);
        Fill(window, new(area.Left, area.Bottom), new(0, size.Height - area.Bottom), right, deep);
        painter.Flush();
    }

    /// <summary>Fills one side.</summary>
    /// <param name="window">Holds the picture.</param>
    /// <param name="corner">Where the picture's edge begins.</param>
    /// <param name="outwards">From the edge to the window's.</param>
    /// <param name="along">The whole edge.</param>
    /// <param name="depth">How much of the picture is mirrored.</param>
    void Fill(SKSurface window, Vector2 corner, Vector2 outwards, Vector2 along, float depth)
    {
        if (outwards == Vector2.Zero) return;
        Look(window, corner, Vector2.Normalize(outwards) * -depth, along);

        const int Rows = Along * Steps + 1, Columns = Away * Steps + 1;
        int first = painter.Start(Rows * Columns, 2 * (Rows - 1) * (Columns - 1));
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                float down = (float)row / (Rows - 1), away = (float)column / (Columns - 1);
                var light = Blurred(down * Along, away * Away) * Vector3.Lerp(Near, Far, away);
                painter.Vertex(corner + along * down + outwards * away, new Color(light.X, light.Y, light.Z));
            }
        }
        painter.Lace(first, Rows, Columns);
    }

    void Look(SKSurface window, Vector2 corner, Vector2 inwards, Vector2 along)
    {
        Vector2 least = Vector2.Min(corner, corner + inwards), most = Vector2.Max(corner, corner + inwards) + along;
        int left = (int)least.X, top = (int)least.Y, width = (int)most.X - left, height = (int)most.Y - top;
        if (pixels.Length < width * height) pixels = new uint[width * height];
        fixed (uint* target = pixels)
            window.ReadPixels(new SKImageInfo(width, height, SKColorType.Rgba8888), (nint)target, 4 * width, left, top);

        for (int cell = 0; cell < cells.Length; cell++)
        {
            var sum = Vector3.Zero;
            for (int look = 0; look < Looks * Looks; look++)
            {
                float down = (cell / Away + (look / Looks + 0.5f) / Looks) / Along;
                float deep = (cell % Away + (look % Looks + 0.5f) / Looks) / Away;
                var place = corner + along * down + inwards * deep - new Vector2(left, top);
                uint pixel = pixels[Math.Min((int)place.Y, height - 1) * width + Math.Min((int)place.X, width - 1)];
                sum += new Vector3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255);
            }
            cells[cell] = sum / (255 * Looks * Looks);
        }
    }

    /// <summary>The light at a place counted in cells, from the nine around it.</summary>
    Vector3 Blurred(float down, float deep)
    {
        int row = Math.Min((int)down, Along - 1), column = Math.Min((int)deep, Away - 1);
        Vector3 rows = Weights(down - row), columns = Weights(deep - column), sum = default;
        for (int i = 0; i < 9; i++)
        {
            int y = Math.Clamp(row + i / 3 - 1, 0, Along - 1), x = Math.Clamp(column + i % 3 - 1, 0, Away - 1);
            sum += cells[y * Away + x] * rows[i / 3] * columns[i % 3];
        }
        return sum;
    }

    // A quadratic spline: it has no kinks, which the eye would see as lines.
    static Vector3 Weights(float t) => new((1 - t) * (1 - t) / 2, 0.5f + t * (1 - t), t * t / 2);
}
