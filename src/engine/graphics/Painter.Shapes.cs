namespace Kite;

/// <summary>A point of a line with the line's width and colour there.</summary>
public readonly record struct StrokePoint(Vector2 Place, float Width, Color Color);

/// <summary>The colour of a round figure at a share of its radius.</summary>
public readonly record struct Ring(float Radius, Color Color);

// Edges are smoothed by a fringe, one device pixel wide, that fades to nothing.
public sealed partial class Painter
{
    /// <summary>An upright rectangle with hard edges, so that neighbours meet without a seam.</summary>
    public void Box(float left, float top, float right, float bottom, in Shade shade) =>
        Patch(new(left, top), new(right, top), new(right, bottom), new(left, bottom), shade);

    /// <summary>Four corners with hard edges.</summary>
    public void Patch(Vector2 a, Vector2 b, Vector2 c, Vector2 d, in Shade shade)
    {
        int first = Start(4, 2);
        foreach (var corner in (ReadOnlySpan<Vector2>)[a, b, c, d])
            Vertex(corner, shade.At(corner));
        Quad(first, first + 1, first + 2, first + 3);
    }

    /// <summary>
    /// An outline with a smooth edge. All of it must be in sight of its middle, as in a convex figure or a star.
    /// </summary>
    public void Fill(ReadOnlySpan<Vector2> outline, in Shade shade)
    {
        int count = outline.Length;
        var middle = Vector2.Zero;
        float area = 0;
        for (int i = 0; i < count; i++)
        {
            middle += outline[i] / count;
            area += Vector2.Cross(outline[i] - outline[0], outline[(i + 1) % count] - outline[0]);
        }

        int first = Start(2 * count + 1, 3 * count);
        float half = area < 0 ? -Pixel / 2 : Pixel / 2;
        for (int i = 0; i < count; i++)
        {
            var outwards = Mitre(outline[(i + count - 1) % count], outline[i], outline[(i + 1) % count]) * half;
            var color = shade.At(outline[i]);
            Vertex(outline[i] - outwards, color);
            Vertex(outline[i] + outwards, color.WithAlpha(0));
            int here = first + 2 * i, next = first + 2 * ((i + 1) % count);
            Triangle(first + 2 * count, here, next);
            Quad(here, here + 1, next + 1, next);
        }
        Vertex(middle, shade.At(middle));
    }

    /// <summary>The strip between two closed outlines with the same number of points.</summary>
    public void Band(ReadOnlySpan<Vector2> inner, in Shade innerShade, ReadOnlySpan<Vector2> outer, in Shade outerShade)
    {
        int count = inner.Length, first = Start(2 * count, 2 * count);
        for (int i = 0; i < count; i++)
        {
            Vertex(inner[i], innerShade.At(inner[i]));
            Vertex(outer[i], outerShade.At(outer[i]));
            int here = first + 2 * i, next = first + 2 * ((i + 1) % count);
            Quad(here, here + 1, next + 1, next);
        }
    }

    /// <summary>All between a smooth skyline, given from left to right, and a level foot.</summary>
    public void Ridge(ReadOnlySpan<Vector2> skyline, float foot, in Shade shade)
    {
        int last = skyline.Length - 1, first = Start(3 * skyline.Length, 4 * last);
        for (int i = 0; i <= last; i++)
        {
            var outwards = Mitre(skyline[Math.Max(i - 1, 0)], skyline[i], skyline[Math.Min(i + 1, last)]) * Pixel;
            var color = shade.At(skyline[i]);
            var below = skyline[i] with { Y = foot };
            Vertex(skyline[i] + (skyline[i].Y <= foot ? outwards : -outwards), color.WithAlpha(0));
            Vertex(skyline[i], color);
            Vertex(below, shade.At(below));
        }
        Lace(first, skyline.Length, 3);
    }

    public void Line(Vector2 from, Vector2 to, float width, Color color) =>
        Stroke([new(from, width, color), new(to, width, color)]);

    /// <summary>A line through points. A soft one fades from its middle to its sides.</summary>
    public void Stroke(ReadOnlySpan<StrokePoint> points, bool soft = false)
    {
        int last = points.Length - 1;
        if (last < 1) return;

        // A soft line has no core, only its two fringes.
        int across = soft ? 3 : 4, first = Start(across * points.Length, 2 * (across - 1) * last);
        for (int i = 0; i <= last; i++)
        {
            var (place, width, color) = points[i];
            var side = Mitre(points[Math.Max(i - 1, 0)].Place, place, points[Math.Min(i + 1, last)].Place);
            // What is thinner than a pixel gets fainter instead.
            if (width < Pixel) (color, width) = (color.WithAlpha(color.A * width / Pixel), Pixel);
            var core = side * (soft ? 0 : (width - Pixel) / 2);
            var fringe = side * (width + Pixel) / 2;
            Vertex(place - fringe, color.WithAlpha(0));
            Vertex(place - core, color);
            if (!soft) Vertex(place + core, color);
            Vertex(place + fringe, color.WithAlpha(0));
        }
        Lace(first, points.Length, across);
    }

    public void Disc(Vector2 centre, float radius, Color color) => Round(centre, new(radius), [new(0, color), new(1, color)]);

    /// <summary>
    /// An ellipse coloured in rings, given from the inside; it has a hole if the first lies above 0.
    /// The inner rings lean towards the focus, which is counted from the centre.
    /// </summary>
    public void Round(Vector2 centre, Vector2 radii, ReadOnlySpan<Ring> rings, Vector2 focus = default)
    {
        // So many corners keep the outline within a quarter of a pixel; an edge that cannot be seen needs fewer.
        bool hasEdge = rings[^1].Color.A > 0;
        int corners = Math.Clamp((int)(MathF.Sqrt(Math.Max(radii.X, radii.Y) / Pixel) * (hasEdge ? 4.5f : 2.5f)), 8, 96);
        int across = rings.Length + (hasEdge ? 1 : 0);
        int first = Start((corners + 1) * across, 2 * corners * (across - 1));
        if (rings[0].Radius == 0)
        {
            // One vertex will do in the middle.
            Vertex(centre + focus, rings[0].Color);
            rings = rings[1..];
            (across, first) = (across - 1, first + 1);
            for (int i = 0; i < corners; i++) Triangle(first - 1, first + i * across, first + (i + 1) * across);
        }
        for (int i = 0; i <= corners; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i % corners) / corners);
            var way = new Vector2(cos, sin);
            foreach (var ring in rings)
                Vertex(centre + focus * (1 - ring.Radius) + way * radii * ring.Radius, ring.Color);
            if (hasEdge) Vertex(centre + way * (radii * rings[^1].Radius + new Vector2(Pixel)), rings[^1].Color.WithAlpha(0));
        }
        Lace(first, corners + 1, across);
    }

    /// <summary>A soft spot of light.</summary>
    public void Glow(Vector2 centre, Vector2 radii, Color color)
    {
        // A small one costs least as a picture on two triangles; in a large one, reading the picture is what costs.
        if (radii.X * radii.Y < 150 * 150)
        {
            Stamp(Texture.Glow, centre, radii, color);
            return;
        }
        Round(centre, radii, [At(0, 1), At(0.2f, 0.88f), At(0.55f, 0.34f), At(0.74f, 0.09f), At(0.92f, 0)]);

        Ring At(float radius, float light) => new(radius, color.WithAlpha(color.A * light));
    }

    /// <summary>A whole picture around a point, tinted, and turned clockwise by an angle in radians.</summary>
    public void Stamp(Texture picture, Vector2 centre, Vector2 radii, Color tint, float angle = 0, int halved = 0)
    {
        var (sin, cos) = MathF.SinCos(angle);
        Vector2 right = new Vector2(cos, sin) * radii.X, down = new Vector2(-sin, cos) * radii.Y;
        int first = Start(4, 2, picture, halved);
        Vertex(centre - right - down, tint, new(0, 0));
        Vertex(centre + right - down, tint, new(picture.Width, 0));
        Vertex(centre + right + down, tint, new(picture.Width, picture.Height));
        Vertex(centre - right + down, tint, new(0, picture.Height));
        Quad(first, first + 1, first + 2, first + 3);
    }

    /// <summary>Joins rows of vertices, all of one length, into a sheet.</summary>
    public void Lace(int first, int rows, int rowLength)
    {
        for (int row = 0; row < rows - 1; row++)
        {
            for (int i = first + row * rowLength, end = i + rowLength - 1; i < end; i++)
                Quad(i, i + 1, i + rowLength + 1, i + rowLength);
        }
    }

    // Where a corner goes when both its sides move one unit to their left; held back at sharp corners.
    static Vector2 Mitre(Vector2 before, Vector2 corner, Vector2 after)
    {
        Vector2 incoming = Unit(corner - before), outgoing = Unit(after - corner);
        if (incoming == Vector2.Zero) incoming = outgoing;
        if (outgoing == Vector2.Zero) outgoing = incoming;
        var mean = (incoming + outgoing) / 2;
        return new Vector2(mean.Y, -mean.X) / Math.Max(mean.LengthSquared(), 0.25f);
    }

    static Vector2 Unit(Vector2 way) => way.LengthSquared() > 1e-10f ? Vector2.Normalize(way) : Vector2.Zero;
}
