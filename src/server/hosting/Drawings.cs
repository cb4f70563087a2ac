using System.Text.RegularExpressions;
using SkiaSharp;

namespace Quillon.Server;

/// <summary>The game's own drawings as pictures in any colour, for goods that have no other.</summary>
static partial class Drawings
{
    const int Pixels = 256;

    /// <param name="icon">A drawing in <c>content/icons</c> and its colour: "diamond-2EE6C5".</param>
    public static string PathOf(string icon) => $"/pictures/icon-{icon}.png";

    public static byte[]? Draw(string path, string content)
    {
        if (Address().Match(path) is not { Success: true } found) return null;
        string file = Path.Combine(content, "icons", $"{found.Groups[1].Value}.svg");
        if (!File.Exists(file)) return null;

        string svg = File.ReadAllText(file);
        return Pictures.Png(Pixels, Pixels, canvas =>
        {
            using var ink = new SKPaint { IsAntialias = true, Color = SKColor.Parse(found.Groups[2].Value) };
            // All drawings have a view box of 256 units.
            foreach (Match outline in Outline().Matches(svg))
            {
                using var path = SKPath.ParseSvgPathData(outline.Groups[1].Value);
                canvas.DrawPath(path, ink);
            }
        });
    }

    [GeneratedRegex(@"^/pictures/icon-([a-z]+(?:-[a-z]+)*)-([0-9A-F]{6})\.png\z")]
    private static partial Regex Address();

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex Outline();
}
