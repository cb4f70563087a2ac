using Game.Event;

namespace Lyr.Data;

// Content that may lie in a bundle. Whatever the bundle does not have comes from what is built in.
public static partial class ContentReader
{
    /// <summary>Loads the bundle for this device: the one with the graphics suffix, if it is listed.</summary>
    public static void LoadBundle(string key, Action<Bundle?>? action, IProgress<float>? progress)
    {
        string name = GetNameBasedOnGraphicType(key).ToLowerInvariant();
        Utils.EventAsync(new IsBundlePresent(name, isListed =>
            Utils.EventAsync(new LoadAssetBundleSignal(isListed ? name : key, action, progress))));
    }

    /// <param name="filePath">The asset's path in the bundle.</param>
    public static void LoadAssetType<T>(string? path, string bundleKey, Action<T?> callback, string filePath) where T : class =>
        Utils.EventAsync(new LoadAssetBundleSignal(bundleKey, bundle =>
        {
            if (bundle?.Load<T>(filePath) is { } asset) callback(asset);
            else LoadAssetType(path, callback);
        }));

    /// <summary>A sprite of a sheet, which is a folder of pictures.</summary>
    public static Sprite? LoadAssetTypeSpriteSheet(string sheet, string spriteName, string bundleKey)
    {
        var bundle = AssetBundleManager.GetAssetBundle(bundleKey);
        return bundle?.Load<Sprite>($"{GetNameBasedOnGraphicType(sheet)}/{spriteName}")
            ?? bundle?.Load<Sprite>($"{sheet}/{spriteName}")
            ?? LoadAssetTypeSpriteSheetLocal(sheet, spriteName);
    }

    /// <inheritdoc cref="LoadAssetTypeSpriteSheet"/>
    public static Sprite? LoadAssetTypeSpriteSheetLocal(string sheet, string spriteName)
    {
        var sprite = Content.Load<Sprite>($"{GetNameBasedOnGraphicType(sheet)}/{spriteName}")
            ?? Content.Load<Sprite>($"{sheet}/{spriteName}");
        if (sprite is null)
        {
            Log.Print($"ContentReader - LoadAssetTypeSpriteSheetLocal, Image not found for, {spriteName}, "
                + $"not found in spriteSheet : {sheet}", LogFilter.Error);
        }
        return sprite;
    }
}
