using SkiaSharp;

namespace Kite;

/// <summary>
/// Fills what the picture leaves free of the window: with the picture's own edges, mirrored, blurred and darker outwards, under
/// a colour that the program chooses. They give way to a world that goes on there as far as one sees it in the picture, so that
/// both come and go together.
/// Looking at the picture makes the graphics card wait, so that is done only now and then, and the light follows softly.
/// </summary>
internal sealed unsafe class Sides
{
    /// <summary>The share of the picture that is mirrored outwards.</summary>
    const float Mirrored = 0.16f;

    /// <summary>The blur: the edge counts as so few cells, along it and away from it, and of each a few pixels are looked at.</summary>
    const int Along = 11, Away = 3, Looks = 8;

    /// <summary>Each cell is drawn as so many steps.</summary>
    const int Steps = 2;

    /// <summary>The picture is looked at once in so many frames, and in each the light covers this share of its way.</summary>
    const int Patience = 8;
    const float Pace = 0.16f;

    /// <summary>
    /// What small things that move make of the light; nobody sees it from one cell to the next. The light stands still once so
    /// many looks have found no more than this, and by then it has all but arrived.
    /// </summary>
    const float Unnoticed = 0.07f;
    const int Rest = 3;

    /// <summary>What is left of the light at the edge, and at the window's.</summary>
    static readonly Vector3 Near = new(0.56f, 0.52f, 0.62f), Far = new(0.2f, 0.17f, 0.28f);

    readonly Painter painter = new();

    /// <summary>The cells of both sides: as last seen, and as shown.</summary>
    readonly Vector3[] seen = new Vector3[2 * Along * Away], shown = new Vector3[2 * Along * Away];

    uint[] pixels = [];
    Fit fit;
    Beside beside;
    int frame, calm;
    float dusk = 1;

    /// <summary>What lies over the light, at the window's upper and lower end; their alpha says how much of it they cover.</summary>
    public (Color Top, Color Bottom) Tint;

    /// <summary>False while the light still has to follow the picture, even if that stands still.</summary>
    public bool IsSettled { get; private set; }

    bool AreThere => fit.Area.Size != fit.Surface && beside.World < 1;

    bool IsWide => fit.Area.Width < fit.Surface.Width;

    /// <summary>How far the light shown is from the light seen, where it is farthest.</summary>
    float Distance => MathF.Sqrt(seen.Zip(shown, Vector3.DistanceSquared).Max());

    /// <summary>Whether they need not be drawn anew when there is this beside the picture.</summary>
    public bool Stand(Beside now) => now == beside && now.World is 0 or 1;

    /// <summary>Draws the sides. Call it when the picture stands in the window's surface.</summary>
    /// <param name="follows">Whether the light goes on its way, as it does while the picture moves.</param>
    public void Fill(SKSurface window, Fit wanted, Beside now, bool follows)
    {
        // What they saw before they gave way is long past. If the world is gone at once, they begin as bright as it was.
        bool isNew = fit != wanted || beside.World == 1;
        if (beside.World == 1 && now.World == 0) (dusk, calm) = (0, 0);
        (fit, beside) = (wanted, now);
        IsSettled = true;
        if (!AreThere) return;

        if (isNew || follows)
        {
            frame = isNew ? 0 : (frame + 1) % Patience;
            if (frame == 0) Look(window);
            if (frame == 0) calm = Distance < Unnoticed ? calm + 1 : 0;
            IsSettled = frame == 0 && calm >= Rest;
            for (int i = 0; i < seen.Length; i++) shown[i] += (seen[i] - shown[i]) * (isNew ? 1 : Pace);
            dusk += (1 - dusk) * Pace;
        }

        var (area, size) = (fit.Area, fit.Surface);
        var (first, last, along) = Edges();
        painter.Begin(window.Canvas);
        painter.Blend = beside.World > 0 ? Blend.Normal : Blend.Replace;
        Draw(0, first, IsWide ? new(-area.Left, 0) : new(0, -area.Top), along);
        Draw(1, last, IsWide ? new(size.Width - area.Right, 0) : new(0, size.Height - area.Bottom), along);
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

    /// <summary>Where the two sides begin to touch the picture, and the way along it.</summary>
    (Vector2 First, Vector2 Last, Vector2 Along) Edges()
    {
        var area = fit.Area;
        Vector2 first = new(area.Left, area.Top);
        return IsWide
            ? (first, new(area.Right, area.Top), new(0, area.Height))
            : (first, new(area.Left, area.Bottom), new(area.Width, 0));
    }

    void Look(SKSurface window)
    {
        var (first, last, along) = Edges();
        var inwards = (IsWide ? Vector2.UnitX : Vector2.UnitY) * Mirrored * fit.Area.Width;
        Look(window, 0, first, inwards, along);
        Look(window, 1, last, -inwards, along);
    }

    void Draw(int side, Vector2 corner, Vector2 outwards, Vector2 along)
    {
        const int Rows = Along * Steps + 1, Columns = Away * Steps + 1;
        var (near, far) = (Vector3.Lerp(Vector3.One, Near, dusk), Vector3.Lerp(Vector3.One, Far, dusk));
        int first = painter.Start(Rows * Columns, 2 * (Rows - 1) * (Columns - 1));
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                float down = (float)row / (Rows - 1), away = (float)column / (Columns - 1);
                var place = corner + along * down + outwards * away;
                var light = Blurred(side, down * Along, away * Away) * Vector3.Lerp(near, far, away);
                var tint = Color.Lerp(Tint.Top, Tint.Bottom, place.Y / fit.Surface.Height);
                var color = Color.Lerp(new(light.X, light.Y, light.Z), Color.Lerp(tint, beside.Veil, beside.Veil.A), tint.A * dusk);
                painter.Vertex(place, color.WithAlpha(1 - beside.World));
            }
        }
        painter.Lace(first, Rows, Columns);
    }

    void Look(SKSurface window, int side, Vector2 corner, Vector2 inwards, Vector2 along)
    {
        Vector2 least = Vector2.Min(corner, corner + inwards), most = Vector2.Max(corner, corner + inwards) + along;
        int left = (int)least.X, top = (int)least.Y, width = (int)most.X - left, height = (int)most.Y - top;
        if (pixels.Length < width * height) pixels = new uint[width * height];
        fixed (uint* target = pixels)
            window.ReadPixels(new SKImageInfo(width, height, SKColorType.Rgba8888), (nint)target, 4 * width, left, top);

        for (int cell = 0; cell < Along * Away; cell++)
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
            seen[side * Along * Away + cell] = sum / (255 * Looks * Looks);
        }
    }

    /// <summary>The light at a place counted in cells, from the nine around it.</summary>
    Vector3 Blurred(int side, float down, float deep)
    {
        int row = Math.Min((int)down, Along - 1), column = Math.Min((int)deep, Away - 1);
        Vector3 rows = Weights(down - row), columns = Weights(deep - column), sum = default;
        for (int i = 0; i < 9; i++)
        {
            int y = Math.Clamp(row + i / 3 - 1, 0, Along - 1), x = Math.Clamp(column + i % 3 - 1, 0, Away - 1);
            sum += shown[(side * Along + y) * Away + x] * rows[i / 3] * columns[i % 3];
        }
        return sum;
    }

    // A quadratic spline: it has no kinks, which the eye would see as lines.
    static Vector3 Weights(float t) => new((1 - t) * (1 - t) / 2, 0.5f + t * (1 - t), t * t / 2);
}
