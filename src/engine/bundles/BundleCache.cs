namespace Kite;

/// <summary>
/// Keeps downloaded bundles, each by its name and its version: the hash of its content, or a number of 32 bits where no hash is
/// known.
/// </summary>
public static class BundleCache
{
    const long MostBytes = 512 << 20;

    static string Folder => Path.Combine(Device.DataFolder, "bundles");

    public static bool Has(string name, UInt128 version) => File.Exists(PathOf(name, version));

    /// <summary>A request for a bundle, which is downloaded only if the cache does not have it.</summary>
    /// <param name="version">0 if none is known, and then nothing is checked or kept. Other content is an error.</param>
    /// <param name="useCache">Whether to look into the cache and to keep what comes.</param>
    public static AssetRequest<Bundle> Request(string url, string name, UInt128 version, bool useCache = true)
    {
        string? path = useCache && version != 0 ? PathOf(name, version) : null;
        bool isKept = File.Exists(path);
        return new(isKept ? new Uri(path!).AbsoluteUri : url, file =>
        {
            bool isWhole = version <= uint.MaxValue || Bundle.HashOf(file) == version;
            if (!isWhole) Journal.Warning($"The bundle \"{name}\" has another content than its manifest says.");
            var bundle = isWhole ? Bundle.FromBytes(file, name) : null;
            if (bundle is null && isKept) Disk.Delete(path!);
            if (bundle is not null && !isKept && path is not null) Keep(path, file);
            return bundle;
        });
    }

    /// <summary>Deletes the versions of a bundle that have been replaced by this one.</summary>
    public static void DropOthers(string name, UInt128 version)
    {
        foreach (var file in Kept().Where(file => file.Name.StartsWith($"{name}~", StringComparison.Ordinal)))
            if (file.FullName != PathOf(name, version)) Disk.Delete(file.FullName);
    }

    static IEnumerable<FileInfo> Kept() => new DirectoryInfo(Folder) is { Exists: true } folder ? folder.GetFiles("*~*") : [];

    /// <summary>Null for a name that could lead out of the folder.</summary>
    static string? PathOf(string name, UInt128 version) =>
        Disk.IsPlainName(name) ? Path.Combine(Folder, $"{name}~{version:x32}") : null;

    /// <summary>A cache that cannot be written only costs a download next time.</summary>
    static void Keep(string path, byte[] file)
    {
        try
        {
            Disk.Replace(path, file);
            long total = 0;
            foreach (var kept in Kept().OrderByDescending(kept => kept.LastWriteTimeUtc))
                if ((total += kept.Length) > MostBytes) Disk.Delete(kept.FullName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{Path.GetFileName(path)} cannot be kept: {error.Message}");
        }
    }
}
