namespace AssetBundles;

public sealed partial class AssetBundleManager
{
    /// <summary>Seconds in which a bundle should have come.</summary>
    internal const float ASSET_DOWNLOAD_TIME = 30;

    readonly Dictionary<string, AssetBundleContainer> activeBundles = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The loaded bundles by their full names.</summary>
    public Dictionary<string, AssetBundleContainer> GetLoadedAssetBundles() => activeBundles;

    /// <param name="callback">Gets the bundle or none: before the call returns if it is loaded, and else later.</param>
    public void GetBundle(string name, Action<Bundle?>? callback, IProgress<float>? progress = null)
    {
        GetBundle(name, callback, DownloadSettings.UseCacheIfAvailable, progress);
        if (!Initialized) Journal.Error($"bundleName : {name} ");
    }

    public void GetBundle(
        string name, Action<Bundle?>? callback, DownloadSettings settings, IProgress<float>? progress = null)
    {
        if (Manifest is not { } manifest)
        {
            Journal.Error(NotInitialized);
            callback?.Invoke(null);
            return;
        }

        string key = useHash ? GetHashedBundleName(name) : name;
        if (activeBundles.TryGetValue(key, out var active))
        {
            active.References++;
            callback?.Invoke(active.AssetBundle);
            return;
        }
        if (Joins(key, callback)) return;

        AssetBundleDownloadCommand command = new(key, bundle => OnDownloadComplete(key, bundle))
        {
            Hash = settings == DownloadSettings.UseCacheIfAvailable ? manifest.HashOf(key) : 0,
            progress = progress,
            downloadTime = Time.Now + ASSET_DOWNLOAD_TIME,
            retryBundleOnTimeUp = true,
        };

        List<string> missing = [];
        foreach (string dependency in manifest.DependenciesOf(key))
        {
            if (activeBundles.TryGetValue(dependency, out var loaded)) loaded.References++;
            else missing.Add(dependency);
        }
        int left = missing.Count;
        if (left == 0) handler!.Handle(command);

        // One that cannot be had holds nothing back: the bundle may do without it.
        foreach (string dependency in missing)
        {
            GetBundle(dependency, _ =>
            {
                if (--left == 0) handler!.Handle(command);
            }, progress);
        }
        RemoveNullBundles();
    }

    /// <summary>Gives a bundle back. It is unloaded when nobody else has it.</summary>
    /// <param name="unloadAllLoadedObjects">Whether what was loaded from it goes too.</param>
    /// <param name="unloadDependencies">Whether to give back what it needed.</param>
    public void UnloadBundle(string? name, bool unloadAllLoadedObjects, bool unloadDependencies)
    {
        if (string.IsNullOrEmpty(name)) return;
        Journal.Info($"Unloading bundle {name}");
        string key = useHash ? GetHashedBundleName(name) : name;
        if (!activeBundles.TryGetValue(key, out var active)) return;

        if (--active.References <= 0)
        {
            active.AssetBundle.Unload(unloadAllLoadedObjects);
            activeBundles.Remove(key);
        }
        if (unloadDependencies)
            foreach (string dependency in active.Dependencies) UnloadBundle(dependency, unloadAllLoadedObjects, true);
        RemoveNullBundles();
    }

    public void UnloadBundle(Bundle? bundle, bool unloadAllLoadedObjects = false) =>
        UnloadBundle(bundle.OrNull()?.Name, unloadAllLoadedObjects, unloadDependencies: false);

    public bool IsVersionCached(string name)
    {
        if (Manifest is null || name == "") return false;
        string key = useHash ? GetHashedBundleName(name) : name;
        return BundleCache.Has(key, Manifest.HashOf(key));
    }

    /// <summary>Unloads everything, with all that was loaded from it. The manager can be used on.</summary>
    public void Dispose()
    {
        foreach (var active in activeBundles.Values) active.AssetBundle.Unload(withAssets: true);
        activeBundles.Clear();
    }

    void OnDownloadComplete(string key, Bundle? bundle)
    {
        if (!downloadsInProgress.Remove(key, out var pending)) return;
        if (bundle != null && activeBundles.TryGetValue(key, out var active))
        {
            Journal.Warning("Attempted to activate a bundle that was already active.  Not sure how this happened, "
                + "attempting to fail gracefully.");
            active.References++;
        }
        else if (bundle != null)
        {
            activeBundles[key] = new(bundle, Manifest!.DependenciesOf(key)) { References = pending.References };
        }
        pending.OnComplete(bundle);
    }

    /// <summary>Somebody may have unloaded a bundle by himself.</summary>
    void RemoveNullBundles()
    {
        foreach (var (name, active) in activeBundles)
            if (active.AssetBundle == null) activeBundles.Remove(name);
    }

    /// <summary>A loaded bundle, and how many have asked for it.</summary>
    public sealed class AssetBundleContainer(Bundle bundle, string[] dependencies)
    {
        public int References = 1;

        public Bundle AssetBundle => bundle;

        /// <summary>Those that it needs directly.</summary>
        public string[] Dependencies => dependencies;
    }
}
