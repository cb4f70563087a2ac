using System.Collections;

namespace Lyr.Data;

/// <summary>The bundles that the <see cref="AssetBundleConfigFileManager"/> lists, once they have been downloaded.</summary>
public static class AssetBundleManager
{
    /// <summary>Hears a bundle's or a group's name, from 0 to 1 how much has come, and a comment if it went wrong.</summary>
    public delegate void ProgressCallback(string key, float progress, string comment);

    static readonly Dictionary<string, Bundle> dictAssetBundleRefs = [];
    static readonly Dictionary<string, ProgressCallback> assetBundleCallbacks = [];

    public static bool IsAssetBundleExits(string bundleKey) => dictAssetBundleRefs.ContainsKey(bundleKey);

    public static Bundle? GetAssetBundle(string bundleKey) => dictAssetBundleRefs.GetValueOrDefault(bundleKey);

    /// <param name="callbackKey">The first callback under a key stays, until <see cref="UpdateCallBack"/> replaces it.</param>
    public static void DownloadAssetBundle(string rootPath, string bundleKey, string callbackKey, ProgressCallback? callback)
    {
        if (callback is not null) assetBundleCallbacks.TryAdd(callbackKey, callback);
        if (IsAssetBundleExits(bundleKey)) return;
        Download(rootPath, bundleKey, (progress, comment) =>
            assetBundleCallbacks.GetValueOrDefault(callbackKey)?.Invoke(bundleKey, progress, comment));
    }

    /// <summary>Downloads what is missing of a group. Its progress is that of all its bundles on average.</summary>
    public static void DownloadAssetBundleGroup(string rootPath, string group, ProgressCallback? callback)
    {
        if (AssetBundleConfigFileManager.Instance.GetBundleNamesInGroup(group) is not { } names) return;
        var individualProgress = names.ToDictionary(name => name, name => IsAssetBundleExits(name) ? 1f : 0);
        if (names.TrueForAll(IsAssetBundleExits)) callback?.Invoke(group, 1, "");
        foreach (string name in names.Where(name => !IsAssetBundleExits(name)))
        {
            Download(rootPath, name, (progress, comment) =>
            {
                individualProgress[name] = progress;
                callback?.Invoke(group, individualProgress.Values.Average(), comment);
            });
        }
    }

    /// <summary>Downloads all that are listed and not there yet.</summary>
    public static void DownloadPendingBundles(string rootPath)
    {
        foreach (string name in AssetBundleConfigFileManager.Instance.GetAllBundlesNames())
            DownloadAssetBundle(rootPath, name, name, callback: null);
    }

    public static void UpdateCallBack(string callbackKey, ProgressCallback? callback)
    {
        if (callback is not null && assetBundleCallbacks.ContainsKey(callbackKey)) assetBundleCallbacks[callbackKey] = callback;
    }

    /// <summary>Takes a bundle in that came by another way. It is known by its address and version only.</summary>
    public static void AddAssetBundle(string url, int version, Bundle bundle) =>
        dictAssetBundleRefs.TryAdd($"{url}{version}", bundle);

    public static void Unload(string url, int version, bool unloadAll)
    {
        if (dictAssetBundleRefs.Remove($"{url}{version}", out var bundle)) bundle.Unload(unloadAll);
    }

    public static void Reset()
    {
        dictAssetBundleRefs.Clear();
        assetBundleCallbacks.Clear();
    }

    static void Download(string rootPath, string bundleKey, Action<float, string> tell)
    {
        if (AssetBundleConfigFileManager.Instance.GetBundleData(bundleKey) is { } bundle)
            MonobehaviourHelper.Instance.Run(StartDownload(rootPath, bundle, tell));
        else
            Log.Print($"AssetBundleManager - Bundle data is not found form config file data for, {bundleKey}", LogFilter.Error);
    }

    static IEnumerator StartDownload(string rootPath, AssetBundleConfigData bundle, Action<float, string> tell)
    {
        var request = BundleCache.Request($"{rootPath}/{bundle.url}", bundle.bundleKey, (uint)bundle.version);
        for (request.Send(); !request.IsDone;)
        {
            tell(request.Progress, "");
            yield return null;
        }

        if (request.Asset is { } loaded) dictAssetBundleRefs[bundle.bundleKey] = loaded;
        string failure = $"WWW download:{request.Error} URL: {request.Url}";
        if (!request.Succeeded) Log.Error(failure);
        tell(request.Progress, request.Succeeded ? "" : DataConsts.ErrorMessages.ErrorDownloadingBundle + failure);
    }
}
