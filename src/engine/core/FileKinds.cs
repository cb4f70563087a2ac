namespace Kite;

/// <summary>
/// The kinds of asset that are read from files, wherever those lie. A reader gets the bytes and the file's path, and throws when
/// the file is damaged.
/// </summary>
static class FileKinds
{
    static readonly string[] Pictures = [".png", ".jpg", ".jpeg", ".webp"];

    public static readonly Dictionary<Type, (string[] Extensions, Func<byte[], string, object?> Read)> All = new()
    {
        [typeof(string)] = ([".json", ".txt", ".csv"], (file, _) => new StreamReader(new MemoryStream(file)).ReadToEnd()),
        [typeof(AudioClip)] =
            ([".wav", ".ogg", ".mp3"], (file, path) => AudioClip.FromBytes(file, Path.GetFileNameWithoutExtension(path), path)),
        [typeof(Icon)] = ([".svg"], (file, _) => Icon.FromBytes(file)),
        [typeof(Texture)] = (Pictures, (file, path) => Texture.FromBytes(file, path)),
        [typeof(Sprite)] = (Pictures, (file, path) => Texture.FromBytes(file, path) is { } all ? new Sprite(all) : null),
        [typeof(BundleManifest)] = ([".json"], (file, _) => BundleManifest.Parse(file)),
    };
}
