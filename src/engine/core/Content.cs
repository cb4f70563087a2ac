namespace Kite;

/// <summary>
/// Assets by kind and exact path, answered before the call returns; what is missing or damaged is null.
/// An asset is either registered by code or a file below the content folder, named with or without its extension.
/// </summary>
public static class Content
{
    static readonly Dictionary<(Type, string), Func<object?>> Makers = [];
    static readonly Dictionary<(Type, string), object?> Loaded = [];

    /// <summary>The folder "content" beside the program, or the nearest one above it.</summary>
    public static string Folder { get => field ??= FindFolder(); set; }

    /// <summary>Registers how an asset is made; it is made when first asked for, and then shared.</summary>
    public static void Register<T>(string path, Func<T?> make) where T : class
    {
        Makers[(typeof(T), path)] = make;
        Loaded.Remove((typeof(T), path));
    }

    public static void RegisterTemplate(string path, Func<Node> build) => Register(path, () => new Template(build));

    /// <summary>The paths under which assets of exactly this kind are registered.</summary>
    public static IEnumerable<string> Registered<T>() where T : class =>
        Makers.Keys.Where(asset => asset.Item1 == typeof(T)).Select(asset => asset.Item2);

    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    public static object? Load(Type kind, string path)
    {
        if (Loaded.TryGetValue((kind, path), out object? known) && known is not EngineObject { IsDestroyed: true }) return known;
        return Loaded[(kind, path)] = Make(kind, path);
    }

    /// <summary>The file that holds an asset, for those who read it in the background; null if there is none.</summary>
    public static string? FileOf<T>(string path) where T : class =>
        Resolve(path) is { } full ? FileAt(full, FileKinds.All[typeof(T)].Extensions) : null;

    /// <summary>All texts below a folder, each under its file's name without the extension.</summary>
    public static IEnumerable<(string Name, string Text)> TextsBelow(string folder)
    {
        if (Resolve(folder) is not { } full || !Directory.Exists(full)) return [];
        return Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories)
            .Where(file => FileKinds.All[typeof(string)].Extensions.Contains(Path.GetExtension(file)))
            .Order(StringComparer.Ordinal)
            .Select(file => (Path.GetFileNameWithoutExtension(file), File.ReadAllText(file)));
    }

    static object? Make(Type kind, string path)
    {
        if (MakerOf(kind, path) is { } make) return make();
        if (!FileKinds.All.TryGetValue(kind, out var files) || Resolve(path) is not { } full) return null;
        if (FileAt(full, files.Extensions) is not { } file) return null;
        try
        {
            return files.Read(File.ReadAllBytes(file), file);
        }
        catch (Exception error)
        {
            Journal.Warning($"{Path.GetRelativePath(Folder, file)} cannot be read: {error.Message}");
            return null;
        }
    }

    static string? FileAt(string full, IEnumerable<string> extensions) =>
        extensions.Select(extension => full + extension).Prepend(full).FirstOrDefault(File.Exists);

    // Asking by a base class finds the asset too, and the same one.
    static Func<object?>? MakerOf(Type kind, string path)
    {
        if (Makers.TryGetValue((kind, path), out var make)) return make;
        foreach (var (registered, at) in Makers.Keys)
            if (at == path && registered.IsAssignableTo(kind)) return () => Load(registered, path);
        return null;
    }

    /// <summary>The full path, unless it leads out of the content folder.</summary>
    static string? Resolve(string path)
    {
        if (path.Contains('\0')) return null;
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(Folder)) + Path.DirectorySeparatorChar;
        string full = Path.GetFullPath(Path.Combine(root, path));
        return full.StartsWith(root, StringComparison.Ordinal) ? full : null;
    }

    static string FindFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(content)) return content;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
