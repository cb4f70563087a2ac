namespace AssetBundles;

/// <summary>
/// Loads bundles by name. A manifest says which there are and what each needs; everybody who asks for one shares it, and it goes
/// when the last has given it back.
/// </summary>
public sealed partial class AssetBundleManager : IDisposable
{
    /// <summary>Where the manifest's own download stands among those in progress.</summary>
    public const string MANIFEST_DOWNLOAD_IN_PROGRESS_KEY = "__manifest__";

    /// <summary>The preference with the number of the last manifest that came.</summary>
    public const string MANIFEST_PLAYERPREFS_KEY = "__abm_manifest_version__";

    /// <summary>Seconds for the first manifest, if the last one may stand in for it.</summary>
    const float waitTime = 1;

    const string NotInitialized = "AssetBundleManager must be initialized before you can get a bundle.";

    readonly Dictionary<string, DownloadInProgressContainer> downloadsInProgress = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string> unhashedToHashedBundleNameMap = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Asked for the manifest one after the other; each ends with the platform's folder.</summary>
    string[] baseUri = [];

    ICommandHandler<AssetBundleDownloadCommand>? handler;
    PrioritizationStrategy defaultPrioritizationStrategy;
    bool useLocalToProceed;

    /// <summary>There is a manifest.</summary>
    public bool Initialized { get; private set; }

    public BundleManifest? Manifest { get; private set; }

    public PrimaryManifestType PrimaryManifest { get; private set; }

    /// <summary>Callers say "art" and mean "art_7f3a…": the bundle whose name begins so and ends in its hash.</summary>
    public bool useHash { get; set; }

    static string ManifestName => Utility.GetPlatformName();

    public AssetBundleManager SetBaseUri(params string[] addresses)
    {
        baseUri = [.. addresses.Select(address => $"{address.TrimEnd('/')}/{Utility.GetPlatformName()}/")];
        return this;
    }

    /// <param name="useLocal">Whether a manifest from an earlier start may stand in for one that takes its time.</param>
    public AssetBundleManager SetBaseUri(string address, bool useLocal)
    {
        useLocalToProceed = useLocal;
        return SetBaseUri(address);
    }

    /// <summary>For trying out: bundles from the folder beside the player's data.</summary>
    public AssetBundleManager UseSimulatedUri() =>
        SetBaseUri(new Uri(Path.Combine(Device.DataFolder, "..", Utility.AssetBundlesOutputPath)).AbsoluteUri);

    public AssetBundleManager UseStreamingAssetsFolder() => SetBaseUri(new Uri(Utility.StreamingAssets).AbsoluteUri);

    public AssetBundleManager SetPrioritizationStrategy(PrioritizationStrategy strategy)
    {
        defaultPrioritizationStrategy = strategy;
        return this;
    }

    public AssetBundleManager AppendHashToBundleNames(bool appendHash = true)
    {
        if (appendHash && Manifest is not null) GenerateUnhashToHashMap(Manifest);
        useHash = appendHash;
        return this;
    }

    /// <summary>Maps each name up to its first "_" to the whole.</summary>
    public void GenerateUnhashToHashMap(BundleManifest manifest)
    {
        unhashedToHashedBundleNameMap.Clear();
        foreach (string name in manifest.Names)
            if (name.Split('_', 2) is [var plain, _]) unhashedToHashedBundleNameMap[plain] = name;
    }

    public Dictionary<string, string> getUnhashedToHashedBundleNameMap() => unhashedToHashedBundleNameMap;

    public string GetHashedBundleName(string name)
    {
        if (unhashedToHashedBundleNameMap.TryGetValue(name, out string? hashed)) return hashed;
        Journal.Warning($"Unable to find hash for bundle [{name}], this request is likely to fail.");
        return name;
    }

    /// <summary>Fetches the manifest. The callback hears whether one came, which the game's own does not count as.</summary>
    public void Initialize(Action<bool>? callback)
    {
        if (baseUri is []) Journal.Error("You need to set the base uri before you can initialize.");
        else if (Initialized) callback?.Invoke(true);
        else GetManifest(bundle => callback?.Invoke(bundle != null));
    }

    void GetManifest(Action<Bundle?> callback)
    {
        if (Joins(MANIFEST_DOWNLOAD_IN_PROGRESS_KEY, callback)) return;
        PrimaryManifest = PrimaryManifestType.Remote;

        // A number that the cache does not know, so that the manifest is fetched anew and the last one stays in reserve.
        uint version = (uint)Prefs.GetInt(MANIFEST_PLAYERPREFS_KEY) + 1;
        while (BundleCache.Has(ManifestName, version)) version++;
        GetManifestInternal(version, 0);
    }

    void GetManifestInternal(uint version, int address)
    {
        bool isLast = address == baseUri.Length - 1;
        handler = new StreamingAssetsBundleDownloadDecorator(
            new AssetBundleDownloader(baseUri[address]), defaultPrioritizationStrategy);
        double deadline = useLocalToProceed ? Time.Now + waitTime : 0;
        useLocalToProceed = false;
        handler.Handle(new(ManifestName, OnComplete)
        {
            Version = version,
            downloadTime = deadline,
            OnDownloadAvailable = () =>
            {
                if (CanFallBack()) GetManifestInternal(version - 1, address);
            },
        });

        void OnComplete(Bundle? bundle)
        {
            if (bundle == null && !isLast && version > 1)
            {
                Journal.Info($"Unable to download manifest from [{baseUri[address]}], attempting [{baseUri[address + 1]}]");
                GetManifestInternal(version, address + 1);
            }
            else if (bundle == null && CanFallBack())
            {
                PrimaryManifest = PrimaryManifestType.RemoteCached;
                Journal.Info(
                    $"Unable to download manifest, attempting to use one previously downloaded (version [{version}]).");
                GetManifestInternal(version - 1, address);
            }
            else
            {
                OnInitializationComplete(bundle, version);
            }
        }

        bool CanFallBack() => isLast && version > 1 && PrimaryManifest != PrimaryManifestType.RemoteCached;
    }

    void OnInitializationComplete(Bundle? bundle, uint version)
    {
        if (!Initialized)
        {
            Manifest = bundle == null ? OwnManifest() : bundle.Load<BundleManifest>(BundleManifest.AssetName);
            Initialized = Manifest is not null;
            if (Manifest is null) PrimaryManifest = PrimaryManifestType.None;
            else GenerateUnhashToHashMap(Manifest);

            // One without a list must not drive out the last good one.
            if (Initialized && bundle != null)
            {
                Prefs.SetInt(MANIFEST_PLAYERPREFS_KEY, (int)version);
                BundleCache.DropOthers(ManifestName, version);
            }
            if (downloadsInProgress.Remove(MANIFEST_DOWNLOAD_IN_PROGRESS_KEY, out var pending)) pending.OnComplete(bundle);
        }
        bundle.OrNull()?.Unload(withAssets: false);
    }

    BundleManifest? OwnManifest()
    {
        Journal.Error("AssetBundleManifest not found.");
        PrimaryManifest = PrimaryManifestType.StreamingAssets;
        var own = (handler as StreamingAssetsBundleDownloadDecorator)?.GetManifest();
        if (own is not null) Journal.Warning("Falling back to streaming assets for bundle information.");
        return own;
    }

    /// <summary>A download that may have several waiting for it.</summary>
    sealed class DownloadInProgressContainer(Action<Bundle?>? onComplete)
    {
        public int References = 1;
        public Action<Bundle?> OnComplete = onComplete ?? (_ => { });
    }

    /// <summary>Whether the download is on its way already. If not, the caller has to begin it now.</summary>
    bool Joins(string key, Action<Bundle?>? callback)
    {
        if (!downloadsInProgress.TryGetValue(key, out var pending))
        {
            downloadsInProgress[key] = new(callback);
            return false;
        }
        pending.References++;
        pending.OnComplete += callback;
        return true;
    }
}
