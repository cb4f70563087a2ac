using System.ComponentModel;
using System.Diagnostics;
using SkiaSharp;

namespace Kite;

/// <summary>A family of the files <c>fonts/Name-Weight.ttf</c>. A file is read when its first letter is needed.</summary>
public sealed class Font
{
    static readonly Dictionary<int, Face?> SystemFaceByCharacter = [];
    static readonly List<Face> SystemFaces = [];

    readonly (int Weight, Lazy<Face?> Face)[] files;

    Font(string name, IEnumerable<string> paths)
    {
        Name = name;
        files = [.. paths.Select(path => (WeightOf(path), new Lazy<Face?>(() => Face.FromFile(path))))];
    }

    public string Name { get; }

    /// <summary>The font of texts that name none: the first by name.</summary>
    public static Font? Default => All.Length > 0 ? All[0] : null;

    static Font[] All => field ??= FindAll();

    public static Font? Named(string name) => Array.Find(All, font => font.Name == name);

    /// <summary>Whether the character can be drawn, by this family or by one that stands in for it.</summary>
    public bool CanShow(int character) => FaceFor(this, FontWeight.SemiBold, character)?.Has(character) ?? false;

    /// <summary>
    /// The face that draws a character: the font's own, another of ours, one of the system's, or at last the font's own after
    /// all, which draws a box.
    /// </summary>
    internal static Face? FaceFor(Font? font, FontWeight weight, int character)
    {
        var own = (font ?? Default)?.Nearest(weight);
        if (own is not null && own.Has(character)) return own;
        foreach (var other in All)
            if (other.Nearest(weight) is { } face && face.Has(character)) return face;
        return SystemFace(character) ?? own;
    }

    Face? Nearest(FontWeight weight)
    {
        int best = 0;
        for (int i = 1; i < files.Length; i++)
            if (Math.Abs(files[i].Weight - (int)weight) < Math.Abs(files[best].Weight - (int)weight)) best = i;
        return files[best].Face.Value;
    }

    static Face? SystemFace(int character)
    {
        if (SystemFaceByCharacter.TryGetValue(character, out var face)) return face;
        face = SystemFaces.Find(known => known.Has(character));
        if (face is null && SystemTypeface(character) is { } typeface && Face.From(typeface) is { } found && found.Has(character))
            SystemFaces.Add(face = found);
        return SystemFaceByCharacter[character] = face;
    }

    // The Skia that needs no other library on Linux knows none of the system's fonts, but fontconfig's own program does.
    static SKTypeface? SystemTypeface(int character)
    {
        if (!OperatingSystem.IsLinux()) return SKFontManager.Default.MatchCharacter(character);
        try
        {
            var question = new ProcessStartInfo("fc-match", ["--format=%{file}", $":charset={character:x}"]);
            question.RedirectStandardOutput = true;
            using var finder = Process.Start(question)!;
            return SKTypeface.FromFile(finder.StandardOutput.ReadToEnd());
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    static Font[] FindAll()
    {
        string folder = Path.Combine(Content.Folder, "fonts");
        if (!Directory.Exists(folder)) return [];
        return [.. Directory.GetFiles(folder, "*.ttf")
            .GroupBy(path => Path.GetFileNameWithoutExtension(path).Split('-')[0])
            .OrderBy(family => family.Key, StringComparer.Ordinal)
            .Select(family => new Font(family.Key, family))];
    }

    static int WeightOf(string path) =>
        int.TryParse(Path.GetFileNameWithoutExtension(path).Split('-')[^1], out int weight) ? weight : 400;
}
