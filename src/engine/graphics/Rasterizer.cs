/*
 * Draws triangles on the processor, straight into the pixels behind a canvas. TryTarget must
 * succeed for the canvas first: it stores the pixel address, row length, byte order and clip box
 * that Draw relies on. Draw adds blend and texels and passes corners by threes to Fill, which cuts
 * the triangle into rows for FillRow to colour and mix.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Kite;

/// <summary>
/// Fills the painter's triangles into a surface in memory. Without a graphics context Skia sets a whole pipeline up for each
/// triangle, and takes several times as long. Colours are vectors of the surface's four bytes, from 0 to 255 and premultiplied.
/// </summary>
internal sealed unsafe class Rasterizer
{
    record struct Corner(Vector2 Place, Vector4 Color, Vector2 Texel);

    readonly SKPixmap pixmap = new();
    uint* pixels;
    int stride;
    bool isBlueFirst;
    SKRectI clip;
    Blend blend;
    uint[]? texels;
    int textureWidth, textureHeight;

    /// <summary>False if the canvas is not a plain one in memory.</summary>
    public bool TryTarget(SKCanvas canvas)
    {
        // Fill can only clip to an upright box and writes pixels as uints; for anything else the
        // painter falls back to Skia.
        if (!canvas.IsClipRect || canvas.Surface?.PeekPixels(pixmap) != true || pixmap.BytesPerPixel != 4) return false;
        pixels = (uint*)pixmap.GetPixels();
        (stride, isBlueFirst, clip) = (pixmap.RowBytes / 4, pixmap.ColorType == SKColorType.Bgra8888, canvas.DeviceClipBounds);
        return true;
    }

    public void Draw(ReadOnlySpan<ushort> indices, Vector2[] places, uint[] colors, Vector2[] uv, Texture? texture, Blend mode)
    {
        blend = mode;
        texels = texture?.Texels(isBlueFirst ? SKColorType.Bgra8888 : SKColorType.Rgba8888);
        (textureWidth, textureHeight) = (texture?.Width ?? 0, texture?.Height ?? 0);
        for (int i = 0; i < indices.Length; i += 3)
            Fill(At(indices[i]), At(indices[i + 1]), At(indices[i + 2]));

        Corner At(int index)
        {
            var bgra = Unpack(colors[index]);
            // Multiplies by alpha: half-clear red, 0x80FF0000, unpacks to (0, 0, 255, 128) and
            // becomes (0, 0, 128, 128) if blue is first.
            var color = new Vector4(isBlueFirst ? bgra.AsVector3() : new(bgra.Z, bgra.Y, bgra.X), 255);
            return new(places[index], color * (bgra.W / 255), uv[index]);
        }
    }

    // A pixel belongs to a triangle if its middle does, left and top edges included: neighbours neither overlap nor gape.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Fill(Corner a, Corner b, Corner c)
    {
        if (b.Place.Y < a.Place.Y) (a, b) = (b, a);
        if (c.Place.Y < b.Place.Y) (b, c) = (c, b);
        if (b.Place.Y < a.Place.Y) (a, b) = (b, a);
        Vector2 ab = b.Place - a.Place, ac = c.Place - a.Place;
        float area = Vector2.Cross(ab, ac);
        // Twice the triangle's area, signed. Slivers would blow up the divisions below; the
        // negated test also drops NaN.
        if (!(Math.Abs(area) > 1e-4f)) return;

        // Change of colour and texel per pixel to the right and down. The area's sign cancels out,
        // so either winding works.
        Corner right = Slope(ac.Y / area, -ab.Y / area), down = Slope(-ac.X / area, ab.X / area);
        for (int y = Edge(a.Place.Y, clip.Top, clip.Bottom), end = Edge(c.Place.Y, clip.Top, clip.Bottom); y < end; y++)
        {
            float row = y + 0.5f, far = Crossing(a.Place, c.Place, row);
            // The long side a–c bounds every row, the other bound changes at b. Rows start at or
            // below a and end above c, so Crossing never divides by a level side's zero height.
            float near = row < b.Place.Y ? Crossing(a.Place, b.Place, row) : Crossing(b.Place, c.Place, row);
            int from = Edge(Math.Min(near, far), clip.Left, clip.Right), to = Edge(Math.Max(near, far), clip.Left, clip.Right);
            float dx = from + 0.5f - a.Place.X, dy = row - a.Place.Y;
            FillRow(new(pixels + y * stride + from, to - from), a.Color + right.Color * dx + down.Color * dy,
                a.Texel + right.Texel * dx + down.Texel * dy, right);
        }

        Corner Slope(float towardsB, float towardsC) => new(default,
            (b.Color - a.Color) * towardsB + (c.Color - a.Color) * towardsC,
            (b.Texel - a.Texel) * towardsB + (c.Texel - a.Texel) * towardsC);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void FillRow(Span<uint> row, Vector4 color, Vector2 texel, Corner step)
    {
        // Such a colour drifts by less than 0.1 over 1000 pixels, so one value serves the row and
        // the old pixels need not be read.
        if (texels is null && blend == Blend.Replace && step.Color.LengthSquared() < 1e-8f)
        {
            row.Fill(Pack(color));
            return;
        }

        // Normal keeps 1 - alpha / 255 of the old pixel, Additive all of it, Replace nothing.
        var (kept, covers) = (blend == Blend.Replace ? 0f : 1, blend == Blend.Normal ? 1f / 255 : 0);
        foreach (ref uint pixel in row)
        {
            var ink = texels is null ? color : color * Sample(texel) * (1f / 255);
            pixel = Pack(ink + Unpack(pixel) * (kept - ink.W * covers));
            color += step.Color;
            texel += step.Texel;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Vector4 Sample(Vector2 texel)
    {
        // Texel middles lie at halves: 3.25 becomes 2.75, which is three quarters of the way from
        // texel 2 to texel 3.
        texel = Vector2.ClampNative(texel - new Vector2(0.5f), Vector2.Zero, new(textureWidth - 1, textureHeight - 1));
        int x = float.ConvertToIntegerNative<int>(texel.X), y = float.ConvertToIntegerNative<int>(texel.Y);
        // In the last column or row the neighbour is the texel itself, which keeps the reads
        // inside the array.
        int at = y * textureWidth + x, next = x + 1 < textureWidth ? 1 : 0,
            below = y + 1 < textureHeight ? at + textureWidth : at;
        return Vector4.Lerp(Vector4.Lerp(Unpack(texels![at]), Unpack(texels[at + next]), texel.X - x),
            Vector4.Lerp(Unpack(texels[below]), Unpack(texels[below + next]), texel.X - x), texel.Y - y);
    }

    /// <summary>
    /// First pixel whose middle is at or past the edge: 2.5 gives 2, 2.6 gives 3. As an end it is
    /// exclusive, so neighbours share no pixel.
    /// </summary>
    static int Edge(float at, int least, int most) => (int)Math.Clamp(MathF.Ceiling(at - 0.5f), least, most);

    static float Crossing(Vector2 from, Vector2 to, float y) => from.X + (to.X - from.X) * (y - from.Y) / (to.Y - from.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector4 Unpack(uint pixel)
    {
        var whole = Vector128.WidenLower(Vector128.WidenLower(Vector128.CreateScalar(pixel).AsByte()));
        return Vector128.ConvertToSingle(whole.AsInt32()).AsVector4();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Pack(Vector4 color)
    {
        // The conversion truncates, so adding a half rounds; the clamp holds additive sums to what
        // fits in a byte.
        color = Vector4.ClampNative(color + new Vector4(0.5f), Vector4.Zero, new(255));
        var whole = Vector128.ConvertToInt32Native(color.AsVector128());
        return Vector128.Shuffle(whole.AsByte(), Vector128.CreateScalar(0x0C080400).AsByte()).AsUInt32().ToScalar();
    }
}
