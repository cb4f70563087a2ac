using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Kite;

/// <summary>
/// The drawings <c>icons/NAME.svg</c> as white sprites, to be tinted. Only the view box and the paths of a file are read:
/// one-colour icons have nothing else, and a whole SVG reader would be the slowest thing in the game's start.
/// </summary>
public sealed class Icon
{
    // Icons are shown at 40 to 300 pixels, small ones from smaller copies.
    const int Pixels = 256;

    // Two bytes a pixel: 16 steps do for a soft edge, and the menu holds some fifty icons, each of them twice.
    internal const SKColorType Order = SKColorType.Argb4444;

    static readonly HashSet<string> Missing = [];

    readonly Sprite sprite;

    Icon(Sprite sprite) => this.sprite = sprite;

    /// <summary>Null if there is none, which is reported once: it would show as a white square.</summary>
    public static Sprite? Named(string name)
    {
        var icon = Content.Load<Icon>($"icons/{name}");
        if (icon is null && Missing.Add(name)) Journal.Error($"The icon \"{name}\" is missing or damaged.");
        icon?.sprite.Name = name;
        return icon?.sprite;
    }

    internal static Icon FromBytes(byte[] file)
    {
        string svg = Encoding.UTF8.GetString(file);
        float[] view = [.. Values(svg, "viewBox").Take(1)
            .SelectMany(box => box.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
            .Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
        if (view is not [float left, float top, > 0 and float width, > 0 and float height])
            throw new InvalidDataException("it has no view box");
        var paths = Values(svg, "d").Select(SKPath.ParseSvgPathData).ToList();
        if (paths.Count == 0 || paths.Contains(null)) throw new InvalidDataException("its paths are missing or damaged");

        float scale = Pixels / MathF.Max(width, height);
        var drawing = Texture.Paint((int)MathF.Ceiling(width * scale), (int)MathF.Ceiling(height * scale), canvas =>
        {
            using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.Scale(scale);
            canvas.Translate(-left, -top);
            foreach (var path in paths)
                using (path) canvas.DrawPath(path, white);
        }, Order);
        drawing.IsWhite = true;
        return new Icon(new Sprite(drawing));
    }

    static IEnumerable<string> Values(string svg, string attribute) =>
        svg.Split($" {attribute}=\"").Skip(1).Where(rest => rest.Contains('"')).Select(rest => rest[..rest.IndexOf('"')]);
}
