using System.IO.Compression;

namespace Kite;

/// <summary>Packs folders of assets into bundles, all in one folder with the manifest that lists them.</summary>
public sealed class BundleMaker(string target)
{
    // The same assets make the same file, whenever they are packed.
    static readonly DateTimeOffset Date = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly BundleManifest manifest = new();

    /// <summary>Packs all files of a folder and below it. The bundle's full name, which it returns, ends in its hash.</summary>
    /// <param name="dependencies">The full names of the bundles that are to be loaded before this one.</param>
    public string Add(string name, string folder, params string[] dependencies)
    {
        byte[] bundle = Pack(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => (Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllBytes(file))));
        var hash = Bundle.HashOf(bundle);
        string fullName = $"{name}_{hash:x32}";
        manifest.Add(fullName, hash, dependencies);
        Disk.Replace(Path.Combine(target, fullName), bundle);
        return fullName;
    }

    /// <summary>Writes the manifest, whose file is named like the folder.</summary>
    public void Finish()
    {
        string name = Path.GetFileName(Path.TrimEndingDirectorySeparator(target));
        Disk.Replace(Path.Combine(target, name), Pack([($"{BundleManifest.AssetName}.json", manifest.ToJson())]));
    }

    static byte[] Pack(IEnumerable<(string Path, byte[] Bytes)> files)
    {
        using var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create))
        {
            foreach (var (path, bytes) in files)
            {
                var entry = archive.CreateEntry(path);
                entry.LastWriteTime = Date;
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        }
        return file.ToArray();
    }
}
