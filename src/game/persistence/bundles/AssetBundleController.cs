/*
 * Turns signals from the bus into calls on the bundle manager and answers through the handlers
 * that the signals carry. Single loads go one after another: OnLoad starts a request or queues it,
 * and the manager's answer in Load starts the next. Lists of bundles run in a coroutine that goes
 * past this queue. Lookups of bundles and assets see just what is loaded already and take no
 * reference. Initialization has to come before loads, as the manager answers null without a
 * manifest.
 */
using System.Collections;
using AssetBundles;
using Game.Event;
using Lyr;
using Lyr.GameEvents;

namespace Game.Controller;

/// <summary>Answers the bus's questions for bundles and what is in them.</summary>
public sealed class AssetBundleController(AssetBundleManager bundleManager) : Lyr.Controller
{
    readonly Queue<LoadAssetBundleSignal> signals = [];
    /// <summary>
    /// Stands in for single loads whose request brings no progress of its own.
    /// </summary>
    IProgress<float>? defaultProgress;
    bool isDownloading;

    public override void Release() => bundleManager.Dispose();

    public override string ToString() => string.Concat(Loaded.Select(bundle => $"{bundle.Name}\n"));

    IEnumerable<Bundle> Loaded => bundleManager.GetLoadedAssetBundles().Values.Select(active => active.AssetBundle);

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<SetDefaultProgressSignal>(set => defaultProgress = set.Progress, on);
        bus.Listen<InitializeAssetBundleSignal>(OnInitialize, on);
        bus.Listen<LoadAssetBundleSignal>(OnLoad, on);
        bus.Listen<LoadAssetBundlesSignal>(OnLoadAll, on);
        bus.Listen<GetAssetSignal>(OnGetAsset, on);
        bus.Listen<UnloadAssetBundleSignal>(OnUnload, on);
        bus.Listen<GetAssetBundleSignal>(OnGetBundle, on);
        bus.Listen<IsBundlePresent>(OnAskForPresence, on);
        bus.Listen<ApplicationQuitSignal>(OnQuit, on);
    }

    void OnInitialize(InitializeAssetBundleSignal request)
    {
        if (!bundleManager.Initialized) bundleManager.SetBaseUri(request.baseURL, request.useLocalIfAvailable);
        // Set before Initialize, which can call back at once, with a handler that then asks for
        // bundles by their plain names.
        bundleManager.useHash = true;
        bundleManager.Initialize(request.onCompleteLoading);
    }

    void OnLoad(LoadAssetBundleSignal request)
    {
        Log.Print($"ASSET BUNDLE Loaded {request.name}", LogFilter.GameEvent);
        if (isDownloading) signals.Enqueue(request);
        else Load(request);
    }

    void Load(LoadAssetBundleSignal request)
    {
        isDownloading = true;
        bundleManager.GetBundle(request.name, bundle =>
        {
            try
            {
                request.handler?.Invoke(bundle);
            }
            finally
            {
                // In a finally block, so a handler that throws does not stall the queue. The flag
                // is still true while the handler runs, so a load that it asks for is queued. An
                // empty queue gives false and null, which ends the chain.
                isDownloading = signals.TryDequeue(out var next);
                if (next is not null) Load(next);
            }
        }, request.progress ?? defaultProgress);
    }

    void OnLoadAll(LoadAssetBundlesSignal request)
    {
        Utils.EventAsync(new StartCoroutineEvent(LoadAll()));

        IEnumerator LoadAll()
        {
            for (int i = 0; i < request.data.Count; i++)
            {
                yield return bundleManager.GetBundle(request.data[i]);
                // Counts finished bundles, whether they came or not: with four names it reports
                // 0.25, 0.5, 0.75 and 1.
                request.progress?.Report((i + 1f) / request.data.Count);
            }
            request.handler?.Invoke();
        }
    }

    void OnGetAsset(GetAssetSignal request)
    {
        // An empty path searches the loaded bundles one by one and stops at the first that has the
        // asset.
        var places = request.path == "" ? Loaded : Find(request.path) is { } bundle ? [bundle] : [];
        if (request.path != "" && !places.Any()) Log.Error($"[ASSET BUNDLES] : Bundle not found {request.path}");
        object? asset = places.Select(place => place.Load(request.assetType, request.name))
            .FirstOrDefault(found => found is not null);
        if (asset is null) Log.Error($"[ASSET BUNDLES] : Asset not found {request.name}");
        request.handler?.Invoke(asset);
    }

    void OnGetBundle(GetAssetBundleSignal request)
    {
        var bundle = Find(request.path);
        if (bundle is null) Log.Error($"[ASSET BUNDLE] Bundle not loaded :{request.path}");
        request.handler?.Invoke(bundle);
    }

    void OnUnload(UnloadAssetBundleSignal request) =>
        bundleManager.UnloadBundle(request.name, request.unloadAllLoadedObjects, request.unloadDependencies);

    /// <summary>
    /// Tells whether the manifest's name map has the plain name, not whether the bundle is loaded;
    /// before there is a manifest the answer is false.
    /// </summary>
    void OnAskForPresence(IsBundlePresent question) => question.isBundlePresent?.Invoke(
        bundleManager.getUnhashedToHashedBundleNameMap().ContainsKey(question.bundleName));

    void OnQuit(ApplicationQuitSignal _)
    {
        // Goes through a copy, because unloading can remove entries from the dictionary that
        // Loaded reads.
        foreach (var bundle in Loaded.ToList()) bundleManager.UnloadBundle(bundle);
    }

    Bundle? Find(string name) =>
        bundleManager.GetLoadedAssetBundles().GetValueOrDefault(bundleManager.GetHashedBundleName(name))?.AssetBundle;
}
