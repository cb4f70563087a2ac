using SkiaSharp;

namespace Quillon;

/// <summary>The covers of the player's own songs, and the colours that a run takes from them. Any thread may make one.</summary>
public static class OwnCover
{
    const int Size = 512;

    /// <summary>Pixels a side that tell the colours.</summary>
    const int Swatch = 24;

    /// <summary>Bars of the drawing for a song that has no picture.</summary>
    const int Bars = 9;

    /// <summary>A bright and a deep colour, as the songs of the catalogue have them.</summary>
    static readonly (uint Bright, uint Deep)[] Pairs =
    [
        (0xFF7A59, 0x7A35C9), (0x2EE6C5, 0x3A4BD8), (0xC99BFF, 0x4F35B0), (0x5AB8FF, 0x3B22B0), (0xFFC83D, 0xD9453A),
        (0xFF4F8B, 0x5F27CD), (0x9BE15D, 0x0F8070), (0xE86BFF, 0x35259A), (0x5FD38D, 0x185F72), (0xFF8A4D, 0x5A189A),
    ];

    /// <summary>The file's own picture, cut square, or else a drawing that is the same for the same name.</summary>
    public static Texture Of(byte[] picture, string name, int size = Size) =>
        (picture.Length > 0 ? Texture.FromOutside(picture, name, size) : null) is { } found ? Square(found, size) : Drawn(name, size);

    /// <summary>The two colours as a song's record has them.</summary>
    public static string ColorsOf(byte[] picture, string name)
    {
        if (picture.Length == 0 || Texture.FromOutside(picture, name, Swatch) is not { } found) return Written(PairOf(name));
        var small = Square(found, Swatch);
        var pixels = small.GetPixels();
        small.Destroy();

        // The hue that takes up most of the picture, the lively parts of it before all.
        const int Hues = 12;
        var (weights, sums) = (new float[Hues], new Vector3[Hues]);
        foreach (var pixel in pixels)
        {
            pixel.ToSkia().ToHsv(out float hue, out float saturation, out float value);
            float weight = saturation * saturation * value;
            int bin = (int)(hue / 360 * Hues) % Hues;
            weights[bin] += weight;
            sums[bin] += weight * new Vector3(pixel.R, pixel.G, pixel.B);
        }
        int most = Array.IndexOf(weights, weights.Max());
        if (weights[most] < 0.02f * pixels.Length) return Written(PairOf(name));
        var mean = sums[most] / weights[most];
        new Color(mean.X, mean.Y, mean.Z).ToSkia().ToHsv(out float main, out float lively, out _);
        lively = Math.Clamp(lively, 45, 80);
        return Written((SKColor.FromHsv(main, lively, 100), SKColor.FromHsv((main + 40) % 360, Math.Min(90, lively + 20), 65)));
    }

    static (SKColor Bright, SKColor Deep) PairOf(string name)
    {
        var (bright, deep) = Pairs[Seed(name) % Pairs.Length];
        return (Color.Hex(bright).ToSkia(), Color.Hex(deep).ToSkia());
    }

    static string Written((SKColor Bright, SKColor Deep) pair) => $"{pair.Bright.ToString()[3..]},{pair.Deep.ToString()[3..]}";

    static Texture Square(Texture picture, int size)
    {
        float side = Math.Min(picture.Width, picture.Height), scale = size / side;
        var place = SKRect.Create(
            (size - picture.Width * scale) / 2, (size - picture.Height * scale) / 2, picture.Width * scale, picture.Height * scale);
        var square = Texture.Paint(size, size, canvas =>
            canvas.DrawImage(picture.Image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));
        picture.Destroy();
        return square;
    }

    static Texture Drawn(string name, int size) => Texture.Paint(size, size, canvas =>
    {
        var (bright, deep) = PairOf(name);
        var dice = new Random(Seed(name));
        canvas.Scale(size);
        using var paint = new SKPaint { IsAntialias = true };
        using (paint.Shader = SKShader.CreateLinearGradient(default, new(0.7f, 1), [bright, deep], SKShaderTileMode.Clamp))
            canvas.DrawPaint(paint);
        paint.Shader = null;

        paint.Color = SKColors.White.WithAlpha(40);
        canvas.DrawCircle(0.25f + 0.5f * dice.NextSingle(), 0.42f, 0.34f, paint);
        const float Pitch = 0.86f / Bars, Width = 0.6f * Pitch;
        for (int i = 0; i < Bars; i++)
        {
            // Tall in the middle, like a song that rises and falls.
            float height = (0.2f + 0.5f * dice.NextSingle()) * (0.55f + 0.6f * MathF.Sin(MathF.PI * (i + 0.5f) / Bars));
            paint.Color = i % 3 == dice.Next(3) ? new SKColor(0xFF, 0xC8, 0x3D, 235) : new SKColor(0xFF, 0xF3, 0xE4, 235);
            canvas.DrawRoundRect(0.07f + i * Pitch + (Pitch - Width) / 2, 0.5f - height / 2, Width, height, Width / 2, Width / 2, paint);
        }
    });

    /// <summary>Unlike a string's own hash, the same in every run of the program.</summary>
    static int Seed(string name) => name.Aggregate(17, (seed, letter) => (seed * 31 + letter) & 0xFFFFFF);
}
