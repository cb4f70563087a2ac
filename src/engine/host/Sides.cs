using SkiaSharp;

namespace Kite;

/// <summary>
/// Fills what the picture leaves free above and below in a high window: its outermost lines go on there, blurred and ever darker.
/// Looking at the picture makes the graphics card wait, so that is done only now and then, and the light follows softly.
/// </summary>
internal sealed unsafe class Sides
{
    /// <summary>The share of the picture's width that is looked at along each edge: mostly ground, and no buttons.</summary>
    const float Depth = 0.012f;

    /// <summary>The blur: the edge counts as so few cells, and each is drawn as a few steps.</summary>
    const int Cells = 6, Steps = 4;

    /// <summary>The picture is looked at once in so many frames, and in each the light covers this share of its way.</summary>
    const int Patience = 8;
    const float Pace = 0.16f;

    /// <summary>
    /// What small things that move make of the light; nobody sees it from one cell to the next. The light stands still once so
    /// many looks have found no more than this, and by then it has all but arrived.
    /// </summary>
    const float Unnoticed = 0.07f;
    const int Rest = 3;

    /// <summary>What is left of the light at the window's edge.</summary>
    const float Far = 0.4f;

    readonly Painter painter = new();

    /// <summary>The cells of both sides: as last seen, and as shown.</summary>
    readonly Vector3[] seen = new Vector3[2 * Cells], shown = new Vector3[2 * Cells];

    uint[] pixels = [];
    Fit fit;
    int frame, calm;

    /// <summary>False while the light still has to follow the picture, even if that stands still.</summary>
    public bool IsSettled { get; private set; }

    bool AreThere => fit.Area.Height < fit.Surface.Height;

    /// <summary>How far the light shown is from the light seen, where it is farthest.</summary>
    float Distance => MathF.Sqrt(seen.Zip(shown, Vector3.DistanceSquared).Max());

    /// <summary>Draws the sides. Call it when the picture stands in the window's surface.</summary>
    /// <param name="follows">Whether the light goes on its way, as it does while the picture moves.</param>
    public void Fill(SKSurface window, Fit wanted, bool follows)
    {
        bool isNew = fit != wanted;
        fit = wanted;
        IsSettled = true;
        if (!AreThere) return;

        if (isNew || follows)
        {
            frame = isNew ? 0 : (frame + 1) % Patience;
            if (frame == 0) Look(window);
            if (frame == 0) calm = Distance < Unnoticed ? calm + 1 : 0;
            IsSettled = frame == 0 && calm >= Rest;
            for (int i = 0; i < seen.Length; i++) shown[i] += (seen[i] - shown[i]) * (isNew ? 1 : Pace);
        }

        painter.Begin(window.Canvas);
        painter.Blend = Blend.Replace;
        Draw(shown.AsSpan(0, Cells), fit.Area.Top, 0);
        Draw(shown.AsSpan(Cells), fit.Area.Bottom, fit.Surface.Height);
        painter.Flush();
    }

    /// <summary>Call it in place of <see cref="Fill"/> when only little has changed: now and then it looks at the picture.</summary>
    public void Watch(SKSurface window)
    {
        frame = (frame + 1) % Patience;
        if (!AreThere || frame != 0) return;
        Look(window);
        IsSettled = Distance < Unnoticed;
    }

    void Draw(ReadOnlySpan<Vector3> cells, int edge, int end)
    {
        const int Columns = Cells * Steps + 1;
        int first = painter.Start(2 * Columns, 2 * (Columns - 1));
        for (int i = 0; i < 2 * Columns; i++)
        {
            var (isFar, along) = (i >= Columns, (float)(i % Columns) / Steps);
            var light = Blurred(cells, along) * (isFar ? Far : 1);
            painter.Vertex(new(along / Cells * fit.Surface.Width, isFar ? end : edge), new(light.X, light.Y, light.Z));
        }
        painter.Lace(first, 2, Columns);
    }

    void Look(SKSurface window)
    {
        int height = Math.Max(1, (int)(Depth * fit.Area.Width));
        Look(window, seen.AsSpan(0, Cells), fit.Area.Top, height);
        Look(window, seen.AsSpan(Cells), fit.Area.Bottom - height, height);
    }

    void Look(SKSurface window, Span<Vector3> cells, int top, int height)
    {
        int width = fit.Area.Width;
        if (pixels.Length < width * height) pixels = new uint[width * height];
        fixed (uint* target = pixels)
            window.ReadPixels(new SKImageInfo(width, height, SKColorType.Rgba8888), (nint)target, 4 * width, fit.Area.Left, top);

        cells.Clear();
        for (int i = 0; i < width * height; i++)
            cells[i % width * Cells / width] += new Vector3(pixels[i] & 255, pixels[i] >> 8 & 255, pixels[i] >> 16 & 255);
        foreach (ref var cell in cells) cell /= 255f * width * height / Cells;
    }

    /// <summary>The light at a place counted in cells. A quadratic spline has no kinks, which the eye would see as lines.</summary>
    static Vector3 Blurred(ReadOnlySpan<Vector3> cells, float along)
    {
        int cell = Math.Min((int)along, Cells - 1);
        float t = along - cell;
        return cells[Math.Max(cell - 1, 0)] * (1 - t) * (1 - t) / 2 + cells[cell] * (0.5f + t * (1 - t))
            + cells[Math.Min(cell + 1, Cells - 1)] * t * t / 2;
    }
}
