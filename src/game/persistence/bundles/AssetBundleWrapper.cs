namespace AssetBundles;

/// <summary>One manager for whoever wants bundles without the bus: <c>AssetBundleWrapper.LoadBundle("art", …)</c>.</summary>
public sealed class AssetBundleWrapper : IDisposable
{
    static AssetBundleWrapper? instance;

    readonly AssetBundleManager assetBundleManager = new();

    public static AssetBundleWrapper GetInstance() => instance ??= new();

    /// <param name="useHash">Whether bundles are asked for by the names before their hash.</param>
    public static void Initialize(string address, bool useHash, Action<bool>? callback)
    {
        var manager = GetInstance().assetBundleManager;
        manager.SetBaseUri(address, useLocal: false).AppendHashToBundleNames(useHash).Initialize(callback);
    }

    /// <summary>Uses only the bundles that come with the game.</summary>
    public static void UseLocalServer(Action<bool>? callback) =>
        GetInstance().assetBundleManager.UseStreamingAssetsFolder().AppendHashToBundleNames().Initialize(callback);

    public static void LoadBundle(string name, Action<Bundle?>? callback, IProgress<float>? progress = null) =>
        GetInstance().assetBundleManager.GetBundle(name, callback, progress);

    public static void UnloadBundle(string name, bool unloadAllLoadedObjects, bool force) =>
        GetInstance().assetBundleManager.UnloadBundle(name, unloadAllLoadedObjects, force);

    public static void UnloadBundle(Bundle? bundle, bool unloadAllLoadedObjects) =>
        GetInstance().assetBundleManager.UnloadBundle(bundle, unloadAllLoadedObjects);

    /// <summary>The first asset of the name in a loaded bundle, if need be in another than the one that is named.</summary>
    public static T? GetAsset<T>(string assetName, string? path = null) where T : class =>
        Find<T>([.. Loaded().OrderByDescending(bundle => bundle.Name == path)], assetName);

    /// <summary>The same without holding up the frame. The callback gets none if there is no such asset.</summary>
    public static void GetAssetAsync<T>(string assetName, Action<T?>? callback) where T : class
    {
        // Others may load and unload bundles meanwhile.
        var bundles = Loaded();
        Background.Run(() => Find<T>(bundles, assetName), found => callback?.Invoke(found.Result));
    }

    public void Dispose()
    {
        instance = null;
        assetBundleManager.Dispose();
    }

    static T? Find<T>(List<Bundle> bundles, string assetName) where T : class =>
        bundles.Select(bundle => bundle.Load<T>(assetName)).FirstOrDefault(asset => asset is not null);

    static List<Bundle> Loaded() =>
        [.. GetInstance().assetBundleManager.GetLoadedAssetBundles().Values.Select(active => active.AssetBundle)];
}
