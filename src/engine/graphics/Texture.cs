using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kite;

/// <summary>
/// A picture. Its pixels stay in main memory and are only copied to the graphics card, so it outlives a lost context.
/// Pixels are counted in rows from the bottom.
/// </summary>
public sealed class Texture : EngineObject
{
    const int MostHalvings = 4;

    // A few bytes of a forged header could otherwise ask for gigabytes.
    const long MaxPixels = 64_000_000, MaxPixelsFromOutside = 8_000_000;

    static readonly SKImage Nothing = SKImage.FromPixelCopy(Format(1, 1), new byte[4]);
    static Texture? white, black, glow;

    /// <summary>The whole picture, and what was made of it by halving it once, twice and so on.</summary>
    readonly Copy?[] copies = new Copy?[MostHalvings + 1];

    /// <summary>Reads a picture from outside once more, so that only the sizes in which it is shown need to stay in memory.</summary>
    Func<SKImage?>? read;

    bool isComing;
    (SKColorType Order, uint[]? Pixels) texels;

    Texture(SKImage image, string name)
    {
        Name = name;
        Show(image);
    }

    public static Texture White => white = white.OrNull() ?? Paint(4, 4, canvas => canvas.Clear(SKColors.White));

    public static Texture Black => black = black.OrNull() ?? Paint(4, 4, canvas => canvas.Clear(SKColors.Black));

    /// <summary>A white spot that fades softly to nothing at its rim.</summary>
    public static Texture Glow => glow = glow.OrNull() ?? MakeGlow();

    public string Name { get; set; }

    /// <summary>A single clear pixel once the texture is destroyed.</summary>
    public SKImage Image
    {
        get
        {
            if (copies[0] is null && read?.Invoke() is { } again) copies[0] = new(again);
            if (copies[0] is not { } whole) return Nothing;
            whole.IsNeeded = true;
            return whole.Image;
        }
    }

    public int Width { get; private set; }

    public int Height { get; private set; }

    internal bool IsOpaque { get; private set; }

    /// <summary>Nothing but white, in any strength: tinted it is of one colour.</summary>
    internal bool IsWhite { get; set; }

    /// <summary>How often the picture can be halved and still has a pixel for each that is shown.</summary>
    /// <param name="pixels">Those of the picture.</param>
    /// <param name="shown">Those of the device that they are shown on.</param>
    public static int HalvingsFor(float pixels, float shown) =>
        pixels > 2 * shown && shown > 0 ? Math.Min(MostHalvings, BitOperations.Log2((uint)(pixels / shown))) : 0;

    /// <summary>
    /// The picture halved so many times. Only that copy goes to the graphics card: most pictures are small in most windows, and
    /// whole ones would take five times the memory and the time.
    /// </summary>
    internal SKImage Halved(int times) => CopyOf(times)?.Image ?? Nothing;

    /// <summary>The same for triangles, whose texels are still counted in the whole picture.</summary>
    internal SKShader? ShaderOf(int halvings) => CopyOf(halvings)?.ShaderFor(Width, Height);

    /// <summary>
    /// Decodes a picture as it is stored, whatever its EXIF mark says. A damaged one is logged and counts as none.
    /// </summary>
    /// <param name="bytes">The file.</param>
    /// <param name="name">For the log.</param>
    public static Texture? FromBytes(ReadOnlySpan<byte> bytes, string name = "") =>
        Decode(bytes, name, float.MaxValue, MaxPixels) is { } image ? new(image, name) : null;

    /// <summary>
    /// The same for a picture that anybody may have made, and that is not shown larger than so many pixels: its shorter side gets
    /// no more. A small file can hold a picture that fills the memory, so a huge one counts as none, unless it is of a kind that
    /// can be read smaller.
    /// </summary>
    public static Texture? FromOutside(byte[] file, string name, int side)
    {
        return Read() is { } image ? new(image, name) { read = Read } : null;

        SKImage? Read()
        {
            // Twice the size, to be shrunk smoothly.
            if (Decode(file, name, 2 * side, MaxPixelsFromOutside) is not { } whole) return null;
            float scale = side / (float)Math.Min(whole.Width, whole.Height);
            if (scale >= 1) return whole;
            using (whole) return Scale(whole, (int)MathF.Round(whole.Width * scale), (int)MathF.Round(whole.Height * scale));
        }
    }

    public static Texture? FromFile(string path)
    {
        try
        {
            return FromBytes(File.ReadAllBytes(path), path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Refuse(path, error.Message);
            return null;
        }
    }

    public static Texture FromPixels(int width, int height, ReadOnlySpan<Color> pixels) =>
        new(ImageOf(width, height, pixels), "");

    /// <summary>A picture that is drawn once, on a clear canvas with y down.</summary>
    /// <param name="order">What a pixel is made of; fewer bits than usual do for few colours.</param>
    public static Texture Paint(int width, int height, Action<SKCanvas> draw, SKColorType order = SKColorType.Rgba8888) =>
        new(Drawn(width, height, draw, order), "");

    public Color[] GetPixels()
    {
        using var bitmap = new SKBitmap(Format(Width, Height, SKAlphaType.Unpremul));
        Image.ReadPixels(bitmap.Info, bitmap.GetPixels());
        var bytes = bitmap.GetPixelSpan();
        var pixels = new Color[Width * Height];
        for (int i = 0; i < pixels.Length; i++)
        {
            var p = bytes[(4 * Flipped(i, Width, Height))..];
            pixels[i] = new(p[0] / 255f, p[1] / 255f, p[2] / 255f, p[3] / 255f);
        }
        return pixels;
    }

    public void SetPixels(ReadOnlySpan<Color> pixels) => Replace(ImageOf(Width, Height, pixels));

    /// <summary>A copy of the rectangle whose bottom left corner is at x, y.</summary>
    public Texture Part(int x, int y, int width, int height) =>
        Paint(width, height, canvas => canvas.DrawImage(Image, -x, y + height - Height, SKSamplingOptions.Default));

    public Texture Scaled(int width, int height) => new(Scale(Image, width, height), "");

    public byte[] ToPng()
    {
        using var pixels = Image.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.None, zLibLevel: 3))!;
        return png.ToArray();
    }

    /// <summary>Frees the pixels now, not when the garbage collector gets to them.</summary>
    public void Destroy()
    {
        Release();
        IsDestroyed = true;
    }

    /// <summary>Shows another image from now on, to everything that holds this texture.</summary>
    internal void Replace(SKImage image)
    {
        Release();
        Show(image);
    }

    /// <summary>Premultiplied pixels in rows from the top, with their bytes in a given order.</summary>
    internal unsafe uint[] Texels(SKColorType order)
    {
        if (texels.Order == order) return texels.Pixels!;
        var pixels = new uint[Width * Height];
        fixed (uint* first = pixels) Image.ReadPixels(new(Width, Height, order, SKAlphaType.Premul), (nint)first);
        texels = (order, pixels);
        return pixels;
    }

    /// <summary>A copy of what was drawn on a surface, which may be the graphics card's.</summary>
    internal static Texture Read(SKSurface surface, SKImageInfo format)
    {
        using var bitmap = new SKBitmap(format);
        surface.ReadPixels(format, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        bitmap.SetImmutable();
        return new(SKImage.FromBitmap(bitmap), "");
    }

    /// <summary>
    /// The same without copying, which would wait until all is drawn. It stays where it was drawn, and may be lost with the graphics
    /// context: it is for pictures that nobody misses after a moment.
    /// </summary>
    internal static Texture Take(SKSurface surface)
    {
        surface.Flush(submit: true);
        return new(surface.Snapshot(), "");
    }

    internal static SKImageInfo Format(int width, int height, SKAlphaType alpha = SKAlphaType.Premul) =>
        new(width, height, SKColorType.Rgba8888, alpha);

    void Show(SKImage image)
    {
        copies[0] = new(image);
        (Width, Height, IsOpaque) = (image.Width, image.Height, image.AlphaType == SKAlphaType.Opaque);
    }

    void Release()
    {
        foreach (ref var copy in copies.AsSpan()) Drop(ref copy);
        read = null;
        texels = default;
    }

    static void Drop(ref Copy? copy)
    {
        copy?.Dispose();
        copy = null;
    }

    Copy? CopyOf(int halvings)
    {
        if (copies[0] is { Image.IsTextureBacked: true }) halvings = 0;
        if (copies[halvings] is { IsNeeded: true } known) return known;

        int made = halvings;
        while (made >= 0 && copies[made] is null) made--;
        if (made < 0)
        {
            // Reading six covers again at once would take 35 ms. For some frames a smaller one is stretched.
            if (read is not null) ReadAgain(read);
            return Array.Find(copies, copy => copy is not null);
        }

        if (made < halvings) copies[halvings] = new(Halve(copies[made]!.Image, halvings - made));
        copies[halvings]!.IsNeeded = true;
        if (read is not null)
            foreach (ref var copy in copies.AsSpan())
                if (copy is { IsNeeded: false }) Drop(ref copy);
        return copies[halvings];
    }

    void ReadAgain(Func<SKImage?> reader)
    {
        if (isComing) return;
        isComing = true;
        Background.Run(reader, reading =>
        {
            isComing = false;
            if (read == reader && copies[0] is null && reading.Result is { } whole) copies[0] = new(whole);
            else reading.Result?.Dispose();
        });
    }

    /// <param name="side">Pixels on the shorter side that are enough.</param>
    static SKImage? Decode(ReadOnlySpan<byte> bytes, string name, float side, long mostPixels)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        if (codec is null) return Refuse(name, "not a known kind of picture");
        var size = codec.GetScaledDimensions(Math.Min(1, side / Math.Min(codec.Info.Width, codec.Info.Height)));
        if ((long)size.Width * size.Height > mostPixels) return Refuse(name, "too large");

        using var bitmap = new SKBitmap(Format(size.Width, size.Height, codec.Info.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul));
        var result = codec.GetPixels(bitmap.Info, bitmap.GetPixels());
        if (result != SKCodecResult.Success) return Refuse(name, result == SKCodecResult.IncompleteInput ? "cut off" : "damaged");
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    static SKImage Drawn(int width, int height, Action<SKCanvas> draw, SKColorType order = SKColorType.Rgba8888)
    {
        using var surface = SKSurface.Create(Format(width, height).WithColorType(order));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    static SKImage Scale(SKImage whole, int width, int height) => Drawn(width, height, canvas =>
        canvas.DrawImage(whole, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));

    // Skia's mipmaps are just that, and take a small part of the time of smoothing.
    static SKImage Halve(SKImage whole, int times)
    {
        var info = whole.Info.WithSize(Math.Max(1, whole.Width >> times), Math.Max(1, whole.Height >> times));
        using var bitmap = new SKBitmap(info);
        whole.ScalePixels(bitmap.PeekPixels(), new SKSamplingOptions(SKFilterMode.Nearest, SKMipmapMode.Nearest));
        // It would keep all sizes of each picture.
        SKGraphics.PurgeResourceCache();
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    static SKImage ImageOf(int width, int height, ReadOnlySpan<Color> pixels)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(pixels.Length, width * height);
        // Premultiplied, as all pictures are. For others the graphics driver would need programs of their own.
        var packed = new SKPMColor[pixels.Length];
        for (int i = 0; i < packed.Length; i++)
            packed[Flipped(i, width, height)] = SKPMColor.PreMultiply(pixels[i].ToSkia());
        return SKImage.FromPixelCopy(new SKImageInfo(width, height), MemoryMarshal.AsBytes(packed.AsSpan()));
    }

    static int Flipped(int index, int width, int height) => (height - 1 - index / width) * width + index % width;

    static Texture MakeGlow()
    {
        const int Size = 64;
        var pixels = new Color[Size * Size];
        for (int i = 0; i < pixels.Length; i++)
        {
            float near = Math.Max(0, 1 - (new Vector2(i % Size, i / Size) / ((Size - 1) / 2f) - Vector2.One).LengthSquared());
            pixels[i] = Color.White.WithAlpha(near * near * near);
        }
        return FromPixels(Size, Size, pixels);
    }

    static SKImage? Refuse(string name, string reason)
    {
        Journal.Warning($"The picture \"{name}\" cannot be read: {reason}");
        return null;
    }

    /// <summary>The picture in one size.</summary>
    sealed class Copy(SKImage image) : IDisposable
    {
        SKShader? shader;

        public SKImage Image => image;

        /// <summary>Somebody shows it, and not only a smaller one that was made of it.</summary>
        public bool IsNeeded { get; set; }

        /// <param name="width">That of the whole picture, in whose pixels the shader counts.</param>
        /// <param name="height">The same.</param>
        public SKShader ShaderFor(int width, int height) => shader ??= image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale((float)width / image.Width, (float)height / image.Height));

        public void Dispose()
        {
            shader?.Dispose();
            image.Dispose();
        }
    }
}
