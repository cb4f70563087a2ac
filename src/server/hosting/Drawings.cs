using System.Text.RegularExpressions;
using SkiaSharp;

namespace Quillon.Server;

/// <summary>The game's own drawings as pictures in any colour, for goods that have no other.</summary>
static partial class Drawings
{
    /// <summary>All drawings have a view box of so many units.</summary>
    public const int Units = 256;

    /// <summary>A picture's width: an event's sign fills half a landscape window.</summary>
    const int Pixels = 512;

    /// <param name="icon">A drawing in <c>content/icons</c> and its colour: "diamond-2EE6C5".</param>
    public static string PathOf(string icon) => $"/pictures/icon-{icon}.png";

    public static byte[]? Draw(string path, string content)
    {
        if (Address().Match(path) is not { Success: true } found) return null;
        using var shape = Outlines(found.Groups[1].Value, content);
        return shape == null ? null : Pictures.Png(Pixels, Pixels, canvas =>
        {
            using var ink = new SKPaint { IsAntialias = true, Color = SKColor.Parse(found.Groups[2].Value) };
            canvas.Scale((float)Pixels / Units);
            canvas.DrawPath(shape, ink);
        });
    }

    /// <summary>Null when there is no such drawing. Its parts do not overlap, so they can be read as one.</summary>
    public static SKPath? Outlines(string icon, string content)
    {
        string file = Path.Combine(content, "icons", $"{icon}.svg");
        if (!File.Exists(file)) return null;
        var parts = Outline().Matches(File.ReadAllText(file)).Select(part => part.Groups[1].Value);
        return SKPath.ParseSvgPathData(string.Join(' ', parts));
    }

    [GeneratedRegex(@"^/pictures/icon-([a-z]+(?:-[a-z]+)*)-([0-9A-F]{6})\.png\z")]
    private static partial Regex Address();

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex Outline();
}
