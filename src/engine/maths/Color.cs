/*
 * Holds a colour as four floats and converts it from and to text, and to Skia's packed form.
 * Multiplying and scaling do not clamp, so channels may pass 1 in between; ToSkia and ToHtml clamp
 * and round on the way out. TryParse tries the names first and then hex digits, and both ways end
 * in Hex.
 */
using System.Globalization;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Kite;

/// <summary>A colour with channels from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    static readonly Dictionary<string, uint> Named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = 0x00FFFF,
        ["black"] = 0x000000,
        ["blue"] = 0x0000FF,
        ["brown"] = 0xA52A2A,
        ["cyan"] = 0x00FFFF,
        ["darkblue"] = 0x00008B,
        ["fuchsia"] = 0xFF00FF,
        ["gray"] = 0x808080,
        ["green"] = 0x008000,
        ["grey"] = 0x808080,
        ["lightblue"] = 0xADD8E6,
        ["lime"] = 0x00FF00,
        ["magenta"] = 0xFF00FF,
        ["maroon"] = 0x800000,
        ["navy"] = 0x000080,
        ["olive"] = 0x808000,
        ["orange"] = 0xFFA500,
        ["purple"] = 0x800080,
        ["red"] = 0xFF0000,
        ["silver"] = 0xC0C0C0,
        ["teal"] = 0x008080,
        ["white"] = 0xFFFFFF,
        ["yellow"] = 0xFFFF00,
    };

    /// <summary>From 0xRRGGBB.</summary>
    public static Color Hex(uint rgb, float alpha = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>Reads "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" and the common HTML names; white when it fails.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        // Set before any check, so every failing return leaves white.
        color = White;
        if (text is null) return false;
        if (Named.TryGetValue(text, out uint rgb))
        {
            color = Hex(rgb);
            return true;
        }
        if (!text.StartsWith('#') || text.Length is not (4 or 5 or 7 or 9)) return false;

        // Short forms double each digit: "#F80" becomes "FF8800". The padding below then adds "FF"
        // where alpha is missing, which makes it opaque.
        string digits = text.Length < 7 ? string.Concat(text.Skip(1).Select(digit => $"{digit}{digit}")) : text[1..];
        if (!uint.TryParse(digits.PadRight(8, 'F'), NumberStyles.AllowHexSpecifier, null, out uint rgba)) return false;
        color = Hex(rgba >> 8, (rgba & 255) / 255f);
        return true;
    }

    public static Color Lerp(Color from, Color to, float t)
    {
        // Channels are mixed without weighing them by alpha, so halfway from White to Clear is a
        // half transparent grey, not white.
        var mixed = Vector4.Lerp(new(from.R, from.G, from.B, from.A), new(to.R, to.G, to.B, to.A), Maths.Clamp01(t));
        return new Color(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Brighter or darker by a factor, as opaque as before.</summary>
    public Color Scaled(float factor) => new(R * factor, G * factor, B * factor, A);

    public SKColor ToSkia()
    {
        // All four at once: every vertex of a picture comes this way.
        var channels = Vector128.Clamp(Vector128.Create(B, G, R, A), Vector128<float>.Zero, Vector128<float>.One);
        // The conversion cuts off the fraction, so the added half rounds to nearest: 0.5 becomes
        // 127.5, then 128.
        var whole = Vector128.ConvertToInt32Native(channels * 255 + Vector128.Create(0.5f)).AsUInt32();
        var halves = Vector128.Narrow(whole, whole);
        // Narrowing loses nothing, as no channel exceeds 255. The lowest four bytes are B, G, R,
        // A, which read as a little-endian number give 0xAARRGGBB, the layout of SKColor.
        return Vector128.Narrow(halves, halves).AsUInt32()[0];
    }

    /// <summary>"#RRGGBB", with two more digits unless the colour is opaque.</summary>
    public string ToHtml() => $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{(A < 1 ? $"{Byte(A):X2}" : "")}";

    /// <summary>
    /// Clamped first, because a byte cannot hold more than 255.
    /// </summary>
    static byte Byte(float channel) => (byte)(Maths.Clamp01(channel) * 255 + 0.5f);
}
