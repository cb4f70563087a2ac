using SkiaSharp;

namespace Kite;

/// <summary>
/// Draws the toolkit's boxes as coloured triangles, with a seam one pixel wide that fades out in place of smoothing.
/// A software OpenGL fills these three times as fast as round rectangles with gradients, and they need only two shaders,
/// so no frame stalls while another is compiled.
/// </summary>
internal static class BoxPainter
{
    const int MostCornerSteps = 20;

    /// <summary>Fills a box with round corners, row by row: long thin triangles across it would be shaded twice.</summary>
    public static void Fill(Painter painter, SKRect box, float radius, in Coat coat)
    {
        // Smoothing an upright rectangle would leave seams between neighbours.
        float seam = radius > 0 || painter.Matrix.M21 != 0 ? painter.Pixel / 2 : 0;
        if (seam == 0 && coat.IsOpaque) painter.Blend = Blend.Replace;

        float[] cuts = coat.Fill?.Rows ?? [];
        int steps = StepsFor(radius, painter.Pixel), most = 2 * steps + 4 + cuts.Length;
        int columns = coat.Fill?.Columns ?? 1, length = columns + 3;
        int first = painter.Start(most * length, 2 * most * length, coat.Texture, coat.Halvings), rows = 0;
        var sheet = new Sheet(painter, box, coat, columns);

        void Row(float y, Vector2 normal, float cover = 1)
        {
            sheet.AddRow(radius * (1 - normal.X), y, normal * seam, cover);
            if (rows++ > 0 && sheet.LastStripShows) painter.Lace(first + (rows - 2) * length, 2, length);
        }

        if (seam > 0) Row(box.Top - 2 * seam, Normal(0, steps, -1), cover: 0);
        for (int i = 0; i <= steps; i++) Row(box.Top + radius + radius * Normal(i, steps, -1).Y, Normal(i, steps, -1));
        foreach (float cut in cuts)
            if (cut * box.Height > radius && (1 - cut) * box.Height > radius) Row(box.Top + cut * box.Height, Vector2.UnitX);
        for (int i = steps; i >= 0; i--) Row(box.Bottom - radius + radius * Normal(i, steps, 1).Y, Normal(i, steps, 1));
        if (seam > 0) Row(box.Bottom + 2 * seam, Normal(0, steps, 1), cover: 0);
        painter.Blend = Blend.Normal;
    }

    /// <summary>Draws a line along the inside of a box's rim.</summary>
    public static void Edge(Painter painter, SKRect box, float radius, float width, Color color)
    {
        float seam = painter.Pixel / 2;
        // A line thinner than a pixel is drawn a pixel wide, and fainter.
        if (width < 2 * seam) (color, width) = (color.WithAlpha(color.A * width / (2 * seam)), 2 * seam);
        ReadOnlySpan<float> depths = [-seam, seam, width - seam, width + seam];
        int steps = Math.Max(1, StepsFor(radius, painter.Pixel)), points = 4 * (steps + 1) + 1;
        int first = painter.Start(4 * points, 6 * points);
        var middle = new Vector2(box.MidX, box.MidY);
        for (int point = 0; point < points; point++)
        {
            int corner = point / (steps + 1) % 4;
            var (sin, cos) = float.SinCosPi((corner + (float)(point % (steps + 1)) / steps) / 2);
            var side = new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            for (int i = 0; i < 4; i++)
            {
                float round = MathF.Max(0, radius - depths[i]);
                var centre = middle + side * (new Vector2(box.Width, box.Height) / 2 - new Vector2(depths[i] + round));
                painter.Vertex(centre + round * new Vector2(cos, sin), i is 0 or 3 ? Color.Clear : color);
            }
        }
        painter.Lace(first, points, 4);
    }

    /// <summary>
    /// Fills a wedge of a box, or of the oval in it, from twelve o'clock; a positive sweep in degrees runs clockwise.
    /// </summary>
    public static void Wedge(Painter painter, SKRect box, bool oval, float sweep, in Coat coat)
    {
        // It divides 45, so that the box's corners are among the points.
        const float Step = 5;
        int steps = (int)MathF.Ceiling(MathF.Abs(sweep) / Step);
        int first = painter.Start(steps + 2, steps, coat.Texture, coat.Halvings);
        var sheet = new Sheet(painter, box, coat, 1);
        var middle = new Vector2(box.MidX, box.MidY);
        sheet.Add(middle, 1);
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = float.SinCosPi(MathF.CopySign(MathF.Min(i * Step, MathF.Abs(sweep)), sweep) / 180);
            var way = new Vector2(sin, -cos) / (oval ? 1 : MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
            sheet.Add(middle + way * new Vector2(box.Width, box.Height) / 2, 1);
            if (i > 0) painter.Triangle(first, first + i, first + i + 1);
        }
    }

    /// <summary>Draws a texture in nine pieces, so that its corners keep their shape.</summary>
    /// <param name="border">The widths of the four sides, in pixels of the texture.</param>
    /// <param name="scale">Canvas units for a pixel of the border; less where the box is too small for that.</param>
    /// <param name="covered">What will be painted over anyway, and so is left out.</param>
    public static void Sliced(Painter painter, SKRect box, in Coat coat, SKRect border, float scale, SKRect covered = default)
    {
        var source = coat.Source;
        float x = MathF.Min(scale, box.Width / MathF.Max(1, border.Left + border.Right));
        float y = MathF.Min(scale, box.Height / MathF.Max(1, border.Top + border.Bottom));
        ReadOnlySpan<float> fromX = [source.Left, source.Left + border.Left, source.Right - border.Right, source.Right];
        ReadOnlySpan<float> fromY = [source.Top, source.Top + border.Top, source.Bottom - border.Bottom, source.Bottom];
        ReadOnlySpan<float> toX = [box.Left, box.Left + border.Left * x, box.Right - border.Right * x, box.Right];
        ReadOnlySpan<float> toY = [box.Top, box.Top + border.Top * y, box.Bottom - border.Bottom * y, box.Bottom];

        var sheet = new Sheet(painter, box, coat, 1);
        for (int piece = 0; piece < 9; piece++)
        {
            var (row, column) = int.DivRem(piece, 3);
            var from = new SKRect(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]);
            var to = new SKRect(toX[column], toY[row], toX[column + 1], toY[row + 1]);
            var shown = Uncovered(to, covered);
            if (shown.Width <= 0 || shown.Height <= 0) continue;

            int first = painter.Start(4, 2, coat.Texture);
            for (int i = 0; i < 4; i++)
            {
                var place = new Vector2(i is 0 or 3 ? shown.Left : shown.Right, i < 2 ? shown.Top : shown.Bottom);
                var share = (place - new Vector2(to.Left, to.Top)) / new Vector2(to.Width, to.Height);
                var texel = new Vector2(from.Left, from.Top) + share * new Vector2(from.Width, from.Height);
                painter.Vertex(place, sheet.ColorAt(place), texel);
            }
            painter.Quad(first, first + 1, first + 2, first + 3);
        }
    }

    /// <summary>What is left of a piece when the cover takes a whole side off it.</summary>
    static SKRect Uncovered(SKRect piece, SKRect cover)
    {
        if (!piece.IntersectsWith(cover)) return piece;
        if (cover.Top <= piece.Top && cover.Bottom >= piece.Bottom)
        {
            if (cover.Left <= piece.Left) piece.Left = cover.Right;
            else if (cover.Right >= piece.Right) piece.Right = cover.Left;
        }
        else if (cover.Left <= piece.Left && cover.Right >= piece.Right)
        {
            if (cover.Top <= piece.Top) piece.Top = cover.Bottom;
            else if (cover.Bottom >= piece.Bottom) piece.Bottom = cover.Top;
        }
        return piece;
    }

    /// <summary>So many straight pieces keep a quarter circle within a fifth of a pixel of its true line.</summary>
    static int StepsFor(float radius, float pixel) =>
        radius <= 0 ? 0 : Math.Clamp((int)MathF.Ceiling(1.2f * MathF.Sqrt(radius / pixel)), 2, MostCornerSteps);

    /// <summary>The outward direction on a right-hand corner, from straight up or down at step 0 to the side.</summary>
    static Vector2 Normal(int step, int steps, float upOrDown)
    {
        if (steps == 0) return new Vector2(1, upOrDown);
        var (sin, cos) = float.SinCosPi(0.5f * step / steps);
        return new Vector2(sin, cos * upOrDown);
    }

    /// <summary>Gives the vertices of one box their colours and texels.</summary>
    struct Sheet(Painter painter, SKRect box, Coat coat, int columns)
    {
        bool rowShows, rowBeforeShows;

        /// <summary>False between two rows that are wholly clear, as in the upper half of a card's foot.</summary>
        public readonly bool LastStripShows => rowShows || rowBeforeShows;

        public readonly Color ColorAt(Vector2 place) =>
            coat.Fill is { } fill ? coat.Color * fill.At(Fraction(place)) : coat.Color;

        public void Add(Vector2 place, float cover)
        {
            var color = cover > 0 ? ColorAt(place) : Color.Clear;
            rowShows |= color.A > 0;
            var source = coat.Source;
            painter.Vertex(place, color,
                new Vector2(source.Left, source.Top) + Fraction(place) * new Vector2(source.Width, source.Height));
        }

        /// <summary>Adds a row from side to side, with a clear vertex just outside each end.</summary>
        public void AddRow(float inset, float y, Vector2 seam, float cover)
        {
            (rowBeforeShows, rowShows) = (rowShows, false);
            float left = box.Left + inset, right = box.Right - inset;
            Add(new Vector2(left - seam.X, y + seam.Y * cover), 0);
            for (int i = 0; i <= columns; i++)
                Add(new Vector2(float.Lerp(left + seam.X, right - seam.X, (float)i / columns), y - seam.Y), cover);
            Add(new Vector2(right + seam.X, y + seam.Y * cover), 0);
        }

        readonly Vector2 Fraction(Vector2 place) => (place - new Vector2(box.Left, box.Top)) / new Vector2(box.Width, box.Height);
    }
}
