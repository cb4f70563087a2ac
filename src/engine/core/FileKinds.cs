namespace Kite;

/// <summary>The kinds of asset that <see cref="Content"/> reads from files. A reader throws when the file is damaged.</summary>
static class FileKinds
{
    public static readonly Dictionary<Type, (string[] Extensions, Func<string, object?> Read)> All = new()
    {
        [typeof(string)] = ([".json", ".txt", ".csv"], File.ReadAllText),
        [typeof(AudioClip)] = ([".wav", ".ogg", ".mp3"], AudioClip.FromFile),
        [typeof(Icon)] = ([".svg"], Icon.FromFile),
        [typeof(Texture)] = ([".png", ".jpg", ".jpeg", ".webp"], Texture.FromFile),
        [typeof(Sprite)] =
            ([".png", ".jpg", ".jpeg", ".webp"], file => Texture.FromFile(file) is { } all ? new Sprite(all) : null),
    };
}
