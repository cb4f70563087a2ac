using System.Text.RegularExpressions;

namespace Quillon.Server;

/// <summary>Finds the file behind an address, and never one outside its folder.</summary>
static partial class ContentFiles
{
    public const string ArtFolder = "/art/";

    public static string FindFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "economy"))) return content;
        }
        throw new DirectoryNotFoundException($"There is no folder content/economy at or above {AppContext.BaseDirectory}.");
    }

    /// <summary>Only plain names lead anywhere, and no link is followed.</summary>
    public static FileInfo? Find(string folder, string path)
    {
        // The sizes that games ask for were meant for small phones; a window has room for twice that.
        if (Cover().Match(path) is { Success: true } cover)
            path = $"/songs/{cover.Groups["id"]}/cover-{2 * int.Parse(cover.Groups["size"].Value)}.jpg";
        if (!PlainPath().IsMatch(path)) return null;

        string full = folder;
        foreach (string name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            full = Path.Combine(full, name);
            if (new FileInfo(full).LinkTarget != null) return null;
        }
        return new FileInfo(full) is { Exists: true } file ? file : null;
    }

    /// <summary>The file of the same name in a folder beside it that is named after the language.</summary>
    public static FileInfo? FindTranslated(string folder, string path, string? language) =>
        string.IsNullOrEmpty(language) ? null : Find(folder, path.Insert(path.LastIndexOf('/') + 1, $"{language}/"));

    public static string TypeOf(string name) => Path.GetExtension(name) switch
    {
        ".json" or ".jsonc" => "application/json",
        ".csv" or ".txt" => "text/plain; charset=utf-8",
        ".mp3" => "audio/mpeg",
        ".ogg" => "audio/ogg",
        ".jpg" => "image/jpeg",
        ".png" => "image/png",
        _ => "application/octet-stream",
    };

    [GeneratedRegex(@"^/art/(?<size>128|256)X\k<size>/song(?<id>[0-9]+)_\k<size>X\k<size>\.jpg\z")]
    private static partial Regex Cover();

    [GeneratedRegex(@"^(/[A-Za-z0-9][A-Za-z0-9_.-]{0,99}){1,8}\z")]
    private static partial Regex PlainPath();
}
