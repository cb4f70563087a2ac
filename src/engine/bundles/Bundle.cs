using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;

namespace Kite;

/// <summary>
/// Assets that travel together: a ZIP file of texts, pictures and sounds, which are found by their paths in it. It stays in
/// memory, and nothing of it is ever unpacked into a folder.
/// </summary>
public sealed class Bundle : EngineObject
{
    /// <summary>A few bytes of a forged file could otherwise ask for gigabytes.</summary>
    const long LargestAsset = 256 << 20;

    readonly ZipArchive archive;
    readonly Dictionary<(Type, string), object?> loaded = [];

    Bundle(ZipArchive archive, string name) => (this.archive, Name) = (archive, name);

    public string Name { get; }

    /// <summary>The paths of all its files.</summary>
    public IEnumerable<string> Files => archive.Entries.Select(entry => entry.FullName);

    /// <summary>For any thread. A damaged file is logged and counts as none.</summary>
    public static Bundle? FromBytes(byte[] file, string name)
    {
        try
        {
            var archive = new ZipArchive(new MemoryStream(file));
            // The list of files is read when it is first asked for.
            _ = archive.Entries;
            return new(archive, name);
        }
        catch (InvalidDataException error)
        {
            Journal.Warning($"The bundle \"{name}\" cannot be read: {error.Message}");
            return null;
        }
    }

    public static Bundle? FromFile(string path) =>
        File.Exists(path) ? FromBytes(File.ReadAllBytes(path), Path.GetFileName(path)) : null;

    /// <summary>What tells a bundle from all others: the first half of its SHA-256.</summary>
    public static UInt128 HashOf(byte[] file) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(file));

    /// <summary>An asset by its path, with or without the extension; the same one each time, and null if there is none.</summary>
    public T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    /// <summary>For any thread, like all that loads.</summary>
    public object? Load(Type kind, string path)
    {
        if (IsDestroyed || !FileKinds.All.TryGetValue(kind, out var files)) return null;
        lock (loaded)
        {
            if (loaded.TryGetValue((kind, path), out object? known)) return known;
            return loaded[(kind, path)] = Read(path, files.Extensions, files.Read);
        }
    }

    /// <summary>The assets of a kind in a folder, by the names of their files.</summary>
    public IEnumerable<T> LoadAll<T>(string folder) where T : class => Files
        .Where(path => path.StartsWith($"{folder}/", StringComparison.Ordinal)
            && FileKinds.All[typeof(T)].Extensions.Contains(Path.GetExtension(path)))
        .Order(StringComparer.Ordinal).Select(Load<T>).OfType<T>();

    /// <param name="withAssets">Frees what was loaded too, which may still be on the screen.</param>
    public void Unload(bool withAssets)
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        lock (loaded)
        {
            archive.Dispose();
            if (withAssets)
                foreach (object? asset in loaded.Values) Destroy(asset);
            loaded.Clear();
        }
    }

    static void Destroy(object? asset)
    {
        switch (asset)
        {
            case Texture texture: texture.Destroy(); break;
            case AudioClip clip: clip.Destroy(); break;
            case Sprite sprite:
                sprite.Destroy();
                sprite.Texture.Destroy();
                break;
        }
    }

    object? Read(string path, string[] extensions, Func<byte[], string, object?> read)
    {
        var entry = extensions.Select(extension => path + extension).Prepend(path)
            .Select(archive.GetEntry).FirstOrDefault(found => found is not null);
        if (entry is null) return null;
        try
        {
            if (entry.Length > LargestAsset) throw new InvalidDataException("It is too large.");
            byte[] bytes = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
            return read(bytes, entry.FullName);
        }
        catch (Exception error)
        {
            // Damaged bytes can make a reader fail in any way.
            Journal.Warning($"{path} of the bundle \"{Name}\" cannot be read: {error.Message}");
            return null;
        }
    }
}
