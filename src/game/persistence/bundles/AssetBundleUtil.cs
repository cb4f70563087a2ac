using Game.Event;

/// <summary>Finds sprites in bundles. What is not there changes nothing.</summary>
public static class AssetBundleUtil
{
    /// <summary>Looks into every loaded bundle.</summary>
    public static void GetSprite(string name, Action<Sprite>? callback)
    {
        if (name == "") return;
        Utils.EventAsync(new GetAssetSignal(name, typeof(Sprite), found =>
        {
            if (found is Sprite sprite) callback?.Invoke(sprite);
        }));
    }

    /// <summary>Loads a bundle first. If that fails the splash scene says so, and its button tries again.</summary>
    public static void GetSprite(string name, string path, Action<Sprite>? callback)
    {
        if (path == "") return;
        Utils.EventAsync(new LoadAssetBundleSignal(path, bundle =>
        {
            if (bundle is null)
                Utils.EventAsync(new ShowAssetDownloadOrConfigurationFailedSignal(() => GetSprite(name, path, callback)));
            else if (bundle.Load<Sprite>(name) is { } sprite)
                callback?.Invoke(sprite);
        }));
    }

    /// <summary>Puts a sprite on an image: "stars/gold" is "gold" in the bundle "stars", "gold" that of any loaded one.</summary>
    public static void AssetSprite(Image image, string name)
    {
        if (name.GetBundleName() is { Length: > 0 } bundle) GetSprite(name.GetAssetName(), bundle, Show);
        else GetSprite(name, Show);

        void Show(Sprite sprite) => image.OrNull()?.Sprite = sprite;
    }
}
